import { defineConfig } from '@playwright/test';
import { chromium } from './tests/chromium';

/** A server that runs already, for example `npm run dev`; without one the built app is served. */
const running = process.env['BASE_URL'];
const own = 'http://127.0.0.1:47342';

export default defineConfig({
  testDir: 'tests/e2e',
  fullyParallel: true,
  workers: '50%', // each test keeps a browser and a part of the server busy
  forbidOnly: Boolean(process.env['CI']),
  retries: process.env['CI'] ? 2 : 0, // a busy machine must not fail a build
  reporter: 'list',
  timeout: 120_000, // other work may keep the machine busy
  expect: { timeout: 20_000 },
  use: {
    baseURL: running ?? own,
    launchOptions: { executablePath: chromium() },
    viewport: { width: 375, height: 812 },
    deviceScaleFactor: 2,
    isMobile: true,
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    serviceWorkers: 'block', // it would answer in the place of what a test provokes
  },
  webServer: running
    ? undefined
    : {
        command: 'vite build --logLevel error && vite preview',
        url: own,
        cwd: process.cwd(),
        env: { WITH_GALLERY: 'yes' },
        reuseExistingServer: false,
      },
});
