import { useCallback, useSyncExternalStore } from "react";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { useMinutesLeft } from "@/renderer/calls/texts/use-minutes-left";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import { formatDurationBetween } from "@/renderer/platform/localization/formats";
import { type CallStatus, callStatus } from "./call-status";

export type CallStatusLine = Readonly<{
  status: CallStatus;
  elapsed: string | undefined;
  /** The whole line. */
  text: string;
}>;

/** Keeps a call's status current in the window that shows it. */
export function useCallStatusLine(state: GroupCallState): CallStatusLine {
  const view = useOwnerWindow();
  const status = callStatus(state, useMinutesLeft(state.endsAt, view));
  const elapsed = useElapsedSince("since" in status ? status.since : undefined, view);
  const text = "words" in status ? status.words : [status.people, elapsed].filter((part) => part).join(" · ");
  return { status, elapsed, text };
}

/** The text rounds to seconds. */
const UNIT_MS = 1000;
/** A timer that fires a little early would show the second before. */
const LATE_MS = 20;

function useElapsedSince(since: number | undefined, view: Window): string | undefined {
  const subscribe = useCallback(
    (onTick: () => void) => {
      if (since === undefined) return () => {};
      let timer: number | undefined;
      const wait = () => {
        const intoUnit = (Date.now() - since + UNIT_MS / 2) % UNIT_MS;
        timer = view.setTimeout(tick, UNIT_MS - intoUnit + LATE_MS);
      };
      const tick = () => {
        onTick();
        wait();
      };
      wait();
      return () => view.clearTimeout(timer);
    },
    [since, view],
  );
  return useSyncExternalStore(subscribe, () =>
    since === undefined ? undefined : formatDurationBetween(since, Date.now()),
  );
}
