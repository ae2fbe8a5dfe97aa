import type { ChangeEvent, CompositionEvent } from 'react';

const characters = new Intl.Segmenter('zh-CN', { granularity: 'grapheme' });

/** The text's first characters as the user counts them: an emoji of several parts is one, and is never cut. */
export function limitText(text: string, limit: number): string {
  if (text.length <= limit) return text;
  let count = 0;
  for (const { index } of characters.segment(text)) if (count++ === limit) return text.slice(0, index);
  return text;
}

/** How many characters the user counts in a text. */
export const textLength = (text: string) => [...characters.segment(text)].length;

type Field = HTMLInputElement | HTMLTextAreaElement;

/** Properties of an input that takes no more than so many characters. */
export const limitedInput = (limit: number, onText: (text: string) => void) => ({
  // Cutting while an input method still composes would break the word that is being typed.
  onChange: ({ target, nativeEvent }: ChangeEvent<Field>) =>
    onText((nativeEvent as InputEvent).isComposing ? target.value : limitText(target.value, limit)),
  onCompositionEnd: ({ currentTarget }: CompositionEvent<Field>) => onText(limitText(currentTarget.value, limit)),
});
