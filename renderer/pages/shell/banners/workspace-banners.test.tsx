/*
 * Renders the banners in a real browser page against fakes whose state the tests change by hand,
 * and checks which banner wins, when it appears and what its buttons do. One helper mounts
 * everything and hands back the observables and mocks; another waits until a permission has been
 * read and drawn. Several tests mount twice to act out a second run, relying on the dismissal
 * saved by the first. Where time matters, only the timeouts are faked, and animation frames stay
 * real.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { beforeEach, expect, type Mock, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { NotificationPermission } from "@/packages/desktop-contract/native";
import { createFakeGroupCall } from "@/renderer/calls/testing/fake-group-call";
import { createFakeSessionCalls } from "@/renderer/calls/testing/fake-session-calls";
import type { ConnectionStatus } from "@/renderer/chat/connection/connection";
import { RECORDING } from "@/renderer/chat/outbox/recording";
import type { StorageStatus } from "@/renderer/chat/outbox/shared-records";
import type { Stranded } from "@/renderer/chat/outbox/stranded";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import { markPlatform } from "@/renderer/design/foundation/current-platform";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import type { LostWork } from "@/renderer/platform/host/lost-work";
import { nextPaint } from "@/renderer/platform/next-paint";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { createUnsavedForms } from "@/renderer/platform/state/unsaved-forms";
import { WorkspaceBanners } from "./workspace-banners";

// A saved dismissal would otherwise hide the banner in the next test. Within a test it must
// survive, as some of them mount a second time.
beforeEach(() => localStorage.clear());

/**
 * The access function plays the system: called with true it may prompt, otherwise it only reports.
 * Everything else starts out quiet, with a live connection, current storage and no drafts, so a
 * test sets just what it is about.
 */
async function showBanners(
  access: (prompt: boolean) => Promise<NotificationPermission>,
  lostWork?: LostWork,
) {
  const call = createFakeGroupCall();
  const connection = createObservableValue<ConnectionStatus>("live");
  const storage = createObservableValue<StorageStatus>("current");
  const texts = createObservableValue<ReturnType<Stranded["getSnapshot"]>>([]);
  // Removes the draft for real, so that a test can see the next one take its place.
  const giveUp = vi.fn((id: string) =>
    texts.set(texts.getSnapshot().filter(({ threadId }) => threadId !== id)),
  );
  const unfinished = createUnfinished(undefined, NEVER_ABORTED);
  const transcribe = vi.fn(async () => "");
  // Only transcribe is needed for the retry, so the casts let one method stand for a whole
  // conversation.
  const conversation = (): never => ({ transcribe }) as never;
  // Holds the listeners of the mounted banner. They leave it on unmount, so a block reaches nobody
  // after that.
  const blocked = new Set<() => void>();
  const permission = {
    access,
    openSettings: vi.fn(async () => {}),
    onBlocked(listener: () => void) {
      blocked.add(listener);
      return () => void blocked.delete(listener);
    },
  };
  const unsavedForms = createUnsavedForms(NEVER_ABORTED);
  // Observable in itself for "required", with a second observable for "waiting", so the two can
  // change apart.
  const updateRequirement = {
    ...createObservableValue(false),
    isWaiting: createObservableValue(false),
    update: vi.fn(async () => {}),
  };
  const { unmount } = await render(
    <QueryClientProvider client={createQueryClient()}>
      <ToastProvider>
        <WorkspaceBanners
          chat={{
            connection,
            storage,
            stranded: { ...texts, giveUp },
            unfinished,
            conversation,
            flush: async () => {},
          }}
          system={{ notificationPermission: permission, lostWork, updateRequirement }}
          calls={{ groupCalls: { ...createFakeSessionCalls().groupCalls, call } }}
          unsavedForms={unsavedForms}
        />
      </ToastProvider>
    </QueryClientProvider>,
  );
  // Acts as a system that has just held back a notification.
  const block = () => {
    for (const listener of blocked) listener();
  };
  const chat = { connection, storage, texts, giveUp, unfinished, transcribe };
  return { ...chat, call, permission, block, unsavedForms, updateRequirement, unmount };
}

/** Until the banner has what the system then says. */
async function untilRead<Result>(access: Mock, cause: () => Result): Promise<Awaited<Result>> {
  // Earlier reads are forgotten first, so that only one caused by this step can end the wait.
  access.mockClear();
  const result = await cause();
  // Looks at settled results, not at calls: a read that has begun hasn't told the banner anything
  // yet.
  await expect.poll(() => access.mock.settledResults.length).toBeGreaterThan(0);
  // Gives the answer time to be drawn. Without it, a check that the bar is closed could pass on
  // the state before the answer.
  await nextPaint();
  return result;
}

const bar = page.getByRole("status");
const press = (name: string) => page.getByRole("button", { name }).click();
/**
 * Looks at the attribute instead of the element's presence, so it also holds for a bar that stays
 * in the page while closed.
 */
const expectClosed = () => expect.element(bar).not.toHaveAttribute("data-open");

