/*
 * Drives the alerts with a fake call and watches what the person gets to see, what is asked of the
 * call and what is reported to analytics. The fake starts out connected and is changed only after
 * rendering, because the alerts react to the step from one state to the next and not to the state
 * they start with.
 */
import { StrictMode } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { GroupCallState } from "@/renderer/calls/records/group-call-state";
import { connectedCall, createFakeGroupCall } from "@/renderer/calls/testing/fake-group-call";
import { AnalyticsProvider } from "@/renderer/design/foundation/analytics/analytics-provider";
import { createScreenTracker } from "@/renderer/design/foundation/analytics/screen-tracker";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { GroupCallAlerts } from "./group-call-alerts";
import "@/renderer/design/foundation/tokens/tokens.css";

/**
 * Both kinds dismiss the call, but only “denied” brings up the sheet, as the rows below show.
 */
const blocked = (access: "denied" | "declined") =>
  ({ phase: "failed", failure: { kind: "microphone", access } }) as const;
const UNAVAILABLE = { phase: "failed", failure: { kind: "unavailable" } } as const;

/**
 * A row without `sheet` expects no dialog, and one without `dismissed` expects that nothing was
 * asked of the call.
 */
type Told = Readonly<{ sheet?: string; toast?: string; dismissed?: boolean }>;

test.for<[what: string, change: Partial<GroupCallState>, told: Told, isShowing?: boolean]>([
  ["ends", { phase: "ended" }, { toast: "Call ended" }],
  ["ends on its own screen", { phase: "ended" }, {}, true],
  ["ends with its chat", { phase: "ended", threadId: undefined }, { toast: "Call ended" }, true],
  [
    "wants its host’s consent",
    { phase: "failed", failure: { kind: "unavailable", waitingForHost: true } },
    { toast: "The host has to let you in first" },
  ],
  ["fails", UNAVAILABLE, { toast: "The call couldn’t be connected" }],
  [
    "finds the microphone off",
    blocked("denied"),
    { sheet: "Microphone access is off", dismissed: true },
    true,
  ],
  ["is told no to its question for the microphone", blocked("declined"), { dismissed: true }],
  ["finds the camera off", { cameraError: "permission" }, { sheet: "Camera access is off" }],
])("a call that %s", async ([, change, told, isShowing]) => {
  const { call } = await showAlerts(isShowing);
  call.set(change);
  if (told.sheet) {
    await expect.element(page.getByRole("alertdialog", { name: told.sheet })).toBeVisible();
  }
  if (told.toast) await expect.element(page.getByText(told.toast)).toBeVisible();
  // The whole record is compared, so a second dismissal or any other request fails the row as
  // well.
  expect(call.asked).toEqual(told.dismissed ? [["dismiss"]] : []);
  expect(page.getByRole("alertdialog").elements()).toHaveLength(told.sheet ? 1 : 0);
});

test("a blocked camera is explained once, and either answer is reported alone", async () => {
  const { call, reported, openCameraSettings } = await showAlerts();
  const sheet = page.getByRole("alertdialog");
  call.set({ cameraError: "permission" });
  await sheet.getByRole("button", { name: "Open settings" }).click();
  await expect.element(sheet).not.toBeInTheDocument();
  expect(openCameraSettings).toHaveBeenCalledOnce();

  // An unrelated change carries the same `cameraError` along. The sheet opens only on the step
  // from another value to “permission”, so it has to stay closed here.
  call.set({ muted: true });
  await expect.element(sheet).not.toBeInTheDocument();
  // Clearing the error first makes the next one a new step, which opens the sheet again.
  call.set({ cameraError: undefined });
  call.set({ cameraError: "permission" });
  await expect.element(sheet).toBeVisible();
  // Escape closes the sheet without a press on either button, and is expected to count as “not
  // now”.
  await userEvent.keyboard("{Escape}");
  await expect.element(sheet).not.toBeInTheDocument();
  // One entry for each answer: opening the settings closes the sheet too, yet must not add a
  // `camera_not_now` of its own.
  expect(reported()).toEqual(["camera_settings", "camera_not_now"]);
});

async function showAlerts(isShowing = false) {
  const call = createFakeGroupCall(connectedCall());
  const openCameraSettings = vi.fn();
  const analytics = { track: vi.fn(), elementTapped: vi.fn(), screenView: vi.fn() };
  const tracker = createScreenTracker({ analytics, pageVisibility: createObservableValue(true) });
  await render(
    <AnalyticsProvider analytics={analytics} tracker={tracker}>
      <ToastProvider>
        <GroupCallAlerts
          call={call}
          isShowing={isShowing}
          openMicrophoneSettings={() => {}}
          openCameraSettings={openCameraSettings}
        />
      </ToastProvider>
    </AnalyticsProvider>,
    { wrapper: StrictMode },
  );
  return {
    call,
    openCameraSettings,
    // Keeps the first argument of each tap, the element's name, and drops the rest.
    reported: () => analytics.elementTapped.mock.calls.map(([name]) => name),
  };
}
