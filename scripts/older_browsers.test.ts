import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';

/**
 * Features that came after Chromium 110, are easy to use by mistake, and are not translated by the build. There, such
 * styles show nothing and such calls fail. The types already forbid new features of the language itself.
 */
const tooNew: Record<string, RegExp> = {
  css: /color-mix\(|field-sizing|subgrid|@starting-style|@scope|anchor\(|animation-timeline|text-box|\b(linear|calc-size|round|mod|rem|abs|sign|sin|cos|tan)\(/g,
  ts: /\bURL\.(parse|canParse)\b|AbortSignal\.any\b|startViewTransition|showPopover|\bpopover=|\.bytes\(\)|scheduler\.yield|moveBefore|caretPositionFromPoint/g,
};

test('styles and code use nothing that Chromium 110 lacks', () => {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' });
  const found = files.flatMap(file => {
    const pattern = tooNew[/\.(css|ts)x?$/.exec(file)?.[1] ?? ''];
    return pattern ? (readFileSync(`src/${file}`, 'utf8').match(pattern) ?? []).map(use => `${file}: ${use}`) : [];
  });
  expect(found).toEqual([]);
});
