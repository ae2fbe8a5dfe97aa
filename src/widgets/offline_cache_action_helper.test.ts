import { expect, test } from 'vitest';
import { OfflineCacheActionHelper } from './offline_cache_action_helper';

test.each([
  [-5, '0K'],
  [1, '0.0K'],
  [101_876, '99.5K'],
  [102_400, '100K'],
  [1_048_575, '1024K'],
  [1_048_576, '1.0M'],
  [157_286_400, '150M'],
])('%i bytes read %s', (bytes, text) => expect(OfflineCacheActionHelper.formatBytes(bytes)).toBe(text));
