import { createLogger } from "@/packages/log/logger";
import { onAbort, untilAborted } from "@/renderer/platform/async/abort";
import type { Microphone } from "@/renderer/platform/host/media-devices";
import type { AudioDevices } from "@/renderer/platform/settings/desktop-settings";
import { playRecordingWithLevel } from "@/renderer/platform/sounds/audio-checks";
import type { Observable } from "@/renderer/platform/state/observable";
import { type DeviceCheck, type RunDeviceCheck, showPlayback } from "./device-check";

export type MicrophoneCheckStep =
  "idle" | "asking" | "listening" | "playing" | "silent" | "heard" | "denied" | "failed";

const log = createLogger("audio-devices");

const LONGEST_LISTENING_MS = 5000;
const SAMPLE_MS = 50;
/** A whisper is louder. */
const SILENCE_LEVEL = 0.02;

/** Records what the person says, and lets them hear it. */
export function microphoneCheck(
  microphone: Pick<Microphone, "requestAccess" | "record">,
  devices: Observable<AudioDevices>,
): RunDeviceCheck<MicrophoneCheckStep> {
  return async (show, signal) => {
    let warning = "The microphone check could not record";
    show({ step: "asking" });
    try {
      const access = await microphone.requestAccess();
      if (signal.aborted) return;
      if (access !== "allowed") {
        show({ step: "denied" });
        return;
      }
      const { clip, peak } = await listen(microphone, show, signal);
      signal.throwIfAborted();
      if (peak < SILENCE_LEVEL) {
        show({ step: "silent" });
        return;
      }
      warning = "The microphone check could not play back";
      const playback = await playRecordingWithLevel(clip, devices.getSnapshot().speaker);
      const isHeard = await showPlayback(playback, "playing", show, signal);
      show({ step: isHeard ? "heard" : "idle" });
    } catch (error) {
      if (signal.aborted) return;
      log.warning(warning, { error });
      show({ step: "failed" });
    }
  };
}

async function listen(
  microphone: Pick<Microphone, "record">,
  show: (check: DeviceCheck<MicrophoneCheckStep>) => void,
  signal: AbortSignal,
): Promise<Readonly<{ clip: Blob; peak: number }>> {
  let stop = () => {};
  const isStopped = new Promise<void>((resolve) => {
    stop = resolve;
  });
  // Also when the microphone is unplugged: what was said until then can be heard.
  const recording = await microphone.record(() => stop());
  const stopListening = onAbort(signal, recording.cancel);
  let peak = 0;
  const hear = () => {
    peak = Math.max(peak, recording.level());
  };
  const sampling = setInterval(hear, SAMPLE_MS);
  const timer = setTimeout(stop, LONGEST_LISTENING_MS);
  try {
    show({ step: "listening", level: recording.level, stop });
    await untilAborted(isStopped, signal);
    hear();
    const { clip } = await recording.stop();
    return { clip, peak };
  } finally {
    clearInterval(sampling);
    clearTimeout(timer);
    stopListening();
  }
}
