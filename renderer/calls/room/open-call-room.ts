import {
  ConnectionState,
  type LocalTrack,
  Room,
  RoomEvent,
  Track,
  TrackEvent,
  VideoPresets,
} from "livekit-client";
import { toCallDevice } from "@/renderer/calls/devices/call-device";
import type { CallRoom, CallRoomHandlers } from "@/renderer/calls/records/call-media";
import type { DisplayCapture } from "@/renderer/platform/host/display-capture";
import { audioDeviceConstraint, resolveChosenAudioDevices } from "@/renderer/platform/media/audio-devices";
import type { AudioDevices } from "@/renderer/platform/settings/desktop-settings";
import type { Observable } from "@/renderer/platform/state/observable";
import { toCallRoomMember } from "./call-room-member";
import { createCameraController } from "./camera-controller";
import { startCameraGovernor } from "./camera-governor";
import { createDevicePublisher } from "./device-publisher";
import { followDevices } from "./follow-devices";
import { createLevelMeters } from "./level-meters";
import { startMediaQualityLog } from "./media-quality-log";
import { closeFilteredAudio, FILTER_SAMPLE_RATE, filterNoise } from "./noise-filter";
import { reconnectPolicy } from "./reconnect-policy";
import { createScreenPublisher } from "./screen-publisher";
import { switchDevice } from "./switch-device";

type Needs = Readonly<{
  /** What the person chose for calls. */
  audioDevices: Observable<AudioDevices>;
  /** Without it, this device shares no screen. */
  displayCapture?: Pick<DisplayCapture, "capture">;
  /** Whether the camera starts with a blurred background. */
  backgroundBlur: boolean;
}>;

/** What changes the members, as the records have them. */
const MEMBER_EVENTS = [
  RoomEvent.TrackSubscribed,
  RoomEvent.LocalTrackPublished,
  RoomEvent.ParticipantConnected,
  RoomEvent.ParticipantDisconnected,
  RoomEvent.ActiveSpeakersChanged,
  RoomEvent.TrackPublished,
  RoomEvent.TrackUnpublished,
  RoomEvent.TrackMuted,
  RoomEvent.TrackUnmuted,
  RoomEvent.TrackStreamStateChanged,
  RoomEvent.ParticipantPermissionsChanged,
  RoomEvent.ParticipantAttributesChanged,
  RoomEvent.ParticipantNameChanged,
  RoomEvent.RoomMetadataChanged,
] as const;

const CONNECTIONS = {
  [ConnectionState.Connecting]: undefined,
  [ConnectionState.Connected]: "connected",
  [ConnectionState.Reconnecting]: "reconnecting",
  [ConnectionState.SignalReconnecting]: "reconnecting",
  // The room then tells why.
  [ConnectionState.Disconnected]: undefined,
} as const;

