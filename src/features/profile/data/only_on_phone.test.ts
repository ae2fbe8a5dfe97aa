/*
 * Checks the lines that tell a user what a logout would delete, from stored downloads of two users
 * and from trip drafts.
 */
import { beforeEach, expect, test } from 'vitest';
import { freshDevice, logInAs } from '../../../testing/device';
import { ItineraryEditDraftStorage } from '../../itinerary/edit/data/edit_drafts';
import { emptyTrip } from '../../itinerary/trip/data/trip_models';
import { onlyOnPhone } from './only_on_phone';

const download = (rootUid: string, displayTitle: string, owner = 'userId:1') => ({
  [`poi:${rootUid}`]: { rootType: 'poi', rootUid, displayTitle, owner, updatedAtMs: 1 },
});

beforeEach(() => freshDevice());

test('a logout names every kind of unsaved trip and the downloads of this user', async () => {
  // User 1 has four downloads, so three titles and the total of 4 show. The blank title gets a
  // substitute, and the fifth download belongs to user 2 and is not counted.
  const downloads = [download('1', '茶卡盐湖'), download('2', ' '), download('3', '敦煌'), download('4', '张掖')];
  await freshDevice({
    routebook_offline_manifest_map: JSON.stringify(
      Object.assign({}, ...downloads, download('5', '别人的', 'userId:2')),
    ),
  });
  await logInAs(1);
  expect(onlyOnPhone()).toEqual(['已下载的内容：茶卡盐湖、未命名、敦煌等4项']);
  await ItineraryEditDraftStorage.save({ detail: { ...emptyTrip, name: '环湖' } });
  await ItineraryEditDraftStorage.save({ detail: { ...emptyTrip, name: '冰岛' } }, 'T');
  // Drafts come before downloads, so their line is the first.
  expect(onlyOnPhone()[0]).toBe('未保存的路书：环湖、冰岛');
});

test('nothing is asked where nothing would be lost', () => {
  expect(onlyOnPhone()).toEqual([]);
});
