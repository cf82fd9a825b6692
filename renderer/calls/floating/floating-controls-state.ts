import { controlBarState } from "@/renderer/calls/controls/control-bar-state";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";

/** Which of the window's views a control stands in. Its reports say so. */
export type FloatingLook = "capsule" | "card" | "sharing";

export type FloatingControlProps = Readonly<{
  call: GroupCallController;
  state: ReturnType<typeof floatingControlsState>;
  look: FloatingLook;
}>;

export function floatingControlsState(state: GroupCallState) {
  return { ...controlBarState(state, false), veskCall: state.veskCall };
}
