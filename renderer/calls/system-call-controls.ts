/*
 * Mirrors the running call to the system's controls and carries their presses back to it. Both
 * directions read the calls afresh through `stateOf`, so a press acts on the call that runs at
 * that moment and not on the one last shown. The assistant's call is looked at first and wins over
 * the group call.
 */
import type { CallControls } from "@/packages/desktop-contract/call-window";
import type { CallSystem } from "@/renderer/platform/host/call-window";
import { anyOf } from "@/renderer/platform/state/emitter";
import { waitsToToggle } from "./controls/control-bar-state";
import { type AssistantCall, type GroupCallController, isInAssistantCall } from "./records/group-call";
import { isInGroupCall } from "./records/group-call-state";

/** Lets the system's own controls, such as a headset's, show the running call and act on it. Returns the end of it. */
export function bindSystemCallControls(
  assistantCall: AssistantCall,
  groupCall: GroupCallController,
  controls: NonNullable<CallSystem["controls"]>,
): () => void {
  // Starts as the text of `null`, so nothing is sent until a call runs. Texts are compared because
  // `stateOf` builds a new object for each running call it reads.
  let shown = JSON.stringify(null);
  const show = (state: CallControls) => {
    const text = JSON.stringify(state);
    if (text === shown) return;
    shown = text;
    controls.show(state);
  };
  const update = () => show(stateOf(assistantCall, groupCall));
  const endings = [
    anyOf(assistantCall, groupCall).subscribe(update),
    controls.onPress((control) => {
      const state = stateOf(assistantCall, groupCall);
      if (!state) return;
      if (control !== "end") (state.group ? groupCall : assistantCall).setMuted(control === "mute");
      else if (state.group) void groupCall.leave();
      else assistantCall.end();
    }),
  ];
  // A call may be running already when the controls are bound.
  update();

  return () => {
    // The subscriptions end first, so no later change can show a call again after the `null`.
    for (const end of endings) end();
    show(null);
  };
}

function stateOf(assistantCall: AssistantCall, groupCall: GroupCallController): CallControls {
  const withAssistant = assistantCall.getSnapshot();
  if (isInAssistantCall(withAssistant)) {
    const { muted, phase } = withAssistant;
    return { muted, canMute: phase === "connected", group: false };
  }
  const state = groupCall.getSnapshot();
  if (!isInGroupCall(state)) return null;
  const { muted } = state;
  return { muted, canMute: !waitsToToggle(state, !muted), group: true };
}
