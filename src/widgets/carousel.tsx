import type { ReactElement } from 'react';
import { Autoplay, Pagination } from 'swiper/modules';
import { Swiper, SwiperSlide } from 'swiper/react';
import 'swiper/css';
import 'swiper/css/pagination';
import styles from './carousel.module.css';

/** Pages side by side that turn by themselves, round and round; a single one stands still. It fills its place. */
export default function Carousel({ pages }: { pages: ReactElement[] }) {
  const isTurning = pages.length > 1;
  return (
    <Swiper
      key={pages.length}
      className={styles.carousel}
      modules={[Autoplay, Pagination]}
      speed={400}
      loop={isTurning}
      autoplay={isTurning && { delay: 3000, disableOnInteraction: false }}
      pagination={isTurning && { clickable: false }}
    >
      {pages.map(page => (
        <SwiperSlide key={page.key}>{page}</SwiperSlide>
      ))}
    </Swiper>
  );
}
