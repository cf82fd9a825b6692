import { beforeEach, expect, test, vi } from "vitest";
import type { AudioDevices } from "@/renderer/platform/settings/desktop-settings";
import { createObservableValue } from "@/renderer/platform/state/observable";
import {
  followChosenAudioDevices,
  isDefaultMicrophoneGroup,
  resolveChosenAudioDevices,
  routeAudioToSpeaker,
} from "./audio-devices";
import { createLevelMeter } from "./level-meter";

let present: Partial<MediaDeviceInfo>[];

beforeEach(() => {
  present = [
    { kind: "audioinput", deviceId: "default", groupId: "laptop" },
    { kind: "audioinput", deviceId: "desk", groupId: "desk" },
    { kind: "audiooutput", deviceId: "desk" },
  ];
  vi.spyOn(navigator.mediaDevices, "enumerateDevices").mockImplementation(
    async () => present as MediaDeviceInfo[],
  );
  return () => vi.restoreAllMocks();
});

const plug = (...devices: Partial<MediaDeviceInfo>[]) => {
  present = devices;
  navigator.mediaDevices.dispatchEvent(new Event("devicechange"));
};

test("a chosen device counts only while it is there, as what it was chosen for", async () => {
  expect(await resolveChosenAudioDevices({ microphone: "desk", speaker: "desk" })).toEqual({
    microphone: "desk",
    speaker: "desk",
  });
  expect(await resolveChosenAudioDevices({ microphone: "gone", speaker: "default" })).toEqual({});
});

test("changes of the choice and of what is plugged in arrive one after the other, until the end", async () => {
  const store = createObservableValue<AudioDevices>({ microphone: "desk" });
  const applied: AudioDevices[] = [];
  let finish = () => {};
  const stop = followChosenAudioDevices(store, (chosen) => {
    applied.push(chosen);
    return new Promise<void>((resolve) => {
      finish = resolve;
    });
  });
  store.set({ speaker: "desk" });
  await expect.poll(() => applied).toEqual([{ speaker: "desk" }]);
  plug();
  store.set({ microphone: "desk" });
  plug({ kind: "audioinput", deviceId: "desk" });
  expect(applied).toHaveLength(1);
  finish();
  // Each reads what holds when its turn has come.
  await expect.poll(() => applied.slice(1)).toEqual([{ microphone: "desk" }]);
  stop();
  finish();
  plug();
  await Promise.resolve();
  expect(applied).toHaveLength(2);
});

test("sound whose speaker fails goes to the system's default", async () => {
  const output = new Audio();
  const setSinkId = vi.spyOn(output, "setSinkId").mockImplementation(async (id) => {
    if (id) throw new Error("Gone");
  });
  await routeAudioToSpeaker(output, "desk");
  expect(setSinkId.mock.calls).toEqual([["desk"], [""]]);
});

test.each([
  ["laptop", true],
  ["desk", false],
  [undefined, true],
])("a microphone of the group %s is the default one: %s", async (groupId, isDefault) => {
  expect(await isDefaultMicrophoneGroup({ groupId })).toBe(isDefault);
});

test.each([
  ["silence", 0, 0],
  ["a murmur at −35 dB", 10 ** (-35 / 20), 0],
  ["speech at −22.5 dB", 10 ** (-22.5 / 20), 0.5 ** 1.3],
  ["the loudest square wave", 1, 1],
])("the level of %s", (_name, amplitude, level) => {
  const analyser = {
    fftSize: 512,
    getFloatTimeDomainData: (samples: Float32Array) =>
      samples.forEach((_, index) => {
        samples[index] = index % 2 ? amplitude : -amplitude;
      }),
  } as unknown as AnalyserNode;
  expect(createLevelMeter(analyser)()).toBeCloseTo(level, 4);
});
