import react from '@vitejs/plugin-react';
import { defineConfig } from 'vitest/config';
import { sandbox } from './sandbox/plugin.ts';

export default defineConfig({
  plugins: [react(), sandbox()],
  server: { host: '127.0.0.1', port: 47341, strictPort: true },
  preview: { host: '127.0.0.1', port: 47342, strictPort: true },
  build: { target: 'chrome110', chunkSizeWarningLimit: 1200 },
  test: { include: ['{src,sandbox}/**/*.test.{ts,tsx}'], environment: 'node' },
});
