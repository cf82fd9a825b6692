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

/** For each character of the text's key, the letter that it comes from, with all that is drawn into that. */
function lettersOfKey(text: string): Span[] {
  // A text has few different characters.
  const known = new Map<string, Readonly<{ keyLength: number; isPart: boolean }>>();
  const letters: Span[] = [];
  let letter = { start: 0, end: 0 };
  let isJoined = false;
  for (const character of text) {
    let kind = known.get(character);
    if (!kind) {
      kind = { keyLength: searchKey(character).length, isPart: PART_OF_LETTER.test(character) };
      known.set(character, kind);
    }
    if (!kind.isPart && !isJoined) letter = { start: letter.end, end: letter.end };
    letter.end += character.length;
    for (let at = 0; at < kind.keyLength; at++) letters.push(letter);
    isJoined = character === JOINER;
  }
  return letters;
}

const JOINER = "\u200D";
/** Accents, the later parts of a Korean syllable, and what changes the emoji before it. */
const PART_OF_LETTER = /[\p{M}\u1160-\u11FF\p{Emoji_Modifier}\u{E0020}-\u{E007F}\u200D]/u;
