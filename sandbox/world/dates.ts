const hour = 3_600_000;

/** The server's clock runs on Beijing time. */
const inBeijing = (moment: number) => new Date(moment + 8 * hour).toISOString();

/** "2027-03-05", this many days after the given moment. */
export const dateAfter = (now: Date, days: number) => inBeijing(now.getTime() + days * 24 * hour).slice(0, 10);

/** "2027-03-05 14:20:00", this many hours before the given moment. */
export const timeBefore = (now: Date, hours: number) =>
  inBeijing(now.getTime() - hours * hour)
    .slice(0, 19)
    .replace('T', ' ');

/** "周五" of a date "2027-03-05". */
export const weekdayOf = (date: string) => `周${'日一二三四五六'[new Date(`${date}T00:00:00Z`).getUTCDay()]}`;
