import { expect, test, vi } from 'vitest';
import { refusesFrame } from './web_page';

vi.stubGlobal('location', { protocol: 'https:' });

const foreign = false;
const own = true;

test.each([
  [{}, foreign, false],
  [{ 'x-frame-options': 'DENY' }, own, true],
  [{ 'x-frame-options': 'SameOrigin' }, foreign, true],
  [{ 'x-frame-options': 'SAMEORIGIN' }, own, false],
  [{ 'content-security-policy': "default-src *; frame-ancestors 'none'" }, foreign, true],
  [{ 'content-security-policy': "frame-ancestors 'self' https://a.cn; img-src *" }, foreign, true],
  [{ 'content-security-policy': "frame-ancestors 'self'" }, own, false],
  // The newer rule holds where both are sent.
  [{ 'content-security-policy': 'frame-ancestors *', 'x-frame-options': 'DENY' }, foreign, false],
])('a page sent with %j, of the own site: %s, refuses the frame: %s', (headers, isOwnSite, expected) => {
  expect(refusesFrame(new Headers(headers as Record<string, string>), isOwnSite)).toBe(expected);
});
