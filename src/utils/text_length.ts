const segmenter = new Intl.Segmenter('zh-CN', { granularity: 'grapheme' });

/** The characters of a text as its user counts them: an emoji of several parts is one. */
export const charactersOf = (text: string): string[] => [...segmenter.segment(text)].map(({ segment }) => segment);

/** The first characters of a text. */
export const limitText = (text: string, limit: number): string =>
  text.length <= limit ? text : charactersOf(text).slice(0, limit).join('');

export const textLength = (text: string) => charactersOf(text).length;

/** The text of an input field with its selection. */
export interface FieldValue {
  text: string;
  start: number;
  end: number;
}

/** Decides what an edit leaves in the field. */
export type InputFormatter = (before: FieldValue, after: FieldValue) => FieldValue;

/** Keeps a text within its limit. If the user enters too much, the end of the new part is cut, not the old text. */
export const limitingFormatter =
  (limit: number, split = charactersOf): InputFormatter =>
  (before, after) => {
    if (after.text.length <= limit) return after;
    const [was, is] = [split(before.text), split(after.text)];
    const excess = is.length - Math.max(limit, was.length);
    if (excess <= 0) return after;
    const end = endOfNews(was, is, split(after.text.slice(0, after.end)).length);
    const [kept, dropped] = [is.slice(0, end - excess).join(''), is.slice(end - excess, end).join('')];
    const caret = after.end > kept.length ? after.end - dropped.length : after.end;
    return { text: kept + is.slice(end).join(''), start: caret, end: caret };
  };

/** The position after the last new character. If its neighbours are equal characters, the caret tells which it is. */
function endOfNews(was: readonly string[], is: readonly string[], caret: number) {
  const before = equalOnes(was, is);
  const behind = equalOnes(was.toReversed(), is.toReversed());
  const old = Math.max(is.length - caret, Math.min(was.length - before, behind));
  return is.length - Math.min(old, behind);
}
function equalOnes(a: readonly string[], b: readonly string[]) {
  const first = a.findIndex((character, i) => character !== b[i]);
  return first < 0 ? a.length : first;
}
