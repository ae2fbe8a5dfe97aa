import type { Connect, Plugin } from 'vite';
import { serve } from './server';

const middleware: Connect.NextHandleFunction = (request, response, next) => {
  serve(request, response).then(served => {
    if (!served) next();
  }, next);
};

/** Lets the page and the stand-in for the operator's server share one port. */
export function sandbox(): Plugin {
  return {
    name: 'sandbox',
    configureServer({ middlewares }) {
      middlewares.use(middleware);
    },
    configurePreviewServer({ middlewares }) {
      middlewares.use(middleware);
    },
  };
}
