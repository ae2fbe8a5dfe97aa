/*
 * Takes a raw notification through both steps at once: the payload becomes a message, and the
 * message becomes a page address or undefined. A row of the table therefore fails if either the
 * reading of fields or the choice of route changes. Nothing is opened here, so no navigator has to
 * be started.
 */
import { expect, test } from 'vitest';
import { payloadOf, pushMessageFromRaw } from './push_message';
import { routeOfPushMessage } from './push_routing';

// The uid 1798234567890123456 is larger than a JavaScript number can hold exactly, so its digits
// must survive the parsing as text.
test.each([
  [{ ' type ': ' NEW_DEST ', uuid: ' d1 ' }, '/destination?destUid=d1'],
  [{ bizType: 'new_package_tour', extras: { routeUid: 9 } }, '/package-tour/detail?routeUid=9'],
  [
    { 'cn.jpush.android.EXTRA': '{"type":"new_dest","destUid":1798234567890123456}' },
    '/destination?destUid=1798234567890123456',
  ],
  [
    '{"type":"webview","title":"T","extras":{"url":"https://a.cn/b c"}}',
    '/poi/website?url=https%3A%2F%2Fa.cn%2Fb+c&title=T',
  ],
  [
    { type: 'webview', targetUrl: 'https://a.cn', title: 'top', extras: { title: 'own' } },
    '/poi/website?url=https%3A%2F%2Fa.cn&title=own',
  ],
  [{ type: 'webview', route: '/settings' }, '/settings'],
  [{ type: 'new_dest', uuid: ' ', pageRoute: '/messages' }, '/messages'],
  [{ type: 'other', route: 'settings' }, undefined],
  [{ extras: '{"route":"/settings"}' }, undefined],
  [{}, undefined],
])('the notification %j opens %s', (payload, route) => {
  expect(routeOfPushMessage(pushMessageFromRaw(payloadOf(payload) ?? {}))).toBe(route);
});

test('extras are collected from all parts of the payload, and the SDK’s own field for them wins', () => {
  // The keys _j_x, cn.jpush.y and title must stay out of the result, while the unknown top-level
  // key c is kept.
  const sdk = { shop: 'sdk', 'cn.jpush.android.EXTRA': { shop: 'inner', a: 1 }, _j_x: 1, 'cn.jpush.y': 2, title: 'T' };
  expect(pushMessageFromRaw({ ...sdk, extras: { shop: 'extras', a: 2, b: 3 }, c: 4 }).extras).toEqual({
    shop: 'inner',
    a: 1,
    b: 3,
    c: 4,
  });
});

test.each(['', 'no json', '[1]', 3, null, undefined])('%j is no payload', value => {
  expect(payloadOf(value)).toBeUndefined();
});
