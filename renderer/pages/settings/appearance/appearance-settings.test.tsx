/*
 * Drives the appearance page in a browser with the app's own preference stores, while the theme
 * setter and the icon host are fakes. The tests open the page through one helper, which empties
 * localStorage before and after so that no choice leaks into the next test. They then act on the
 * radios and check what is shown, and for the preferences also what the stores hold.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { AppIcons } from "@/packages/desktop-contract/window";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { AppIconSetting } from "@/renderer/platform/host/system";
import { createAppearanceSetting } from "@/renderer/platform/settings/appearance-setting";
import { createPreferences } from "@/renderer/platform/settings/preferences";
import { AppearanceSettings } from "./appearance-settings";

/**
 * By default the host accepts a theme at once and there is no icon host. The returned stores are
 * the ones on the page, so a test can compare them with the screen.
 */
async function openAppearance(setAppearance = async () => {}, appIcon?: AppIconSetting) {
  localStorage.clear();
  onTestFinished(() => localStorage.clear());
  const appearance = await createAppearanceSetting({ getAppearance: async () => "system", setAppearance });
  const preferences = createPreferences(appearance);
  await renderScreen(
    <main style={{ background: "var(--color-canvas)" }}>
      <AppearanceSettings {...preferences} appIcon={appIcon} />
    </main>,
  );
  return preferences;
}

/**
 * Looks within a group because option names repeat: Compact is in both Chat list and Messages.
 */
const choice = (group: string, name: string) =>
  page.getByRole("radiogroup", { name: group }).getByRole("radio", { name });

test("each choice is its own, is kept at once, and follows another window", async () => {
  const preferences = await openAppearance();
  expect(page.getByRole("radiogroup").elements()).toHaveLength(5);
  await choice("Theme", "Dark").click();
  await choice("Time format", "24-hour").click();
  await choice("Chat list", "Compact").click();
  await choice("Messages", "Compact").click();
  await choice("Keep replies out of the chat", "In groups").click();
  // The arrow key moves the focused group from "In groups" to the option after it, which is why
  // hideReplies is expected to be "always" below.
  await userEvent.keyboard("{ArrowDown}");
  const { appearance, timeFormat, compactThreadList, compactMessages, hideReplies } = preferences;
  const chosen = [appearance, timeFormat, compactThreadList, compactMessages, hideReplies];
  expect(chosen.map((setting) => setting.getSnapshot())).toEqual(["dark", "24-hour", true, true, "always"]);
  // One checked radio for each of the five groups; the icon picker isn't there without a host.
  expect(page.getByRole("radio", { checked: true }).elements()).toHaveLength(5);
  expect(await accessibilityFaults()).toEqual([]);

  // Browsers send storage events only to the other windows, so the event is dispatched by hand
  // after the write. It names one key, and the chat list has to stay Compact.
  localStorage.setItem("duvo.compact-messages", "false");
  window.dispatchEvent(new StorageEvent("storage", { key: "duvo.compact-messages" }));
  await expect.element(choice("Messages", "Regular")).toBeChecked();
  await expect.element(choice("Chat list", "Compact")).toBeChecked();
});

test("a theme that the host refuses isn’t shown as chosen", async () => {
  // Keeps the host's answer open until after the click, so that the refusal arrives once the
  // choice has been made.
  const answer = Promise.withResolvers<void>();
  const { appearance } = await openAppearance(() => answer.promise);
  await choice("Theme", "Dark").click();
  answer.reject(new Error("Refused"));
  await expect.element(choice("Theme", "System")).toBeChecked();
  expect(appearance.getSnapshot()).toBe("system");
});

test("the app icon moves once the host has it, and a failure says so until the next try", async () => {
  // The test finds the radios by name, so the preview images need no source.
  const previews = {} as AppIcons["previews"];
  const set = vi.fn<AppIconSetting["set"]>().mockRejectedValueOnce(new Error("Refused")).mockResolvedValue();
  await openAppearance(undefined, { read: async () => ({ selected: "default", previews }), set });
  // A locator is resolved anew at each assertion, so this one can check first that the alert is
  // there and later that it is gone.
  const failure = page.getByRole("alert");

  await choice("App icon", "Dark").click();
  await expect.element(failure).toHaveTextContent("Something went wrong.");
  await expect.element(choice("App icon", "Default")).toBeChecked();
  await choice("App icon", "Water lilies").click();
  await expect.element(choice("App icon", "Water lilies")).toBeChecked();
  await expect.element(failure).not.toBeInTheDocument();
});
