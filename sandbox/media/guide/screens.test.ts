/*
 * Checks that each guide category has its expected number of steps and that every picture they
 * link to resolves to a complete SVG.
 */
import { expect, test } from 'vitest';
import { type GuideCategory, guideContentProvider } from '../../../src/features/guide/data/guide_content';
import { fileAt } from '../files';

test.each<[GuideCategory, number]>([
  ['appletInfo', 8],
  ['teamInfo', 3],
  ['bookInfo', 16],
  ['diyInfo', 12],
  ['poiInfo', 9],
])('every step of %s has its pictures', (category, count) => {
  const items = guideContentProvider().getByCategory(category);
  expect(items).toHaveLength(count);
  for (const url of items.flatMap(item => item.images)) {
    const drawing = fileAt(new URL(url).pathname)?.bytes.toString();
    expect(drawing, url).toMatch(/^<svg .*<\/svg>$/s);
    // A failed calculation or missing value ends up as one of these words inside the template
    // strings.
    expect(drawing, url).not.toMatch(/NaN|undefined/);
  }
});
