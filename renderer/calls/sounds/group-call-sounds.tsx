import { useEffect } from "react";
import { CallPhaseSounds } from "@/renderer/calls/controls/call-phase-sounds";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import type { SoundCue } from "@/renderer/platform/sounds/sound-cues";
import type { Observable } from "@/renderer/platform/state/observable";
import { followCallCues } from "./call-cues";

/** Returns the cue's end. */
type Play = (cue: Exclude<SoundCue, "ringing">) => () => void;

/** Lets the person hear how their call goes, without having to look. */
export function GroupCallSounds({ call, play }: Readonly<{ call: Observable<GroupCallState>; play: Play }>) {
  useEffect(() => followCallCues(call, play), [call, play]);
  return <CallPhaseSounds call={call} play={play} />;
}
