import { createHash } from 'node:crypto';
import type { Plugin } from 'vite';

/** Login and user data lie in the page's own storage, so no script from outside may ever run in it. */
const policy = {
  'default-src': "'self'",
  'style-src': "'self' 'unsafe-inline'",
  'img-src': "'self' https: http: data: blob:",
  'media-src': "'self' https: http: blob:",
  'connect-src': "'self' https: http: data: blob:",
  'worker-src': "'self' blob:",
  'frame-src': 'https: http:',
  'object-src': "'none'",
  'base-uri': "'none'",
  'form-action': "'none'",
};

/** Only for the built page: the development server needs scripts of its own. */
export function contentSecurityPolicy(): Plugin {
  const directives = Object.entries(policy).map(([directive, sources]) => `${directive} ${sources}`);
  return {
    name: 'content-security-policy',
    apply: 'build',
    transformIndexHtml: html => [
      {
        tag: 'meta',
        attrs: {
          'http-equiv': 'Content-Security-Policy',
          content: [...directives, `script-src 'self' ${ownScripts(html)}`.trim()].join('; '),
        },
        injectTo: 'head-prepend',
      },
    ],
  };
}

/** Hashes of the scripts in the page itself, which run before any file is loaded. */
const ownScripts = (html: string) =>
  [...html.matchAll(/<script>(.*?)<\/script>/gs)]
    .map(([, code = '']) => `'sha256-${createHash('sha256').update(code).digest('base64')}'`)
    .join(' ');
