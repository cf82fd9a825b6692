import { useEffect, useRef } from "react";
import type { RowRange } from "@/renderer/design/composites/layout/rows-in-view";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import type { ChatListRowActions } from "@/renderer/pages/chat-list/chat-list-context";
import type { RowLayout } from "./row-layout";

/** A report loads the chat's members, which is wasted on the rows that a fast scroll only passes. */
const REPORT_EVERY_MS = 100;

/** Tells which chats have come into view, and asks for more hits when the last one has. */
export function useViewReports(actions: ChatListRowActions): (layout: RowLayout, inView: RowRange) => void {
  const reported = useRef<ReadonlySet<string>>(new Set());
  const waiting = useRef<readonly [RowLayout, RowRange]>(undefined);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);

  const report = useStableCallback(() => {
    pause.current = undefined;
    if (!waiting.current) return;
    const [{ rows, keys }, { start, end }] = waiting.current;
    waiting.current = undefined;
    pause.current = setTimeout(report, REPORT_EVERY_MS);

    const before = reported.current;
    reported.current = new Set(keys.slice(start, end));
    for (let index = start; index < end; index++) {
      const row = rows[index];
      if (before.has(keys[index] ?? "")) continue;
      if (row?.kind === "thread") actions.rowVisible(row.thread.id);
      if (row?.kind === "hit" && rows[index + 1]?.kind !== "hit") actions.loadMoreHits();
    }
  });

  useEffect(
    () => () => {
      clearTimeout(pause.current);
      pause.current = undefined;
    },
    [],
  );

  return (layout, inView) => {
    waiting.current = [layout, inView];
    if (pause.current === undefined) report();
  };
}
