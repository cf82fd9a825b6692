import { beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { playRecordingWithLevel, playRingTest } from "./audio-checks";
import { sampleClip } from "./testing/sample-clip";

let closed: number;

beforeEach(async () => {
  // A page makes no sound before it was pressed.
  await userEvent.click(document.body);
  closed = 0;
  const close = AudioContext.prototype.close;
  vi.spyOn(AudioContext.prototype, "close").mockImplementation(function (this: AudioContext) {
    closed += 1;
    return close.call(this);
  });
  return () => vi.restoreAllMocks();
});

test("the ring test shows its level and ends by itself", async () => {
  const ringing = await playRingTest();
  await expect.poll(ringing.level).toBeGreaterThan(0.1);
  await ringing.ended;
  expect([ringing.level(), closed]).toEqual([0, 1]);
  ringing.stop();
  expect(closed).toBe(1);
});

test("a recording plays to its end, or until it is stopped", async () => {
  const short = await playRecordingWithLevel(sampleClip(0.1));
  await short.ended;

  const long = await playRecordingWithLevel(sampleClip(60));
  await expect.poll(long.level).toBeGreaterThan(0.1);
  long.stop();
  await long.ended;
  expect([long.level(), closed]).toEqual([0, 2]);
});

test("what can't be played leaves nothing open, and another speaker serves for one that is gone", async () => {
  await expect(playRecordingWithLevel(new Blob(["noise"]))).rejects.toThrow();
  expect(closed).toBe(1);
  const ringing = await playRingTest("unplugged");
  await expect.poll(ringing.level).toBeGreaterThan(0.1);
  ringing.stop();
});
