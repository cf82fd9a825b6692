/*
 * Runs followDevices against a hand-made room and a stubbed navigator.mediaDevices, whose
 * devicechange event sets the work off. The device list comes from enumerateDevices, so each test
 * steers the outcome by what that function answers or does while it is awaited. Assertions come
 * after a zero-delay timer, once the promise chain started by the event has settled.
 */
import type { Room } from "livekit-client";
import { expect, onTestFinished, test, vi } from "vitest";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { followDevices } from "./follow-devices";

test.each([
  { endsMeanwhile: false, restarts: 1 },
  { endsMeanwhile: true, restarts: 0 },
])(
  "the microphone follows the system's default, but not once the call has ended: $endsMeanwhile",
  async ({ endsMeanwhile, restarts }) => {
    // The capture's group "desk" differs from the default entry's "headset" below, which makes a
    // restart due.
    const microphone = {
      isStopped: false,
      getSourceTrackSettings: () => ({ groupId: "desk" }),
      restartTrack: vi.fn(),
    };
    // The stop falls into the time in which devices are listed, so isStopped has to be looked at
    // after that wait, not before it.
    const enumerateDevices = vi.fn(async () => {
      microphone.isStopped = endsMeanwhile;
      return [{ kind: "audioinput", deviceId: "default", groupId: "headset" }];
    });
    const mediaDevices = Object.assign(new EventTarget(), { enumerateDevices });
    vi.stubGlobal("navigator", { mediaDevices });
    onTestFinished(() => void vi.unstubAllGlobals());
    const room = { localParticipant: { getTrackPublication: () => ({ track: microphone }) } };
    // With no choice on either side, both moves return early and only the path for the system's
    // default runs. The room therefore needs no switchActiveDevice.
    onTestFinished(followDevices(room as unknown as Room, createObservableValue({}), {}));

    mediaDevices.dispatchEvent(new Event("devicechange"));
    await new Promise((resolve) => setTimeout(resolve));
    // The count of listings shows that the handler also ran where no restart is expected.
    expect([enumerateDevices.mock.calls.length, microphone.restartTrack.mock.calls.length]).toEqual([
      2,
      restarts,
    ]);
  },
);

test("a microphone that comes back when all were gone is the chosen one again", async () => {
  let present = ["default", "desk", "headset"];
  const enumerateDevices = async () => present.map((deviceId) => ({ kind: "audioinput", deviceId }));
  const mediaDevices = Object.assign(new EventTarget(), { enumerateDevices });
  vi.stubGlobal("navigator", { mediaDevices });
  onTestFinished(() => void vi.unstubAllGlobals());
  const mute = vi.fn();
  const switchActiveDevice = vi.fn(async (_kind: string, deviceId: string) => {
    if (!present.includes(deviceId)) throw new Error("It is gone");
    return true;
  });
  const room = {
    getActiveDevice: () => "headset",
    switchActiveDevice,
    localParticipant: { getTrackPublication: () => ({ mute }) },
  } as unknown as Room;
  // Start and choice are the same, so nothing moves until a device goes.
  const chosen = { microphone: "headset" };
  onTestFinished(followDevices(room, createObservableValue(chosen), chosen));
  const plug = async (...devices: string[]) => {
    present = devices;
    mediaDevices.dispatchEvent(new Event("devicechange"));
    await new Promise((resolve) => setTimeout(resolve));
  };

  await plug();
  expect(mute).toHaveBeenCalledOnce();
  await plug("default", "desk", "headset");
  // A move to the device that is already noted as used is skipped, so this switch happens only if
  // the loss has changed that note.
  expect(switchActiveDevice).toHaveBeenLastCalledWith("audioinput", "headset");
  expect(mute).toHaveBeenCalledOnce();
});
