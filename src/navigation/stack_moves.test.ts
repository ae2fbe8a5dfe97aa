import { expect, test } from 'vitest';
import { moveBetween } from './stack_moves';

// A capital letter is a page, a small one a dialog or sheet; "-" is a page that comes and goes without a transition.
const entries = new Map(
  [...'ABCxy-'].map(name => [
    name,
    { name, kind: /[A-Z-]/.test(name) ? 'page' : 'popup', transition: name === '-' ? 'none' : 'slide' } as const,
  ]),
);
const stack = (names: string) =>
  [...names].map(name => entries.get(name) as NonNullable<ReturnType<typeof entries.get>>);

test.each([
  ['A', 'AB', 'B comes over A'],
  ['Ax', 'AxB', 'B comes over Ax'],
  ['A', 'ABC', 'C comes over B'],
  ['A', 'Ax', 'x comes over A'],
  ['AB', 'A', 'B goes from A'],
  ['AxB', 'Ax', 'B goes from Ax'],
  ['ABx', 'AB', 'x goes from B'],
  ['Axy', 'A', 'y goes from A'],
  ['ABCx', 'A', 'C goes from A'], // with its dialog
  ['ABx', 'Ax', 'nothing'], // closed behind its dialog
  ['ABC', 'AC', 'nothing'],
  ['A', 'B', 'nothing'],
  ['AB', 'AC', 'nothing'],
  ['A', 'A-', 'nothing'],
  ['A-', 'A', 'nothing'],
  ['', 'A', 'nothing'],
])('from %s to %s: %s', (before, after, expected) => {
  const move = moveBetween(stack(before), stack(after));
  const under = move?.under.map(({ name }) => name).join('');
  expect(move ? `${move.entry.name} ${move.isComing ? 'comes over' : 'goes from'} ${under}` : 'nothing').toBe(expected);
});
