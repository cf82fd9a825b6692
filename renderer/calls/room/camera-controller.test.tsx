import { ConnectionState, type LocalVideoTrack, RoomEvent, Track } from "livekit-client";
import { beforeEach, expect, test, vi } from "vitest";
import { inventPictures, simulateRoom } from "@/renderer/calls/testing/simulated-room";
import { createBlurProcessor } from "./blur-processor";
import { createCameraController } from "./camera-controller";
import { createDevicePublisher } from "./device-publisher";

// Vitest lifts this above the imports, and it also answers the controller's import on demand.
vi.mock("./blur-processor", () => ({ createBlurProcessor: vi.fn() }));

/** What the camera has given, in order. */
let captures: MediaStreamTrack[];
/** Breaks the blur that was attached last. */
let breakBlur: (error: Error) => void;
/**
 * Serves as both `init` and `restart` of the blur, so a test can delay, fail or count any start in
 * one place.
 */
const startBlur = vi.fn<() => Promise<void>>();

// Keeps each opened track in `captures`, even one that the controller drops, and hands the latest
// failure callback to `breakBlur`. The returned function runs after the test and restores the
// spies.
beforeEach(() => {
  captures = [];
  startBlur.mockReset().mockResolvedValue();
  vi.spyOn(navigator.mediaDevices, "getUserMedia").mockImplementation(async () => {
    const stream = inventPictures();
    captures.push(...stream.getTracks());
    return stream;
  });
  vi.mocked(createBlurProcessor).mockImplementation((onFailure) => {
    breakBlur = onFailure;
    return {
      name: "blur",
      processedTrack: inventPictures().getVideoTracks()[0],
      init: startBlur,
      restart: startBlur,
      destroy: vi.fn(async () => {}),
    };
  });
  return () => vi.restoreAllMocks();
});

async function startCamera({ startsBlurred = false } = {}) {
  const room = await simulateRoom();
  const devices = createDevicePublisher(room);
  const onBlurFallback = vi.fn();
  const camera = createCameraController({ room, devices, startsBlurred, onChange: vi.fn(), onBlurFallback });
  const published = () => room.localParticipant.getTrackPublication(Track.Source.Camera);
  return {
    ...camera,
    room,
    onBlurFallback,
    close() {
      devices.dispose();
      camera.dispose();
    },
    /** What the others see. */
    seen: () =>
      !published() || published()?.isMuted
        ? "nothing"
        : (published()?.track?.getProcessor()?.name ?? "plain"),
    publishing: vi.mocked(room.localParticipant.publishTrack),
  };
}

type Camera = Awaited<ReturnType<typeof startCamera>>;

/**
 * One entry for each capture, in the order of opening: `[false, true]` means that the first has
 * ended and a second runs.
 */
const areLive = () => captures.map(({ readyState }) => readyState === "live");

test("a blurred camera is blurred before anybody sees it, and starts anew each time", async () => {
  const { setCamera, setBackgroundBlur, seen, publishing } = await startCamera();
  setBackgroundBlur(true);
  expect([seen(), captures]).toEqual(["nothing", []]);
  // If this expectation fails, the start of the blur rejects, the camera stays off, and the check
  // of `seen()` below fails.
  startBlur.mockImplementationOnce(async () => expect(publishing).not.toHaveBeenCalled());
  await setCamera(true);
  expect([seen(), startBlur.mock.calls.length]).toEqual(["blur", 1]);
  await setCamera(false);
  expect([seen(), areLive()]).toEqual(["nothing", [false]]);
  // Each turn reads the latest wish, which is on, so the three calls together open one more camera
  // and not two.
  await Promise.all([setCamera(true), setCamera(false), setCamera(true)]);
  expect([seen(), areLive()]).toEqual(["blur", [false, true]]);
});

