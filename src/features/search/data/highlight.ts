export interface TextPiece {
  /** The position of this piece in the text. */
  at: number;
  text: string;
  isKeyword: boolean;
}

/** Splits a text at every occurrence of the keyword. Upper and lower case are different. */
export function splitByKeyword(text: string, keyword: string): TextPiece[] {
  const pieces: TextPiece[] = [];
  const add = (at: number, end: number, isKeyword: boolean) => {
    if (end > at) pieces.push({ at, text: text.slice(at, end), isKeyword });
  };
  let rest = 0;
  for (let at = keyword ? text.indexOf(keyword) : -1; at >= 0; at = text.indexOf(keyword, rest)) {
    add(rest, at, false);
    rest = at + keyword.length;
    add(at, rest, true);
  }
  add(rest, text.length, false);
  return pieces;
}
