import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { AccountSession } from "@/renderer/account/account-session";
import { createFakeSessionCalls } from "@/renderer/calls/testing/fake-session-calls";
import type { Notifications } from "@/renderer/platform/host/notifications";
import { DEFAULT_NOTIFICATION_SETTINGS } from "@/renderer/platform/settings/desktop-settings";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { tellOfAssistantCalls } from "./tell-of-assistant-calls";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("the assistant's call is told of while it rings, and stays as a missed one if nobody took it", () => {
  const { calls, ringVesk } = createFakeSessionCalls();
  const show = vi.fn<Notifications["show"]>(() => true);
  const remove = vi.fn<Notifications["remove"]>();
  const visibleThread = createObservableValue<string | undefined>(undefined);
  tellOfAssistantCalls({
    session: { account: { auth: { uid: "robin" } }, signal: new AbortController().signal } as AccountSession,
    notifications: { show, remove } as unknown as Notifications,
    settings: createObservableValue(DEFAULT_NOTIFICATION_SETTINGS),
    visibleThread,
    calls,
  });
  const told = () => show.mock.calls.splice(0).map(([{ body }, , wish]) => [body, wish]);

  ringVesk();
  expect(told()).toEqual([]);
  vi.advanceTimersByTime(1);
  expect(told()).toEqual([["Incoming call", "call"]]);
  calls.incoming.decline();
  expect(remove).toHaveBeenCalledOnce();
  expect(told()).toEqual([]);

  ringVesk();
  vi.advanceTimersByTime(30_000);
  calls.incoming.decline();
  expect(told()).toEqual([
    ["Incoming call", "call"],
    ["Missed call", "news"],
  ]);
  visibleThread.set("main");
  expect(remove).toHaveBeenCalledTimes(2);
});
