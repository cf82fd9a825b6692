import { useEffect, useEffectEvent } from "react";
import { type GroupCallState, isInGroupCall } from "@/renderer/calls/records/group-call-state";
import type { SoundCue } from "@/renderer/platform/sounds/sound-cues";
import type { Observable } from "@/renderer/platform/state/observable";

type Props = Readonly<{
  call: Observable<Pick<GroupCallState, "phase" | "ringing">>;
  /** Returns the cue's end. */
  play(cue: Extract<SoundCue, "connecting" | "connected" | "hangUp">): () => void;
}>;

/** Lets the person hear that a call rings, that somebody is there, and that it is over. */
export function CallPhaseSounds({ call, play }: Props) {
  const playCue = useEffectEvent(play);

  useEffect(() => {
    let phase = heardPhaseOf(call.getSnapshot());
    let stopRinging = phase === "connecting" ? playCue("connecting") : undefined;

    const unsubscribe = call.subscribe(() => {
      const previous = phase;
      phase = heardPhaseOf(call.getSnapshot());
      if (phase === previous) return;
      const ends = isInGroupCall({ phase: previous }) && !isInGroupCall({ phase });
      if (phase !== "connecting" && phase !== "connected" && !ends) return;

      stopRinging?.();
      stopRinging = phase === "connecting" ? playCue("connecting") : undefined;
      if (phase === "connected" && previous === "connecting") playCue("connected");
      if (ends) playCue("hangUp");
    });
    return () => {
      unsubscribe();
      stopRinging?.();
    };
  }, [call]);

  return null;
}

/** Until somebody answers, the caller hears the call ring, though it is connected. */
function heardPhaseOf({ phase, ringing }: Pick<GroupCallState, "phase" | "ringing">) {
  return ringing ? "connecting" : phase;
}
