import { onDemand } from "@/renderer/platform/on-demand";
import type { VoiceSource } from "./voice-input";

export const recordingBar = onDemand(() => import("./recording-bar"));

/** Records only once the bar is there, so that nobody is recorded without seeing it. */
export function recordingInSight({ microphone, recordings }: VoiceSource): VoiceSource {
  return {
    microphone: {
      ...microphone,
      async record(onEnd) {
        await recordingBar.load();
        return microphone.record(onEnd);
      },
    },
    recordings,
  };
}
