import {
  type MessageRow,
  messageRowsIn,
  type TranscriptRow,
} from "@/renderer/transcript/rows/transcript-row";

/** The rows of one message. */
export type Arrival = readonly MessageRow[];

/** Takes the rows whenever they change, and answers the messages from others that have just become complete. */
export type ArrivalTracker = (rows: readonly TranscriptRow[], isHistory: boolean) => readonly Arrival[];

/** Messages arrive at the end, so a frame looks at no more than these. */
const WATCHED_MESSAGES = 20;
/** How far this computer's clock may be ahead of the service's. */
const CLOCK_SLACK_MS = 60_000;

/** What its first rows hold, and whatever was sent before `openedAt`, is history. */
export function createArrivalTracker(openedAt: number): ArrivalTracker {
  const known = new Map<string, "writing" | "complete">();
  let wasLive = false;

  return (rows, isHistory) => {
    const messages = [...newestMessages(rows)].reverse();
    // What stands above a known message was loaded, or has moved up for one that went.
    const firstKnown = messages.findIndex(([id]) => known.has(id));
    const arrivals = messages.filter(([id, parts], index) => {
      const before = known.get(id);
      if (before === "complete") return false;
      const isComplete = !parts.some((row) => row.isInProgress || (row.kind === "text" && row.isStreaming));
      known.set(id, isComplete ? "complete" : "writing");
      const isNew =
        wasLive && index > firstKnown && (parts[0]?.sentAt ?? openedAt) >= openedAt - CLOCK_SLACK_MS;
      return isComplete && !isHistory && parts[0]?.sender === "other" && (before === "writing" || isNew);
    });
    wasLive = !isHistory;
    return arrivals.map(([, parts]) => parts);
  };
}

/** By id, the newest first. */
function newestMessages(rows: readonly TranscriptRow[]): Map<string, MessageRow[]> {
  const messages = new Map<string, MessageRow[]>();
  for (let index = rows.length - 1; index >= 0; index--) {
    for (const row of messageRowsIn(rows[index]).toReversed()) {
      if (row.messageId === undefined) continue;
      const parts = messages.get(row.messageId);
      if (parts) parts.unshift(row);
      else if (messages.size < WATCHED_MESSAGES) messages.set(row.messageId, [row]);
      else return messages;
    }
  }
  return messages;
}
