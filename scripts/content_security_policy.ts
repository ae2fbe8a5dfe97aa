import type { Plugin } from 'vite';

/** Login and user data lie in the page's own storage, so no script from outside may ever run in it. */
const policy = {
  'default-src': "'self'",
  'script-src': "'self'",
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
  const content = Object.entries(policy).map(([directive, sources]) => `${directive} ${sources}`);
  return {
    name: 'content-security-policy',
    apply: 'build',
    transformIndexHtml: () => [
      {
        tag: 'meta',
        attrs: { 'http-equiv': 'Content-Security-Policy', content: content.join('; ') },
        injectTo: 'head-prepend',
      },
    ],
  };
}