test("the notification banner follows a refusal to the system's settings, and goes once they allow it", async () => {
  let state: NotificationPermission = "not-determined";
  // Keeps the system's prompt open for as long as the test wants to see the waiting message.
  const prompt = Promise.withResolvers<void>();
  const { permission } = await showBanners(async (asks) => {
    if (asks) await prompt.promise;
    return state;
  });
  await press("Turn on");
  await expect.element(bar).toHaveTextContent("Waiting for your computer’s answer…");
  // Set before the prompt is let go, since access returns the state as it is after the wait.
  state = "denied";
  prompt.resolve();
  await press("Open settings");
  expect(permission.openSettings).toHaveBeenCalledOnce();
  await expect.element(bar).toHaveTextContent("are off in your computer’s settings");

  state = "authorized";
  // The window regaining focus is what has the permission read again here, as when somebody
  // returns from the system's settings.
  window.dispatchEvent(new Event("focus"));
  await expectClosed();
});

// Both banners are due from the start, because the permission is denied too. Forgetting the lost
// work uncovers the lesser one.
test("what was lost is told first, until the person has read it", async () => {
  const lost = createObservableValue(true);
  await showBanners(async () => "denied", { ...lost, forget: () => lost.set(false) });
  await expect.element(bar).toHaveTextContent("closed before everything was saved");
  await press("Dismiss");
  await expect.element(bar).toHaveTextContent("are off in your computer’s settings");
});

test("a dismissed notification banner comes back for the first missed message only", async () => {
  const access = vi.fn(async () => "denied" as const);
  const { unmount } = await showBanners(access);
  await press("Dismiss");
  await expectClosed();
  // The first dismissal saved "request". The second mount starts with that answer and with nothing
  // missed, so it shows no banner.
  await unmount();

  const { block, storage, call, unsavedForms } = await untilRead(access, () => showBanners(access));
  await expectClosed();
  block();
  await expect.element(bar).toHaveTextContent("You missed a message");
  await press("Dismiss");
  // The second dismissal saved "missed", so another block no longer brings the banner back.
  block();
  await expectClosed();

  storage.set("outdated");
  // Being in a call puts one question before the reload, and the unsaved form below puts a second
  // one after it.
  call.set({ phase: "connected", threadId: "t" });
  await press("Reload");
  const question = page.getByRole("alertdialog");
  await expect.element(question).toHaveTextContent("You’ll leave the call");
  unsavedForms.of<string>("sign-in", "browser form").set("robin@harbour.example");
  await question.getByRole("button", { name: "Reload" }).click();
  // Declining the second question reloads nothing, so the outdated banner is still there with its
  // button.
  await press("Keep editing");
  await expect.element(page.getByRole("button", { name: "Reload" })).toBeVisible();
});

test.for([
  { platform: "mac", atStart: "denied" },
  // Only a notification that it holds back shows that it refuses them.
  { platform: "windows", atStart: "authorized" },
] as const)("on $platform, a dismissed refusal is news again after a permission", async (system) => {
  markPlatform(system.platform);
  // Takes the mark off again, so that the platform doesn't leak into later tests.
  onTestFinished(() => markPlatform());
  let state: NotificationPermission;
  const access = vi.fn(async () => state);
  // Changes the system's answer first and then causes the read, so that the read can't return the
  // former answer.
  const answer = <Result,>(next: NotificationPermission, cause: () => Result) => {
    state = next;
    return untilRead(access, cause);
  };

  const first = await answer(system.atStart, () => showBanners(access));
  await answer("denied", first.block);
  await expect.element(bar).toHaveTextContent("You missed a message");
  await press("Dismiss");
  await first.unmount();

  // The second run begins with "missed" saved, so this denial stays silent even though a
  // notification is held back.
  const { block } = await answer(system.atStart, () => showBanners(access));
  await answer("denied", block);
  await expectClosed();
  // On Windows this permission counts as sure only because a denial was seen just before in the
  // same mount. It clears the saved answer, and the next denial shows again.
  await answer("authorized", () => window.dispatchEvent(new Event("focus")));
  await answer("denied", block);
  await expect.element(bar).toHaveTextContent("You missed a message");
});

test("a text from a chat that is gone can be copied until it is deleted, which asks first", async () => {
  const writeText = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  const { texts, giveUp } = await showBanners(async () => "authorized");
  // 14 characters repeated 20 times make 280. The copy is held against all of them, not against
  // the preview in the bar.
  const text = "Half a novel. ".repeat(20);
  texts.set([
    { threadId: "gone", text },
    { threadId: "left", text: "The rest" },
  ]);
  await expect.element(bar).toHaveTextContent("You’re no longer in the chat with this draft. Half a novel.");
  await press("Copy");
  await expect.poll(() => writeText.mock.calls).toEqual([[text]]);
  // The second click of a double click must not confirm the question that the first one opened.
  await page.getByRole("button", { name: "Delete" }).dblClick();
  expect(giveUp).not.toHaveBeenCalled();
  const question = page.getByRole("alertdialog");
  await question.getByRole("button", { name: "Delete" }).click();
  await expect.element(bar).toHaveTextContent("The rest");
  // Only the draft that was asked about is given up, although the other has become the first by
  // then.
  expect(giveUp.mock.calls).toEqual([["gone"]]);
  await expect.element(question).not.toBeInTheDocument();
  await press("Delete");
  await question.getByRole("button", { name: "Delete" }).click();
  await expectClosed();
});

