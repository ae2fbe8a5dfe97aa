import type { CDPSession, Page } from '@playwright/test';

/** Prints what was measured beside its budget; it never fails. */
export function report(what: string, measured: number, budget: number, unit: string) {
  const verdict = measured <= budget ? 'ok' : 'OVER';
  console.log(`${verdict.padEnd(5)}${what}: ${Math.round(measured)} ${unit} (budget ${budget} ${unit})`);
}

export const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] as number;

/** A phone that is four times slower than this machine. */
export async function slowDown(page: Page): Promise<CDPSession> {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return devtools;
}

/** Resolves once the home map is drawn whole. The app then stores its picture. */
export const mapDrawn = (page: Page) =>
  page.evaluate(async () => {
    const result = <T>(request: IDBRequest<T>) =>
      new Promise<T>(resolve => {
        request.onsuccess = () => resolve(request.result);
      });
    const database = await result(indexedDB.open('app', 1));
    const pictures = IDBKeyRange.bound('/still_maps/', '/still_maps0');
    while (!(await result(database.transaction('files').objectStore('files').count(pictures))))
      await new Promise(resolve => setTimeout(resolve, 100));
    database.close();
  });

/** The longest times that a user waited, in milliseconds. */
interface Strain {
  /** From a touch or a key to the next picture. */
  toPaint: number;
  /** From one picture to the next. */
  frame: number;
  /** The longest time in which the page did not react. */
  task: number;
}

/** Measures how long the user waits during an action: a tap, a key, a drag. */
export async function strainOf(page: Page, act: () => Promise<unknown>): Promise<Strain> {
  const watch = await page.evaluateHandle(watchStrain);
  await act();
  await page.waitForTimeout(500); // includes the work that the action has started
  return watch.evaluate(({ strain, end }) => {
    end.abort();
    return strain;
  });
}

function watchStrain() {
  const strain: Strain = { toPaint: 0, frame: 0, task: 0 };
  const end = new AbortController();
  const { signal } = end;

  const answer = ({ timeStamp }: Event) =>
    requestAnimationFrame(() =>
      setTimeout(() => {
        strain.toPaint = Math.max(strain.toPaint, performance.now() - timeStamp);
      }),
    );
  for (const input of ['pointerdown', 'click', 'keydown', 'input'])
    addEventListener(input, answer, { capture: true, signal });

  const tasks = new PerformanceObserver(list => {
    for (const { duration } of list.getEntries()) strain.task = Math.max(strain.task, duration);
  });
  tasks.observe({ type: 'longtask' });
  signal.onabort = () => tasks.disconnect();

  const drawn = (last: number) =>
    requestAnimationFrame(now => {
      strain.frame = Math.max(strain.frame, now - last);
      if (!signal.aborted) drawn(now);
    });
  drawn(performance.now());
  return { strain, end };
}

async function metric(devtools: CDPSession, name: 'Nodes' | 'TaskDuration') {
  await devtools.send('Performance.enable');
  const { metrics } = await devtools.send('Performance.getMetrics');
  return metrics.find(each => each.name === name)?.value ?? 0;
}

/** For how many milliseconds the page has worked so far. */
export const workOf = async (devtools: CDPSession) => (await metric(devtools, 'TaskDuration')) * 1000;

/** What the page still holds after the garbage collection. */
export async function holdings(devtools: CDPSession) {
  await devtools.send('HeapProfiler.collectGarbage');
  return { nodes: await metric(devtools, 'Nodes'), kilobytes: (await sizeOfObjects(devtools)) / 1024 };
}

/**
 * The browser's heap size cannot show a leak: the engine keeps compiling code, and drops it only when memory is low. So
 * this counts only the objects that the app itself has made.
 */
async function sizeOfObjects(devtools: CDPSession): Promise<number> {
  const chunks: string[] = [];
  const add = ({ chunk }: { chunk: string }) => chunks.push(chunk);
  devtools.on('HeapProfiler.addHeapSnapshotChunk', add);
  await devtools.send('HeapProfiler.takeHeapSnapshot');
  devtools.off('HeapProfiler.addHeapSnapshotChunk', add);
  const { snapshot, nodes } = JSON.parse(chunks.join('')) as HeapSnapshot;
  const { node_fields: fields, node_types } = snapshot.meta;
  const [type, size] = [fields.indexOf('type'), fields.indexOf('self_size')];
  const ofBrowser = ['code', 'object shape', 'native', 'synthetic'].map(name => node_types[0].indexOf(name));
  let sum = 0;
  for (let at = 0; at < nodes.length; at += fields.length)
    if (!ofBrowser.includes(nodes[at + type] as number)) sum += nodes[at + size] as number;
  return sum;
}
interface HeapSnapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[]] } };
  /** The fields of one object after the other. */
  nodes: number[];
}
