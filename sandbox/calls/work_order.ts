/*
 * Keeps the feedback that users send: they can list, read, create and delete their own tickets.
 * Reading and deleting one go through `ticketOf`, which searches only what `ticketsOf` leaves of
 * `world.workOrders`, so another user's ticket looks the same as one that does not exist.
 */
import { type Call, type Calls, failure, pageOf } from '../call';
import { ownedBy } from '../world/account_answers';
import { timeBefore } from '../world/dates';

const ticketsOf = ({ world, requireUser }: Call) => world.workOrders.filter(ownedBy(requireUser()));

/** The user's ticket that the path names. */
function ticketOf(call: Call) {
  // Ids are numbers but the path holds text, so they are compared as text.
  const ticket = ticketsOf(call).find(({ workOrderId }) => String(workOrderId) === call.params['id']);
  if (!ticket) throw failure({ msg: '反馈不存在或已删除' });
  return ticket;
}

function create({ world, requireUser, body }: Call) {
  const content = body.text('content').trim();
  if (!content) throw failure({ msg: '请填写反馈内容' });
  // New tickets go to the front. The id is one above the highest so far, and 2001 when the list is
  // empty. `requireUser` runs while the object is built, so if it throws nothing has been added.
  world.workOrders.unshift({
    workOrderId: Math.max(2_000, ...world.workOrders.map(ticket => ticket.workOrderId)) + 1,
    clientId: requireUser().clientId,
    content,
    images: body.texts('images'),
    videoUrl: body.text('videoUrl'),
    status: 0,
    createTime: timeBefore(new Date(), 0),
    reply: '',
    sourcePage: body.text('sourcePage'),
  });
}

/** What users tell the operator. */
export const workOrder: Calls = {
  'GET /app/workOrder/list': call =>
    pageOf(
      ticketsOf(call).map(({ workOrderId, content, status, createTime, reply }) => ({
        workOrderId,
        content,
        status,
        createTime,
        reply,
      })),
      call.query,
    ),
  'GET /app/workOrder/{id}': call => {
    const { clientId, sourcePage, ...ticket } = ticketOf(call);
    return ticket;
  },
  'POST /app/workOrder/create': create,
  'DELETE /app/workOrder/{id}': call => {
    // `filter` and `find` hand on the stored object itself, which is why `indexOf` finds it. If
    // there is no such ticket, `ticketOf` throws before `splice` runs.
    call.world.workOrders.splice(call.world.workOrders.indexOf(ticketOf(call)), 1);
  },
};
