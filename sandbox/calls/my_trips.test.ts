/*
 * Checks the app's RoutebookApi against the sandbox: copying and deleting trips, deleting
 * roadbooks, handling collaborators and paging liked trips. The tests share one api and change
 * what it serves, so each looks up its trips by name or property instead of relying on fixed uids.
 */
import { beforeAll, expect, test } from 'vitest';
import { RoutebookApi } from '../../src/features/my_trips/data/routebook_api';
import { useSandboxApi } from '../api_for_tests';

const service = useSandboxApi();
let api: RoutebookApi;
beforeAll(() => {
  api = new RoutebookApi(service());
});

/**
 * Fetches the list anew on each call, so it shows the effect of the step before it.
 */
const tripNamed = async (name: string) => (await api.getMyItinerary()).data.find(trip => trip.name === name);

test('a copied trip is listed with its days, a deleted one nowhere', async () => {
  const name = '冰岛十日，去等一场极光';
  const { tripUid, dayNumber = 0 } = (await tripNamed(name)) ?? {};
  await api.copyItinerary({ tripUid, dayNumber });
  expect(await tripNamed(`${name}（副本）`)).toMatchObject({ dayNumber, type: 3, likeCount: 0, collaborators: [] });

  // A shared trip is in the user's list but belongs to someone else, so it passes the lookup and
  // fails at the ownership check.
  const shared = (await api.getMyItinerary()).data.find(trip => trip.isCollaborativeTrip);
  await expect(api.deleteItinerary(shared?.tripUid ?? '')).rejects.toThrow('只能删除自己的路书');
  const copyUid = (await tripNamed(`${name}（副本）`))?.tripUid ?? '';
  await api.deleteItinerary(copyUid);
  // The second attempt fails earlier, with another message, because the copy is no longer listed.
  await expect(api.deleteItinerary(copyUid)).rejects.toThrow('路书不存在');
  expect(await tripNamed(`${name}（副本）`)).toBeUndefined();
});

test('a roadbook of the user can be deleted', async () => {
  const [first, ...others] = (await api.getMyBook()).data;
  expect(others.length).toBeGreaterThan(0);
  await api.deleteBook(first?.bookUid ?? '');
  expect((await api.getMyBook()).data).toEqual(others);
});

test('a friend whose application was accepted can edit the trip until the owner removes them', async () => {
  const latest = (await api.getLatestCollaboratorApply()).data;
  const messages = await api.getItineraryCollaboratorApplyMsgs(1);
  // Equal numbers prove that page 1 holds every message, so the search for a waiting one misses
  // none.
  expect(messages.total).toBe(messages.data.length);
  const waiting = messages.data.find(({ status }) => status === 0);
  expect(latest).toMatchObject({ nickName: waiting?.nickName, tripName: waiting?.tripName });

  await api.handleItineraryCollaboratorApply(waiting?.applyId ?? '', 1);
  // Nothing else is waiting, so accepting this application leaves no latest one.
  expect((await api.getLatestCollaboratorApply()).data).toBeUndefined();
  await expect(api.handleItineraryCollaboratorApply(waiting?.applyId ?? '', 2)).rejects.toThrow('该申请已处理');

  const { tripUid = '', collaborators = [] } = (await tripNamed(waiting?.tripName ?? '')) ?? {};
  const people = (await api.getItineraryCollaborators(tripUid)).data;
  // The application is matched by nickname; the clientId needed for the removal comes from the
  // collaborator list.
  const added = people.find(({ nickName }) => nickName === waiting?.nickName);
  expect(collaborators).toContainEqual({ avatar: added?.avatarUrl, status: true });
  await api.removeItineraryCollaborator(added?.clientId ?? '', tripUid);
  expect((await api.getItineraryCollaborators(tripUid)).data).toEqual(people.filter(each => each !== added));
});

test('a friend who gets the card of a trip asks to plan it too', async () => {
  const name = '北海道三天两夜';
  const { tripUid } = (await tripNamed(name)) ?? {};
  const card = JSON.stringify(`/pages/itinerary/detail/detail?fromShare=true&tripUid=${tripUid}`);
  // Posting the card's path to the sandbox is what leads to the friend's application.
  await fetch('http://sandbox/sandbox/cards', { method: 'POST', body: card });
  expect((await api.getLatestCollaboratorApply()).data).toMatchObject({ tripName: name });
});

test('liked trips come in pages', async () => {
  // Page 2 with 3 per page: of 4 liked trips, one is left.
  const { data, total } = await api.getMyLikedItinerary(2, 3);
  expect([data.length, total]).toEqual([1, 4]);
});
