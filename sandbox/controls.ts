import type { Fault } from './faults';
import type { Fields } from './fields';
import type { Visitor } from './visitors';
import { settleOrder } from './world/order_changes';
import { applyForTrip } from './world/trip_changes';

/** What tests may ask of the sandbox itself; no part of the operator's API. */
export const controls: Record<string, (visitor: Visitor, query: Fields, json: unknown) => unknown> = {
  'POST /sandbox/faults': ({ faults }, _query, json) => {
    faults.add(json as Fault);
  },

  'DELETE /sandbox/faults': ({ faults }) => {
    faults.end();
  },

  /** The calls that arrived so far, oldest first; with `path` only those to it. */
  'GET /sandbox/requests': ({ requests }, query) =>
    requests.filter(({ path }) => !query.has('path') || path === query.text('path')),

  /** The SMS code last sent to a phone number. */
  'GET /sandbox/sms': ({ smsCodes }, query) => ({ code: smsCodes.get(query.text('phone')) ?? null }),

  /** A friend opens the card of a trip that the user sent them in WeChat, and asks to plan it together. */
  'POST /sandbox/cards': ({ world }, _query, json) => {
    applyForTrip(world, new URLSearchParams(String(json).split('?')[1]).get('tripUid') ?? '');
  },

  /** WeChat tells that a payment was made. */
  'POST /sandbox/payments': ({ world }, _query, json) => {
    settleOrder(world, String(json));
  },

  /** Stands for the page on which WeChat adds an advisor as a contact. */
  'GET /sandbox/advisor': () => ({ targetUrl: 'weixin://contacts/advisor' }),
};
