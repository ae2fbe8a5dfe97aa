import { useEffect, useState } from 'react';
import { useIsOnTop } from '../../../navigation/page_hooks';
import { thumbnailUrl } from '../../../utils/thumbnail_url';
import { NetworkImageBox } from '../../../widgets/cached_image';
import { showPictures } from '../../../widgets/show_pictures';
import { AppVideoPlayer } from '../../../widgets/video_player/app_video_player';
import { AppVideoPlayerHandle } from '../../../widgets/video_player/app_video_player_handle';
import type { WorkOrderDetail } from '../data/work_order_models';
import { StatusTag } from './status_tag';
import styles from './ticket_sections.module.css';

/** A ticket in full: what was written, what came with it, and the reply. */
export const TicketSections = ({ ticket }: { ticket: WorkOrderDetail }) => (
  <>
    <section className={styles.card}>
      <p className={styles.facts}>
        <StatusTag status={ticket.status} />
        {ticket.createTime}
      </p>
      <h2>反馈内容</h2>
      <p className={styles.text}>{ticket.content}</p>
    </section>
    {(ticket.images.length > 0 || ticket.videoUrl) && (
      <section className={styles.card}>
        <h2>附件</h2>
        <Pictures images={ticket.images} />
        {ticket.videoUrl && <Video url={ticket.videoUrl} />}
      </section>
    )}
    <section className={styles.card}>
      <h2>处理回复</h2>
      <p className={`${styles.text} ${ticket.reply ? '' : styles.none}`}>{ticket.reply || '暂无回复'}</p>
    </section>
  </>
);

const Pictures = ({ images }: { images: readonly string[] }) =>
  images.length > 0 && (
    <ul className={styles.pictures}>
      {images.map((image, i) => (
        <li key={i}>
          <button type="button" aria-label={`图片${i + 1}`} onClick={() => showPictures(images, i)}>
            <NetworkImageBox imageUrl={thumbnailUrl(image, 300)} className={styles.picture} />
          </button>
        </li>
      ))}
    </ul>
  );

function Video({ url }: { url: string }) {
  const [handle] = useState(() => new AppVideoPlayerHandle());
  const isOnTop = useIsOnTop();
  useEffect(() => {
    if (!isOnTop) handle.pause();
  }, [handle, isOnTop]);
  return (
    <div className={styles.video}>
      <AppVideoPlayer url={url} fit="contain" showCenterPlayButton handle={handle} />
    </div>
  );
}
