import { currentPlatform, type OperatingSystem } from "@/renderer/design/foundation/current-platform";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import {
  type Chord,
  isPunctuation,
  type Modifiers,
  NAMED_KEY,
  physicalCodeOf,
  type ShortcutString,
  sameModifiers,
  US_PUNCTUATION,
  writeChord,
} from "./chord";

export type KeyPress = Pick<
  KeyboardEvent,
  "key" | "code" | "ctrlKey" | "altKey" | "shiftKey" | "metaKey" | "isComposing" | "getModifierState"
> & { readonly keyCode?: number };

/** The normalised chord of a key press. Nothing for a press that composes text or is a modifier alone. */
export function shortcutFromEvent(
  press: KeyPress,
  platform: OperatingSystem = currentPlatform(),
): ShortcutString | undefined {
  const chord = chordOf(press, platform);
  return chord && writeChord(chord, platform);
}

export function pressMatches(press: KeyPress, chord: Chord, platform: OperatingSystem): boolean {
  if (isComposing(press) || !sameModifiers(modifiersOf(press, platform), chord)) return false;
  return physicalCodeOf(chord.key) === press.code || chordOf(press, platform)?.key === chord.key;
}

/** Not a letter, nor what has a chord of its own. Control with a plus sign enlarges the page. */
const OTHER_SIGN = /^(?:Dead|[^\p{L}\d+`\-=[\]\\;',./])$/u;

/**
 * For punctuation that other keyboards have elsewhere. French and Dvorak ones type it where others have letters, which have
 * named the chord already. A German slash wants Shift and a bracket Option, and French has an accent in the bracket's place.
 */
export function pressStandsFor(press: KeyPress, chord: Chord, platform: OperatingSystem): boolean {
  if (isComposing(press) || !isPunctuation(chord.key)) return false;
  const held = modifiersOf(press, platform);
  const typesIt = press.key === chord.key && !chord.shift && !chord.alt;
  const isInPlace = US_PUNCTUATION.get(press.code) === chord.key;
  if (sameModifiers(held, chord)) return typesIt || (isInPlace && OTHER_SIGN.test(press.key));
  const isLetterKey = press.code.startsWith("Key");
  return typesIt && !isInPlace && !isLetterKey && held.control === chord.control && held.meta === chord.meta;
}

export function modifiersOf(press: KeyPress, platform: OperatingSystem): Modifiers {
  // Windows reports AltGr as Control with Alt, although the person only types a character.
  const isAltGraph = platform !== "mac" && press.getModifierState("AltGraph");
  return {
    control: press.ctrlKey && !isAltGraph,
    alt: press.altKey && !isAltGraph,
    shift: press.shiftKey,
    meta: press.metaKey,
  };
}

const NO_KEY =
  /^(?:Process|Dead|Unidentified|AltGraph|Control|Alt|Shift|Meta|OS|Super|Hyper|Fn|FnLock|CapsLock|NumLock)$/;

function chordOf(press: KeyPress, platform: OperatingSystem): Chord | undefined {
  if (isComposing(press) || NO_KEY.test(press.key)) return undefined;
  const modifiers = modifiersOf(press, platform);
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
