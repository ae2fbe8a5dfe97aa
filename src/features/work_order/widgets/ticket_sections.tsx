import { useEffect, useState } from 'react';
import { useIsOnTop } from '../../../navigation/page_hooks';
import { thumbnailUrl } from '../../../utils/thumbnail_url';
import { NetworkImageBox } from '../../../widgets/cached_image';
import { SectionCard } from '../../../widgets/section_card';
import { showPictures } from '../../../widgets/show_pictures';
import { Skeleton } from '../../../widgets/skeleton';
import { AppVideoPlayer } from '../../../widgets/video_player/app_video_player';
import { AppVideoPlayerHandle } from '../../../widgets/video_player/app_video_player_handle';
import type { WorkOrderDetail } from '../data/work_order_models';
import { TicketFacts, TicketFactsSkeleton } from './ticket_facts';
import styles from './ticket_sections.module.css';

/** The whole ticket: its text, its pictures and video, and the reply. */
export const TicketSections = ({ ticket }: { ticket: WorkOrderDetail }) => (
  <>
    <TicketFacts ticket={ticket} />
    <SectionCard title="反馈内容">
      <p className={styles.text}>{ticket.content}</p>
    </SectionCard>
    {(ticket.images.length > 0 || ticket.videoUrl) && (
      <SectionCard title="附件">
        <Pictures images={ticket.images} />
        {ticket.videoUrl && <Video url={ticket.videoUrl} />}
      </SectionCard>
    )}
    <SectionCard title="处理回复">
      <p className={`${styles.text} ${ticket.reply ? '' : styles.none}`}>{ticket.reply || '暂无回复'}</p>
    </SectionCard>
  </>
);

export const TicketSkeleton = () => (
  <>
    <TicketFactsSkeleton />
    {['反馈内容', '处理回复'].map(title => (
      <SectionCard key={title} title={title}>
        <Skeleton height="0.3rem" className={styles.line} />
        <Skeleton width="60%" height="0.3rem" className={styles.line} />
      </SectionCard>
    ))}
  </>
);

const Pictures = ({ images }: { images: readonly string[] }) =>
  images.length > 0 && (
    <div className={styles.pictures}>
      {images.map((image, i) => (
        <button key={i} type="button" aria-label={`图片${i + 1}`} onClick={() => showPictures(images, i)}>
          <NetworkImageBox imageUrl={thumbnailUrl(image, 300)} className={styles.picture} />
        </button>
      ))}
    </div>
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
