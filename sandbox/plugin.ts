import { readFileSync } from 'node:fs';
import { type Connect, type Plugin, runnerImport } from 'vite';

let server: Promise<typeof import('./server')> | undefined;

/** Other pages of the app's site never get its rights. No frame can show the app itself. */
const policies = { others: 'sandbox allow-scripts allow-forms allow-popups', app: "frame-ancestors 'none'" };

/** For tests that need no map. Without a graphics card, a real map takes most of their time. */
function isBlankMap({ url = '', headers }: Connect.IncomingMessage): boolean {
  return /\/engine[^/]*\.[jt]s$/.test(url) && Boolean(headers.cookie?.includes('sandbox-map=blank'));
}

/** Loads the sandbox with the first request, so that builds and unit tests never wait for it. */
const middleware: Connect.NextHandleFunction = async (request, response, next) => {
  if (isBlankMap(request)) {
    response.setHeader('Content-Type', 'text/javascript');
    response.end(readFileSync('tests/blank_map.js'));
    return;
  }
  server ??= runnerImport<typeof import('./server')>('./sandbox/server.ts').then(({ module }) => module);
  try {
    response.setHeader('Content-Security-Policy', policies.others);
    if (await (await server).serve(request, response)) return;
    response.setHeader('Content-Security-Policy', policies.app);
    next();
  } catch (error) {
    next(error);
  }
};

/** Answers requests. Below the address, the terminal also shows how to log in. */
function serve(server: { middlewares: Connect.Server; printUrls: () => void }) {
  server.middlewares.use(middleware);
  const { printUrls } = server;
  server.printUrls = () => {
    printUrls();
    console.info('  Any phone number logs in, 13800138000 owns trips; the SMS code (短信验证码) appears here.');
  };
}

/** Lets the page and the stand-in for the operator's server share one port. */
export function sandbox(): Plugin {
  return { name: 'sandbox', configureServer: serve, configurePreviewServer: serve };
}
