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

/** What a user waits for, at its worst, in milliseconds. */
interface Strain {
  /** From a touch or a key to the next picture. */
  toPaint: number;
  /** From one picture to the next. */
  frame: number;
  /** While the page could hear nothing. */
  task: number;
}

/** What the page goes through while something is done to it: a tap, a key, a drag. */
export async function strainOf(page: Page, act: () => Promise<unknown>): Promise<Strain> {
  const watch = await page.evaluateHandle(watchStrain);
  await act();
  await page.waitForTimeout(500); // what it set off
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

/** What the page holds once it has tidied up. */
export async function holdings(devtools: CDPSession) {
  await devtools.send('HeapProfiler.collectGarbage');
  return { nodes: await metric(devtools, 'Nodes'), kilobytes: (await sizeOfObjects(devtools)) / 1024 };
}

/**
 * The browser's own heap size does not tell a leak: the engine goes on compiling for as long as a page is used, and
 * drops that code when it needs the room. So only what the app itself has made is counted.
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
