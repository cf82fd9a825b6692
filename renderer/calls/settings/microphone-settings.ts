import { createLogger } from "@/packages/log/logger";
import { currentPlatform } from "@/renderer/design/foundation/current-platform";
import type { Microphone } from "@/renderer/platform/host/media-devices";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

const log = createLogger("audio-devices");

export const MICROPHONE_OFF_TEXT =
  rendererCopy[`voice_call.devices.microphone_off.${currentPlatform() === "mac" ? "mac" : "pc"}`];

/** Leads to where the system can be told to allow the microphone. */
export function openMicrophoneSettings(microphone: Pick<Microphone, "openSettings">): void {
  microphone
    .openSettings()
    .catch((error) => log.warning("Could not open the microphone's settings", { error }));
}
