/*
 * Shows the controls that fit the call's present state, in the order that the state helper lists
 * them. The controller's state is narrowed by a selector to what the bar needs, and that selection
 * decides both which controls appear and which of them wait. Presses go from the single controls
 * straight to the controller, so a change comes back through the selection.
 */
import { type ReactNode, useCallback } from "react";
import type { AudioDeviceChoices } from "@/renderer/calls/devices/use-audio-device-choices";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import styles from "./call-control-bar.module.css";
import { CallToggleButton } from "./call-toggle-button";
import { CameraControl } from "./camera-control";
import { type ControlKey, controlBarState, shownControls, waitsFor } from "./control-bar-state";
import { LeaveControl } from "./leave-control";
import { MicrophoneControl } from "./microphone-control";
import { ReactionControl } from "./reaction-control";
import { ScreenShareControl } from "./screen-share-control";
import { TOGGLE_FACES } from "./toggle-faces";
import { useCallSelection } from "./use-call-selection";
import { useRegroup } from "./use-regroup";

type Props = Readonly<{
  call: GroupCallController;
  audioDevices?: AudioDeviceChoices | undefined;
  /** Where the system lets its user allow recordings of the screen. */
  openScreenSettings?: (() => void) | undefined;
  /** Before the reaction is sent. */
  onReact?: ((emoji: string) => void) | undefined;
  /** People can be invited to this call. */
  invitable?: boolean;
}>;

/** What a person does in a call, at the bottom of its screen. */
export function CallControlBar({
  call,
  audioDevices,
  openScreenSettings,
  onReact,
  invitable = false,
}: Props) {
  // Stays the same function until `invitable` changes, so that the selection isn't handed a new
  // selector on every render.
  const select = useCallback((state: GroupCallState) => controlBarState(state, invitable), [invitable]);
  const state = useCallSelection(call, select);
  // Gets the same keys, in the same order, as the wrappers below carry in `data-regroup-key`; the
  // two must stay in step.
  const { containerRef } = useRegroup({
    items: shownControls(state),
    keyOf: (key) => key,
    layout: "",
    exits: false,
  });

  // Functions instead of elements, so a control that isn't shown is never built. The record's type
  // demands an entry for every key.
  const controls: Readonly<Record<ControlKey, () => ReactNode>> = {
    microphone: () => <MicrophoneControl call={call} state={state} audioDevices={audioDevices} />,
    camera: () => <CameraControl call={call} state={state} />,
    // Sharing also waits while the person may not publish, whatever `waitsFor` says about it.
    screen: () => (
      <ScreenShareControl
        call={call}
        sharing={state.sharing}
        current={state.sharedSource}
        waits={!state.canPublish || waitsFor(state, "screen")}
        changing={state.changing.has("screen")}
        openSettings={openScreenSettings}
      />
    ),
    // `setHand` is passed on without its object, so it must work without `this`.
    hand: () => (
      <CallToggleButton
        faces={TOGGLE_FACES.hand}
        on={state.handRaised}
        disabled={waitsFor(state, "hand")}
        onPress={call.setHand}
      />
    ),
    reaction: () => <ReactionControl call={call} disabled={waitsFor(state, "reaction")} onReact={onReact} />,
    leave: () => <LeaveControl call={call} state={state} />,
  };
  return (
    <div ref={containerRef} className={styles.bar}>
      {shownControls(state).map((key) => (
        <div key={key} data-regroup-key={key} className={styles.control}>
          {controls[key]()}
        </div>
      ))}
    </div>
  );
}
