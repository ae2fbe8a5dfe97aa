/** "1299" of 129900, "1299.50" of 129950. */
export const priceText = (hundredths: number) => (hundredths / 100).toFixed(hundredths % 100 ? 2 : 0);