test("blur comes and goes on a running camera, which nobody sees plain meanwhile", async () => {
  const { setCamera, setBackgroundBlur, seen } = await startCamera();
  await setCamera(true);
  expect(seen()).toBe("plain");
  // Blur on a running camera first unpublishes it and then opens a new capture, so nothing may be
  // visible while the blur starts.
  startBlur.mockImplementationOnce(async () => expect(seen()).toBe("nothing"));
  setBackgroundBlur(true);
  await setCamera(true);
  expect(seen()).toBe("blur");
  setBackgroundBlur(false);
  await setCamera(true);
  // Taking the blur off keeps the capture: the second entry is the one opened for the blur, and
  // there is no third.
  expect([seen(), areLive()]).toEqual(["plain", [false, true]]);
  await setCamera(false);
  // It would come back plain for a moment.
  setBackgroundBlur(true);
  await setCamera(true);
  expect([seen(), areLive().filter(Boolean)]).toEqual(["blur", [true]]);
});

test("a camera that can't be blurred is off, and says so once", async () => {
  startBlur.mockRejectedValueOnce(new Error("No frame"));
  const { setCamera, setBackgroundBlur, seen, onBlurFallback, publishing } = await startCamera({
    startsBlurred: true,
  });
  await setCamera(true);
  // The capture was opened, then stopped when its blur failed, and was not published in between.
  expect([seen(), areLive(), onBlurFallback.mock.calls.length]).toEqual(["nothing", [false], 1]);
  expect(publishing).not.toHaveBeenCalled();

  // The next try may go well.
  await setCamera(true);
  expect(seen()).toBe("blur");
  breakBlur(new Error("Stalled"));
  // The callback tells of the failure at once, but the camera is unpublished in its turn, hence
  // the poll after it.
  expect(onBlurFallback).toHaveBeenCalledTimes(2);
  await expect.poll(seen).toBe("nothing");
  setBackgroundBlur(false);
  await setCamera(true);
  expect([seen(), onBlurFallback.mock.calls.length]).toEqual(["plain", 2]);
});

test("a camera that can't be used leaves the call with the one before", async () => {
  const { setCamera, switchCamera, seen } = await startCamera();
  await setCamera(true);
  vi.mocked(navigator.mediaDevices.getUserMedia).mockRejectedValueOnce(new Error("In use"));
  await expect(switchCamera("other")).rejects.toThrow("In use");
  // The refused request adds nothing to `captures`. The live second entry was therefore opened
  // after it, in place of the first, which had ended.
  expect([seen(), areLive()]).toEqual(["plain", [false, true]]);
});

test("nobody sees the person through another camera than the one that they turned on", async () => {
  const { room, setCamera, seen } = await startCamera();
  await setCamera(true);
  const [own] = captures;
  const list = vi.spyOn(navigator.mediaDevices, "enumerateDevices");
  const plugIn = (...ids: unknown[]) => {
    list.mockResolvedValue(ids.map((deviceId) => ({ kind: "videoinput", deviceId }) as MediaDeviceInfo));
    // Listens before the event is dispatched, so that the room's answer can't be missed.
    const isNoticed = new Promise<void>((resolve) => room.once(RoomEvent.MediaDevicesChanged, resolve));
    navigator.mediaDevices.dispatchEvent(new Event("devicechange"));
    return isNoticed;
  };
  await plugIn(own?.getSettings().deviceId);
  // The new device comes first in the list, where a choice of the first one would find it. The
  // running capture must stay.
  await plugIn("new", own?.getSettings().deviceId);
  expect([seen(), areLive()]).toEqual(["plain", [true]]);

  own?.stop();
  // A track that the page stops itself fires no `ended`, so the event of a lost device is sent by
  // hand.
  own?.dispatchEvent(new Event("ended"));
  await expect.poll(seen).toBe("nothing");
  expect(areLive()).toEqual([false]);
  await setCamera(true);
  expect([seen(), areLive()]).toEqual(["plain", [false, true]]);
});

