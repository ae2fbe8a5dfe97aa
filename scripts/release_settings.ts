import type { Plugin } from 'vite';
import { sandboxSettings } from '../src/config/sandbox_settings.ts';

/** Ends the build of a release that was not told where the operator's server is: it would talk to itself. */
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
