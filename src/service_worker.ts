// Keeps the app's own files, so that a browser can start the app without a network. The build adds the list of files.

declare const release: {
  /** The checksum of every file by its path, so that the sign-in page of a hotel's network is not kept as a file. */
  files: Record<string, string>;
  /** The paths of the app's own pages; some sites add a slash to them. The server answers all others. */
  routes: string[];
};

interface Work extends Event {
  waitUntil(work: Promise<unknown>): void;
}
interface FetchEvent extends Event {
  request: Request;
  respondWith(answer: Promise<Response>): void;
}
declare const clients: { claim(): Promise<void> };
declare function skipWaiting(): Promise<void>;

/** Files in this folder get a new name whenever they change. */
const isBuilt = (path: string) => path.startsWith('/assets/');
const keyOf = (path: string) => (isBuilt(path) ? path : `${path}?${release.files[path]}`);
const pathOf = ({ url }: Request) => url.slice(location.origin.length);

addEventListener('install', event => (event as Work).waitUntil(keepFiles()));
addEventListener('activate', event => (event as Work).waitUntil(takeOver()));
addEventListener('fetch', event => {
  const { request } = event as FetchEvent;
  const { origin, pathname } = new URL(request.url);
  if (origin !== location.origin || request.method !== 'GET') return;
  if (release.routes.includes(pathname.replace(/(.)\/$/, '$1'))) {
    // The app starts as the kept release, at once. A newer one starts next time, when all of its files are kept.
    // Frames are left out: a page in a frame does not start the app.
    if (request.destination === 'document') (event as FetchEvent).respondWith(keptFile(request, '/index.html'));
  } else if (isBuilt(pathname) || pathname in release.files) {
    (event as FetchEvent).respondWith(keptFile(request, pathname));
  }
});

/** Fetches only what is missing: files of an earlier attempt, and unchanged files of the last release, are kept. */
async function keepFiles() {
  const cache = await caches.open('app');
  const kept = new Set((await cache.keys()).map(pathOf));
  const missing = Object.keys(release.files).filter(path => !kept.has(keyOf(path)));
  let lostInARow = 0;
  const keep = async (path: string) => {
    try {
      const answer = await fetch(path, { cache: 'no-cache', integrity: release.files[path] });
      // A copy, because the browser starts no page from an answer that was redirected, such as from /index.html to /.
      await cache.put(keyOf(path), new Response(answer.body, answer));
      lostInARow = 0;
    } catch (error) {
      if (isFull(error) || ++lostInARow > 5) throw error;
      missing.push(path); // a poor network loses single files, and these are fetched after the others
    }
  };
  try {
    // Only four at a time, because the page needs the network, too.
    while (missing.length) await Promise.all(missing.splice(0, 4).map(keep));
  } catch (error) {
    // On a full device, the user's own data needs the space more.
    if (isFull(error)) {
      const before = await releaseBefore();
      await forgetAllBut(before);
      if (!before.length) await caches.delete('app'); // tells the page why nothing is kept
    }
    throw error;
  }
  await skipWaiting();
}

const isFull = (error: unknown) => (error as Error).name === 'QuotaExceededError';

/** Keeps the files of the last release as well: an open page may still need them. The next release deletes them. */
async function takeOver() {
  const own = Object.keys(release.files).map(keyOf);
  await forgetAllBut([...own, ...(await releaseBefore())]);
  await (await caches.open('app')).put('/release', new Response(JSON.stringify(own)));
  await clients.claim();
}

const releaseBefore = async (): Promise<string[]> => (await (await caches.match('/release'))?.json()) ?? [];

async function forgetAllBut(keys: string[]) {
  const cache = await caches.open('app');
  const needed = new Set([...keys, '/release']);
  for (const request of await cache.keys()) if (!needed.has(pathOf(request))) await cache.delete(request);
}

const keptFile = async (request: Request, path: string) => (await caches.match(keyOf(path))) ?? fetch(request);
