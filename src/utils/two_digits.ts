/** "05" of 5, as in times and dates. */
export const twoDigits = (number: number) => String(number).padStart(2, '0');
