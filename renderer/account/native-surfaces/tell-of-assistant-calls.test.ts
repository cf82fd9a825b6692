/*
 * Tests what an assistant's call leaves outside the window and inside it, while it rings and after
 * nobody took it. `setUp` puts real window notices between the code under test and a fake system,
 * which keeps its banners in a map; toasts are collected from the notices themselves. Each test
 * then drives the fake calls and compares `told()`, which lists banners first and toasts second.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import type { AccountSession } from "@/renderer/account/account-session";
import { createFakeSessionCalls } from "@/renderer/calls/testing/fake-session-calls";
import type { Notifications } from "@/renderer/platform/host/notifications";
import { createWindowNotices } from "@/renderer/platform/host/window-notices";
import { DEFAULT_NOTIFICATION_SETTINGS } from "@/renderer/platform/settings/desktop-settings";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { tellOfAssistantCalls } from "./tell-of-assistant-calls";

// The ring is told from a `setTimeout`, so the tests must decide when that runs.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** “main” is the chat with the assistant. */
function setUp() {
  // `hasFocus` reads this object each time it is called, so a test can still move the focus after
  // `setUp`.
  const window = { isFocused: false };
  vi.stubGlobal("document", { visibilityState: "visible", hasFocus: () => window.isFocused });
  onTestFinished(() => void vi.unstubAllGlobals());
  const parts = createFakeSessionCalls();
  const settings = createObservableValue(DEFAULT_NOTIFICATION_SETTINGS);
  const threadInSight = createObservableValue<string | undefined>(undefined);
  const banners = new Map<string, string>();
  const toasts = new Map<string, string>();
  const system = {
    // `Map.set` returns the map, so this gives `true`, as if the system had shown the banner.
    show: ({ id, body }) => Boolean(banners.set(id, body)),
    remove: (ids) => ids.forEach((id) => void banners.delete(id)),
  } as Partial<Notifications> as Notifications;
  const { notifications, notices } = createWindowNotices(system, settings, {
    threadInSight,
    callIn: () => (parts.calls.incoming.getSnapshot() ? "rings" : undefined),
  });
  notices.foregroundMessages.subscribe(({ notification: { id, body }, toast, signal }) => {
    toasts.set(id, `${body} ${toast}`);
    // A toast is taken back by aborting its signal, not through `remove`, so without this `told()`
    // would go on listing it.
    signal.addEventListener("abort", () => toasts.delete(id));
  });
  tellOfAssistantCalls({
    session: { account: { auth: { uid: "robin" } }, signal: new AbortController().signal } as AccountSession,
    ...{ notifications, settings, calls: parts.calls },
  });
  const ring = () => {
    parts.ringVesk();
    // Lets the timer in `tell` run. Without it, a test would look before the ring has been told.
    vi.advanceTimersByTime(1);
  };
  const told = () => [[...banners.values()], [...toasts.values()]];
  return { ...parts, window, settings, threadInSight, ring, told };
}

test("the assistant's call is told of while it rings, and never again by whoever has turned it away", () => {
  const { calls, ring, told } = setUp();
  ring();
  expect(told()).toEqual([["Incoming call"], []]);
  // Turning a call away ends it without its being missed, so the banner goes and no other follows.
  calls.incoming.decline();
  expect(told()).toEqual([[], []]);
});

test.each([
  ["at the window, in its chat", true, false, [[], ["Missed call stays"]]],
  ["elsewhere", false, false, [["Missed call"], ["Missed call stays"]]],
  ["elsewhere and wants no notifications", false, true, [[], ["Missed call stays"]]],
])("a call that nobody takes waits in the window for whoever is %s", (_, isFocused, isPaused, expected) => {
  const { call, missVesk, window, settings, threadInSight, ring, told } = setUp();
  window.isFocused = isFocused;
  if (isFocused) threadInSight.set("main");
  settings.set({ ...DEFAULT_NOTIFICATION_SETTINGS, enabled: !isPaused });
  ring();
  // The missed call replaces the ring in one step. Its toast reads "Missed call stays", the body
  // followed by the kind of toast, and appears in all three cases; the banner comes only for
  // someone who is elsewhere and wants notifications.
  missVesk();
  expect(told()).toEqual(expected);

  // The chat shows nothing of it.
  threadInSight.set(undefined);
  // Coming back to the chat counts as seeing it, yet must not clear the notice, since the chat has
  // no message about the call.
  threadInSight.set("main");
  expect(told()).toEqual(expected);
  // Being in a call with the assistant is what makes the missed one old news, and it clears banner
  // and toast alike.
  call.set({ phase: "connecting", threadId: "main" });
  expect(told()).toEqual([[], []]);
});
