/*
 * Runs `useAudioDeviceChoices` against a stubbed `enumerateDevices` and checks its menus as
 * devices come, go and gain names. `showChoices` renders the hook with settings of its own and
 * waits for the first listing. A test then changes what the stub gives and has the hook list again
 * through `devicechange`, `focus` or `refresh`. The stub has to change first, because the hook
 * lists as soon as it hears the event.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { createDesktopSettings } from "@/renderer/platform/settings/desktop-settings";
import { useAudioDeviceChoices } from "./use-audio-device-choices";

const device = (kind: MediaDeviceKind, deviceId: string, label = "") =>
  ({ kind, deviceId, label }) as MediaDeviceInfo;

async function showChoices(...initial: MediaDeviceInfo[]) {
  const list = vi.spyOn(navigator.mediaDevices, "enumerateDevices").mockResolvedValue(initial);
  const { audioDevices } = createDesktopSettings();
  const { result, act } = await renderHook(() => useAudioDeviceChoices(audioDevices));
  onTestFinished(() => {
    vi.restoreAllMocks();
    localStorage.clear();
  });
  await expect.poll(() => result.current).toBeDefined();
  // The async `act` lets the listing settle and its state be applied before the test reads the
  // choices.
  const plug = (...devices: MediaDeviceInfo[]) =>
    act(async () => {
      list.mockResolvedValue(devices);
      navigator.mediaDevices.dispatchEvent(new Event("devicechange"));
    });
  return { audioDevices, choices: () => result.current, act, plug, list };
}

test("an unplugged microphone makes way for the default, and is back when it is plugged in again", async () => {
  const defaultMicrophone = device("audioinput", "default", "Default - Laptop");
  const desk = device("audioinput", "desk", "Desk");
  // `communications` repeats another microphone. Of the three microphones listed, it and the
  // default aren't counted, which leaves a count of 1.
  const others = [device("audioinput", "communications", "Laptop"), device("audiooutput", "tv", "TV")];
  const { audioDevices, choices, act, plug } = await showChoices(defaultMicrophone, desk, ...others);
  expect(choices()).toMatchObject({
    isNamed: true,
    microphone: {
      options: [
        { id: "default", label: "System default (Laptop)" },
        { id: "desk", label: "Desk" },
      ],
      value: "default",
      count: 1,
      name: "Laptop",
    },
    speaker: { options: [{ label: "System default" }, { id: "tv" }], name: "System default" },
  });

  await act(() => {
    choices()?.speaker.choose("tv");
    choices()?.microphone.choose("desk");
  });
  expect(choices()?.microphone).toMatchObject({ value: "desk", name: "Desk" });
  await plug(defaultMicrophone, ...others);
  expect(choices()?.microphone).toMatchObject({ value: "default", name: "Laptop", count: 0 });
  // The stored choice outlives the unplugging. Only the menu falls back, which is why the device
  // is chosen again once it returns.
  expect(audioDevices.getSnapshot()).toEqual({ microphone: "desk", speaker: "tv" });
  await plug(defaultMicrophone, desk, ...others);
  expect(choices()?.microphone.value).toBe("desk");

  await act(() => choices()?.microphone.choose("default"));
  // The default is stored as undefined, which `toEqual` treats like a missing key.
  expect(audioDevices.getSnapshot()).toEqual({ speaker: "tv" });
});

test("whoever comes back to the window finds the same choices, unless a device or its name is new", async () => {
  const { choices, act, list } = await showChoices(device("audioinput", "desk"));
  const before = choices();
  const comeBack = (label?: string) =>
    act(async () => {
      list.mockResolvedValue([device("audioinput", "desk", label)]);
      window.dispatchEvent(new Event("focus"));
    });
  await comeBack();
  // The same object, not just an equal one: the new listing matches the last as JSON, so the hook
  // keeps its old array and the memo holds.
  expect(choices()).toBe(before);
  await comeBack("Desk");
  expect(choices()?.microphone.options[1]).toMatchObject({ label: "Desk" });
});

test("devices have no names before the page may use the microphone, and a failed listing keeps the last", async () => {
  // The second entry has an empty id, so it is no option and the count is 1.
  const { choices, act, list } = await showChoices(device("audioinput", "a"), device("audioinput", ""));
  expect(choices()).toMatchObject({
    isNamed: false,
    microphone: { options: [{ label: "System default" }, { id: "a", label: "Unnamed device" }], count: 1 },
  });
  list.mockRejectedValue(new Error("Busy"));
  await act(async () => choices()?.refresh());
  expect(choices()?.microphone.count).toBe(1);
  list.mockResolvedValue([device("audioinput", "a", "Desk")]);
  await act(async () => choices()?.refresh());
  expect(choices()).toMatchObject({ isNamed: true, microphone: { options: [{}, { label: "Desk" }] } });
});

// A camera's empty label doesn't matter, as it is no audio device. A speaker with an empty id is
// left out of the menu, yet its empty label still makes `isNamed` false.
test.each([
  ["a speaker alone", [device("audiooutput", "tv", "TV")], true],
  ["a speaker whose name the system keeps", [device("audiooutput", "")], false],
  ["nothing but a camera", [device("videoinput", "")], true],
])("with %s, it is known whether names are missing", async (_, present, isNamed) => {
  const { choices } = await showChoices(...present);
  expect(choices()?.isNamed).toBe(isNamed);
});
