import { type Room, Track } from "livekit-client";
import type { CallDeviceKind } from "@/renderer/calls/records/call-media";
import { DEFAULT_DEVICE } from "@/renderer/platform/media/audio-devices";

const SOURCES = {
  audioinput: Track.Source.Microphone,
  audiooutput: Track.Source.Unknown,
  videoinput: Track.Source.Camera,
} as const;

/** A device that can't be used leaves the call with the one before. */
export async function switchDevice(room: Room, kind: CallDeviceKind, deviceId: string): Promise<void> {
  const before = room.getActiveDevice(kind) ?? DEFAULT_DEVICE;
  const isSwitched = await room.switchActiveDevice(kind, deviceId).catch(async (error) => {
    try {
      // The library has let go of it, to try the other.
      await room.switchActiveDevice(kind, before);
    } catch {
      // It would go on to call the device on, from which nothing comes any more.
      await room.localParticipant.getTrackPublication(SOURCES[kind])?.mute();
    }
    throw error;
  });
  if (!isSwitched) throw new Error(`The room could not use another ${kind}`);
}
