/** A number of bytes in the largest of the units that leaves at least one: "512B", "1.5K", "150M". */
export function sizeText(bytes: number, units: readonly string[]): string {
  if (bytes < 1) return `0${units[0]}`;
  if (bytes < 1024) return `${bytes}B`;
  let [amount, unit] = [bytes / 1024, 0];
  while (amount >= 1024 && unit < units.length - 1) {
    amount /= 1024;
    unit++;
  }
  return `${amount.toFixed(amount < 100 ? 1 : 0)}${units[unit]}`;
}
