import { defineConfig } from '@playwright/test';
import tests from '../playwright.config';
import type { Options } from '../tests/e2e/app';

/** The built app on a slow phone: one measure at a time. */
export default defineConfig<Options>({
  ...tests,
  use: { ...tests.use, drawsMaps: true },
  testDir: '.',
  testMatch: '*.bench.ts',
  workers: 1,
  reporter: 'line',
  timeout: 300_000,
});
