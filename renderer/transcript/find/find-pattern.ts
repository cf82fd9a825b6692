import { searchKey } from "@/renderer/platform/localization/search-key";

/** Offsets into a text. */
type Span = Readonly<{ start: number; end: number }>;

/** The query's words, with any white space between, as a `searchKey` has them. Nothing for a blank query. */
export function findPattern(query: string): RegExp | undefined {
  const words = searchKey(query).split(/\s+/u).filter(Boolean);
  if (words.length === 0) return undefined;
  return new RegExp(words.map((word) => word.replace(/[$()*+.?[\\\]^{|}]/g, "\\$&")).join("\\s+"), "gu");
}

/** Where the text itself matches, in whole letters: "s" is found in "ß", which is one. */
export function matchesIn(text: string, pattern: RegExp): Span[] {
  const matches = [...searchKey(text).matchAll(pattern)];
  const letters = matches.length > 0 ? lettersOfKey(text) : [];
  return matches.flatMap(({ index, 0: match }) => {
    const [first, last] = [letters[index], letters[index + match.length - 1]];
    return first && last ? { start: first.start, end: last.end } : [];
  });
}

/** A letter or an emoji as it is drawn, with all that belongs to it. Letters of ASCII come together. */
const LETTERS =
  /(\p{ASCII}+(?!\p{M}))|\p{RI}{2}|[\u1100-\u115F][\u1160-\u11FF]*|.(?:[\p{M}\p{EMod}\u{E0020}-\u{E007F}]|\u200D\p{ExtPict})*/gsu;

/** For each character of the text's key, the letter that it comes from. */
function lettersOfKey(text: string): Span[] {
  const letters: Span[] = [];
  for (const { 0: piece, 1: ascii, index: start } of text.matchAll(LETTERS)) {
    const { length } = ascii ?? searchKey(piece);
    for (let at = 0; at < length; at++)
      letters.push(ascii ? { start: start + at, end: start + at + 1 } : { start, end: start + piece.length });
  }
  return letters;
}
