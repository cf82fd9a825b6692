import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import type { Microphone } from "@/renderer/platform/host/media-devices";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { AudioDevices } from "@/renderer/platform/settings/desktop-settings";
import type { Observable } from "@/renderer/platform/state/observable";
import { type MicrophoneCheckStep, microphoneCheck } from "./check-microphone";
import { useDeviceCheck } from "./device-check";
import { DeviceCheckRow } from "./device-check-row";
import { MICROPHONE_OFF_TEXT, openMicrophoneSettings } from "./microphone-settings";

type Props = Readonly<{ microphone: Microphone; devices: Observable<AudioDevices> }>;

const LINES: Readonly<Record<MicrophoneCheckStep, string>> = {
  idle: rendererCopy["voice_call.devices.mic_check.idle"],
  asking: rendererCopy["voice_call.devices.mic_check.idle"],
  listening: rendererCopy["voice_call.devices.mic_check.listening"],
  playing: rendererCopy["voice_call.devices.mic_check.playing"],
  silent: rendererCopy["voice_call.devices.mic_check.silent"],
  heard: rendererCopy["voice_call.devices.mic_check.heard"],
  denied: MICROPHONE_OFF_TEXT,
  failed: rendererCopy["voice_call.devices.mic_check.failed"],
};
const PROBLEMS: readonly MicrophoneCheckStep[] = ["silent", "denied", "failed"];

/** Records a few seconds and plays them, so that the person hears what others hear. */
export function MicrophoneCheck({ microphone, devices }: Props) {
  const track = useTrackAction();
  const check = useDeviceCheck(microphoneCheck(microphone, devices));
  const { step } = check;
  const openSettings = () => {
    openMicrophoneSettings(microphone);
    // Whoever comes back from there wants to check again.
    check.reset();
  };
  return (
    <DeviceCheckRow
      check={check}
      waveformLabel={
        rendererCopy[
          step === "playing" ? "voice_call.devices.playback_level" : "voice_call.devices.microphone_level"
        ]
      }
      line={LINES[step]}
      isProblem={PROBLEMS.includes(step)}
      isBusy={step === "asking"}
      action={
        step === "denied"
          ? {
              label: rendererCopy["common.action.open_settings"],
              run: track("microphone_settings", openSettings),
            }
          : {
              label:
                rendererCopy[
                  `voice_call.devices.mic_check.${step === "idle" || step === "asking" ? "start" : "again"}`
                ],
              run: track("microphone_test", check.start),
            }
      }
    />
  );
}
