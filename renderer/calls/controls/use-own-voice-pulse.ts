/*
 * Feeds the level of the local participant into the pulse, but only while connected, unmuted and
 * known by id.
 */
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import type { ControlBarState } from "./control-bar-state";
import { useLevelPulse } from "./use-level-pulse";

/**
 * At the full level of 1 the button grows to 1.08 of its size.
 */
const GAIN = 0.08;

/** Lets the microphone's button grow with the person's own voice. */
export function useOwnVoicePulse(
  call: Pick<GroupCallController, "participantLevel">,
  { phase, muted, localId }: Pick<ControlBarState, "phase" | "muted" | "localId">,
) {
  return useLevelPulse(
    () => (localId === undefined ? 0 : call.participantLevel(localId)),
    GAIN,
    phase === "connected" && !muted && localId !== undefined,
  );
}
