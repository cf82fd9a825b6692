import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";

/** Rows by their keys: "typing", "working", "date…" and "notice…" are what they say, any other is a text. */
export function sampleRows(keys: string): TranscriptRow[] {
  return (keys.match(/\S+/g) ?? []).map((key) => {
    if (key === "typing") return { kind: "typing", key, typists: [] };
    if (key === "working") return { kind: "working", key, author: "assistant", startsRun: true };
    if (key.startsWith("date")) return { kind: "dateSeparator", key, at: 0 };
    if (key.startsWith("notice")) return { kind: "systemNotice", key, messageId: key, text: key };
    return { kind: "text", key, messageId: key, text: key, sender: "other", author: "maya", startsRun: true };
  });
}
