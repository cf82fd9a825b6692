// Reads the names of streets.

/**
 * Streets at even distances, in steps, from that of the first.
 * @param {string} names @param {number} first @param {number} [step]
 */
export const spaced = (names, first, step = 1) =>
  Object.fromEntries(namesIn(names).map((name, index) => [name, first + index * step]));

/** Written one after the other, with commas between. @param {string} names */
export const namesIn = (names) => names.trim().split(/,\s+/);

/** @param {number} from @param {number} to */
export const avenues = (from, to) =>
  Object.fromEntries(
    Array.from({ length: to - from + 1 }, (_, index) => [`${ordinal(from + index)} AVE`, -index - from]),
  );

/** @param {number} number */
function ordinal(number) {
  const tens = number % 100;
  if (tens > 10 && tens < 14) return `${number}TH`;
  return `${number}${["TH", "ST", "ND", "RD"][number % 10] ?? "TH"}`;
}
