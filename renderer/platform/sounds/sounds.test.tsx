/*
 * Plays cues through `createCueOutput` and `playSoundCue` on offline audio contexts and measures
 * the rendered samples. `offlineOutput` ties faked timers to the audio clock, and `amplitude` and
 * `peak` read loudness out of what `record` gives back. The idle test renders nothing and moves
 * the timers alone. The last test goes through the module's shared page output, with the browser's
 * audio classes and devices replaced.
 */
import { afterEach, expect, test, vi } from "vitest";
import type { AudioDevices } from "@/renderer/platform/settings/desktop-settings";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { createCueOutput } from "./cue-output";
import { followSoundCueSpeaker, playSoundCue } from "./play-sound-cue";

const RATE = 32_000;
const [C6, E6, G6] = [1046.5, 1318.51, 1567.98];
/** How long after the call a cue starts. */
const DELAY = 0.02;

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** An output whose sound is rendered instead of heard. Timers follow the audio clock in steps of 0.2 s. */
function offlineOutput(seconds: number) {
  // Only these two are faked, so promises and the rendering itself still run by themselves.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const context = new OfflineAudioContext(1, seconds * RATE, RATE);
  // Both are bound before `Object.assign` covers them below, since `record` needs the real ones to
  // halt and continue the rendering.
  const goOn = context.resume.bind(context);
  const pauseAt = context.suspend.bind(context);
  const suspend = vi.fn(async () => {});
  const output = createCueOutput(Object.assign(context, { resume: async () => {}, suspend }));
  const record = async (events: Record<number, () => void> = {}) => {
    // Each pause is booked before the rendering starts. A timer that falls due within a step runs
    // at its end, so up to 0.2 s late, which is still inside the 0.25 s that cycles are scheduled
    // ahead.
    for (let ms = 200; ms < seconds * 1000; ms += 200) {
      void pauseAt(ms / 1000).then(() => {
        vi.advanceTimersByTime(200);
        events[ms]?.();
        return goOn();
      });
    }
    return (await context.startRendering()).getChannelData(0);
  };
  return { ...output, record, suspend };
}

const stretch = (samples: Float32Array, from: number, to: number) =>
  samples.subarray(Math.round(from * RATE), Math.round(to * RATE));
const peak = (samples: Float32Array) => samples.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);

/** The amplitude of one frequency in the 20 ms around a time. */
function amplitude(samples: Float32Array, frequency: number, time: number): number {
  const around = stretch(samples, time - 0.01, time + 0.01);
  let [real, imaginary] = [0, 0];
  around.forEach((sample, index) => {
    // The taper fades both ends of the window, so that neighbouring partials leak less into the
    // result. Its mean is 1, so the scale of the sum stays right.
    const tapered = sample * (1 - Math.cos((2 * Math.PI * index) / around.length));
    real += tapered * Math.cos((2 * Math.PI * frequency * index) / RATE);
    imaginary += tapered * Math.sin((2 * Math.PI * frequency * index) / RATE);
  });
  return (2 * Math.hypot(real, imaginary)) / around.length;
}

test("a message sounds as two struck notes of three partials each", async () => {
  const { play, record } = offlineOutput(1);
  play("message");
  const samples = await record();

  const partials = [
    { frequency: C6, at: 0, gain: 0.55, length: 0.4 },
    { frequency: 2 * C6, at: 0, gain: 0.55 * 0.22, length: 0.24 },
    { frequency: 4 * C6, at: 0, gain: 0.55 * 0.06, length: 0.12 },
    { frequency: G6, at: 0.11, gain: 0.45, length: 0.7 },
    { frequency: 2 * G6, at: 0.11, gain: 0.45 * 0.22, length: 0.42 },
  ];
  for (const { frequency, at, gain, length } of partials) {
    for (const age of [0.02, 0.1]) {
      // The decay runs from the end of the attack, at 0.006 s, down to 0.0001 at the note's
      // length. For the first partial at 0.02 s that is 0.066 × 0.736, or about 0.049.
      const expected = 0.12 * gain * (0.0001 / gain) ** ((age - 0.006) / (length - 0.006));
      expect(amplitude(samples, frequency, DELAY + at + age) / expected).toBeCloseTo(1, 1);
    }
  }
  expect(amplitude(samples, G6, DELAY + 0.09)).toBeLessThan(0.0001);
  expect(peak(stretch(samples, 0, DELAY))).toBe(0);
  // The last note ends at 0.02 + 0.11 + 0.7 = 0.83 s, and its oscillator stops 0.05 s later, at
  // 0.88 s.
  expect(peak(stretch(samples, 0.89, 1))).toBe(0);
});

