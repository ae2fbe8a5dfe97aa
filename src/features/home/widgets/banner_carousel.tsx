/*
 * Shows the banners as pages to swipe. Until the code for swiping has arrived, the first banner
 * stands alone as the fallback; it is the same button as in the carousel, so a tap works from the
 * start.
 */
import { lazy, Suspense } from 'react';
import { idle, insist } from '../../../utils/promises';
import { NetworkImageBox } from '../../../widgets/cached_image';
import type { HomeBanner } from '../data/home_models';
import { openBanner } from '../data/open_banner';
import styles from './banner_carousel.module.css';

// Only the first picture is needed at first. The code for swiping is loaded later.
const Carousel = lazy(async () => {
  // Must stand before the import, which would otherwise start its download at the first rendering.
  await idle();
  return insist(() => import('../../../widgets/carousel'));
});

export function BannerCarousel({ banners }: { banners: readonly HomeBanner[] }) {
  // Undefined for an empty list, which then shows a text instead.
  const [first] = banners;
  if (!first) return <div className={styles.empty}>暂无轮播图</div>;
  return (
    <div className={styles.carousel}>
      <Suspense fallback={<Banner banner={first} />}>
        <Carousel pages={banners.map((banner, i) => <Banner key={i} banner={banner} />)} />
      </Suspense>
    </div>
  );
}

const Banner = ({ banner }: { banner: HomeBanner }) => (
  <button type="button" className={styles.banner} aria-label={banner.name} onClick={() => openBanner(banner)}>
    <NetworkImageBox imageUrl={banner.imageUrl} width="100%" height="100%" />
  </button>
);
