import { useLayoutEffect, useState } from "react";
import { keepPress } from "@/renderer/design/composites/events/keep-press";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { useStore } from "@/renderer/platform/state/use-store";
import type { Departures } from "@/renderer/transcript/motion/departures";
import { useRowMotion } from "@/renderer/transcript/motion/use-row-motion";
import { isMessageRow, type TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import type { CopyEvent } from "@/renderer/transcript/selection/copy-selection";
import type { ThreadPeople } from "@/renderer/transcript/senders/thread-people";
import { copyRows } from "./copy-rows";
import { letTextsBeRead } from "./let-texts-be-read";
import { createListController, type ListInputs } from "./list-controller";
import { END, type Place } from "./reading-place";
import { rowIndexOfMessage } from "./row-index-of-message";
import { type Paging, usePaging } from "./use-paging";
import { watchHandScrolling } from "./watch-hand-scrolling";
import { watchSelection } from "./watch-selection";

type Opening = Readonly<{ focusMessageId?: string; opensAtEnd?: boolean }>;
type Needs = Omit<ListInputs, "isHistory"> &
  Paging &
  Opening &
  Readonly<{ people: ThreadPeople; unreadId?: string; departures?: Departures }>;

/** Makes the list's controller, and keeps it told of its inputs and of what the person does. */
export function useList(needs: Needs) {
  const { insetTop, insetBottom, isInSight, unreadId, departures } = needs;
  const isHistory = needs.newer !== undefined;
  const [list] = useState(() =>
    createListController(
      { rows: needs.rows, insetTop, insetBottom, isHistory, isInSight },
      openingPlace(needs.rows, needs),
      needs.opensAtEnd === true,
    ),
  );
  const status = useStore(list.status);
  const moves = !useReducedMotion();
  const motion = useRowMotion(needs.rows, moves && status.isFollowing, moves ? departures : undefined);
  const { rows } = motion;
  const loadOlder = usePaging(list, needs);
  const copy = useStableCallback((event: CopyEvent) => copyRows(event, list, needs.people));

  // React subscribes to the controller's stores after a paint, unless another render comes first. This is that
  // render, so that the first frame already has its rows.
  const [isMounted, setIsMounted] = useState(false);
  useLayoutEffect(() => setIsMounted(true), []);

  useLayoutEffect(() => {
    const scroller = list.surface.scrollerRef.current;
    if (!isMounted || !scroller) return;
    const stops = [
      list.surface.watchFrame(),
      watchHandScrolling(scroller, list, loadOlder),
      watchSelection(scroller, list, copy),
      letTextsBeRead(scroller, list.geometry),
      // A chat that doesn't fill the view moves up with an answer also while it is pressed.
      keepPress(scroller),
      list.stop,
    ];
    list.update();
    return () => {
      for (const stop of stops) stop?.();
    };
  }, [list, isMounted, loadOlder, copy]);

  useLayoutEffect(
    () => list.setInputs({ rows, insetTop, insetBottom, isHistory, isInSight }),
    [list, rows, insetTop, insetBottom, isHistory, isInSight],
  );
  useLayoutEffect(() => insetBottom.subscribe(list.settle), [list, insetBottom]);
  useLayoutEffect(() => isInSight.subscribe(list.update), [list, isInSight]);
  // Whoever asked for the end stays there, until more comes that they haven't seen. What is before it may load later.
  const [endId, setEndId] = useState<string>();
  const newestId = needs.opensAtEnd && !endId ? newestIdIn(rows) : undefined;
  if (newestId) setEndId(newestId);
  // The message may take a while to have rows, and so the divider above it.
  const hasDivider = unreadId !== undefined && unreadId > (endId ?? "") && dividerIn(rows) >= 0;
  useLayoutEffect(() => {
    if (hasDivider && unreadId) list.holdAt(dividerIn(list.geometry.rows()));
  }, [list, unreadId, hasDivider]);

  return { list, status, motion };
}

function openingPlace(rows: readonly TranscriptRow[], { focusMessageId, opensAtEnd }: Opening): Place {
  const focus = focusMessageId === undefined ? -1 : rowIndexOfMessage(rows, focusMessageId);
  if (focus >= 0) return { kind: "aim", index: focus, align: "center" };
  const divider = opensAtEnd ? -1 : dividerIn(rows);
  return divider >= 0 ? { kind: "aim", index: divider, align: "start", isHeld: true } : END;
}

const newestIdIn = (rows: readonly TranscriptRow[]) =>
  rows.filter(isMessageRow).findLast(({ messageId }) => messageId)?.messageId;
const dividerIn = (rows: readonly TranscriptRow[]) =>
  rows.findLastIndex((row) => row.kind === "unreadDivider");
