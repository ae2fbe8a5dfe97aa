/*
 * Plays a queue of six explanations through the app's shared player. The rows keep no state of
 * their own: which one is current and whether it plays is read from the player, so playback
 * started elsewhere shows here too if its key matches.
 */
import {
  globalAudioPlayerControllerProvider,
  isCurrentKey,
} from '../../src/features/audio_player/data/global_audio_player';
import { useValue } from '../../src/utils/notifier';
import { ExplainRow } from '../../src/widgets/explain_row';

const titles = [
  '蓝湖温泉',
  '黄金瀑布｜彩虹最常出现在午后，沿着左侧的栈道可以走到瀑布边',
  '辛格维利尔国家公园',
  '黑沙滩',
  '杰古沙龙冰河湖',
];
/**
 * The sixth entry, index 5, has no sound file and gets a blank address, to try out a failing item.
 */
const queue = [...titles, '不存在的讲解'].map((title, i) => ({
  id: `gallery_${i}`,
  url: i < titles.length ? `${location.origin}/media/sound/${i}.mp3` : ' ',
  title,
  sourceType: 'poiExplain' as const,
  extra: `${i}`,
}));

export default function AudioPlayer() {
  const player = globalAudioPlayerControllerProvider();
  // Without a match this is -1, so no row is marked and a tap on any row starts the queue there.
  const current = useValue(player, state => queue.findIndex(({ extra }) => isCurrentKey(state, `poiExplain:${extra}`)));
  const playing = useValue(player, state => state.playing);
  return (
    <div style={{ display: 'grid', gap: 10, padding: 16, background: 'var(--grey-background)' }}>
      {queue.map(({ id, title }, i) => (
        <ExplainRow
          key={id}
          number={i + 1}
          title={title}
          isCurrent={i === current}
          isPlaying={i === current && playing}
          onTap={() => (i === current ? player.togglePlayPause() : player.playQueue(queue, i))}
        />
      ))}
    </div>
  );
}
