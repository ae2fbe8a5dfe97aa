import { toast } from '../../../utils/toast';
import {
  type AudioQueueItem,
  type AudioSourceType,
  type GlobalAudioPlayerState,
  globalAudioPlayerControllerProvider,
  isCurrentKey,
  playbackKey,
} from './global_audio_player';

/** A recording about a place or a journey. */
export interface Explain {
  readonly uid: string;
  readonly name: string;
  readonly url?: string;
}

/** The list that an explanation is played from. */
export interface ExplainSource {
  readonly sourceType: AudioSourceType;
  /** The first part of each item's id. */
  readonly idPrefix: string;
  /** The title of explanations without a name. */
  readonly title: string;
}

/** An explanation as an item for the player. Without a uid its address identifies it. */
function explainItem({ sourceType, idPrefix, title }: ExplainSource, explain: Explain): AudioQueueItem {
  const url = explain.url?.trim() ?? '';
  const extra = explain.uid.trim() || url;
  return { id: `${idPrefix}_${extra}`, url, title: explain.name.trim() || title, sourceType, extra };
}

export const isExplainPlaying = (player: GlobalAudioPlayerState, source: ExplainSource, explain: Explain) =>
  player.playing && isCurrentKey(player, playbackKey(explainItem(source, explain)));

/** The explanations that have a recording. */
const queueOf = (source: ExplainSource, list: readonly Explain[]) =>
  list.map(explain => explainItem(source, explain)).filter(({ url }) => url);

/** Plays the list from this explanation on. If it is already the current one, it is paused or resumed. */
export async function toggleExplain(source: ExplainSource, explain: Explain, list: readonly Explain[]) {
  const player = globalAudioPlayerControllerProvider();
  const item = explainItem(source, explain);
  if (!item.url) return toast.text('暂无音频');
  if (isCurrentKey(player.state, playbackKey(item))) return player.togglePlayPause();
  const queue = queueOf(source, list);
  await player.playQueue(
    queue,
    queue.findIndex(({ extra }) => extra === item.extra),
  );
}

export async function playAllExplains(source: ExplainSource, list: readonly Explain[]) {
  const queue = queueOf(source, list);
  if (list.length && !queue.length) return toast.text('暂无音频');
  await globalAudioPlayerControllerProvider().playQueue(queue);
}
