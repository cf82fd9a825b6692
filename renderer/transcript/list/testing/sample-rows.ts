import type { TextRow } from "@/renderer/transcript/rows/transcript-row";

export const NOW = new Date(2026, 2, 12, 15).getTime();

const SENTENCE = "The ferry leaves at nine, so there is time for breakfast by the harbour. ";

/** Its key is also its message's id. */
export function textRow(key: string, members: Partial<TextRow> = {}): TextRow {
  const own = members.sender === "own";
  return {
    kind: "text",
    key,
    messageId: key,
    author: own ? "me" : "ada",
    sender: "other",
    startsRun: true,
    endsRun: true,
    sentAt: NOW,
    text: key,
    ...members,
  };
}

/** The rows from `m{start}` up to, but without, `m{end}`. Their heights differ, and none is as estimated. */
export function numberedRows(start: number, end: number): TextRow[] {
  return Array.from({ length: end - start }, (_, offset) => {
    const number = start + offset;
    const text = `m${number} ${sentences(Math.abs(number) % 4)}`;
    return textRow(`m${number}`, { text, sender: number % 3 === 0 ? "own" : "other" });
  });
}

export function sentences(count: number): string {
  return SENTENCE.repeat(count).trim();
}
