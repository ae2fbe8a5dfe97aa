import { useLayoutEffect, useMemo, useState } from 'react';
import { nav } from '../../../../navigation/navigator';
import type { TripUidArgs } from '../../../../navigation/route_types';
import { useValue } from '../../../../utils/notifier';
import { AppCachedNetworkImage } from '../../../../widgets/cached_image';
import { PageNav } from '../../../../widgets/page_nav';
import { ScrollArea } from '../../../../widgets/scroll_area';
import { LoadingView, StateView } from '../../../../widgets/state_view';
import { TabRow } from '../../../../widgets/tab_row';
import type { TripGalleryImage, TripImageGallery } from '../../trip/data/trip_gallery';
import { allImages, itineraryImageProvider, shuffled } from '../data/itinerary_images';
import styles from './itinerary_image_page.module.css';

/** The album of a trip: pictures of its places. */
export default function ItineraryImagePage({ tripUid }: TripUidArgs) {
  const images = itineraryImageProvider(tripUid);
  const { status, gallery } = useValue(images);
  useLayoutEffect(() => {
    images.init();
  }, [images]);

  const content = () => {
    if (allImages(gallery).length) return <Album gallery={gallery} />;
    if (status === 'loading') return <LoadingView />;
    if (status === 'loaded') return <StateView image="/images/no_photos.svg" text="暂无图片" />;
    return (
      <StateView
        image="/images/net_err.svg"
        text="加载失败，请稍候重试"
        action="刷新一下"
        onAction={() => images.init()}
      />
    );
  };
  return (
    <>
      <PageNav title="行程相册" />
      {content()}
    </>
  );
}

/** So many pictures come into the page at once. */
const pageSize = 20;

function Album({ gallery }: { gallery: TripImageGallery }) {
  const [tab, setTab] = useState('全部');
  const [pages, setPages] = useState(1);
  const all = useMemo(() => shuffled(allImages(gallery)), [gallery]);
  const kinds = [
    { name: '景点', images: gallery.scenicImage },
    { name: '美食', images: gallery.foodImage },
    { name: '住宿', images: gallery.hotelImage },
  ].filter(({ images }) => images.length);
  const { images } = kinds.find(({ name }) => name === tab) ?? { images: all };
  const tabs = [{ name: '全部', images: all }, ...kinds].map(({ name, images }) => ({
    value: name,
    label: `${name}(${images.length})`,
  }));
  const select = (name: string) => {
    setTab(name);
    setPages(1);
  };
  return (
    <>
      {kinds.length > 1 && <TabRow tabs={tabs} selected={tab} onSelect={select} />}
      <ScrollArea key={tab} className={styles.grid} nearEnd={80} onNearEnd={() => setPages(pages + 1)}>
        {images.slice(0, pages * pageSize).map((image, i) => (
          <Photo key={i} image={image} />
        ))}
      </ScrollArea>
    </>
  );
}

const Photo = ({ image: { image, name, poiUid } }: { image: TripGalleryImage }) => (
  <button type="button" className={styles.photo} disabled={!poiUid} onClick={() => nav.push('/poi/detail', { poiUid })}>
    <AppCachedNetworkImage imageUrl={image} className={styles.picture} />
    {name && <span className={styles.name}>{name}</span>}
  </button>
);
