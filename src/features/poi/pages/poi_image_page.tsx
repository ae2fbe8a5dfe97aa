import { ImageOff } from 'lucide-react';
import type { PoiImageArgs } from '../../../navigation/route_types';
import { AppCachedNetworkImage } from '../../../widgets/cached_image';
import { PageNav } from '../../../widgets/page_nav';
import styles from './poi_image_page.module.css';

/** All pictures of a place, one below the other. */
export default function PoiImagePage({ images, title }: PoiImageArgs) {
  return (
    <>
      <PageNav title={title || '图片'} />
      <ul className={styles.pictures}>
        {images.map((image, i) => (
          <li key={i}>
            <AppCachedNetworkImage
              imageUrl={image}
              className={styles.picture}
              placeholder={<div className={styles.box} />}
              errorView={
                <div className={styles.box}>
                  <ImageOff size={40} strokeWidth={1.4} />
                </div>
              }
            />
          </li>
        ))}
      </ul>
    </>
  );
}
