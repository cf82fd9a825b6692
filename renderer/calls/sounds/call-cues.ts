import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import type { Observable } from "@/renderer/platform/state/observable";

type RosterCue = "joined" | "left";
export type CallCue = RosterCue | "handRaised" | "muted" | "unmuted";

/** What can be heard of a call. */
type HeardCall = Pick<GroupCallState, "phase" | "muted" | "participants">;

const JOIN_CUE_GAP_MS = 400;

/** Sounds what happens in the call from now on. Of people who come and go together, the first is enough. */
export function followCallCues(call: Observable<HeardCall>, play: (cue: CallCue) => void): () => void {
  let previous = call.getSnapshot();
  let lastComingAt = Number.NEGATIVE_INFINITY;
  return call.subscribe(() => {
    const next = call.getSnapshot();
    const { coming, cues } = callCuesOf(previous, next);
    previous = next;
    const now = performance.now();
    if (coming && now - lastComingAt > JOIN_CUE_GAP_MS) {
      lastComingAt = now;
      play(coming);
    }
    for (const cue of cues) play(cue);
  });
}

function callCuesOf(
  previous: HeardCall,
  next: HeardCall,
): Readonly<{ coming?: RosterCue; cues: readonly CallCue[] }> {
  if (previous.phase !== "connected" || next.phase !== "connected") return { cues: [] };
  const raisedBefore = new Set(raisedHandsOf(previous));
  const isHandNew = raisedHandsOf(next).some((id) => !raisedBefore.has(id));
  return {
    coming: rosterChangeOf(previous, next),
    cues: [
      ...(isHandNew ? (["handRaised"] as const) : []),
      ...(next.muted !== previous.muted ? ([next.muted ? "muted" : "unmuted"] as const) : []),
    ],
  };
}

function raisedHandsOf({ participants }: HeardCall): string[] {
  return participants.filter(({ isLocal, isHandRaised }) => !isLocal && isHandRaised).map(({ id }) => id);
}

function rosterChangeOf(previous: HeardCall, next: HeardCall): RosterCue | undefined {
  const [before, after] = [remoteIdsOf(previous), remoteIdsOf(next)];
  if ([...after].some((id) => !before.has(id))) return "joined";
  return [...before].some((id) => !after.has(id)) ? "left" : undefined;
}

function remoteIdsOf({ participants }: HeardCall): ReadonlySet<string> {
  return new Set(participants.filter(({ isLocal }) => !isLocal).map(({ id }) => id));
}
