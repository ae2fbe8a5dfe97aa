import type { ChangeEvent, CompositionEvent } from 'react';

const segmenter = new Intl.Segmenter('zh-CN', { granularity: 'grapheme' });

/** The characters of a text as its user counts them: an emoji of several parts is one. */
export const charactersOf = (text: string): string[] => [...segmenter.segment(text)].map(({ segment }) => segment);

/** The first characters of a text. */
export const limitText = (text: string, limit: number): string =>
  text.length <= limit ? text : charactersOf(text).slice(0, limit).join('');

export const textLength = (text: string) => charactersOf(text).length;

type Field = HTMLInputElement | HTMLTextAreaElement;

/** Properties of an input that takes no more than so many characters, or what else `cut` leaves of a text. */
export const limitedInput = (limit: number, onText: (text: string) => void, cut = limitText) => ({
  // Cutting while an input method still composes would break the word that is being typed.
  onChange: ({ target, nativeEvent }: ChangeEvent<Field>) =>
    onText((nativeEvent as InputEvent).isComposing ? target.value : cut(target.value, limit)),
  onCompositionEnd: ({ currentTarget }: CompositionEvent<Field>) => onText(cut(currentTarget.value, limit)),
});
