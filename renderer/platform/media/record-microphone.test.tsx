import { beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { type MicrophoneRecording, type RecordedClip, recordMicrophone } from "./record-microphone";

/** A microphone that hears a tone. */
let track: MediaStreamTrack;

beforeEach(async () => {
  // A page makes no sound before it was pressed, not even for itself.
  await userEvent.click(document.body);
  const context = new AudioContext();
  const microphone = new MediaStreamAudioDestinationNode(context);
  const tone = new OscillatorNode(context);
  tone.connect(microphone);
  tone.start();
  [track] = microphone.stream.getTracks() as [MediaStreamTrack];
  vi.spyOn(navigator.mediaDevices, "getUserMedia").mockResolvedValue(microphone.stream);
  return () => {
    vi.restoreAllMocks();
    return context.close();
  };
});

const untilKept = (recording: MicrophoneRecording) =>
  expect.poll(() => recording.soFar().clip.size).toBeGreaterThan(0);

test("a recording shows its level, and stopping gives the clip and frees the microphone", async () => {
  const onEnd = vi.fn();
  const recording = await recordMicrophone(onEnd, "desk");
  expect(navigator.mediaDevices.getUserMedia).toHaveBeenCalledWith({
    audio: expect.objectContaining({ deviceId: { exact: "desk" } }),
  });
  await expect.poll(recording.level).toBeGreaterThan(0.5);
  await untilKept(recording);

  const soFar = recording.soFar();
  const { clip, filename } = await recording.stop();
  expect([clip.type, clip.size > soFar.clip.size]).toEqual(["audio/webm;codecs=opus", true]);
  expect(await clip.slice(0, soFar.clip.size).text()).toBe(await soFar.clip.text());
  expect(filename).toMatch(/^[\da-f-]{36}\.webm$/);
  expect([track.readyState, recording.level()]).toEqual(["ended", 0]);
  await expect(recording.stop()).rejects.toThrow("The recording is over");
  expect(onEnd).not.toHaveBeenCalled();
});

test("another microphone records only where the chosen one is gone", async () => {
  const listing = vi.spyOn(navigator.mediaDevices, "enumerateDevices");
  const recordWithout = (present: object[]) => {
    listing.mockResolvedValue(present as MediaDeviceInfo[]);
    vi.mocked(navigator.mediaDevices.getUserMedia).mockRejectedValueOnce(new Error("No sound from it"));
    return recordMicrophone(vi.fn(), "desk");
  };
  (await recordWithout([])).cancel();
  expect(vi.mocked(navigator.mediaDevices.getUserMedia).mock.lastCall).toEqual([
    { audio: expect.not.objectContaining({ deviceId: expect.anything() }) },
  ]);
  const isHeld = recordWithout([{ kind: "audioinput", deviceId: "desk" }]);
  await expect(isHeld).rejects.toThrow("No sound from it");
});

test("a cancelled recording frees the microphone at once", async () => {
  const onEnd = vi.fn();
  const recording = await recordMicrophone(onEnd);
  recording.cancel();
  recording.cancel();
  expect(track.readyState).toBe("ended");
  track.dispatchEvent(new Event("ended"));
  expect(onEnd).not.toHaveBeenCalled();
});

test.each([
  ["an unplugged microphone", () => track.dispatchEvent(new Event("ended"))],
  ["a recorder that fails", (recorder: MediaRecorder) => recorder.dispatchEvent(new ErrorEvent("error"))],
])("%s leaves what was said until then", async (_, fail) => {
  const start = vi.spyOn(MediaRecorder.prototype, "start");
  const clips: Promise<RecordedClip>[] = [];
  const recording = await recordMicrophone(() => clips.push(recording.stop()));
  await untilKept(recording);
  const recorder = start.mock.contexts[0] as MediaRecorder;
  fail(recorder);
  fail(recorder);
  expect(clips).toHaveLength(1);
  expect((await clips[0])?.clip.size).toBeGreaterThan(0);
  expect(track.readyState).toBe("ended");
});

test("a microphone that can't be recorded is let go", async () => {
  vi.spyOn(MediaRecorder.prototype, "start").mockImplementation(() => {
    throw new Error("Unsupported");
  });
  await expect(recordMicrophone(vi.fn())).rejects.toThrow("Unsupported");
  expect(track.readyState).toBe("ended");
});
