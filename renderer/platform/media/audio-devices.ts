import { createLogger } from "@/packages/log/logger";
import { createMutex } from "@/renderer/platform/async/mutex";
import type { AudioDevices } from "@/renderer/platform/settings/desktop-settings";
import type { Observable } from "@/renderer/platform/state/observable";

const log = createLogger("audio-devices");

/** The browser's names for whatever the system takes by default. */
export const DEFAULT_DEVICE = "default";

/** The chosen devices that are there now. Without one, the system's default serves until it is back. */
export async function resolveChosenAudioDevices({
  microphone,
  speaker,
}: AudioDevices): Promise<AudioDevices> {
  const devices = await navigator.mediaDevices.enumerateDevices();
  const isThere = (kind: MediaDeviceKind, id: string | undefined) =>
    devices.some((device) => device.kind === kind && device.deviceId === id);
  return {
    ...(isThere("audioinput", microphone) && { microphone }),
    ...(isThere("audiooutput", speaker) && { speaker }),
  };
}

/**
 * Hands over the chosen devices whenever the choice or what is plugged in changes, one change after the other. The
 * first choice is the caller's to apply. Returns the end of it.
 */
export function followChosenAudioDevices(
  store: Observable<AudioDevices>,
  apply: (chosen: AudioDevices) => unknown,
): () => void {
  const inTurn = createMutex();
  let isStopped = false;
  const follow = () => {
    inTurn(async () => {
      if (isStopped) return;
      const chosen = await resolveChosenAudioDevices(store.getSnapshot());
      if (!isStopped) await apply(chosen);
    }).catch((error) => log.warning("Could not follow the chosen devices", { error }));
  };
  const unsubscribe = store.subscribe(follow);
  navigator.mediaDevices.addEventListener("devicechange", follow);
  return () => {
    isStopped = true;
    unsubscribe();
    navigator.mediaDevices.removeEventListener("devicechange", follow);
  };
}

/**
 * Sounds through the speaker, or through the system's default without one. A context that is moved while it starts can
 * fall silent for good, so it is born in its place.
 */
export async function openAudioContext(speakerId: string | undefined): Promise<AudioContext> {
  const { speaker = "" } = speakerId ? await resolveChosenAudioDevices({ speaker: speakerId }) : {};
  return new AudioContext({ sinkId: speaker } as AudioContextOptions);
}

/** Plays through the speaker, or through the system's default without one. It never rejects. */
export async function routeAudioToSpeaker(
  output: AudioContext | HTMLMediaElement,
  speakerId = "",
): Promise<void> {
  if (!("setSinkId" in output)) {
    log.warning("This output cannot choose its speaker");
    return;
  }
  try {
    await output.setSinkId(speakerId);
  } catch (error) {
    log.warning("Could not play through the chosen speaker", { error });
    if (!speakerId) return;
    await output
      .setSinkId("")
      .catch((failure) => log.warning("Could not play through the default speaker", { error: failure }));
  }
}

/** Browsers take the default one over any that is merely preferred. */
export function audioDeviceConstraint(id: string | undefined): Pick<MediaTrackConstraints, "deviceId"> {
  return id === undefined ? {} : { deviceId: { exact: id } };
}

/** Whether a captured microphone is the system's present default. In doubt it is. */
export async function isDefaultMicrophoneGroup({ groupId }: MediaTrackSettings): Promise<boolean> {
  const devices = await navigator.mediaDevices.enumerateDevices();
  const defaultGroup = devices.find(
    ({ kind, deviceId }) => kind === "audioinput" && deviceId === DEFAULT_DEVICE,
  )?.groupId;
  return !groupId || !defaultGroup || groupId === defaultGroup;
}
