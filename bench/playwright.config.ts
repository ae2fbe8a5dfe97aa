import { defineConfig } from '@playwright/test';
import tests from '../playwright.config';

/** The built app on a slow phone: one measure at a time. */
export default defineConfig({
  ...tests,
  testDir: '.',
  testMatch: '*.bench.ts',
  workers: 1,
  reporter: 'line',
  timeout: 300_000,
});
