/*
 * Shows three players with different settings, the first of which is also driven from outside. Its
 * playing state can be seen in two ways: a callback writes it to the paragraph, while a button
 * asks the handle at the moment of the tap.
 */
import { useState } from 'react';
import { toast } from '../../src/utils/toast';
import { AppVideoPlayer } from '../../src/widgets/video_player/app_video_player';
import { AppVideoPlayerHandle } from '../../src/widgets/video_player/app_video_player_handle';

const videoOf = (seed: string) => `${location.origin}/media/video/${seed}.mp4`;

export default function VideoPlayer() {
  // The initialiser runs once, so the player and the buttons share one handle across renders.
  const [handle] = useState(() => new AppVideoPlayerHandle());
  // A new seed changes only the url, so the same player instance has to take on the next video.
  const [seed, setSeed] = useState('环岛公路');
  // Stays undefined until the first report from the player, which is what tells 未加载 from 已暂停.
  const [isPlaying, setPlaying] = useState<boolean>();
  return (
    <div style={{ display: 'grid', gap: 12, alignContent: 'start', height: '100%', overflowY: 'auto' }}>
      <section aria-label="环岛公路" style={{ height: 210 }}>
        <AppVideoPlayer
          url={videoOf(seed)}
          fit="cover"
          showCenterPlayButton
          enableLongPressFastForward
          enableDoubleTapSeek
          handle={handle}
          onPlay={() => toast.text('开始播放')}
          onPlayingChanged={setPlaying}
        />
      </section>
      <p>{isPlaying === undefined ? '未加载' : isPlaying ? '正在播放' : '已暂停'}</p>
      <button type="button" onClick={() => toast.text(handle.isPlaying ? '在播' : '没播')}>
        问问播放器
      </button>
      <button type="button" onClick={() => handle.pause()}>
        从外面暂停
      </button>
      <button type="button" onClick={() => setSeed('5')}>
        换一个视频
      </button>
      <div style={{ height: 210 }}>
        <AppVideoPlayer url={videoOf('极光')} fit="contain" autoPlay looping muted />
      </div>
      <div style={{ height: 120 }}>
        <AppVideoPlayer url="/documents/deleted.mp4" fit="contain" />
      </div>
    </div>
  );
}
