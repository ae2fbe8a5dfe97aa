import { expect, test } from 'vitest';
import { isPdf, preOrderDays } from './pre_order';

const cases: [string, boolean][] = [
  ['https://host/a/ticket.PDF?sign=1#page', true],
  [' file:///documents/routebook_offline_cache/article_images/b/x.pdf ', true],
  ['https://host/ticket.pdf.jpg', false],
  ['https://host/pdf', false],
  ['https://host/show?file=ticket.pdf', false],
];
test.each(cases)('%s is a PDF document: %s', (address, is) => {
  expect(isPdf(address)).toBe(is);
});

test('documents are shown day by day, each day once', () => {
  const group = (dayIndex: number, name: string, startDate?: string) => ({ dayIndex, name, startDate, imageList: [] });
  const groups = [group(2, '酒店', ' 2027-03-02 '), group(12, '机票', ' '), group(1, '车票'), group(2, '门票', '后来')];
  expect(preOrderDays(groups).map(({ title, groups }) => [title, groups.map(({ name }) => name)])).toEqual([
    ['DAY 01', ['车票']],
    ['DAY 02 | 2027-03-02', ['酒店', '门票']],
    ['DAY 12', ['机票']],
  ]);
});
