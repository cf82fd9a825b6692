import { createLogger } from "@/packages/log/logger";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { AudioDevices } from "@/renderer/platform/settings/desktop-settings";
import { playRingTest } from "@/renderer/platform/sounds/audio-checks";
import type { Observable } from "@/renderer/platform/state/observable";
import { type RunDeviceCheck, showPlayback, useDeviceCheck } from "./device-check";
import { DeviceCheckRow } from "./device-check-row";

type Props = Readonly<{
  devices: Observable<AudioDevices>;
  /** Of the speaker. */
  name: string | undefined;
}>;

type Step = "idle" | "starting" | "playing" | "played" | "failed";

const log = createLogger("audio-devices");

/** Rings once, so that the person hears where calls will sound. */
export function SpeakerCheck({ devices, name }: Props) {
  const track = useTrackAction();
  const check = useDeviceCheck(speakerCheck(devices));
  const { step } = check;
  const hasBegun = step !== "idle" && step !== "starting";
  return (
    <DeviceCheckRow
      check={check}
      waveformLabel={rendererCopy["voice_call.devices.speaker_level"]}
      line={lineOf(step, name)}
      isProblem={step === "failed"}
      isBusy={step === "starting"}
      action={{
        label: rendererCopy[`voice_call.devices.speaker_check.${hasBegun ? "again" : "start"}`],
        run: track("speaker_test", check.start),
      }}
    />
  );
}

function speakerCheck(devices: Observable<AudioDevices>): RunDeviceCheck<Step> {
  return async (show, signal) => {
    show({ step: "starting" });
    try {
      const playback = await playRingTest(devices.getSnapshot().speaker);
      const isHeard = await showPlayback(playback, "playing", show, signal);
      show({ step: isHeard ? "played" : "idle" });
    } catch (error) {
      log.warning("The speaker check could not play", { error });
      show({ step: "failed" });
    }
  };
}

function lineOf(step: Step, name: string | undefined): string {
  if (step !== "starting" && step !== "playing")
    return rendererCopy[`voice_call.devices.speaker_check.${step}`];
  return name
    ? rendererCopy["voice_call.devices.speaker_check.playing_on"]({ name })
    : rendererCopy["voice_call.devices.speaker_check.playing_here"];
}
