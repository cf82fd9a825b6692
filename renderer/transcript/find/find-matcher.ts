import { searchKey } from "@/renderer/platform/localization/search-key";
import { markdownNodeText } from "@/renderer/transcript/rich-text/markdown-node-text";
import { createMarkdownParser } from "@/renderer/transcript/rich-text/parse-markdown";
import type { TextRow, TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import { isAssistant } from "@/renderer/transcript/senders/thread-people";

/** A line of a folded call transcript counts as a message. */
export type FindMatch = Readonly<{ messageId: string; rowKey: string }>;

/** Gives the matching messages in the order of their rows, each once. */
export type FindMatcher = (rows: readonly TranscriptRow[], pattern: RegExp) => readonly FindMatch[];

/** What is known of a text: the `searchKey` of how it reads, or still that of its source. */
type Reading = Readonly<{ key: string; isPlain: boolean }>;

/** Parsing is far dearer than searching, so it parses only what may match, and each text once. */
export function createFindMatcher(): FindMatcher {
  const readings = new Map<string, Reading>();
  // One for all texts: while an answer streams it sees only that, and reads only what is new in it.
  const parse = createMarkdownParser();
  let last:
    | Readonly<{ pattern: RegExp; sketch: RegExp; answers: WeakMap<TranscriptRow, boolean> }>
    | undefined;

  return (rows, pattern) => {
    if (last?.pattern !== pattern) last = { pattern, sketch: sketchOf(pattern), answers: new WeakMap() };
    const { sketch, answers } = last;
    const matches = (text: string | undefined, row?: TextRow) => {
      if (text === undefined) return false;
      let reading = readings.get(text) ?? { key: searchKey(text), isPlain: !MARKUP.test(text) };
      // Markup only takes characters away, so the source has the query's in their order. An entity is the exception.
      if (!reading.isPlain && (text.includes("&") || sketch.test(reading.key)))
        reading = {
          key: searchKey(markdownNodeText(parse(text, { isAnswer: row && isAssistant(row.author) }).root)),
          isPlain: true,
        };
      if (!row?.isInProgress) readings.set(text, reading);
      return reading.isPlain && reading.key.search(pattern) >= 0;
    };

    const found = new Map<string, FindMatch>();
    const add = (messageId: string, rowKey: string) =>
      found.has(messageId) || found.set(messageId, { messageId, rowKey });
    for (const row of rows) {
      if (row.kind === "text" && row.messageId !== undefined) {
        if (!answers.has(row)) answers.set(row, matches(findableText(row), row));
        if (answers.get(row)) add(row.messageId, row.key);
      } else if (row.kind === "callTranscript" && !row.expanded) {
        for (const [at, lineId] of row.lineIds.entries())
          if (matches(row.lineTexts[at])) add(lineId, row.key);
      }
    }
    return [...found.values()];
  };
}

/** A text without any of this reads as it is written. */
const MARKUP = /[*_~`[\\<>&|#]|^\s*(?:[-+=]|\d+[.)])/m;

function sketchOf({ source }: RegExp): RegExp {
  const letters = source.replaceAll("\\s+", "").match(/[\p{L}\p{N}]/gu) ?? [];
  return new RegExp(`^${letters.map((letter) => `[^${letter}]*${letter}`).join("")}`, "u");
}

function findableText({ pasted, walletReceipt, linkPreview, text }: TextRow): string | undefined {
  if (pasted || walletReceipt) return undefined;
  return linkPreview ? linkPreview.remainingText : text;
}
