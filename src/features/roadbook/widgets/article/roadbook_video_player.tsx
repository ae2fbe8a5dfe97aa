import { useEffect, useState } from 'react';
import { useIsOnTop } from '../../../../navigation/page_hooks';
import { downloadedFile } from '../../../../services/offline_store/downloaded_media';
import { provider } from '../../../../utils/notifier';
import { AppVideoPlayer } from '../../../../widgets/video_player/app_video_player';
import { AppVideoPlayerHandle } from '../../../../widgets/video_player/app_video_player_handle';
import styles from './roadbook_video_player.module.css';

/** The videos of all open articles. Only one plays at a time. */
const players = provider(() => new Set<AppVideoPlayerHandle>());

export function RoadbookVideoPlayer({ url }: { url: string }) {
  const [handle] = useState(() => new AppVideoPlayerHandle());
  const isOnTop = useIsOnTop();
  useEffect(() => {
    players().add(handle);
    return () => {
      players().delete(handle);
    };
  }, [handle]);
  useEffect(() => {
    if (!isOnTop) handle.pause();
  }, [handle, isOnTop]);
  const pauseOthers = () => {
    for (const other of players()) if (other !== handle) other.pause();
  };
  return (
    <div className={styles.video}>
      <AppVideoPlayer
        url={downloadedFile(url) ?? url.trim()}
        fit="cover"
        showCenterPlayButton
        enableLongPressFastForward
        handle={handle}
        onPlayingChanged={isPlaying => isPlaying && pauseOthers()}
      />
    </div>
  );
}
