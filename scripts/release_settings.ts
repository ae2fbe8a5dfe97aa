import type { Plugin } from 'vite';
import { sandboxSettings } from '../src/config/sandbox_settings.ts';

/** Stops the build of a release without the operator's server: the app would send its requests to itself. */
export function releaseSettings(): Plugin {
  return {
    name: 'release-settings',
    apply: (_, { command, mode }) => command === 'build' && mode === 'production',
    configResolved({ env }) {
      const isGiven = (name: string) => (name.endsWith('_HOST') ? Boolean(env[name]) : env[name] !== undefined);
      const missing = Object.keys(sandboxSettings).filter(name => !isGiven(name));
      if (missing.length)
        throw new Error(
          `A release needs these settings, which src/config/settings.ts explains: ${missing.join(', ')}. "npm start" does without them.`,
        );
    },
  };
}
