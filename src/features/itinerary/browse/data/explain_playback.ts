/*
 * Turns taps on a trip's explanations into commands for the global audio player and tells the page
 * which explanation is playing. A tap becomes a queue item, which `toggle` compares with the
 * player's current item to choose between pausing or resuming and a new start. The way back runs
 * through `extra` and the URL: they are written into each item and later compared with the trip's
 * explanations. No playing state is kept here; the player holds it.
 */
import { toast } from '../../../../utils/toast';
import {
  type AudioQueueItem,
  type GlobalAudioPlayerState,
  globalAudioPlayerControllerProvider,
  isCurrentKey,
  playbackKey,
} from '../../../audio_player/data/global_audio_player';
import type { TripPoiExplain, TripPoiItem, TripRandomExplain } from '../../trip/data/trip_models';

const sourceType = 'tripDetailExplain';
/** The featured explanation of every trip has this id. */
const featured = 'random';

/** Which of the trip's explanations is playing now. */
export function playingExplain({ currentItem, playing }: GlobalAudioPlayerState) {
  // The player is shared with other sources, so an item with a different `sourceType` gives an
  // empty result, as does a paused one.
  const { url, extra } = currentItem ?? {};
  return playing && currentItem?.sourceType === sourceType ? { url, extra } : {};
}
type Playing = ReturnType<typeof playingExplain>;

export const isFeaturedPlaying = ({ url }: TripRandomExplain, playing: Playing) =>
  playing.extra === featured && playing.url === url.trim();
/**
 * The uid decides if there is one. Otherwise the URL does, and it must not be empty, or
 * explanations without a sound could match.
 */
export const isStopExplainPlaying = ({ uid, url }: TripPoiExplain, playing: Playing) =>
  uid.trim() ? uid.trim() === playing.extra : url.trim() !== '' && url.trim() === playing.url;

const itemOf = (id: string, extra: string, { url, name }: Pick<TripPoiExplain, 'url' | 'name'>): AudioQueueItem => ({
  id: `trip_detail_${id}`,
  url: url.trim(),
  title: name.trim() || '行程讲解',
  sourceType,
  extra,
});

export const toggleFeatured = (tripUid: string, explain: TripRandomExplain) =>
  toggle(itemOf(`${tripUid}_${featured}`, featured, explain));

/** Plays an explanation of a stop, and then the stop's others. One without a uid plays alone. */
export function toggleStopExplain(
  tripUid: string,
  { poiUid, cnName, explainList }: TripPoiItem,
  explain: TripPoiExplain,
) {
  const stop = poiUid ?? cnName ?? 'poi';
  const queue = explainList
    .filter(({ url }) => url.trim())
    .map(each => {
      // The key must be formed from the uid as in the tapped item below, or the tapped explanation
      // would not be found in this queue.
      const key = each.uid.trim() || each.url.trim();
      return itemOf(`${tripUid}_${stop}_${key}`, key, each);
    });
  // Without a uid, the prefix keeps this key apart from the queue's: "poi_explain_c.mp3" against
  // "c.mp3". The item is then not found there and plays alone.
  const key = explain.uid.trim() || `poi_explain_${explain.url.trim()}`;
  return toggle(itemOf(`${tripUid}_${key}`, key, explain), queue);
}

/** Plays the item. If it is already the current one, it is paused or resumed. */
async function toggle(item: AudioQueueItem, queue: readonly AudioQueueItem[] = []) {
  if (!item.url) return toast.text('暂无音频');
  const player = globalAudioPlayerControllerProvider();
  const key = playbackKey(item);
  // A trip's featured id does not contain the URL, so the URL is compared as well. Otherwise a
  // changed explanation could be taken for the current one and merely paused.
  const isOtherFeatured = item.extra === featured && player.state.currentItem?.url !== item.url;
  if (isCurrentKey(player.state, key) && !isOtherFeatured) return player.togglePlayPause();
  // The featured explanation comes with an empty queue, so its index is -1 and it plays alone.
  const start = queue.findIndex(other => playbackKey(other) === key);
  await (start < 0 ? player.playSingle(item) : player.playQueue(queue, start));
}
