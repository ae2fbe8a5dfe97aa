import { Button, FooterBar } from '../../../../widgets/button';
import { showSheet } from '../../../../widgets/dialog';
import type { TripPoiRemark } from '../../trip/data/trip_models';
import { Photos } from '../../trip/widgets/photos';
import styles from './remark_viewer.module.css';

/** Shows the whole note of a stop. */
export const showRemark = ({ content, imageList }: TripPoiRemark) =>
  showSheet<void>(close => (
    <>
      <h2 className={styles.title}>备注/游玩体验</h2>
      {content?.trim() && <p className={styles.text}>{content.trim()}</p>}
      {imageList.length > 0 && <Photos images={imageList} fit="contain" className={styles.photos} />}
      <FooterBar>
        <Button size="l" onClick={() => close()}>
          关闭
        </Button>
      </FooterBar>
    </>
  ));
