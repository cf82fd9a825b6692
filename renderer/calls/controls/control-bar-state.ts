import { type GroupCallState, isGroupCallConnected } from "@/renderer/calls/records/group-call-state";

export type ControlKey = "microphone" | "camera" | "screen" | "hand" | "reaction" | "leave";

export type ControlBarState = ReturnType<typeof controlBarState>;

/** What the controls need to know of a call. */
export function controlBarState(state: GroupCallState, invitable: boolean) {
  const { phase, muted, camera, canPublish, supports, changing, backgroundBlur, devices } = state;
  const local = state.participants.find(({ isLocal }) => isLocal);
  return {
    phase,
    muted,
    camera,
    canPublish,
    supports,
    changing,
    backgroundBlur,
    cameras: devices.camera,
    activeCamera: state.activeDevices.camera,
    localId: local?.id,
    hosts: local !== undefined && local.id === state.hostId,
    handRaised: local?.isHandRaised === true,
    sharing: local?.screen !== undefined,
    sharedSource: local?.screen?.source?.id,
    hasOthers: hasOthers(state, invitable),
  };
}

/** Whether there is anybody to show something to. Who can invite people may get ready for them. */
export function hasOthers(
  { participants }: Pick<GroupCallState, "participants">,
  invitable = false,
): boolean {
  return invitable || participants.some(({ isLocal, isAssistant }) => !isLocal && !isAssistant);
}

/** In their order. Whatever is on stays in reach, so that it can be turned off. */
export function shownControls(state: ControlBarState): readonly ControlKey[] {
  const { supports, hasOthers: isInCompany, camera, sharing, changing, handRaised } = state;
  // Only an open call says that one is in its audience. With the few others, all controls are there from the start:
  // two more would push “Mute” and “Leave call” from under the pointer.
  const canPublish = state.canPublish || !isGroupCallConnected(state);
  const isShown: Readonly<Record<ControlKey, boolean>> = {
    microphone: true,
    camera: supports.camera && (camera || (isInCompany && canPublish)),
    screen: supports.screen && (canPublish || sharing || changing.has("screen")),
    hand: supports.hand && (isInCompany || handRaised),
    reaction: supports.reactions && isInCompany,
    leave: true,
  };
  return (Object.keys(isShown) as ControlKey[]).filter((key) => isShown[key]);
}

/** Whether a control has to wait, for the call itself or for its own last change. */
export function waitsFor(
  state: Pick<GroupCallState, "phase" | "changing">,
  key: "screen" | "hand" | "reaction" | "end",
): boolean {
  return !isGroupCallConnected(state) || state.changing.has(key);
}

/** What is on can be turned off at any time, also before the call has begun to which it goes over. */
export function waitsToToggle(state: Pick<GroupCallState, "phase" | "canPublish">, isOn: boolean): boolean {
  return !isOn && !(state.canPublish && isGroupCallConnected(state));
}
