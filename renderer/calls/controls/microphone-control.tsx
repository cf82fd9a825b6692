import { type ReactNode, useEffect } from "react";
import type { AudioDeviceChoices } from "@/renderer/calls/devices/use-audio-device-choices";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { isGroupCallConnected } from "@/renderer/calls/records/group-call-state";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { CallMenuControl } from "./call-menu-control";
import { CallToggleButton } from "./call-toggle-button";
import { type ControlBarState, waitsToToggle } from "./control-bar-state";
import { audioDeviceGroups } from "./device-menu-groups";
import { TOGGLE_FACES } from "./toggle-faces";
import { useOwnVoicePulse } from "./use-own-voice-pulse";

type Props = Readonly<{
  call: Pick<GroupCallController, "setMuted" | "participantLevel">;
  state: ControlBarState;
  audioDevices: AudioDeviceChoices | undefined;
}>;

export function MicrophoneControl({ call, state, audioDevices }: Props) {
  const { muted } = state;
  const pulse = useOwnVoicePulse(call, state);
  return (
    <AudioDeviceControl audioDevices={audioDevices} isInRoom={isGroupCallConnected(state)}>
      <CallToggleButton
        ref={pulse}
        name="mute"
        faces={TOGGLE_FACES.microphone}
        on={muted}
        disabled={waitsToToggle(state, !muted)}
        onPress={call.setMuted}
      />
    </AudioDeviceControl>
  );
}

type DeviceProps = Readonly<{
  audioDevices: AudioDeviceChoices | undefined;
  isInRoom: boolean;
  children: ReactNode;
}>;

function AudioDeviceControl({ audioDevices, isInRoom, children }: DeviceProps) {
  const isNamed = audioDevices?.isNamed ?? true;
  const refresh = audioDevices?.refresh;
  useEffect(() => {
    // The person may have allowed the microphone only for this call, and no event tells that names have come with it.
    if (isInRoom && !isNamed) refresh?.();
  }, [isInRoom, isNamed, refresh]);

  return (
    <CallMenuControl
      label={rendererCopy["voice_call.devices.microphone"]}
      menu={audioDeviceGroups(audioDevices)}
    >
      {children}
    </CallMenuControl>
  );
}