test("a banner waits for a still hand, and one that is sent away doesn’t", async () => {
  const { texts } = await showBanners(async () => "authorized");
  // Animation frames aren't in the list, so the awaits on them still end while the timeouts stand
  // still.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  // The hand has just moved, so the new banner has to wait. The 500 ms below are enough for it to
  // count as still.
  dispatchEvent(new PointerEvent("pointermove"));
  texts.set([{ threadId: "gone", text: "Half a novel" }]);
  await new Promise(requestAnimationFrame);
  await expectClosed();
  vi.advanceTimersByTime(500);
  await expect.element(bar).toHaveTextContent("Half a novel");
  // Sends the click straight to the element. A real click would move the pointer, and that would
  // count as a moving hand.
  const remove = async (button = page.getByRole("button", { name: "Delete" })) => {
    await expect.element(button).toBeInTheDocument();
    button.element().dispatchEvent(new MouseEvent("click", { bubbles: true }));
  };
  await remove();
  await remove(page.getByRole("alertdialog").getByRole("button", { name: "Delete" }));
  // No time is advanced after the deletion, so the bar can close only if sending it away skips the
  // wait.
  await expectClosed();
});

test("the loss of the network shows once it lasts, and only while the service isn’t heard", async () => {
  const { connection } = await showBanners(async () => "authorized");
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const isOnline = vi.spyOn(navigator, "onLine", "get").mockReturnValue(false);
  onTestFinished(() => {
    vi.useRealTimers();
    isOnline.mockRestore();
  });
  // The frame before lets effects start their timers, and the one after lets what the timers
  // changed be drawn.
  const pass = async (ms: number) => {
    await new Promise(requestAnimationFrame);
    vi.advanceTimersByTime(ms);
    await new Promise(requestAnimationFrame);
  };
  const lose = () => {
    connection.set("connecting");
    window.dispatchEvent(new Event("offline"));
  };
  // Two spells of 4 s with a recovery between them: 8 s in all, yet the bar stays closed, because
  // the recovery ends the count.
  lose();
  await pass(4_000);
  connection.set("live");
  await pass(4_000);
  await expectClosed();
  lose();
  await pass(5_000);
  // The first 5 s make the loss a long one. The bar then needs its own wait for a still hand.
  await pass(500);
  await expect.element(bar).toHaveTextContent("You’re offline.");
  // The browser still says it is offline, but the service is heard, and that is what counts.
  connection.set("connected");
  await pass(500);
  await expectClosed();

  isOnline.mockReturnValue(true);
  connection.set("unreachable");
  await pass(5_000);
  await pass(500);
  await expect.element(bar).toHaveTextContent("can’t be reached");
  isOnline.mockReturnValue(false);
  lose();
  // The trouble changes its kind without ending, so the 5 s don't start over and the words change
  // without any wait.
  await pass(0);
  expect(bar.element().textContent).toContain("You’re offline.");
});

test("what was said in a chat that is gone can be transcribed again", async () => {
  const { texts, unfinished, transcribe } = await showBanners(async () => "authorized");
  // Stored under the same thread id as the stranded draft, which is how the retry finds its clip.
  // The draft's text is empty, so the banner speaks of audio.
  unfinished.set({ kind: RECORDING, threadId: "gone" }, { clip: new Blob(["Hello"]), filename: "a.webm" });
  texts.set([{ threadId: "gone", text: "" }]);
  await expect.element(bar).toHaveTextContent("You’re no longer in the chat with this draft. Audio");
  await press("Try again");
  await expect.poll(() => transcribe.mock.calls.length).toBe(1);
});

test("a required update that waits for the person or for an app can be begun from the banner, once", async () => {
  const { updateRequirement } = await showBanners(async () => "authorized");
  const begun = Promise.withResolvers<void>();
  // Left unsettled, so that the button stays busy while the test changes the reason for the
  // banner.
  updateRequirement.update.mockReturnValue(begun.promise);
  updateRequirement.isWaiting.set(true);
  const update = page.getByRole("button", { name: "Update now" });
  await update.dblClick();
  await expect.element(update).toHaveAttribute("aria-busy", "true");
  // Becomes required before it stops waiting, so there is a reason for the banner throughout.
  updateRequirement.set(true);
  updateRequirement.isWaiting.set(false);
  begun.resolve();
  await expect.element(update).toBeEnabled();
  // Neither the second click nor the change of reason may begin the update again.
  expect(updateRequirement.update).toHaveBeenCalledOnce();
});
