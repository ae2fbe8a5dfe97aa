/** One IndexedDB database holds the device's files and preferences. Each change is one transaction: whole or absent. */
type Store = 'files' | 'preferences';

/** Milliseconds. Some devices do not open their database. Then whatever needs it fails at once, until it opens. */
const patience = 5000;
/** Milliseconds. A full device may never say whether a change was stored. */
const longestChange = 30_000;

let database: Promise<IDBDatabase> | undefined;

/** Whether the last change was refused, most likely by a full device. */
let hasRefused = false;
let refill = (_preferences: IDBObjectStore) => {};
/** On a full device the browser may delete the whole database while the app runs. `write` then fills the new one. */
export function refillWith(write: typeof refill) {
  refill = write;
}

function open(): Promise<IDBDatabase> {
  if (!database) {
    const opening = indexedDB.open('app', 1);
    opening.onupgradeneeded = () => {
      opening.result.createObjectStore('files');
      const preferences = opening.result.createObjectStore('preferences');
      if (hasRefused) refill(preferences); // otherwise the user has deleted it
    };
    const opened = result(opening).then(db => {
      db.onclose = forget; // the browser may close it, for example when storage is cleared
      db.onversionchange = () => {
        db.close(); // a newer version of the app in another window waits for this
        forget();
      };
      database = opened;
      return db;
    });
    opened.catch(forget);
    const silence = new Promise<never>((_, reject) => {
      setTimeout(() => reject(new Error('The database does not answer')), patience);
    });
    database = Promise.race([opened, silence]);
    // Asks the browser to keep the data even when the phone runs out of space.
    globalThis.navigator?.storage?.persist?.().catch(() => {});
  }
  return database;
}
function forget() {
  database = undefined;
}

export function result<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

export async function read<T>(store: Store, work: (s: IDBObjectStore) => Promise<T>): Promise<T> {
  return work((await open()).transaction(store).objectStore(store));
}

/** Resolves once the change is stored. It changes all given stores or none. On a full device it fails. */
export async function change(stores: Store | Store[], work: (...stores: IDBObjectStore[]) => void): Promise<void> {
  try {
    await carryOut(stores, work);
    hasRefused = false;
  } catch (error) {
    hasRefused = true;
    throw error;
  }
}
async function carryOut(stores: Store | Store[], work: (...stores: IDBObjectStore[]) => void) {
  const names = [stores].flat();
  // A file must be on the disk before an index names it; preferences are written often and may follow later.
  const durability = names.includes('files') ? 'strict' : 'relaxed';
  const transaction = (await open()).transaction(names, 'readwrite', { durability });
  try {
    work(...names.map(name => transaction.objectStore(name)));
  } catch (error) {
    transaction.abort(); // otherwise its first half would be stored
    throw error;
  }
  transaction.commit(); // at once, because the page may be closed soon
  let timer: ReturnType<typeof setTimeout> | undefined;
  let fail = () => {};
  await new Promise<void>((resolve, reject) => {
    fail = () => reject(transaction.error ?? new Error('The change was not stored'));
    transaction.oncomplete = () => resolve();
    transaction.onabort = fail;
    transaction.db.addEventListener('close', fail); // if the browser closes it, no other event may come
    timer = setTimeout(fail, longestChange);
  }).finally(() => {
    clearTimeout(timer);
    transaction.db.removeEventListener('close', fail);
  });
}
