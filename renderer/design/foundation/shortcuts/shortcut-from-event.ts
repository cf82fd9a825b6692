import { currentPlatform, type OperatingSystem } from "@/renderer/design/foundation/current-platform";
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
>;

/** The normalised chord of a key press. Nothing for a press that composes text or is a modifier alone. */
export function shortcutFromEvent(
  press: KeyPress,
  platform: OperatingSystem = currentPlatform(),
): ShortcutString | undefined {
  const chord = chordOf(press, platform);
  return chord && writeChord(chord, platform);
}

export function pressMatches(press: KeyPress, chord: Chord, platform: OperatingSystem): boolean {
  if (press.isComposing || !sameModifiers(modifiersOf(press, platform), chord)) return false;
  return physicalCodeOf(chord.key) === press.code || chordOf(press, platform)?.key === chord.key;
}

/** French and Dvorak keyboards type punctuation where others have letters, and a chord names those by the letter. */
export function pressTypesPunctuationOf(press: KeyPress, chord: Chord, platform: OperatingSystem): boolean {
  if (press.isComposing || !sameModifiers(modifiersOf(press, platform), chord)) return false;
  return (
    press.code.startsWith("Key") &&
    !chord.shift &&
    !chord.alt &&
    isPunctuation(chord.key) &&
    press.key === chord.key
  );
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
  if (press.isComposing || NO_KEY.test(press.key)) return undefined;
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
