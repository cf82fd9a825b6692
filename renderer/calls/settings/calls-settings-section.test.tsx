/*
 * Renders the calls section in a real browser with a played microphone and device list, and works
 * it as a person would. The tests follow the microphone check from recording to playback, its
 * release when the section goes away, and the ways from devices without names to devices with
 * them. Settings are plain observable values, so a test can read what was chosen or set it
 * beforehand.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { MicrophoneAccess } from "@/packages/desktop-contract/microphone";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { pressAndSee } from "@/renderer/design/foundation/overlays/testing/press-and-see";
import type { AudioDevices } from "@/renderer/platform/settings/desktop-settings";
import { sampleClip } from "@/renderer/platform/sounds/testing/sample-clip";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { CallsSettingsSection } from "./calls-settings-section";

const button = (name: string) => page.getByRole("button", { name, exact: true });

const NAMED = [
  { kind: "audioinput", deviceId: "desk", label: "Desk microphone" },
  { kind: "audiooutput", deviceId: "headphones", label: "Headphones" },
];

async function setUp({ level = 0.5, access = "allowed" as MicrophoneAccess, present = NAMED } = {}) {
  const listing = vi.spyOn(navigator.mediaDevices, "enumerateDevices");
  // The array is copied at each call, not once, so a test can change its contents later and the
  // next reading sees the new devices.
  listing.mockImplementation(async () => [...present] as MediaDeviceInfo[]);
  onTestFinished(() => listing.mockRestore());
  const cancel = vi.fn();
  const endings: (() => void)[] = [];
  const microphone = {
    requestAccess: vi.fn(async () => access),
    openSettings: vi.fn(async () => {}),
    record: vi.fn(async (onEnd: () => void) => {
      // Keeps the callback by which a recording tells that it ended on its own, so that a test can
      // play an unplugged microphone.
      endings.push(onEnd);
      const soFar = () => ({ clip: sampleClip(1), filename: "a.webm" });
      return { level: () => level, cancel, soFar, stop: async () => soFar() };
    }),
  };
  // The component publishes changes, which here go straight into the observable.
  const devices = createObservableValue<AudioDevices>({});
  const hidden = createObservableValue(false);
  const screen = await renderScreen(
    <main style={{ background: "var(--color-canvas)" }}>
      <CallsSettingsSection
        devices={{ ...devices, publish: devices.set }}
        microphone={microphone}
        hiddenFromCaptures={{ ...hidden, publish: hidden.set }}
      />
    </main>,
  );
  return { screen, microphone, cancel, endings, devices, hidden };
}

test("the person hears what the microphone has recorded, and chooses another device", async () => {
  const { devices, hidden } = await setUp();
  await expect.element(button("Check microphone")).toBeVisible();
  expect(await accessibilityFaults()).toEqual([]);
  // The second click of a double click must not stop the recording that the first one began, so
  // the prompt to speak has to show afterwards.
  await button("Check microphone").dblClick();
  await expect.element(page.getByText("Say something…")).toBeVisible();
  await pressAndSee(button("Stop"), page.getByRole("img", { name: "Playback level" }));
  await expect.element(button("Check again")).toBeVisible();

  await page.getByRole("radio", { name: "Desk microphone" }).click();
  expect(devices.getSnapshot()).toEqual({ microphone: "desk" });
  // Another device starts over: the finished check of the former one is gone, and the button has
  // its first label again.
  await expect.element(button("Check microphone")).toBeVisible();
  await page.getByRole("switch", { name: "Hide it in screenshots and recordings" }).click();
  expect(hidden.getSnapshot()).toBe(true);
});

test("a silent microphone is told apart without a playback, also when it is unplugged", async () => {
  const { endings } = await setUp({ level: 0 });
  await button("Check microphone").click();
  // Recording starts only after access has been answered, so the callback isn't there right after
  // the click.
  await expect.poll(() => endings).toHaveLength(1);
  endings[0]?.();
  await expect.element(page.getByText("Nothing was heard.")).toBeVisible();
  await expect.element(button("Check again")).toBeVisible();
});

test("leaving the section lets go of the microphone, also of one that comes later", async () => {
  const { screen, cancel, microphone } = await setUp();
  await button("Check microphone").click();
  await expect.element(button("Stop")).toBeVisible();
  await screen.rerender(<main />);
  expect(cancel).toHaveBeenCalledOnce();

  const late = await setUp();
  // The section is removed while record() is still pending, so there is no recording yet that
  // could be cancelled.
  const recording = Promise.withResolvers<Awaited<ReturnType<typeof microphone.record>>>();
  late.microphone.record.mockReturnValue(recording.promise);
  await button("Check microphone").click();
  await expect.poll(() => late.microphone.record).toHaveBeenCalled();
  await late.screen.rerender(<main />);
  // This recording comes from the first setup's microphone and so carries the first cancel. That
  // one was called once above, hence twice now.
  recording.resolve(await microphone.record(() => {}));
  await expect.poll(() => cancel).toHaveBeenCalledTimes(2);
});

test("access that is off leads to the system's settings, and can be checked again afterwards", async () => {
  const { microphone } = await setUp({ access: "denied" });
  await button("Check microphone").click();
  await button("Open settings").click();
  expect(microphone.openSettings).toHaveBeenCalledOnce();
  // After the trip to the settings the check is offered again rather than staying at the refusal.
  await expect.element(button("Check microphone")).toBeVisible();
});

test("devices without names ask for access, and have them once that is given", async () => {
  const present = NAMED.map((device) => ({ ...device, label: "" }));
  const { microphone } = await setUp({ present });
  // Only the first request fails. The second gets the usual "allowed", and by then the list below
  // has its names.
  microphone.requestAccess.mockRejectedValueOnce(new Error("No answer"));
  await button("Allow").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Your devices couldn’t be read");
  present.splice(0, 2, ...NAMED);
  await button("Try again").click();
  await expect.element(page.getByText("Headphones")).toBeVisible();
  await expect.element(button("Allow")).not.toBeInTheDocument();
});

test("whoever allows the microphone in the system's settings comes back to devices with names", async () => {
  // Browsers list devices with empty labels until access is given, which is what the section takes
  // as unnamed.
  const present = NAMED.map((device) => ({ ...device, label: "" }));
  await setUp({ access: "denied", present });
  await button("Allow").click();
  await button("Open settings").click();
  await expect.element(button("Allow")).toBeVisible();
  present.splice(0, 2, ...NAMED);
  // Nothing tells the page that access changed in the system's settings. Coming back to the window
  // is the sign to read the devices again.
  window.dispatchEvent(new Event("focus"));
  await expect.element(page.getByText("Headphones")).toBeVisible();
  await expect.element(button("Allow")).not.toBeInTheDocument();
});

test("the speaker rings where the person will hear calls", async () => {
  const { devices } = await setUp();
  // Set directly instead of by a click: the check has to follow the stored setting, and takes the
  // name it shows from the device list.
  devices.set({ speaker: "headphones" });
  await pressAndSee(button("Check speaker"), page.getByText("Playing a sound on Headphones…"));
  await expect.element(page.getByText("Heard nothing?")).toBeVisible();
});
