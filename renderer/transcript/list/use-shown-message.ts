import { use, useLayoutEffect, useRef, useState } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { prefersReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import { ExpandedCallsContext, type ShownMessage } from "@/renderer/transcript/transcript-contexts";
import type { ListController } from "./list-controller";
import { type MessagePlace, rowIndexOfPlace } from "./message-place";
import { findLetter } from "./reading-point";
import { rowIndexOfMessage } from "./row-index-of-message";

export type ShowOptions = Readonly<{
  /** One of the message's rows. */
  rowKey?: string;
  /** Unless false, the row is highlighted for a moment. */
  marks?: boolean;
  /** Where the message was read before, and belongs again instead of in the middle of the view. */
  place?: MessagePlace;
  /** Finds what must be in view of a row that doesn't fit. */
  spot?(row: HTMLElement): Range | undefined;
}>;

/** Brings a message into the middle of the view: on request, and when the screen names another one. */
export function useShownMessage(
  list: ListController,
  rows: readonly TranscriptRow[],
  focusMessageId: string | undefined,
  marksFocus: boolean,
  focusPlace: MessagePlace | undefined,
) {
  const calls = use(ExpandedCallsContext);
  const [shown, setShown] = useState<ShownMessage>();
  /** A line of a folded call, which is shown again once it has its own row. */
  const unfolding = useRef<Readonly<{ messageId: string; marks: boolean }>>(undefined);

  /** False when no row has the message. */
  const show = useStableCallback(
    (messageId: string, { rowKey, marks = true, place, spot }: ShowOptions = {}): boolean => {
      const index = place
        ? rowIndexOfPlace(rows, place)
        : rowKey === undefined
          ? rowIndexOfMessage(rows, messageId)
          : rows.findIndex((row) => row.key === rowKey);
      const row = rows[index];
      if (!row) return false;
      const foldId = foldedUnder(row);
      unfolding.current = foldId === undefined ? undefined : { messageId, marks };
      if (foldId !== undefined) calls?.expand(foldId);
      const letter = place?.letter;
      const find = letter === undefined ? spot : (element: HTMLElement) => findLetter(element, letter);
      const spotTop =
        find &&
        (() => {
          const element = list.surface.rowElement(row.key);
          const range = element && find(element);
          return element && range && range.getBoundingClientRect().top - element.getBoundingClientRect().top;
        });
      if (place) list.standAt(index, place.top, spotTop);
      else list.center(index, list.status.getSnapshot().isPlaced && !prefersReducedMotion(), spotTop);
      if (marks) setShown({ messageId, rowKey: row.key, at: Date.now() });
      return true;
    },
  );

  /** A chat opens on its cached rows, which may lack the message until the newest page has come. */
  const awaitedId = useRef<string>(undefined);
  const showFocus = useStableCallback((messageId: string | undefined) => {
    const isShown = messageId !== undefined && show(messageId, { marks: marksFocus, place: focusPlace });
    awaitedId.current = isShown ? undefined : messageId;
  });
  useLayoutEffect(() => showFocus(focusMessageId), [focusMessageId, showFocus]);
  useLayoutEffect(() => {
    if (rows.length > 0 && !list.status.getSnapshot().hasScrolled) showFocus(awaitedId.current);
  }, [rows, list, showFocus]);

  useLayoutEffect(() => {
    const line = unfolding.current;
    if (!line || foldedUnder(rows[rowIndexOfMessage(rows, line.messageId)]) !== undefined) return;
    unfolding.current = undefined;
    show(line.messageId, line);
  }, [rows, show]);

  return { shown, show };
}

/** What has to be expanded before the row's messages show. */
function foldedUnder(row: TranscriptRow | undefined): string | undefined {
  if (row?.kind === "notices" && !row.expanded) return row.foldId;
  return row?.kind === "callTranscript" && !row.expanded ? row.callId : undefined;
}
