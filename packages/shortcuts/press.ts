import {
  type Chord,
  isPunctuation,
  type Modifiers,
  NAMED_KEY,
  physicalCodeOf,
  type System,
  sameModifiers,
  US_PUNCTUATION,
} from "./chord";

/** What a page and the host alike hear of a key. One that composes text is none of these functions' business. */
export type KeyPress = Pick<
  KeyboardEvent,
  "key" | "code" | "ctrlKey" | "altKey" | "shiftKey" | "metaKey" | "getModifierState"
>;

/** Whose chord a press means. Those that it only stands for count while it names none. */
export function chordsPressed<Holder extends Readonly<{ chord: Chord }>>(
  press: KeyPress,
  holders: readonly Holder[],
  system: System,
): readonly Holder[] {
  const named = holders.filter(({ chord }) => pressMatches(press, chord, system));
  return named.length > 0 ? named : holders.filter(({ chord }) => pressStandsFor(press, chord, system));
}

function pressMatches(press: KeyPress, chord: Chord, system: System): boolean {
  if (!sameModifiers(modifiersOf(press, system), chord)) return false;
  return physicalCodeOf(chord.key) === press.code || chordOf(press, system)?.key === chord.key;
}

/** Not a letter, nor what has a chord of its own. Control with a plus sign enlarges the page. */
const OTHER_SIGN = /^(?:Dead|[^\p{L}\d+`\-=[\]\\;',./])$/u;

/**
 * For punctuation that other keyboards have elsewhere. French and Dvorak ones type it where others have letters, which have
 * named the chord already. A German slash wants Shift and a bracket Option, and French has an accent in the bracket's place.
 */
function pressStandsFor(press: KeyPress, chord: Chord, system: System): boolean {
  if (!isPunctuation(chord.key)) return false;
  const held = modifiersOf(press, system);
  const typesIt = press.key === chord.key && !chord.shift && !chord.alt;
  const isInPlace = US_PUNCTUATION.get(press.code) === chord.key;
  if (sameModifiers(held, chord)) return typesIt || (isInPlace && OTHER_SIGN.test(press.key));
  const isLetterKey = press.code.startsWith("Key");
  return typesIt && !isInPlace && !isLetterKey && held.control === chord.control && held.meta === chord.meta;
}

export function modifiersOf(press: KeyPress, system: System): Modifiers {
  // Windows reports AltGr as Control with Alt, although the person only types a character.
  const isAltGraph = system !== "mac" && press.getModifierState("AltGraph");
  return {
    control: press.ctrlKey && !isAltGraph,
    alt: press.altKey && !isAltGraph,
    shift: press.shiftKey,
    meta: press.metaKey,
  };
}

const NO_KEY =
  /^(?:Process|Dead|Unidentified|AltGraph|Control|Alt|Shift|Meta|OS|Super|Hyper|Fn|FnLock|CapsLock|NumLock)$/;

/** Nothing for a modifier alone. */
export function chordOf(press: KeyPress, system: System): Chord | undefined {
  if (NO_KEY.test(press.key)) return undefined;
  const modifiers = modifiersOf(press, system);
  const key = keyOf(press, modifiers);
  return key ? { ...modifiers, key } : undefined;
}

function keyOf({ key, code }: KeyPress, { shift, alt }: Modifiers): string | undefined {
  // With Option a Mac types a no-break space.
  if (key === " " || code === "Space") return "Space";
  if (NAMED_KEY.test(key)) return key;
  if (/^[A-Za-z\d]$/.test(key)) return key.toUpperCase();
  const physicalLetter = /^(?:Key|Digit)([A-Z\d])$/.exec(code)?.[1];
  if (physicalLetter) return physicalLetter;
  // Shift and Alt change the typed character, and a chord names the key without them. A letter that no chord
  // can name goes by its place too: a Russian keyboard has no other comma.
  const punctuation = shift || alt || /^\p{L}$/u.test(key) ? US_PUNCTUATION.get(code) : key;
  if (punctuation && isPunctuation(punctuation)) return punctuation;
  return physicalCodeOf(`[${code}]`) && `[${code}]`;
}
