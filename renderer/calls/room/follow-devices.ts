import { type Room, Track } from "livekit-client";
import {
  DEFAULT_DEVICE,
  followChosenAudioDevices,
  isDefaultMicrophoneGroup,
} from "@/renderer/platform/media/audio-devices";
import type { AudioDevices } from "@/renderer/platform/settings/desktop-settings";
import type { Observable } from "@/renderer/platform/state/observable";
import { switchDevice } from "./switch-device";

/** Moves the room to the devices that the person chooses during a call, or plugs in. Returns the end of it. */
export function followDevices(
  room: Room,
  audioDevices: Observable<AudioDevices>,
  { microphone, speaker }: AudioDevices,
): () => void {
  const used = new Map([
    ["audioinput", microphone ?? DEFAULT_DEVICE],
    ["audiooutput", speaker ?? DEFAULT_DEVICE],
  ]);
  return followChosenAudioDevices(audioDevices, async (chosen) => {
    try {
      const isMoved = await move("audioinput", chosen.microphone);
      if (!isMoved && chosen.microphone === undefined) await followDefaultMicrophone(room);
    } finally {
      await move("audiooutput", chosen.speaker);
    }
  });

  async function move(
    kind: "audioinput" | "audiooutput",
    deviceId: string = DEFAULT_DEVICE,
  ): Promise<boolean> {
    if (used.get(kind) === deviceId) return false;
    // Where the room is after a move that failed depends on what was left, and the next one has to happen.
    used.delete(kind);
    await switchDevice(room, kind, deviceId);
    used.set(kind, deviceId);
    return true;
  }
}

/** A capture stays with the microphone that was the system's default when it began. */
async function followDefaultMicrophone({ localParticipant }: Room): Promise<void> {
  const microphone = localParticipant.getTrackPublication(Track.Source.Microphone)?.track;
  if (!microphone || (await isDefaultMicrophoneGroup(microphone.getSourceTrackSettings()))) return;
  // The call may have ended meanwhile.
  if (!microphone.isStopped) await microphone.restartTrack();
}