test.each([
  ["is opened", () => vi.mocked(navigator.mediaDevices.getUserMedia)],
  ["gets its blur", () => startBlur],
  ["is published", ({ publishing }: Camera) => publishing],
])(
  "nobody sees a camera that is turned off while it %s, and a call that is left lets go of it",
  async (_name, stepOf) => {
    for (const end of ["close", "turnOff", "turnOffAndOn"] as const) {
      // `beforeEach` runs once for all three endings, so the list is emptied here for each of
      // them.
      captures = [];
      const camera = await startCamera({ startsBlurred: true });
      const { setCamera, seen, close } = camera;
      const step = stepOf(camera) as typeof startBlur;
      step.mockClear();
      // Read before the one-time replacement is set, so that the held step can do its usual work
      // once `goOn` is called.
      const run = step.getMockImplementation() as (...args: unknown[]) => Promise<void>;
      let goOn = () => {};
      step.mockImplementationOnce(async (...args: unknown[]) => {
        await new Promise<void>((resolve) => {
          goOn = resolve;
        });
        return run(...args);
      });
      const changes = [setCamera(true)];
      await expect.poll(() => step).toHaveBeenCalled();
      if (end === "close") close();
      else changes.push(setCamera(false));
      // Checked while the step is still held: the capture must end at once, not in its turn. While
      // the camera is still being opened the list is empty, which passes too.
      expect(areLive()).not.toContain(true);
      if (end === "turnOffAndOn") changes.push(setCamera(true));
      goOn();
      await Promise.all(changes);
      // Turned on again, exactly one capture may live, and blurred. The held one must not survive
      // beside it.
      expect([seen(), areLive().filter(Boolean)]).toEqual(
        end === "turnOffAndOn" ? ["blur", [true]] : ["nothing", []],
      );
    }
  },
);

test("a camera that is turned off on the way to another device is off at once, and stays so", async () => {
  const { setCamera, switchCamera, seen } = await startCamera();
  await setCamera(true);
  let goOn = () => {};
  const { getUserMedia } = navigator.mediaDevices;
  const open = vi.mocked(getUserMedia).getMockImplementation();
  vi.mocked(getUserMedia).mockImplementationOnce(async (wish) => {
    await new Promise<void>((resolve) => {
      goOn = resolve;
    });
    return open?.(wish) as Promise<MediaStream>;
  });
  const switching = switchCamera("other");
  // The first request opened the camera, and the second is the switch, now held.
  await expect.poll(() => getUserMedia).toHaveBeenCalledTimes(2);
  const turningOff = setCamera(false);
  await expect.poll(seen).toBe("nothing");
  goOn();
  await Promise.allSettled([switching, turningOff]);
  // The stream that arrives after the camera was turned off is the second entry, and has been
  // stopped as well.
  expect([seen(), areLive()]).toEqual(["nothing", [false, false]]);
});

test("a call that is left while its connection comes back doesn't open the camera any more", async () => {
  const { room, setCamera, close } = await startCamera();
  room.state = ConnectionState.Reconnecting;
  const opening = setCamera(true);
  // A listener on the connection state shows that turning on has reached its wait for the
  // connection.
  await expect.poll(() => room.listenerCount(RoomEvent.ConnectionStateChanged)).toBeGreaterThan(0);
  close();
  await room.dispose();
  await opening;
  expect(navigator.mediaDevices.getUserMedia).not.toHaveBeenCalled();
});

test("a call that is left while the camera is published anew lets go of it", async () => {
  const { room, setCamera, close } = await startCamera();
  await setCamera(true);
  const camera = room.localParticipant.getTrackPublication(Track.Source.Camera)
    ?.videoTrack as LocalVideoTrack;
  // What the library does when a lost connection comes back.
  await room.localParticipant.unpublishTrack(camera, false);
  close();
  expect(areLive()).toEqual([false]);
  // Restarting opens a second capture, but the track was stopped before, so that one must end too.
  await camera.restartTrack();
  expect(areLive()).toEqual([false, false]);
});
