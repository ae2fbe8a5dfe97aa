import { Button, FooterBar } from '../../../../widgets/button';
import { AppCachedNetworkImage } from '../../../../widgets/cached_image';
import { showSheet } from '../../../../widgets/dialog';
import { showPictures } from '../../../../widgets/show_pictures';
import type { TripPoiRemark } from '../../trip/data/trip_models';
import styles from './remark_viewer.module.css';

/** Shows what was noted at a stop, whole. */
export const showRemark = ({ content, imageList }: TripPoiRemark) =>
  showSheet<void>(close => (
    <>
      <h2 className={styles.title}>备注/游玩体验</h2>
      {content?.trim() && <p className={styles.text}>{content.trim()}</p>}
      {imageList.length > 0 && (
        <div className={styles.photos}>
          {imageList.map((image, i) => (
            <button key={i} type="button" aria-label={`照片${i + 1}`} onClick={() => showPictures(imageList, i)}>
              <AppCachedNetworkImage imageUrl={image} fit="contain" className={styles.photo} />
            </button>
          ))}
        </div>
      )}
      <FooterBar>
        <Button size="l" onClick={() => close()}>
          关闭
        </Button>
      </FooterBar>
    </>
  ));
