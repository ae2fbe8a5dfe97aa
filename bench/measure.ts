import type { Page } from '@playwright/test';

/** Prints what was measured beside its budget; it never fails. */
export function report(what: string, measured: number, budget: number, unit: string) {
  const verdict = measured <= budget ? 'ok' : 'OVER';
  console.log(`${verdict.padEnd(5)}${what}: ${Math.round(measured)} ${unit} (budget ${budget} ${unit})`);
}

export const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)] as number;

/** A phone that is four times slower than this machine. */
export async function slowDown(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  return devtools;
}