test("ringing keeps its rhythm under late timers, and a stop fades out its own play alone", async () => {
  const { play, record } = offlineOutput(8.4);
  const stop = play("ringing");
  const stopOther = play("ringing");
  const samples = await record({ 2000: stopOther, 5400: stop });

  const first = stretch(samples, DELAY, DELAY + 1.4);
  const second = stretch(samples, DELAY + 2.6, DELAY + 4);
  expect(amplitude(second, E6, 0.02)).toBeGreaterThan(0.1);
  // Two plays sound in the first cycle and one in the second, so half of the first must match the
  // second sample by sample. A shifted note would leave a difference.
  expect(peak(first.map((sample, index) => sample / 2 - (second[index] ?? 0)))).toBeLessThan(0.002);

  const faded = (from: number, to: number) =>
    peak(stretch(samples, from, to)) / peak(stretch(samples, from - 2.6, to - 2.6));
  // The fade takes 0.08 s from 5.4 s, so it is half done at 5.44 s. Dividing by the same moment
  // one period earlier cancels the notes' own decay.
  expect(faded(5.439, 5.441)).toBeCloseTo(0.5, 1);
  expect(peak(stretch(samples, 5.49, 8.4))).toBe(0);
});

test("the output sleeps a minute after its last cue has ended", () => {
  const { play, suspend } = offlineOutput(1);
  const stopSent = play("sent");
  // The first cue is released at 0.47 s, so the sleep would come at 60.47 s if the ringing at 59 s
  // didn't call it off.
  vi.advanceTimersByTime(59_000);
  const stopRinging = play("ringing");
  stopSent();
  play("sent");
  vi.advanceTimersByTime(65_000);
  stopRinging();
  stopRinging();
  // A stopped cue is released after 130 ms and the minute counts from there, so the sleep is still
  // 130 ms away here.
  vi.advanceTimersByTime(60_000);
  expect(suspend).not.toHaveBeenCalled();
  vi.runAllTimers();
  expect(suspend).toHaveBeenCalledOnce();
});

test("the page's cues share one context on the chosen speaker, and one that is stopped too early never starts", async () => {
  const setSinkId = vi.fn(async (_speakerId: string) => {});
  const context = Object.assign(new OfflineAudioContext(1, RATE, RATE), {
    resume: vi.fn(async () => {}),
    setSinkId,
  });
  vi.spyOn(navigator.mediaDevices, "enumerateDevices").mockResolvedValue([
    { kind: "audiooutput", deviceId: "headphones" } as MediaDeviceInfo,
  ]);
  const devices = createObservableValue<AudioDevices>({ speaker: "headphones" });
  const stopFollowing = followSoundCueSpeaker(devices);
  // biome-ignore lint/complexity/useArrowFunction: it is called with `new`
  const AudioContext = vi.fn(function (_options: AudioContextOptions) {
    // A constructor that returns an object makes `new` give that object, so the code under test
    // gets this context.
    return context;
  });
  vi.stubGlobal("AudioContext", AudioContext);
  // Stopped in the same turn, before the output has opened, so its `play` is never reached.
  playSoundCue("connected")();
  playSoundCue("received");
  playSoundCue("received");
  await expect.poll(() => context.resume).toHaveBeenCalledTimes(2);

  const samples = (await context.startRendering()).getChannelData(0);
  expect(AudioContext.mock.calls).toEqual([[{ sinkId: "headphones" }]]);
  // One such cue has about 0.035 here. Both start at the same audio time and add up to 0.07, so
  // the limit fails if either is missing.
  expect(amplitude(samples, E6, DELAY + 0.02)).toBeGreaterThan(0.06);
  // "received" is over by 0.47 s, while "connected" would still sound, as its last note lasts
  // beyond 1 s.
  expect(peak(stretch(samples, 0.5, 1))).toBe(0);

  // An unplugged speaker counts as none.
  devices.set({ speaker: "desk" });
  await expect.poll(() => setSinkId.mock.lastCall).toEqual([""]);
  devices.set({ speaker: "headphones" });
  await expect.poll(() => setSinkId.mock.lastCall).toEqual(["headphones"]);
  stopFollowing();
});
