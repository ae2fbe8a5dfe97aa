import { Maximize, Minimize, Pause, Play } from 'lucide-react';
import { twoDigits } from '../../utils/two_digits';
import { ProgressSlider } from '../progress_slider';
import type { Video } from './use_video';
import styles from './video_player.module.css';

interface Props {
  video: Video;
  isFullscreen?: boolean;
  onToggle: () => void;
  onFullscreen: () => void;
}

export function VideoControlsBar({ video, isFullscreen, onToggle, onFullscreen }: Props) {
  const { isPlaying, position, duration } = video;
  const PlayIcon = isPlaying ? Pause : Play;
  const SizeIcon = isFullscreen ? Minimize : Maximize;
  return (
    <div className={styles.bar}>
      <button type="button" className={styles.barButton} aria-label={isPlaying ? '暂停' : '播放'} onClick={onToggle}>
        <PlayIcon size={20} strokeWidth={1} fill="currentColor" />
      </button>
      <time>{formatDuration(Math.min(position, duration))}</time>
      <ProgressSlider position={position} duration={duration} onDrag={video.seekTo} />
      <time>{formatDuration(duration)}</time>
      <button
        type="button"
        className={styles.barButton}
        aria-label={isFullscreen ? '退出全屏' : '全屏'}
        onClick={onFullscreen}
      >
        <SizeIcon size={19} />
      </button>
    </div>
  );
}

/** Hours appear only when there are any. */
function formatDuration(milliseconds: number) {
  const seconds = Math.trunc(milliseconds / 1000);
  const parts = [(seconds / 60) % 60, seconds % 60];
  if (seconds >= 3600) parts.unshift(seconds / 3600);
  return parts.map(part => twoDigits(Math.trunc(part))).join(':');
}
