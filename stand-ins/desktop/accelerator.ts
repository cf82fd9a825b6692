/*
 * Turns the text of a keyboard shortcut into one canonical spelling, and reads from that which
 * modifiers are held. Each part is lower-cased, replaced by its alias and resolved for the
 * platform before the whole is checked.
 */
import type { KeyboardEvent } from "electron";

const ALIASES: Readonly<Record<string, string>> = {
  cmd: "command",
  meta: "super",
  ctrl: "control",
  cmdorctrl: "commandorcontrol",
  option: "alt",
  enter: "return",
  esc: "escape",
};

/**
 * The order here is the order in the result.
 */
const MODIFIERS = ["command", "super", "control", "alt", "altgr", "shift"];

const NAMED_KEYS = new Set(
  (
    "plus space tab capslock numlock scrolllock backspace delete insert return up down left right home end " +
    "pageup pagedown escape volumeup volumedown volumemute medianexttrack mediaprevioustrack mediastop " +
    "mediaplaypause printscreen numdec numadd numsub nummult numdiv"
  ).split(" "),
);

/**
 * Tested against lower-cased text. A plus sign can't arrive as a key because the text is split at
 * it, hence the name “plus” above.
 */
const CHARACTER_OR_FUNCTION_KEY = /^(?:[a-z\d!-/:-@[-`{-~]|f(?:[1-9]|1\d|2[0-4])|num\d)$/;

/** What the menu's item hears of the keys that chose it. */
export function modifiersOf(accelerator: string): KeyboardEvent {
  // On a Mac “super” has become “command” by now, elsewhere it stays, so metaKey looks for both.
  const parts = normalizeAccelerator(accelerator).split("+");
  return {
    ctrlKey: parts.includes("control"),
    altKey: parts.includes("alt"),
    shiftKey: parts.includes("shift"),
    metaKey: parts.includes("command") || parts.includes("super"),
  };
}

/** One spelling for all spellings of the same keys, so that they can be compared. Fails on keys that don't exist. */
export function normalizeAccelerator(
  accelerator: string,
  platform: NodeJS.Platform = process.platform,
): string {
  const parts = accelerator.split("+").map((part) => {
    const name = part.trim().toLowerCase();
    const known = ALIASES[name] ?? name;
    if (known === "commandorcontrol") return platform === "darwin" ? "command" : "control";
    return known === "super" && platform === "darwin" ? "command" : known;
  });
  // Takes the last part off, so that all that remain must be modifiers.
  const key = parts.pop() ?? "";
  const isKey = NAMED_KEYS.has(key) || CHARACTER_OR_FUNCTION_KEY.test(key);
  if (!isKey || !parts.every((part) => MODIFIERS.includes(part))) {
    throw new TypeError(`“${accelerator}” names no keys`);
  }
  // Filtering the fixed list sorts the modifiers and drops repeated ones: “Shift+Cmd+k” on a Mac
  // gives “command+shift+k”.
  return [...MODIFIERS.filter((modifier) => parts.includes(modifier)), key].join("+");
}
