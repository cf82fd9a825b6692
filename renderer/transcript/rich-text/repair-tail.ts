import { closeOpenMarkers } from "./close-open-markers";
import { alignmentsOf, cellsOf } from "./split-blocks";
import { trimPartialWord } from "./trim-partial-word";

// The marks of the quotes and items that a line stands in.
const CONTAINERS = String.raw`(?:[ \t]*(?:>|(?:[-+*]|\d{1,9}[.)])(?=[ \t]|$))){0,24}[ \t]*`;
const LINE_START = new RegExp(`^${CONTAINERS}`);
const FENCE_LINE = new RegExp(`^${CONTAINERS}(\`{3,}(?![^\`\\n]*\`)|~{3,}(?![^~\\n]*~))(.*)$`, "gm");

const ONLY_MARKS = /^(?:[\s#*_~=|:-]*|\[[ xX]?\]?)$/;
const DEFINITION = /^\[[^\]^]+\]:(?:\s+\S+(?:\s+["'(].*)?)?$/;
const HEADING = /^#{1,6}\s/;

/** Holding something back can bare another mark, but only a hostile text does so over and over. */
const MAX_ROUNDS = 12;
/** Further back than this, an open marker is taken to be meant as it stands. */
const MAX_RUN_LENGTH = 4000;

/**
 * As much of a growing text as can show in the form that it will keep: marks whose meaning isn't decided yet are held
 * back, and open ones are closed.
 */
export function repairTail(written: string): string {
  const text = written.replace(/\r\n?/g, "\n");
  let shown = trimPartialWord(text);
  // A row's last bar may be the end of the text, and must not wait for a word after it.
  const bar = text.lastIndexOf("|") + 1;
  if (bar > shown.length && tableColumns(text) !== undefined) shown = text.slice(0, bar);

  for (let round = 0; round < MAX_ROUNDS && shown !== ""; round++) {
    const { length, closers } = readTail(shown, /^[ \t]*\n/.test(text.slice(shown.length)));
    if (length === shown.length) return shown + closers;
    shown = shown.slice(0, length).trimEnd();
  }
  return shown;
}

function readTail(text: string, isLineComplete: boolean): Readonly<{ length: number; closers: string }> {
  const lineStart = text.lastIndexOf("\n") + 1;
  const content = contentOf(text.slice(lineStart));
  const whole = { length: text.length, closers: "" };
  const withoutLine = { length: lineStart, closers: "" };

  const fence = lastFence(text);
  if (fence?.isOpen) return fence.at === lineStart || content === "" ? withoutLine : whole;
  if (fence?.at === lineStart) return whole;
  if (ONLY_MARKS.test(content) || DEFINITION.test(content)) return withoutLine;

  const columns = tableColumns(text);
  if (columns !== undefined) {
    const [closed = ""] = /^.*[^\\]\|/.exec(content) ?? [];
    const isRowComplete = closed.split("`").length % 2 === 1 && cellsOf(closed).length >= columns;
    return isLineComplete || isRowComplete ? whole : withoutLine;
  }

  const start = runStart(text, fence?.end ?? 0);
  const { length, closers } = closeOpenMarkers(text.slice(start));
  return { length: start + length, closers };
}

function contentOf(line: string): string {
  return line.replace(LINE_START, "");
}

/** The line that last opened or closed a code block. */
function lastFence(text: string) {
  if (!text.includes("```") && !text.includes("~~~")) return undefined;
  let last: Readonly<{ marks: string; at: number; end: number; isOpen: boolean }> | undefined;
  for (const { 0: line, 1: marks = "", 2: info = "", index: at } of text.matchAll(FENCE_LINE)) {
    if (last?.isOpen && !(marks.startsWith(last.marks) && info.trim() === "")) continue;
    last = { marks, at, end: at + line.length, isOpen: !last?.isOpen };
  }
  return last;
}

/** Of the table of which the last line is a row. */
function tableColumns(text: string): number | undefined {
  for (const { line, at } of linesBackwards(text)) {
    const content = contentOf(line);
    const isComplete = at + line.length < text.length;
    if (content === "" || beginsBlock(line) || (isComplete && !content.includes("|"))) break;
    const align = alignmentsOf(content);
    if (align) return align.length;
  }
  return undefined;
}

/** Where the text of the last paragraph or heading begins. */
function runStart(text: string, earliest: number): number {
  let start = text.length;
  for (const { line, at } of linesBackwards(text)) {
    const content = contentOf(line);
    const isLast = start === text.length;
    if (at < earliest || (!isLast && (ONLY_MARKS.test(content) || HEADING.test(content)))) break;
    start = at + line.length - content.length;
    if (beginsBlock(line) || text.length - start > MAX_RUN_LENGTH) break;
  }
  return Math.max(start, text.length - MAX_RUN_LENGTH);
}

function beginsBlock(line: string): boolean {
  return /^[\s>]*(?:[-+*]|\d{1,9}[.)]|#{1,6})\s/.test(line);
}

function* linesBackwards(text: string) {
  for (let end = text.length; end > 0; ) {
    const at = text.lastIndexOf("\n", end - 1) + 1;
    yield { line: text.slice(at, end), at };
    end = at - 1;
  }
}
