import { type LocalTrack, type Room, Track } from "livekit-client";
import { createLogger } from "@/packages/log/logger";
import { createMutex } from "@/renderer/platform/async/mutex";
import { onDemand } from "@/renderer/platform/on-demand";
import type { CameraProcessor } from "./blur-watchdog";
import type { DevicePublisher } from "./device-publisher";
import { switchDevice } from "./switch-device";
import { whenReconnected } from "./when-reconnected";

const log = createLogger("call-room");

const blur = onDemand(() => import("./blur-processor"));

export type CameraController = Readonly<{
  setCamera(on: boolean): Promise<void>;
  setBackgroundBlur(on: boolean): Promise<void>;
  switchCamera(deviceId: string): Promise<void>;
  dispose(): void;
}>;

type Needs = Readonly<{
  room: Room;
  devices: DevicePublisher;
  startsBlurred: boolean;
  onChange(): void;
  /** The camera is off, since the person wants it blurred. */
  onBlurFallback(): void;
}>;

/** This device's camera, and the blur behind the person. What is asked of it happens one after the other. */
export function createCameraController(needs: Needs): CameraController {
  const { room, devices, onChange, onBlurFallback } = needs;
  const { localParticipant } = room;
  const inTurn = createMutex();
  let wantsBlur = needs.startsBlurred;
  /** On the camera, or on its way there, and not known to have failed. */
  let processor: CameraProcessor | undefined;
  let isDisposed = false;

  return {
    setCamera: (on) => whileOpen(on ? turnOn : turnOff),
    setBackgroundBlur(on) {
      wantsBlur = on;
      return whileOpen(syncBlur);
    },
    switchCamera: (deviceId) => whileOpen(() => switchDevice(room, "videoinput", deviceId)),
    dispose() {
      isDisposed = true;
      processor
        ?.destroy()
        .catch((error) => log.warning("Could not end the blur of the camera's background", { error }));
    },
  };

  function whileOpen(work: () => Promise<void>): Promise<void> {
    return inTurn(async () => {
      if (isDisposed) return;
      await work();
      onChange();
    });
  }

  async function turnOn(): Promise<void> {
    await whenReconnected(room);
    const muted = localParticipant.getTrackPublication(Track.Source.Camera);
    // It would come back plain for a moment.
    if (wantsBlur && muted?.track && muted.isMuted) await localParticipant.unpublishTrack(muted.track);
    try {
      await devices.turnOn(Track.Source.Camera, (camera) =>
        wantsBlur ? attachBlur(camera) : Promise.resolve(),
      );
    } catch (error) {
      if (!(error instanceof BlurError)) throw error;
      tellFailure(error.cause);
      return;
    }
    await syncBlur();
  }

  async function turnOff(): Promise<void> {
    const camera = publishedCamera();
    // At once, also without a connection: what comes back with it opens the camera again otherwise.
    await localParticipant.setCameraEnabled(false);
    if (!camera?.getProcessor()) return;
    processor = undefined;
    await whenReconnected(room);
    await localParticipant.unpublishTrack(camera);
  }

  /** Gives the camera that the others see what the person wants. */
  async function syncBlur(): Promise<void> {
    if (!wantsBlur || !isPlain()) await whenReconnected(room);
    const camera = publishedCamera();
    if (!wantsBlur) {
      if (camera?.getProcessor()) await takeOff(camera);
    } else if (isPlain()) {
      // Until the blur has started, the others would see the room.
      await turnOff();
      await turnOn();
    }
  }

  function isPlain(): boolean {
    const camera = publishedCamera();
    return camera !== undefined && (!processor || camera.getProcessor() !== processor);
  }

  function publishedCamera(): LocalTrack | undefined {
    const publication = localParticipant.getTrackPublication(Track.Source.Camera);
    return publication?.isMuted ? undefined : publication?.track;
  }

  /** Before anybody sees the camera. */
  async function attachBlur(camera: LocalTrack): Promise<void> {
    let attached: CameraProcessor | undefined;
    try {
      const { createBlurProcessor } = await blur.load();
      if (isDisposed || !wantsBlur || camera.isStopped) return;
      attached = createBlurProcessor((error) => {
        if (processor !== attached) return;
        tellFailure(error);
        whileOpen(async () => {
          if (processor === attached) await turnOff();
        }).catch(warn);
      });
      processor = attached;
      await camera.setProcessor(attached);
      if (!wantsBlur) await takeOff(camera);
    } catch (error) {
      processor = undefined;
      if (wantsBlur) throw new BlurError("The camera's background could not be blurred", { cause: error });
      if (attached && camera.getProcessor() === attached) await camera.stopProcessor();
    }
  }

  async function takeOff(camera: LocalTrack): Promise<void> {
    processor = undefined;
    await camera.stopProcessor();
  }

  function tellFailure(error: unknown): void {
    if (isDisposed) return;
    warn(error);
    onBlurFallback();
  }
}

class BlurError extends Error {}

function warn(error: unknown): void {
  log.warning("Could not blur the camera's background", { error });
}
