/*
 * Checks how the governor trades picture quality for a responsive page. Long tasks are reported by
 * hand through a fake `PerformanceObserver`, and faked intervals move time on in steps of two
 * seconds. The tests then read the quality that each remote camera asks for.
 */
import { type RemoteTrackPublication, RoomEvent, VideoQuality } from "livekit-client";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { cameraOf, simulateRoom } from "@/renderer/calls/testing/simulated-room";
import { startCameraGovernor } from "./camera-governor";

/** What the page's long tasks are reported to. */
let report: (durationMs: number) => void;

beforeEach(() => {
  // `setTimeout` stays real, so that whatever waits for it while the room is set up still goes on.
  vi.useFakeTimers({ toFake: ["setInterval", "clearInterval", "performance"] });
  vi.stubGlobal(
    "PerformanceObserver",
    class {
      static supportedEntryTypes = ["longtask"];
      constructor(private onEntries: (list: { getEntries(): { duration: number }[] }) => void) {}
      observe() {
        report = (duration) => this.onEntries({ getEntries: () => [{ duration }] });
      }
      disconnect() {
        report = () => {};
      }
    },
  );
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/**
 * One long task for every two seconds: 400 ms is a fifth of that time.
 */
const tick = (times: number, longTaskMs: number) => {
  for (let time = 0; time < times; time++) {
    report(longTaskMs);
    vi.advanceTimersByTime(2000);
  }
};

const { LOW, MEDIUM, HIGH } = VideoQuality;

async function startGoverned(others: number) {
  const room = await simulateRoom(others);
  const cameras = [...room.remoteParticipants.values()].map(cameraOf) as RemoteTrackPublication[];
  for (const camera of cameras) {
    // Set by hand, so that the cameras count as having several qualities to choose from.
    camera.simulcasted = true;
    camera.setEnabled(true);
  }
  const stop = startCameraGovernor(room);
  // The first test also calls `stop` itself, so it must bear a second call.
  onTestFinished(stop);
  return { room, cameras, stop, qualities: () => cameras.map(({ videoQuality }) => videoQuality) };
}

test("an overloaded page fetches smaller pictures of those who don't speak, until it has been calm", async () => {
  const { room, cameras, qualities, stop } = await startGoverned(3);
  const [speaker, quiet] = room.remoteParticipants.values();
  const choose = vi.spyOn(cameras[0] as RemoteTrackPublication, "setVideoQuality");
  speaker?.setIsSpeaking(true);
  tick(2, 400);
  // 399 ms falls just short and starts the count anew: the two ticks before and the two after
  // don't add up, and the third in a row lowers the quality.
  tick(1, 399);
  tick(2, 400);
  expect(qualities()).toEqual([HIGH, HIGH, HIGH]);
  tick(1, 400);
  expect(qualities()).toEqual([HIGH, MEDIUM, MEDIUM]);
  tick(6, 400);
  expect(qualities()).toEqual([HIGH, LOW, LOW]);
  // Whose quality was never lowered stays with the library.
  expect(choose).not.toHaveBeenCalled();

  speaker?.setIsSpeaking(false);
  quiet?.setIsSpeaking(true);
  // A change of speaker takes effect with this event, without another tick.
  room.emit(RoomEvent.ActiveSpeakersChanged, quiet ? [quiet] : []);
  expect(qualities()).toEqual([LOW, HIGH, LOW]);
  // Nine calm ticks, 18 seconds, change nothing. The tenth raises the quality by one step, not
  // straight to `HIGH`.
  tick(9, 0);
  expect(qualities()).toEqual([LOW, HIGH, LOW]);
  tick(1, 0);
  expect(qualities()).toEqual([MEDIUM, HIGH, MEDIUM]);
  stop();
  expect(qualities()).toEqual([HIGH, HIGH, HIGH]);
});

test("a single camera keeps its quality, whatever the page has to do", async () => {
  const { cameras, qualities } = await startGoverned(2);
  // One of two cameras is off, so a single one is left to fetch, and even tasks that fill the
  // whole time don't lower it.
  cameras[0]?.setEnabled(false);
  tick(9, 2000);
  expect(qualities()).toEqual([HIGH, HIGH]);
  cameras[0]?.setEnabled(true);
  tick(3, 2000);
  expect(qualities()).toEqual([MEDIUM, MEDIUM]);
});