/** Enters a call's media room. It can't be opened again once it has closed. */
export async function openCallRoom(
  serverUrl: string,
  participantToken: string,
  handlers: CallRoomHandlers,
  { audioDevices, displayCapture, backgroundBlur }: Needs,
): Promise<CallRoom> {
  const chosen = await resolveChosenAudioDevices(audioDevices.getSnapshot());
  const room = new Room({
    adaptiveStream: true,
    dynacast: true,
    audioCaptureDefaults: {
      echoCancellation: true,
      noiseSuppression: true,
      autoGainControl: true,
      ...audioDeviceConstraint(chosen.microphone),
    },
    ...(chosen.speaker && { audioOutput: { deviceId: chosen.speaker } }),
    videoCaptureDefaults: { resolution: VideoPresets.h720.resolution },
    disconnectOnPageLeave: true,
    reconnectPolicy,
  });
  // It only listens, and so goes on when a speaker is unplugged.
  const context = new AudioContext({
    sampleRate: FILTER_SAMPLE_RATE,
    sinkId: { type: "none" },
  } as AudioContextOptions);
  void context.resume();
  const { localParticipant } = room;
  const devices = createDevicePublisher(room);
  const camera = createCameraController({
    room,
    devices,
    startsBlurred: backgroundBlur,
    onChange,
    onBlurFallback: () => handlers.onBlurFallback?.(),
  });
  const screen = createScreenPublisher({ room, capture: displayCapture?.capture, onChange });
  const meters = createLevelMeters(context, (identity) => {
    const publication = room.getParticipantByIdentity(identity)?.getTrackPublication(Track.Source.Microphone);
    return publication?.track?.mediaStreamTrack;
  });
  const silenced = new Set<string>();
  const endings = [devices.dispose, camera.dispose, screen.dispose];
  let isConnected = false;
  let isClosed = false;

  for (const event of MEMBER_EVENTS) room.on(event, onChange);
  room
    // When the room ends, both come just before, and would pass for a mute.
    .on(RoomEvent.TrackUnsubscribed, () => queueMicrotask(onChange))
    .on(RoomEvent.LocalTrackUnpublished, ({ source, track }) =>
      queueMicrotask(() => {
        onChange();
        // After an outage it is published anew, and nobody may hear whoever is to be muted by then.
        if (source === Track.Source.Microphone && handlers.isMuted?.()) void track?.mute();
      }),
    )
    .on(RoomEvent.TrackSubscribed, (track, _publication, participant) => {
      if (track.kind === Track.Kind.Audio) track.attach();
      // Who comes back after a lost connection is somebody new to the library.
      if (silenced.has(participant.identity)) participant.setVolume(0);
    })
    .on(RoomEvent.LocalTrackPublished, ({ source, audioTrack }) => {
      if (source !== Track.Source.Microphone || !audioTrack) return;
      audioTrack.on(TrackEvent.UpstreamPaused, onChange).on(TrackEvent.UpstreamResumed, onChange);
      void filterNoise(audioTrack, context);
    })
    .on(RoomEvent.MediaDevicesChanged, handlers.onDevices)
    .on(RoomEvent.ActiveDeviceChanged, handlers.onDevices)
    .on(RoomEvent.ConnectionStateChanged, (state) => {
      const connection = CONNECTIONS[state];
      if (isConnected && !isClosed && connection) handlers.onConnection(connection);
    })
    .on(RoomEvent.Disconnected, (reason) => {
      if (!isConnected || isClosed) return;
      void close();
      // The service always gives one.
      handlers.onConnection(reason === undefined ? "lost" : "disconnected");
    });
  endings.push(followDevices(room, audioDevices, chosen));

  try {
    await room.connect(serverUrl, participantToken);
  } catch (error) {
    await close();
    throw error;
  }
  isConnected = true;
  endings.push(startCameraGovernor(room), startMediaQualityLog(room));
  onChange();

  return {
    members() {
      const people = [localParticipant, ...room.remoteParticipants.values()].map(toCallRoomMember);
      // Without a line, the room goes on naming those who spoke last.
      const isHeard = room.state === ConnectionState.Connected;
      return isHeard ? people : people.map((person) => ({ ...person, isSpeaking: false }));
    },
    metadata: () => room.metadata ?? "",
    async setMicrophone(on) {
      if (on) await devices.turnOn(Track.Source.Microphone, stopIfMuted);
      else await localParticipant.setMicrophoneEnabled(false);
      onChange();
    },
    setCamera: camera.setCamera,
    setBackgroundBlur: camera.setBackgroundBlur,
    setScreenShare: screen.set,
    restScreen: screen.rest,
    level: (identity) => (isClosed ? 0 : meters.level(identity)),
    setAudible(identity, audible) {
      if (audible) silenced.delete(identity);
      else silenced.add(identity);
      const participant = room.remoteParticipants.get(identity);
      participant?.setVolume(audible ? 1 : 0);
    },
    async devices(kind) {
      const present = await navigator.mediaDevices.enumerateDevices();
      return present.filter((device) => device.kind === kind && device.deviceId !== "").map(toCallDevice);
    },
    activeDevice: (kind) => room.getActiveDevice(kind),
    async switchDevice(kind, deviceId) {
      if (kind === "videoinput") return camera.switchCamera(deviceId);
      await switchDevice(room, kind, deviceId);
      onChange();
    },
    disconnect: close,
  };

  async function stopIfMuted(microphone: LocalTrack): Promise<void> {
    if (handlers.isMuted?.()) microphone.stop();
  }

  function onChange(): void {
    if (isClosed) return;
    meters.sweep();
    handlers.onChange();
  }

  async function close(): Promise<void> {
    if (isClosed) return;
    isClosed = true;
    for (const end of endings) end();
    try {
      await disposeRoom(room);
    } finally {
      await closeFilteredAudio(context);
    }
  }
}

/**
 * The library keeps the signal with which it disposes of a room until the room is gone. That signal's reason remembers
 * the stack, and with it the room: unless the stack is empty, neither would ever go.
 */
async function disposeRoom(room: Room): Promise<void> {
  await room.disconnect();
  const { stackTraceLimit } = Error;
  Error.stackTraceLimit = 0;
  // Nothing waits any more before the signal.
  const disposal = room.dispose();
  Error.stackTraceLimit = stackTraceLimit;
  await disposal;
}
