import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';
import { sandbox } from './sandbox/plugin.ts';
import { contentSecurityPolicy } from './scripts/content_security_policy.ts';

export default defineConfig({
  plugins: [react(), sandbox(), contentSecurityPolicy()],
  server: { host: '127.0.0.1', port: 47341, strictPort: true },
  preview: { host: '127.0.0.1', port: 47342, strictPort: true },
  build: {
    target: 'chrome110',
    chunkSizeWarningLimit: 1200,
    rolldownOptions: { input: ['index.html', ...(process.env['WITH_GALLERY'] ? ['tests/gallery.html'] : [])] },
  },
  test: { include: ['{src,sandbox}/**/*.test.{ts,tsx}'], environment: 'node', silent: 'passed-only' },
});
