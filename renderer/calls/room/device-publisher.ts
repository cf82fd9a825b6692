import { type LocalTrack, LocalVideoTrack, type Room, Track, TrackEvent } from "livekit-client";
import { DEFAULT_DEVICE } from "@/renderer/platform/media/audio-devices";
import { whenReconnected } from "./when-reconnected";

export type DevicePublisher = Readonly<{
  /** `prepare` gets a new capture before the others do. They never get one that is stopped meanwhile. */
  turnOn(source: DeviceSource, prepare?: (capture: LocalTrack) => Promise<void>): Promise<void>;
  dispose(): void;
}>;

type DeviceSource = Track.Source.Microphone | Track.Source.Camera;

/**
 * Opens the microphone and the camera, and lets go of them with the room. The library does so only with what is
 * published at that moment: not with what is on its way there, also when a lost connection comes back.
 */
export function createDevicePublisher(room: Room): DevicePublisher {
  const { localParticipant } = room;
  const captures = new Set<LocalTrack>();
  let isDisposed = false;

  const open: DevicePublisher["turnOn"] = async (source, prepare) => {
    await whenReconnected(room);
    if (isDisposed) return;
    const publication = localParticipant.getTrackPublication(source);
    if (publication?.track) {
      await publication.unmute();
      return;
    }
    const capture = await captureDevice(source);
    captures.add(capture);
    // Also when it is opened anew, which takes back an earlier stop.
    capture.on(TrackEvent.Restarted, stopWithRoom);
    stopWithRoom();
    try {
      if (!capture.isStopped) await prepare?.(capture);
      if (!capture.isStopped) await localParticipant.publishTrack(capture);
    } catch (error) {
      capture.stop();
      // Nobody waits for it in a room that has closed.
      if (!isDisposed) throw error;
    }
  };

  return {
    async turnOn(source, prepare) {
      try {
        await open(source, prepare);
      } catch (error) {
        if (!(await leaveAbsentDevice(room, CAPTURES[source].kind))) throw error;
        await open(source, prepare);
      }
    },
    dispose() {
      isDisposed = true;
      stopWithRoom();
    },
  };

  function stopWithRoom(): void {
    if (isDisposed) for (const capture of captures) capture.stop();
  }

  async function captureDevice(source: DeviceSource): Promise<LocalTrack> {
    const { wish, failure } = CAPTURES[source];
    const [capture] = await localParticipant.createTracks(wish);
    if (!capture) throw new Error(failure);
    return source === Track.Source.Camera ? keepToCamera(capture) : capture;
  }
}

/**
 * By itself, the library goes on to another camera when this one is unplugged, and also when one is plugged in that is
 * listed before it. What it was only given stays the same, and is off once it is gone.
 */
function keepToCamera({ mediaStreamTrack, constraints }: LocalTrack): LocalTrack {
  const camera = new LocalVideoTrack(mediaStreamTrack, constraints, true);
  camera.source = Track.Source.Camera;
  // The library doesn't close it either.
  return camera.on(TrackEvent.Muted, () => camera.stop());
}

/** Moves to the first device that is there, when the one that was to be opened has gone. Answers whether it had. */
async function leaveAbsentDevice(room: Room, kind: "audioinput" | "videoinput"): Promise<boolean> {
  const used = room.getActiveDevice(kind) ?? DEFAULT_DEVICE;
  const present = (await navigator.mediaDevices.enumerateDevices()).filter((device) => device.kind === kind);
  const [first] = present;
  if (!first || used === DEFAULT_DEVICE || present.some(({ deviceId }) => deviceId === used)) return false;
  await room.switchActiveDevice(kind, first.deviceId);
  return true;
}

const CAPTURES = {
  [Track.Source.Microphone]: {
    kind: "audioinput",
    wish: { audio: true },
    failure: "Microphone capture returned no audio track",
  },
  [Track.Source.Camera]: {
    kind: "videoinput",
    wish: { video: true },
    failure: "Camera capture returned no video track",
  },
} as const;
