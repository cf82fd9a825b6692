/** The modifiers as the keyboard has them, so with "Mod" resolved. */
export type Modifiers = Readonly<{ control: boolean; alt: boolean; shift: boolean; meta: boolean }>;

export type Chord = Modifiers & Readonly<{ key: string }>;

export type System = "mac" | "windows" | "linux";

export const NAMED_KEY =
  /^(?:F(?:[1-9]|1\d|2[0-4])|Arrow(?:Up|Down|Left|Right)|Enter|Tab|Space|Backspace|Delete|Home|End|PageUp|PageDown)$/;

/** The punctuation that a chord may name, by the key that types it on a US keyboard. */
export const US_PUNCTUATION: ReadonlyMap<string, string> = new Map([
  ["Backquote", "`"],
  ["Minus", "-"],
  ["Equal", "="],
  ["BracketLeft", "["],
  ["BracketRight", "]"],
  ["Backslash", "\\"],
  ["Semicolon", ";"],
  ["Quote", "'"],
  ["Comma", ","],
  ["Period", "."],
  ["Slash", "/"],
]);

/**
 * Reads modifiers and one key, joined by "+": "Mod+Shift+W". "Mod" is Command on a Mac and Control elsewhere. A key that
 * has no name of its own is its `KeyboardEvent.code` in brackets: "Mod+[IntlBackslash]".
 */
export function parseChord(text: string, system: System): Chord | undefined {
  const names = text.split("+");
  const key = names.pop() ?? "";
  if (!isKey(key) || !names.every((name) => /^(?:Mod|Control|Alt|Shift|Meta)$/.test(name))) return undefined;
  const hasMod = names.includes("Mod");
  return {
    control: names.includes("Control") || (hasMod && system !== "mac"),
    alt: names.includes("Alt"),
    shift: names.includes("Shift"),
    meta: names.includes("Meta") || (hasMod && system === "mac"),
    key,
  };
}

export function writeChord({ control, alt, shift, meta, key }: Chord, system: System): string {
  const isMac = system === "mac";
  return [
    (isMac ? meta : control) && "Mod",
    isMac && control && "Control",
    alt && "Alt",
    shift && "Shift",
    !isMac && meta && "Meta",
    key,
  ]
    .filter(Boolean)
    .join("+");
}

export function sameModifiers(one: Modifiers, other: Modifiers): boolean {
  return (
    one.control === other.control &&
    one.alt === other.alt &&
    one.shift === other.shift &&
    one.meta === other.meta
  );
}

/** The `KeyboardEvent.code` of a key written in brackets. */
export function physicalCodeOf(key: string): string | undefined {
  return /^\[([A-Za-z][A-Za-z\d]*)\]$/.exec(key)?.[1];
}

export function isPunctuation(key: string): boolean {
  return /^[`\-=[\]\\;',./]$/.test(key);
}

function isKey(key: string): boolean {
  return /^[A-Z\d]$/.test(key) || NAMED_KEY.test(key) || isPunctuation(key) || !!physicalCodeOf(key);
}
