import { canBeginEmphasis } from "./stressed-words";

/** What of an unfinished paragraph can show: its first `length` characters, followed by `closers`. */
export type ClosedRun = Readonly<{ length: number; closers: string }>;

const TOKEN = /\\[\s\S]?|`+|\*+|_+|~+|!?\[|\]|(?<=^|\s)\||https?:\/\/[^\s*`\]]*[^\s*_~`\]]/g;
// One level of brackets may stand inside an address.
const DESTINATION = /\((?:[^()\n]|\([^()\n]*\))*\)|\[[^\]\n]*\]/y;
/** A bracket that stays open for longer is no link. */
const MAX_LABEL_LENGTH = 200;

/**
 * Emphasis and code show in their style from the first word, so they are closed. What may still become a link or a
 * table's header looks different either way, so it is held back.
 */
export function closeOpenMarkers(run: string): ClosedRun {
  const emphasis: string[] = [];
  const brackets: number[] = [];
  const lastLine = run.lastIndexOf("\n") + 1;
  const heldFrom = (length: number) => ({ length, closers: "" });
  let openCode = "";

  const tokens = new RegExp(TOKEN);
  for (let match = tokens.exec(run); match && !openCode; match = tokens.exec(run)) {
    const { 0: token, index: at } = match;
    const end = at + token.length;
    if (token === "\\" || (token === "|" && at >= lastLine)) return heldFrom(at);
    if (token.startsWith("`")) {
      const closer = new RegExp(`(?<!\`)${token}(?!\`)`, "g");
      closer.lastIndex = end;
      if (closer.test(run)) tokens.lastIndex = closer.lastIndex;
      else if (end === run.length) return heldFrom(at);
      else openCode = run.endsWith("`") ? ` ${token}` : token;
    } else if (token === "[" || token === "![") {
      brackets.push(at);
    } else if (token === "]") {
      const start = brackets.pop();
      if (start === undefined || !/[([]/.test(run.charAt(end))) continue;
      DESTINATION.lastIndex = end;
      if (DESTINATION.test(run)) tokens.lastIndex = DESTINATION.lastIndex;
      else if (end >= lastLine) return heldFrom(start);
    } else if (/^[*_~]/.test(token)) {
      const isSpent = pairEmphasis(emphasis, token, at, run);
      // It may be "__init__", which no style would suit.
      if (token === "__" && !isSpent && /^[a-z][a-z\d_]*$/.test(run.slice(end))) return heldFrom(at);
      if (!isSpent && end === run.length && token !== "~") return heldFrom(at);
    }
  }

  const label = brackets.find((at) => run.length - at <= MAX_LABEL_LENGTH);
  if (label !== undefined) return heldFrom(label);
  return { length: run.length, closers: openCode + emphasis.reverse().join("") };
}

const WORD_CHARACTER = /[\p{L}\p{N}]/u;

/** Lets a run of marks close what is open, or open something. Says whether it closed something. */
function pairEmphasis(open: string[], token: string, at: number, run: string): boolean {
  const before = run.charAt(at - 1) || " ";
  const after = run.charAt(at + token.length) || " ";
  const sign = token.charAt(0);
  if (sign === "~" && token.length !== 2) return false;
  if (sign === "_" && WORD_CHARACTER.test(before) && WORD_CHARACTER.test(after)) return false;

  const canClose = /\S/.test(before) && (WORD_CHARACTER.test(before) || !/[a-z\d]/i.test(after));
  let left = token.length;
  while (canClose && left > 0) {
    const index = open.findLastIndex((marker) => marker.startsWith(sign));
    const opener = open[index];
    if (!opener) break;
    open.length = index;
    if (opener.length > left) open.push(opener.slice(left));
    left -= opener.length;
  }
  if (left < token.length) return true;

  const opens = canBeginEmphasis(
    run.slice(Math.max(0, at - 2), at),
    token,
    run.slice(at + token.length).slice(0, 63),
  );
  if (/\S/.test(after) && opens) open.push(token);
  return false;
}
