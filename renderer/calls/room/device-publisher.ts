import { type LocalTrack, type Room, Track } from "livekit-client";
import { whenReconnected } from "./when-reconnected";

export type DevicePublisher = Readonly<{
  /** `prepare` gets a new capture before the others do. */
  turnOn(source: DeviceSource, prepare?: (capture: LocalTrack) => Promise<void>): Promise<void>;
  dispose(): void;
}>;

type DeviceSource = Track.Source.Microphone | Track.Source.Camera;

/**
 * Opens the microphone and the camera. When the room closes in the middle of that, the library would keep a device open
 * for many seconds, and here it is let go at once.
 */
export function createDevicePublisher(room: Room): DevicePublisher {
  const { localParticipant } = room;
  const unpublished = new Set<LocalTrack>();
  let isDisposed = false;

  return {
    async turnOn(source, prepare) {
      await whenReconnected(room);
      if (isDisposed) return;
      const publication = localParticipant.getTrackPublication(source);
      if (publication?.track) {
        await publication.unmute();
        return;
      }
      const capture = await captureDevice(source);
      unpublished.add(capture);
      try {
        if (!isDisposed) await prepare?.(capture);
        if (!isDisposed) await localParticipant.publishTrack(capture);
      } catch (error) {
        capture.stop();
        // Nobody waits for it in a room that has closed.
        if (!isDisposed) throw error;
      } finally {
        unpublished.delete(capture);
        if (isDisposed) capture.stop();
      }
    },
    dispose() {
      isDisposed = true;
      for (const capture of unpublished) capture.stop();
    },
  };

  async function captureDevice(source: DeviceSource): Promise<LocalTrack> {
    const { wish, failure } = CAPTURES[source];
    const [capture] = await localParticipant.createTracks(wish);
    if (!capture) throw new Error(failure);
    return capture;
  }
}

const CAPTURES = {
  [Track.Source.Microphone]: {
    wish: { audio: true },
    failure: "Microphone capture returned no audio track",
  },
  [Track.Source.Camera]: { wish: { video: true }, failure: "Camera capture returned no video track" },
} as const;
