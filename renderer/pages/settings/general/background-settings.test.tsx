/*
 * Checks that the switches follow the host's answers and not the clicks, using a fake host whose
 * setter first answers differently from what was asked and then rejects.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { BackgroundSetting } from "@/renderer/platform/host/system";
import { BackgroundSettings } from "./background-settings";

const toggle = (name: string) => page.getByRole("switch", { name, exact: true });

test("the switches show what the host holds, also after a change that it refused", async () => {
  const held = { openAtLogin: false, trayIcon: true, trayPlace: "menu-bar" } as const;
  // Whatever is asked, the answer has the tray icon off. Turning on opening at login thus gives
  // true for that switch and turns the other one off.
  const set = vi.fn<BackgroundSetting["set"]>(async (change) => ({ ...held, ...change, trayIcon: false }));
  await renderScreen(<BackgroundSettings background={{ read: async () => held, set }} />);
  await toggle("Open at login").click();
  await expect.element(toggle("Open at login")).toBeChecked();
  await expect.element(toggle("Show Vesk in the menu bar")).not.toBeChecked();

  set.mockRejectedValueOnce(new Error("Refused"));
  await toggle("Show Vesk in the menu bar").click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("Something went wrong");
  // The click asked for true, but the rejection leaves the last answer in place, which was false.
  await expect.element(toggle("Show Vesk in the menu bar")).not.toBeChecked();
  expect(set.mock.calls).toEqual([[{ openAtLogin: true }], [{ trayIcon: true }]]);
});
