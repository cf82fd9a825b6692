/*
 * Draws the buttons of a floating call for three looks. `sharing` has a stop button where the
 * others may offer to share, and `card` ends in a menu where the others have a button back to the
 * call. One selection of the call's state is handed to the buttons, whose presses go straight to
 * the call or, for returning and choosing a screen, to the callbacks. Calling `shareScreen`
 * without an argument is what stops the sharing. Beside the buttons, a subscription expands the
 * call when the camera lacks permission.
 */
import { useEffect, useEffectEvent } from "react";
import { CallControlButton } from "@/renderer/calls/controls/call-control-button";
import { CallToggleButton } from "@/renderer/calls/controls/call-toggle-button";
import { waitsFor, waitsToToggle } from "@/renderer/calls/controls/control-bar-state";
import { toggleFaces } from "@/renderer/calls/controls/toggle-faces";
import { useCallSelection } from "@/renderer/calls/controls/use-call-selection";
import { useOwnVoicePulse } from "@/renderer/calls/controls/use-own-voice-pulse";
import type { AudioDeviceChoices } from "@/renderer/calls/devices/use-audio-device-choices";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { keepPress } from "@/renderer/design/composites/events/keep-press";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import {
  HangUpIcon,
  ReturnToCallIcon,
  ScreenShareIcon,
  StopIcon,
} from "@/renderer/design/foundation/icons/icons";
import styles from "./floating-call-controls.module.css";
import {
  type FloatingControlProps,
  type FloatingLook,
  floatingControlsState,
} from "./floating-controls-state";
import { FloatingMoreMenu } from "./floating-more-menu";

export type FloatingControlsProps = Readonly<{
  /**
   * Its `setMuted` and `setCamera` are passed on as bare functions, so they must work without
   * `this`.
   */
  call: GroupCallController;
  /** Brings the call's own screen forward. */
  onExpand(): void;
  /**
   * Without it there is no share button, whatever the call supports.
   */
  onShareScreen?: (() => void) | undefined;
}>;

/**
 * The audio devices reach the menu of `card`; the other looks don't use them.
 */
type Props = FloatingControlsProps &
  Readonly<{ look: FloatingLook; audioDevices?: AudioDeviceChoices | undefined }>;

export function FloatingCallControls({ call, look, audioDevices, onExpand, onShareScreen }: Props) {
  const state = useCallSelection(call, floatingControlsState);
  const track = useTrackAction();
  useExpandWithoutCamera(call, onExpand);
  // Where cameras are supported, the button stays as long as the camera is on, so that it can be
  // turned off even when the others have left or publishing is no longer allowed. To turn it on
  // takes both somebody else in the call and the right to publish.
  const { camera, canPublish, supports, hasOthers } = state;
  const button = { call, state, look };
  return (
    <div ref={keepPress} className={styles.controls}>
      <FloatingMuteButton {...button} />
      {supports.camera && (camera || (hasOthers && canPublish)) && <FloatingCameraButton {...button} />}
      {look === "sharing" ? (
        <>
          <span className={styles.divider} />
          <Button
            variant="secondary"
            className={styles.stop}
            leading={<StopIcon size={12} fill="currentColor" />}
            onClick={track("call_screen_stop", () => call.shareScreen(), { look })}
          >
            {GROUP_CALL_COPY.stopSharing}
          </Button>
        </>
      ) : (
        supports.screen &&
        canPublish &&
        onShareScreen && <FloatingShareButton {...button} onShareScreen={onShareScreen} />
      )}
      <CallControlButton
        size="regular"
        style="hangUp"
        label={state.veskCall ? GROUP_CALL_COPY.endCall : GROUP_CALL_COPY.leave}
        onClick={track("call_end", () => void call.leave(), { look })}
      >
        <HangUpIcon size={ICON_PX} />
      </CallControlButton>
      {look === "card" ? (
        <FloatingMoreMenu {...button} audioDevices={audioDevices} />
      ) : (
        <CallControlButton
          size="regular"
          label={GROUP_CALL_COPY.returnToCall}
          onClick={track("call_restore", () => onExpand(), { look })}
        >
          <ReturnToCallIcon size={ICON_PX} />
        </CallControlButton>
      )}
    </div>
  );
}

const ICON_PX = 16;
/**
 * Reads `ICON_PX` while the module loads, so it must stay below it. The components above read both
 * at render, when they are set.
 */
const FACES = toggleFaces(ICON_PX);

/** Only the call's own screen explains why there is no camera. */
function useExpandWithoutCamera(
  call: Pick<GroupCallController, "getSnapshot" | "subscribe">,
  onExpand: () => void,
): void {
  // Calls the latest `onExpand` without making it a dependency. Otherwise a new callback would
  // subscribe again and take the present error as already seen.
  const expand = useEffectEvent(onExpand);
  useEffect(() => {
    // An error from before the mount counts as seen, so the controls don't expand the call as soon
    // as they appear.
    let last = call.getSnapshot().cameraError;
    return call.subscribe(() => {
      const { cameraError } = call.getSnapshot();
      // The call also notifies of other changes while an error stands. Going from no error to
      // `permission` expands once, and further notices with `permission` do nothing until the
      // error has changed in between.
      const isNew = cameraError !== last;
      last = cameraError;
      if (isNew && cameraError === "permission") expand();
    });
  }, [call]);
}

/**
 * Here `on` means muted, whereas `waitsToToggle` is told whether the microphone is live, hence the
 * negation. For the camera both are the same value.
 */
function FloatingMuteButton({ call, state, look }: FloatingControlProps) {
  const { muted } = state;
  const pulse = useOwnVoicePulse(call, state);
  return (
    <CallToggleButton
      ref={pulse}
      size="regular"
      faces={FACES.microphone}
      on={muted}
      disabled={waitsToToggle(state, !muted)}
      onPress={call.setMuted}
      properties={{ look }}
    />
  );
}

function FloatingCameraButton({ call, state, look }: FloatingControlProps) {
  return (
    <CallToggleButton
      size="regular"
      faces={FACES.camera}
      on={state.camera}
      disabled={waitsToToggle(state, state.camera)}
      onPress={call.setCamera}
      properties={{ look }}
    />
  );
}

/**
 * Takes no `call`, because a press starts no sharing by itself but leaves the choice of a screen
 * to `onShareScreen`.
 */
function FloatingShareButton({
  state,
  look,
  onShareScreen,
}: Omit<FloatingControlProps, "call"> & Readonly<{ onShareScreen(): void }>) {
  const track = useTrackAction();
  return (
    <CallControlButton
      size="regular"
      label={GROUP_CALL_COPY.shareScreen}
      disabled={waitsFor(state, "screen")}
      onClick={track("call_screen_choose", () => onShareScreen(), { look })}
    >
      <ScreenShareIcon size={ICON_PX} />
    </CallControlButton>
  );
}
