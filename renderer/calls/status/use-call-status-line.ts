/*
 * Works out the line that tells a call's status and keeps it moving with time. The status is
 * settled first, because only one that carries `since` has a running time beside it; words take up
 * the whole line.
 */
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { useMinutesLeft } from "@/renderer/calls/texts/use-minutes-left";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import { formatDurationBetween } from "@/renderer/platform/localization/formats";
import { useClock } from "@/renderer/platform/localization/use-clock";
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
  // An empty part drops out together with its separator, so without `people` the line is the
  // elapsed time alone.
  const text = "words" in status ? status.words : [status.people, elapsed].filter((part) => part).join(" · ");
  return { status, elapsed, text };
}

const SECOND_MS = 1000;

/**
 * For a `since` of 10,000 the clock is set by 10,500 in steps of 1,000. At 11,500, 1.5 seconds
 * have passed, which is where the rounded text turns to 2.
 */
function useElapsedSince(since: number | undefined, view: Window): string | undefined {
  // The text rounds to seconds.
  const now = useClock({ stepMs: SECOND_MS, since: since && since + SECOND_MS / 2, view });
  return since === undefined ? undefined : formatDurationBetween(since, now);
}
