import { plainDigits } from "@/renderer/platform/localization/plain-digits";
import { CODE_LENGTH } from "@/renderer/platform/sign-in/verification-code";

export const CODE_CHARACTER_SETS = {
  digits: {
    clean: (text: string) => text.replace(/[^0-9]/g, ""),
    input: { inputMode: "numeric", autoCapitalize: "off" },
  },
  "letters-and-digits": {
    clean: (text: string) => text.replace(/[^0-9a-zA-Z]/g, "").toUpperCase(),
    input: { inputMode: "text", autoCapitalize: "characters", spellCheck: false },
  },
} as const;

export type CodeCharacters = keyof typeof CODE_CHARACTER_SETS;

/** The text after an edit: what came in, and what stayed before and behind it. */
export type TextEdit = Readonly<{ head: string; inserted: string; tail: string }>;

type Clean = (text: string) => string;

/** Finds what an edit changed. Only the caret behind it can tell where a 1 went into "11". */
export function splitEdit(before: string, after: string, caret = after.length): TextEdit {
  const growth = Math.max(0, after.length - before.length);
  const shorter = Math.min(before.length, after.length);
  let prefix = 0;
  while (prefix < Math.min(shorter, caret - growth) && before[prefix] === after[prefix]) prefix++;
  let suffix = 0;
  while (suffix < shorter - prefix && before.at(-1 - suffix) === after.at(-1 - suffix)) suffix++;
  const end = after.length - suffix;
  return { head: after.slice(0, prefix), inserted: after.slice(prefix, end), tail: after.slice(end) };
}

/** A whole code replaces what was there. Anything shorter fills the room that is left and overwrites nothing. */
export function applyCodeEdit(edit: TextEdit, clean: Clean): Readonly<{ next: string; caret: number }> {
  // Japanese keyboards type wide letters.
  const inserted = plainDigits(edit.inserted).normalize("NFKC");
  const taken = clean(findCode(inserted, clean) ?? inserted).slice(0, CODE_LENGTH);
  if (taken.length === CODE_LENGTH) return { next: taken, caret: CODE_LENGTH };
  const head = clean(edit.head);
  const tail = clean(edit.tail);
  const fitting = taken.slice(0, Math.max(0, CODE_LENGTH - head.length - tail.length));
  return { next: head + fitting + tail, caret: head.length + fitting.length };
}

/** The run in a message that stands alone and is as long as a code. */
function findCode(message: string, clean: Clean): string | undefined {
  // Only Latin letters continue a word: scripts that write no spaces put theirs right next to the code.
  const words = message.match(/[\p{Script=Latin}\d]+/gu) ?? [];
  const runs = words.filter((word) => word.length === CODE_LENGTH && clean(word).length === CODE_LENGTH);
  // "Please" and "verify" are six characters too. A digit or capitals tell the code from them.
  return runs.find((run) => /\d/.test(run)) ?? runs.find((run) => run === run.toUpperCase()) ?? runs.at(-1);
}
