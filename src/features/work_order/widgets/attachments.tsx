import { Play, Plus, VideoOff } from 'lucide-react';
import { hideKeyboard } from '../../../platform/keyboard';
import { pickMedia } from '../../../platform/media_picker';
import { useValue } from '../../../utils/notifier';
import { toast } from '../../../utils/toast';
import { PhotoTile } from '../../../widgets/photo_tile';
import { SectionCard } from '../../../widgets/section_card';
import { showPictures } from '../../../widgets/show_pictures';
import { Spinner } from '../../../widgets/spinner';
import { useVideo } from '../../../widgets/video_player/use_video';
import { freePlaces, mostImages, type WorkOrderForm } from '../data/work_order_form';
import styles from './attachments.module.css';

const most = mostImages + 1;

/** The pictures and the video of a ticket. */
export function Attachments({ form }: { form: WorkOrderForm }) {
  const state = useValue(form);
  const { images, video, isAttaching } = state;
  const free = freePlaces(state);
  return (
    <SectionCard
      title="图片附件"
      trailing={
        <span className={styles.count}>
          {most - free}/{most}
        </span>
      }
    >
      <p className={styles.hint}>最多上传 {mostImages} 张图片，可附带 1 个视频</p>
      <ul className={styles.tiles}>
        {images.map((image, i) => (
          <li key={image}>
            <PhotoTile
              imageUrl={image}
              label={`图片${i + 1}`}
              onTap={() => showPictures(images, i)}
              onRemove={() => form.change({ images: images.filter(other => other !== image) })}
            />
          </li>
        ))}
        {video && (
          <li key={video}>
            <PhotoTile label="视频" onRemove={() => form.change({ video: '' })}>
              <FirstFrame path={video} />
            </PhotoTile>
          </li>
        )}
        {free > 0 && (
          <li>
            <button
              type="button"
              className={styles.add}
              aria-label="添加附件"
              disabled={isAttaching}
              onClick={() => add(form)}
            >
              {isAttaching ? <Spinner size={20} /> : <Plus size={28} strokeWidth={1.6} />}
            </button>
          </li>
        )}
      </ul>
      <p className={styles.hint}>文件大小限制：100M</p>
    </SectionCard>
  );
}

async function add(form: WorkOrderForm) {
  hideKeyboard();
  const free = freePlaces(form.state);
  const limit = free === 1 ? 1 : free + 1; // one more than allowed is enough to notice that there are too many
  try {
    const hadRoom = await form.pick(onChosen => pickMedia({ withVideos: true, limit, onChosen }));
    if (!hadRoom) toast.text(`最多上传${mostImages}张图片和1个视频`);
  } catch (error) {
    console.debug(`No file was attached: ${error}`);
    toast.text('选择附件失败');
  }
}

/** The first picture of a video on the device. The video is not played here. */
function FirstFrame({ path }: { path: string }) {
  // Some phones show no picture before the video is moved to a certain time.
  const { ref, isLoaded, isFailed } = useVideo(path, ({ seekTo }) => seekTo(1));
  return (
    <div className={styles.frame}>
      <video ref={ref} muted playsInline preload="auto" />
      <span>
        {isFailed && <VideoOff size={22} strokeWidth={1.5} />}
        {isLoaded && <Play size={22} fill="currentColor" />}
        {!isFailed && !isLoaded && <Spinner size={20} />}
      </span>
    </div>
  );
}
