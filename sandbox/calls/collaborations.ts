/*
 * Lets a trip's owner settle requests to edit the trip and take editors off again. The owner's
 * routes load the trip through ownTrip, which checks ownership before anything is read or changed.
 * Accepting, refusing and removing then meet in setCollaborator, which rewrites the trip's
 * collaborators array.
 */
import { type Call, type Calls, failure, pageOf } from '../call';
import { applicationsTo, collaboratorsOn } from '../world/community_answers';
import type { Trip } from '../world/types';

/** Only its owner decides who edits a trip. */
function ownTrip({ world, requireUser }: Call, tripUid: string): Trip {
  const { clientId } = requireUser();
  const trip = world.trips.get(tripUid);
  // A missing trip has an undefined clientId, so it fails here with the same message as a trip of
  // someone else.
  if (trip?.clientId !== clientId) throw failure({ msg: '路书不存在' });
  return trip;
}

function handle(call: Call) {
  const { world, body } = call;
  const application = world.applications.find(each => each.applyId === body.text('applyId'));
  const trip = ownTrip(call, application?.tripUid ?? '');
  // Status 0 is waiting, 1 accepted and 2 refused; a settled application can't be decided twice.
  if (application?.status !== 0) throw failure({ msg: '该申请已处理' });
  const status = body.int('status');
  if (status !== 1 && status !== 2) throw failure({ msg: '操作不支持' });
  application.status = status;
  setCollaborator(trip, application.clientId, status === 1);
}

function remove(call: Call) {
  const [tripUid, clientId] = [call.body.text('tripUid'), call.body.text('clientId')];
  setCollaborator(ownTrip(call, tripUid), clientId, false);
}

function setCollaborator(trip: Trip, clientId: string, mayEdit: boolean) {
  // Dropping the client first keeps one entry per person, so accepting someone who is already
  // listed adds no duplicate.
  const others = trip.collaborators.filter(each => each.clientId !== clientId);
  trip.collaborators = mayEdit ? [...others, { clientId, status: true }] : others;
}

/** Who may edit a trip besides its owner, and who asked for it. */
export const collaborations: Calls = {
  'GET /app/trip/collaborations/latest': ({ world, requireUser }) =>
    applicationsTo(world, requireUser()).find(({ status }) => status === 0),
  'GET /app/trip/collaborations/apply/page': ({ world, requireUser, query }) =>
    pageOf(applicationsTo(world, requireUser()), query),
  'POST /app/trip/collaborations/handle': handle,
  'GET /app/trip/collaborations/list': call =>
    collaboratorsOn(call.world, ownTrip(call, call.query.text('tripUid')).tripUid),
  'POST /app/trip/collaborations/remove': remove,
};
