/*
 * Checks how taps on explanations change the global audio player, with the platform's player
 * replaced by a test double. The tests share one stop whose four explanations differ in what they
 * lack: a sound, nothing, a name, or a uid and a name. Each test starts on a fresh device, so its
 * first tap finds no current item.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { freshDevice } from '../../../../testing/device';
import { toast } from '../../../../utils/toast';
import { globalAudioPlayerControllerProvider } from '../../../audio_player/data/global_audio_player';
import { TripPoiItem, TripRandomExplain } from '../../trip/data/trip_models';
import {
  isFeaturedPlaying,
  isStopExplainPlaying,
  playingExplain,
  toggleFeatured,
  toggleStopExplain,
} from './explain_playback';

vi.mock('../../../../platform/audio_player', () => import('../../../../testing/audio_player'));
beforeEach(() => freshDevice());

const player = () => globalAudioPlayerControllerProvider().state;
const queue = () => player().queue.map(item => item.id);
const stop = TripPoiItem.fromJson({
  poiUid: 'P',
  explainList: [
    { uid: 'silent', url: ' ' },
    { uid: 'a', url: 'a.mp3', name: '城门' },
    { uid: 'b', url: 'b.mp3' },
    { url: 'c.mp3' },
  ],
});
const [silent, first, second, nameless] = stop.explainList as never as [never, never, never, never];

test('a tap plays the stop’s explanations from that one on; further taps pause and resume it', async () => {
  await toggleStopExplain('T', stop, second);
  // The silent explanation is left out of the queue, and the one without a uid is keyed by its
  // URL. The title is the default one because the second explanation has no name.
  expect([queue(), player().currentItem?.title]).toEqual([
    ['trip_detail_T_P_a', 'trip_detail_T_P_b', 'trip_detail_T_P_c.mp3'],
    '行程讲解',
  ]);
  expect(stop.explainList.map(each => isStopExplainPlaying(each, playingExplain(player())))).toEqual([
    false,
    false,
    true,
    false,
  ]);
  await toggleStopExplain('T', stop, second);
  // While paused, no explanation counts as playing, so the result is empty although the item is
  // still the current one.
  expect([player().playing, playingExplain(player())]).toEqual([false, {}]);
  await toggleStopExplain('T', stop, second);
  expect(player().playing).toBe(true);
  // The first explanation is in the queue but is not the current item, so this tap starts it
  // instead of pausing.
  await toggleStopExplain('T', stop, first);
  expect(player().currentItem?.title).toBe('城门');
});

test('an explanation without a uid plays alone; one without a sound says so', async () => {
  await toggleStopExplain('T', stop, nameless);
  expect(queue()).toEqual(['trip_detail_T_poi_explain_c.mp3']);
  // The tap ends before it reaches the player, so the nameless explanation from the tap before
  // keeps playing.
  await toggleStopExplain('T', stop, silent);
  expect([toast.state.shown?.text, player().playing]).toEqual(['暂无音频', true]);
});

test('the featured explanation of another trip is another one', async () => {
  const ours = TripRandomExplain.fromJson({ url: 'ours.mp3' });
  const theirs = TripRandomExplain.fromJson({ url: 'theirs.mp3' });
  await toggleFeatured('T', ours);
  // Both have the same `extra`, so only the URL tells them apart.
  const isPlaying = [ours, theirs].map(each => isFeaturedPlaying(each, playingExplain(player())));
  await toggleFeatured('U', theirs);
  expect([isPlaying, player().playing, queue()]).toEqual([[true, false], true, ['trip_detail_U_random']]);
});
