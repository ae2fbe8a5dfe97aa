import { type Connect, type Plugin, runnerImport } from 'vite';

let server: Promise<typeof import('./server')> | undefined;

/** The sandbox is loaded with the first request, so that builds and unit tests never wait for it. */
const middleware: Connect.NextHandleFunction = async (request, response, next) => {
  server ??= runnerImport<typeof import('./server')>('./sandbox/server.ts').then(({ module }) => module);
  try {
    if (!(await (await server).serve(request, response))) next();
  } catch (error) {
    next(error);
  }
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
