import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import type { ListController } from "./list-controller";
import { letterUnder } from "./reading-point";
import { lastMessageIdOf, rowIndexOfMessage } from "./row-index-of-message";

/** Where somebody reads, in words that hold for another list, on another day. */
export type MessagePlace = Readonly<{
  messageId: string;
  /** How far under the header that message stands or, inside a long text, the letter. */
  top: number;
  letter?: number;
  /** Which of the message's rows it is. */
  row?: number;
}>;

/** Nothing for somebody who follows the end, unless they `leave` in the middle of an answer that is being written. */
export function placeIn(list: ListController, leaves: boolean): MessagePlace | undefined {
  const rows = list.geometry.rows();
  const viewTop = list.clearView().top;
  const from = list.readingIndex() ?? (leaves ? unfinishedAt(list, viewTop) : undefined);
  if (from === undefined) return undefined;
  const index = rows.findIndex((row, index) => index >= from && lastMessageIdOf(row) !== undefined);
  const row = rows[index];
  const messageId = row && lastMessageIdOf(row);
  if (!row || messageId === undefined) return undefined;

  const top = list.geometry.topOf(index) - viewTop;
  const element = top < 0 && list.surface.rowElement(row.key);
  const letter = element && letterUnder(element, element.getBoundingClientRect().top - top);
  return { messageId, row: index - firstRowOf(rows, messageId), top, ...letter };
}

function unfinishedAt({ geometry }: ListController, y: number): number | undefined {
  const index = geometry.indexAt(y);
  const row = geometry.rows()[index];
  return row && "isInProgress" in row && row.isInProgress ? index : undefined;
}

/** -1 when no row shows the message. */
export function rowIndexOfPlace(
  rows: readonly TranscriptRow[],
  { messageId, row = 0 }: MessagePlace,
): number {
  const index = firstRowOf(rows, messageId) + row;
  const isThere = rows[index] && lastMessageIdOf(rows[index]) === messageId;
  return isThere ? index : rowIndexOfMessage(rows, messageId);
}

function firstRowOf(rows: readonly TranscriptRow[], messageId: string): number {
  return rows.findIndex((row) => lastMessageIdOf(row) === messageId);
}
