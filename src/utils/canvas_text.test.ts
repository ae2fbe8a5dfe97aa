/*
 * Checks cutting and wrapping against a fake context that only counts letters, so each width
 * allows a tenth as many letters.
 */
import { expect, test } from 'vitest';
import { fitText, wrapText } from './canvas_text';

/** Every letter is 10 wide. */
const context = { measureText: (text: string) => ({ width: [...text].length * 10 }) } as CanvasRenderingContext2D;

test.each([
  ['冰岛环岛', 40, '冰岛环岛'],
  ['冰岛环岛自驾', 40, '冰岛环…'],
  ['Hi there', 45, 'Hi…'],
  ['冰岛', 5, '…'],
])('%s within %i is written %s', (text, width, written) => {
  // Even a lone "…" is returned when it is too wide, as at 5.
  expect(fitText(context, text, width)).toBe(written);
});

// "岛，" moves down whole, since "我去过冰岛，" would be 60 wide.
test.each([
  ['冰岛环岛自驾', 40, ['冰岛环岛', '自驾']],
  ['我去过冰岛，真好', 50, ['我去过冰', '岛，真好']],
  ['the Ring Road 环岛', 90, ['the Ring', 'Road 环岛']],
  ['Eyjafjallajökull', 100, ['Eyjafjalla', 'jökull']],
  ['第一行\n\n第三行', 90, ['第一行', '', '第三行']],
])('%s breaks at %i', (text, width, lines) => {
  expect(wrapText(context, text, width)).toEqual(lines);
});
