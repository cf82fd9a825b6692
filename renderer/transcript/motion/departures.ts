import { isMessageRow, type TranscriptRow } from "@/renderer/transcript/rows/transcript-row";

/** The messages that the person has just removed. Their rows burst or fade where they stand, instead of just going. */
export type Departures = Readonly<{
  /** Takes a message's id, or the client id of a send. */
  pop(id: string): void;
  pops(row: TranscriptRow): boolean;
}>;

/** A removal that the service refused leaves no mark for longer than this. */
const REMEMBERED_MS = 5000;

export function createDepartures(now: () => number = Date.now): Departures {
  const poppedAt = new Map<string, number>();
  const isRecent = (id: string | undefined) =>
    id !== undefined && now() - (poppedAt.get(id) ?? Number.NEGATIVE_INFINITY) < REMEMBERED_MS;

  return {
    pop(id) {
      for (const earlier of poppedAt.keys()) if (!isRecent(earlier)) poppedAt.delete(earlier);
      poppedAt.set(id, now());
    },
    pops: (row) => isMessageRow(row) && (isRecent(row.messageId) || isRecent(row.pending?.clientId)),
  };
}
