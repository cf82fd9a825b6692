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
  const used = { microphone, speaker };
  return followChosenAudioDevices(audioDevices, async (chosen) => {
    if (chosen.microphone !== used.microphone) {
      await switchDevice(room, "audioinput", chosen.microphone ?? DEFAULT_DEVICE);
      used.microphone = chosen.microphone;
    } else if (chosen.microphone === undefined) {
      await followDefaultMicrophone(room);
    }
    if (chosen.speaker !== used.speaker) {
      await switchDevice(room, "audiooutput", chosen.speaker ?? DEFAULT_DEVICE);
      used.speaker = chosen.speaker;
    }
  });
}

/** A capture stays with the microphone that was the system's default when it began. */
async function followDefaultMicrophone({ localParticipant }: Room): Promise<void> {
  const microphone = localParticipant.getTrackPublication(Track.Source.Microphone)?.track;
  if (!microphone || (await isDefaultMicrophoneGroup(microphone.getSourceTrackSettings()))) return;
  // The call may have ended meanwhile.
  if (!microphone.isStopped) await microphone.restartTrack();
}
