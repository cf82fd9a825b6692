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
  /** Of several wishes the last counts. Once it is off, nobody sees it any more, whatever still runs. */
  setCamera(on: boolean): Promise<void>;
  /** From the next `setCamera(true)` on, also for a camera that is on. */
  setBackgroundBlur(on: boolean): void;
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
  let wantsCamera = false;
  let wantsBlur = needs.startsBlurred;
  /** The latest camera, from before the others see it. */
  let opened: LocalTrack | undefined;
  /** On the camera, or on its way there, and not known to have failed. */
  let processor: CameraProcessor | undefined;
  let isDisposed = false;

  return {
    setCamera(on) {
      wantsCamera = on;
      // Not only in its turn: another camera or a blur that starts takes seconds.
      if (!on) void hide();
      return whileOpen(() => (wantsCamera ? turnOn() : turnOff()));
    },
    setBackgroundBlur(on) {
      wantsBlur = on;
    },
    switchCamera: (deviceId) => whileOpen(() => switchDevice(room, "videoinput", deviceId)),
    dispose() {
      isDisposed = true;
      void hide();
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
    // Turned on again, it would be seen before anybody could stop it, and plain.
    if (!publishedCamera()) await turnOff();
    if (!wantsCamera) return;
    try {
      await devices.turnOn(Track.Source.Camera, prepare);
    } catch (error) {
      if (!(error instanceof BlurError)) throw error;
      tellFailure(error.cause);
      return;
    }
    await syncBlur();
  }

  async function turnOff(): Promise<void> {
    await hide();
    await whenReconnected(room);
    const publication = localParticipant.getTrackPublication(Track.Source.Camera);
    if (publication?.track) await localParticipant.unpublishTrack(publication.track);
  }

  async function hide(): Promise<void> {
    const shown = processor;
    processor = undefined;
    opened?.stop();
    shown
      ?.destroy()
      .catch((error) => log.warning("Could not end the blur of the camera's background", { error }));
    // It is unpublished only in its turn, and would count as on until then.
    await opened?.mute();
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
  async function prepare(capture: LocalTrack): Promise<void> {
    opened = capture;
    if (!wantsCamera) capture.stop();
    else if (wantsBlur) await attachBlur(capture);
  }

  async function attachBlur(capture: LocalTrack): Promise<void> {
    let attached: CameraProcessor | undefined;
    try {
      const { createBlurProcessor } = await blur.load();
      if (!wantsBlur || capture.isStopped) return;
      attached = createBlurProcessor((error) => {
        if (processor !== attached) return;
        tellFailure(error);
        whileOpen(async () => {
          if (processor === attached) await turnOff();
        }).catch(warn);
      });
      processor = attached;
      await capture.setProcessor(attached);
      if (!wantsBlur) await takeOff(capture);
    } catch (error) {
      processor = undefined;
      if (wantsBlur && !capture.isStopped)
        throw new BlurError("The camera's background could not be blurred", { cause: error });
      if (attached && capture.getProcessor() === attached) await capture.stopProcessor();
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
