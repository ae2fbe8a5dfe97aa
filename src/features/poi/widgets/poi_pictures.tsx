import { Images } from 'lucide-react';
import { lazy, type ReactNode, Suspense, useState } from 'react';
import { nav } from '../../../navigation/navigator';
import { insist } from '../../../utils/promises';
import { NetworkImageBox } from '../../../widgets/cached_image';
import type { DestinationPoiDetail } from '../data/poi_models';
import styles from './poi_pictures.module.css';

const Carousel = lazy(() => insist(() => import('../../../widgets/carousel')));

/** The carousel shows this many pictures. The gallery shows all. */
const most = 5;

interface Props {
  poi: DestinationPoiDetail;
  /** Lies over the lower edge of the pictures. */
  children: ReactNode;
}

/** The first pictures of a place, and a button that opens all of them. */
export function PoiPictures({ poi: { imageList, cnName, enName }, children }: Props) {
  const [index, setIndex] = useState(0);
  const shown = imageList.slice(0, most);
  const openAll = () => nav.push('/poi/images', { images: imageList, title: cnName || enName || '图片' });
  const pictures = shown.map((image, i) => (
    <button key={`${i} ${image}`} type="button" className={styles.picture} aria-label="查看图片" onClick={openAll}>
      <NetworkImageBox imageUrl={image} height="100%" />
    </button>
  ));
  return (
    <div className={styles.pictures}>
      <Suspense fallback={pictures[0]}>
        <Carousel pages={pictures} onTurn={setIndex} />
      </Suspense>
      <div className={styles.pills}>
        <span>
          {(index % shown.length) + 1}/{shown.length}
        </span>
        <button type="button" onClick={openAll}>
          <Images size={14} />
          更多图片
        </button>
      </div>
      {children}
    </div>
  );
}
