import { beforeEach, expect, test, vi } from 'vitest';
import { freshDevice } from '../../../testing/device';
import { toast } from '../../../utils/toast';
import { type ExplainSource, isExplainPlaying, playAllExplains, toggleExplain } from './explain_queue';
import { globalAudioPlayerControllerProvider } from './global_audio_player';

vi.mock('../../../platform/audio_player', () => import('../../../testing/audio_player'));
beforeEach(() => freshDevice());

const source: ExplainSource = { sourceType: 'tripExplain', idPrefix: 'trip_explain_T', title: '行程讲解' };
const explain = (uid: string, url: string, name = '') => ({ uid, url, name });
const list = [
  explain('a', 'a.mp3', '城门'),
  explain('silent', ' '),
  explain('', 'b.mp3'),
  explain('', 'c.mp3', '钟楼'),
];
const player = () => globalAudioPlayerControllerProvider().state;
const lit = () => list.map(each => isExplainPlaying(player(), source, each));

test('a tap plays the list from that explanation on and skips those without a sound; further taps pause and resume', async () => {
  await toggleExplain(source, list[3] as never, list);
  expect(player().queue.map(({ id, title }) => [id, title])).toEqual([
    ['trip_explain_T_a', '城门'],
    ['trip_explain_T_b.mp3', '行程讲解'],
    ['trip_explain_T_c.mp3', '钟楼'],
  ]);
  expect(player().currentIndex).toBe(2);
  expect(lit()).toEqual([false, false, false, true]);
  await toggleExplain(source, list[3] as never, list);
  expect(lit()).toEqual([false, false, false, false]);
  await toggleExplain(source, list[3] as never, list);
  expect(lit()).toEqual([false, false, false, true]);
});

test('all of a list play from the first one that can be heard', async () => {
  await playAllExplains(source, list.slice(1));
  expect(player().currentItem?.url).toBe('b.mp3');
  await playAllExplains(source, list.slice(1, 2));
  expect([toast.state.shown?.text, player().currentItem?.url]).toEqual(['暂无音频', 'b.mp3']);
});
