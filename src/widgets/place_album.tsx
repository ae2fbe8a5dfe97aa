import { type ReactNode, useLayoutEffect, useMemo, useState } from 'react';
import { nav } from '../navigation/navigator';
import { allPhotos, type PlaceGalleryNotifier, type PlacePhoto, shuffled } from '../services/place_gallery';
import { useValue } from '../utils/notifier';
import { AppCachedNetworkImage } from './cached_image';
import { OfflineNoCacheView } from './network_state';
import { PageNav } from './page_nav';
import styles from './place_album.module.css';
import { ScrollArea } from './scroll_area';
import { LoadingView, StateView } from './state_view';
import { TabRow } from './tab_row';

interface Props {
  title: string;
  source: PlaceGalleryNotifier;
  /** Shows where the server wants a login. */
  whenRefused: ReactNode;
  /** There are tabs for all kinds of places, whether there are pictures of them or not. */
  hasFixedTabs?: boolean;
}

/** So many pictures come into the page at once. */
const pageSize = 20;

/** A page with the pictures of a journey's places. */
export function PlaceAlbum({ title, source, whenRefused, hasFixedTabs = false }: Props) {
  const { status, error, gallery } = useValue(source);
  const [tab, setTab] = useState('全部');
  const [pages, setPages] = useState(1);
  useLayoutEffect(() => {
    source.init();
  }, [source]);

  const all = useMemo(() => shuffled(allPhotos(gallery)), [gallery]);
  const kinds = [
    { name: '景点', images: gallery.scenicImage },
    { name: '美食', images: gallery.foodImage },
    { name: '住宿', images: gallery.hotelImage },
  ].filter(({ images }) => hasFixedTabs || images.length);
  const { images } = kinds.find(({ name }) => name === tab) ?? { images: all };
  const tabs = [{ name: '全部', images: all }, ...kinds].map(({ name, images }) => ({
    value: name,
    label: `${name}(${images.length})`,
  }));
  const select = (name: string) => {
    setTab(name);
    setPages(1);
  };

  const content = () => {
    if (all.length)
      return (
        <ScrollArea key={tab} className={styles.grid} nearEnd={80} onNearEnd={() => setPages(pages + 1)}>
          {images.slice(0, pages * pageSize).map((image, i) => (
            <Photo key={i} photo={image} />
          ))}
        </ScrollArea>
      );
    if (status === 'loading') return <LoadingView />;
    if (status === 'refused') return whenRefused;
    if (status === 'loaded') return <StateView image="/images/no_photos.svg" text="暂无图片" />;
    return <OfflineNoCacheView error={error} text="加载失败，请稍候重试" onRefresh={() => source.init()} />;
  };
  return (
    <>
      <PageNav title={title} />
      {kinds.length > 1 && <TabRow tabs={tabs} selected={tab} onSelect={select} />}
      {content()}
    </>
  );
}

const Photo = ({ photo: { image, name, poiUid } }: { photo: PlacePhoto }) => (
  <button type="button" className={styles.photo} disabled={!poiUid} onClick={() => nav.push('/poi/detail', { poiUid })}>
    <AppCachedNetworkImage imageUrl={image} className={styles.picture} />
    {name && (
      <span className={styles.name} data-lines="1">
        {name}
      </span>
    )}
  </button>
);
