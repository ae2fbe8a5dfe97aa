import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';
import { sandbox } from './sandbox/plugin.ts';
import { contentSecurityPolicy } from './scripts/content_security_policy.ts';
import { releaseSettings } from './scripts/release_settings.ts';
import { serviceWorkerFiles } from './scripts/service_worker.ts';

/** Builds the pages of the browser tests too, which are no part of a release. */
const withGallery = Boolean(process.env['WITH_GALLERY']);

export default defineConfig({
  mode: withGallery ? 'sandbox' : undefined,
  plugins: [react(), sandbox(), contentSecurityPolicy(), releaseSettings(), serviceWorkerFiles()],
  server: { host: '127.0.0.1', port: 47341, strictPort: true },
  preview: { host: '127.0.0.1', port: 47342, strictPort: true },
  build: {
    target: 'chrome110',
    chunkSizeWarningLimit: 1200,
    rolldownOptions: {
      input: ['index.html', 'src/service_worker.ts', ...(withGallery ? ['tests/gallery.html'] : [])],
      output: {
        // A service worker answers only for what lies beside or below it.
        entryFileNames: ({ name }) => (name === 'service_worker' ? '[name].js' : 'assets/[name]-[hash].js'),
      },
    },
  },
  test: {
    include: ['{src,sandbox,scripts}/**/*.test.{ts,tsx}'],
    environment: 'node',
    env: { TZ: 'Asia/Shanghai' }, // where the server's times come from
    testTimeout: 120_000, // other work may keep the machine busy
    expect: { poll: { timeout: 15_000 } },
    setupFiles: 'src/testing/patience.ts',
    silent: 'passed-only',
  },
});
