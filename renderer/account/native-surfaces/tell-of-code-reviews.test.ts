/*
 * Tests that a waiting code review brings one notification and that the notification goes when the
 * review does. The review is already there before the device has any services, so the test also
 * covers the late start. Everything is driven through two observables, the device and its sources,
 * and read from the mocked `show` and `remove`.
 */
import { expect, test, vi } from "vitest";
import type { AccountSession } from "@/renderer/account/account-session";
import type { DeviceServices, SessionDevice } from "@/renderer/account/device/session-device";
import type { Notifications } from "@/renderer/platform/host/notifications";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { DEFAULT_NOTIFICATION_SETTINGS } from "@/renderer/platform/settings/desktop-settings";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleList, sampleStore, sampleThread } from "@/renderer/threads/testing/sample-threads";
import { tellOfCodeReviews } from "./tell-of-code-reviews";

test("a code that waits for the person is told of once, without the code, until it waits no more", () => {
  const session = {
    account: { auth: { uid: "robin" }, profileId: "robin" },
    chat: { threads: sampleStore(sampleList([sampleThread("trip", { title: "Trip" })])) },
    queryClient: createQueryClient(),
    signal: new AbortController().signal,
  } as unknown as AccountSession;
  // Starts without `messages`, as a computer does that has nothing to report yet.
  const sources = createObservableValue({});
  const wait = (codeReview: object | null) => sources.set({ messages: { codeReview } });
  const device = createObservableValue<DeviceServices | undefined>(undefined);
  const show = vi.fn<Notifications["show"]>(() => true);
  const remove = vi.fn<Notifications["remove"]>();
  tellOfCodeReviews({
    session,
    notifications: { show, remove } as unknown as Notifications,
    settings: createObservableValue(DEFAULT_NOTIFICATION_SETTINGS),
    device: device as unknown as SessionDevice,
  });

  const review = { id: "r1", threadId: "trip", host: "ferries.example", text: "Your code is 4711" };
  wait(review);
  // Only now is there something to subscribe to, and the review that already waits must be told
  // without a further change.
  device.set({ sources } as unknown as DeviceServices);
  // A copy is a new object with the same id, so it must not be told again.
  wait({ ...review });
  expect(show.mock.calls).toMatchObject([
    [{ id: "call-r1", body: "Can Vesk use this code for ferries.example?" }, "robin", "approval"],
  ]);
  // Looks through everything passed to `show`, since the code could slip out in another field than
  // the body.
  expect(JSON.stringify(show.mock.calls)).not.toContain("4711");
  expect(remove).not.toHaveBeenCalled();
  // `null` means that no review waits. The removal names `call-r1`, the prefix and the review's
  // id, just as it was shown.
  wait(null);
  expect(remove.mock.calls).toEqual([[["call-r1"]]]);
});
