/*
 * Maps a media device to its id and label, with a localized text where the label is empty.
 */
import type { CallDevice } from "@/renderer/calls/records/call-media";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** A device as menus show it. */
export function toCallDevice({ deviceId, label }: MediaDeviceInfo): CallDevice {
  return { id: deviceId, label: label || rendererCopy["audio_devices.unnamed"] };
}
