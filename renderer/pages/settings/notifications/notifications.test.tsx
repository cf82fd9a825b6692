/*
 * Tests the wording of a pause, the life of a pause in the settings and the permission row with
 * its failures. The components run in a real browser against small in-memory settings and
 * permission objects. Real time is used for the clicks, and a faked clock only where hours or a
 * midnight have to pass. Window focus events play the person's return to the app.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { NotificationPermission } from "@/packages/desktop-contract/native";
import { accessibilityFaults, renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { COLORS } from "@/renderer/design/foundation/tokens/tokens";
import { DEFAULT_NOTIFICATION_SETTINGS } from "@/renderer/platform/settings/desktop-settings";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { NotificationChoices } from "./notification-choices";
import { NotificationPermissionSection } from "./notification-permission-section";
import { pausedUntilText } from "./paused-until-text";

/**
 * Names are matched exactly, since a partial match could also find longer names that contain the
 * same word.
 */
const button = (name: string) => page.getByRole("button", { name, exact: true });
const toggle = (name: string) => page.getByRole("switch", { name, exact: true });
const HOUR_MS = 3_600_000;

// All three ends are read from 20 May at 20:00; months count from zero, so 4 is May. They cover
// the same day, the next day and a day further on, which is named by its weekday.
test.each([
  [new Date(2026, 4, 20, 21, 30), "Paused until 9:30 PM"],
  [new Date(2026, 4, 21, 8), "Paused until tomorrow at 8:00 AM"],
  [new Date(2026, 4, 22, 8), "Paused until Friday at 8:00 AM"],
])("a pause until %s reads “%s”", (end, text) => {
  // Time formatting may put a narrow no-break space before "PM", so any whitespace is turned into
  // a plain space before comparing.
  expect(pausedUntilText(end, new Date(2026, 4, 20, 20), "system").replace(/\s/g, " ")).toBe(text);
});

test("a pause shows until when, ends by itself, and waits while notifications are off", async () => {
  const record = createObservableValue(DEFAULT_NOTIFICATION_SETTINGS);
  await renderScreen(
    <main style={{ background: COLORS.surface }}>
      <NotificationChoices settings={{ ...record, publish: record.set }} />
    </main>,
  );
  expect(await accessibilityFaults()).toEqual([]);
  await button("Pause").click();
  await page.getByRole("menuitem", { name: "For 1 hour" }).click();
  await expect.element(page.getByText(/^Paused until/)).toBeVisible();
  // The end should be an hour after the click. Ten seconds are allowed for the time between the
  // click and this check.
  expect(record.getSnapshot().pausedUntil).toBeGreaterThan(Date.now() + HOUR_MS - 10_000);
  // Otherwise it goes to what had it before the settings, and the next letters into the chat behind them.
  await expect.element(button("Resume")).toHaveFocus();
  await button("Resume").click();
  // Resuming removes the focused button as well, so focus has to move to the one that takes its
  // place.
  await expect.element(button("Pause")).toHaveFocus();

  // Only the date and the timeouts are faked; other timers keep running. It is 23:00, so a pause
  // until 8:00 is nine hours away and belongs to the next day.
  vi.useFakeTimers({ toFake: ["Date", "setTimeout", "clearTimeout"], now: new Date(2026, 4, 20, 23) });
  // Restores the real clock even if an assertion fails before the call further down.
  onTestFinished(() => void vi.useRealTimers());
  record.set({ ...record.getSnapshot(), pausedUntil: new Date(2026, 4, 21, 8).getTime() });
  await expect.element(page.getByText(/^Paused until tomorrow/)).toBeVisible();
  vi.setSystemTime(new Date(2026, 4, 21, 7));
  // Moving the clock past midnight doesn't redraw anything by itself. The focus event makes the
  // row look at the day again, and "tomorrow" goes away.
  window.dispatchEvent(new Event("focus"));
  await expect.element(page.getByText(/^Paused until 8/)).toBeVisible();
  // From 7:00 an hour leads exactly to the end at 8:00, so the pause must already be over at that
  // moment.
  vi.advanceTimersByTime(HOUR_MS);
  await expect.element(button("Pause")).toBeVisible();
  vi.useRealTimers();

  await toggle("Notify me of new messages").click();
  await expect.element(button("Pause")).toBeDisabled();
  await expect.element(toggle("Play a sound")).toBeDisabled();
  await toggle("Unread count on the app icon").click();
  // The switch turned off only enabled; sound and preview keep their values although their
  // controls are disabled. The badge could still be changed.
  expect(record.getSnapshot()).toMatchObject({ enabled: false, sound: true, preview: true, badge: false });
});

test("the permission follows the person to the system's settings and back, through failures", async () => {
  // Read again on each access call, so assigning it changes what the next check answers. An Error
  // makes the check fail.
  let state: NotificationPermission | Error = new Error("No answer");
  const permission = {
    access: vi.fn(async () => {
      if (state instanceof Error) throw state;
      return state;
    }),
    openSettings: vi.fn(async () => {}),
    // Returns an unsubscribe function, as a subscriber expects; the event never fires here.
    onBlocked: () => () => {},
  };
  await renderScreen(<NotificationPermissionSection permission={permission} />);
  await expect.element(page.getByText("Vesk couldn’t check. Try again.")).toBeVisible();
  state = "not-determined";
  await button("Try again").click();
  await expect.element(button("Turn on")).toBeVisible();

  // Only the next call fails. The text that follows is about the failed action and replaces the
  // one for the permission state.
  permission.openSettings.mockRejectedValueOnce(new Error("Refused"));
  await button("Open settings").click();
  await expect
    .element(page.getByText("Vesk couldn’t check whether it’s allowed to notify you."))
    .toBeVisible();
  state = "denied";
  // Coming back to the window is what triggers a new reading, which finds the permission denied.
  window.dispatchEvent(new Event("focus"));
  await expect.element(page.getByText("Off in your computer’s settings.")).toBeVisible();
  await expect.element(button("Turn on")).not.toBeInTheDocument();
});
