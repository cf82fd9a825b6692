/*
 * Checks what pressing an action in the chat list does to a thread: it shows at once, is settled
 * by the service's answer, and archiving can be undone. withChanges() builds a device with one
 * open window and binds the changes to that window's thread store, with mocks in place of the undo
 * offer and the failure notice. The tests arm a fault for the next request on a route, press, and
 * then let fake time pass. They compare shown(), the window's view, with saved(), the service's
 * own record.
 */
import { describe, expect, it, vi } from "vitest";
import type { AccountSession } from "@/renderer/account/account-session";
import type { Thread } from "@/renderer/chat/model/thread";
import { createThreadChanges } from "@/renderer/pages/chat-list/model/thread-changes";
import { setThreadPreferencesChecked } from "@/renderer/pages/chat-list/set-thread-preferences-checked";
import { createChatDevice, pass } from "./chat-device";

const PREFERENCES = "PUT api/v1/threads/:thread/preferences";
const REFUSAL = { refuse: { status: 400 } };
const SLOW_MS = 1_000;

/** The list's changes, bound to the engine as the sidebar binds them. */
async function withChanges() {
  const device = createChatDevice();
  const window = await device.openWindow();
  const store = window.threads;
  const offerUndo = vi.fn<(ids: readonly string[], undo: () => Promise<unknown>) => void>();
  const tellFailure = vi.fn();
  const changes = createThreadChanges(() => ({
    store,
    onChangePreferences: store.setPreferences,
    onMarkRead: store.markRead,
    onMarkUnread: store.markUnread,
    onReorderPins: store.setPinOrder,
    offerUndo,
    tellFailure,
  }));
  return {
    ...device,
    window,
    store,
    changes,
    offerUndo,
    async undo() {
      // Runs the function from the latest undo offer, so the result is undefined if none was made.
      // Both outcomes are handled before time passes, so a refused undo becomes false and not an
      // unhandled rejection.
      const undone = offerUndo.mock.lastCall?.[1]().then(
        () => true,
        () => false,
      );
      await pass();
      return undone;
    },
    /** Since the last time that it was asked. */
    hasFailed() {
      const [isTold, ...again] = tellFailure.mock.calls;
      // Clearing makes the next call speak only of what came after this one. More than one notice
      // since the last call fails the test by itself.
      tellFailure.mockClear();
      expect(again).toEqual([]);
      return isTold !== undefined;
    },
    shown: (threadId: string) => store.peek(threadId) as Thread,
    saved: (threadId: string) => device.chat.threads().find(({ id }) => id === threadId),
  };
}

describe("archiving", () => {
  it("shows at once, and offers one undo for those that the service took", async () => {
    const { service, threads, changes, shown, saved, offerUndo, undo, hasFailed } = await withChanges();
    const ids = [threads.theo, threads.lisbon, threads.taxes];
    // The refusal meets the first of the three requests, which is that of theo because ids begins
    // with it. That is why theo alone flips back below and is missing from the offer.
    service.faults.next(PREFERENCES, REFUSAL);
    changes.archiveMany(ids.map(shown));
    expect(ids.map((id) => shown(id).isArchived)).toEqual([true, true, true]);
    expect(offerUndo).not.toHaveBeenCalled();

    await pass();
    expect(ids.map((id) => shown(id).isArchived)).toEqual([false, true, true]);
    expect(offerUndo).toHaveBeenCalledExactlyOnceWith(
      [threads.lisbon, threads.taxes],
      expect.any(Function),
      undefined,
    );
    expect(hasFailed()).toBe(true);

    expect(await undo()).toBe(true);
    // Archiving takes a pin away, so an undo that only cleared is_archived would leave lisbon
    // unpinned. Taxes had no pin and must not gain one.
    expect(saved(threads.lisbon)).toMatchObject({ is_archived: false, is_pinned: true });
    expect(saved(threads.taxes)).toMatchObject({ is_archived: false, is_pinned: false });
  });

  it("is found out when the answer is lost, and so is its undo", async () => {
    const { service, threads, changes, shown, offerUndo, undo, hasFailed } = await withChanges();
    // The service carries the change out but its answer is lost. The thread must stay archived
    // with no failure told, and the undo must be offered as usual.
    service.faults.next(PREFERENCES, { lose: "answer" });
    changes.archive(shown(threads.taxes));
    await pass();
    expect([shown(threads.taxes).isArchived, hasFailed()]).toEqual([true, false]);
    expect(offerUndo).toHaveBeenCalledOnce();

    service.faults.next(PREFERENCES, { lose: "request" });
    expect(await undo()).toBe(true);
    expect([shown(threads.taxes).isArchived, hasFailed()]).toEqual([false, false]);
  });

  it("takes a second press on a row that is still drawn for nothing", async () => {
    const { threads, changes, shown, offerUndo, requestsTo } = await withChanges();
    // This row is read before the first press, so on the second it still says that the thread
    // isn't archived. The store has to be asked, not the row.
    const drawn = shown(threads.lisbon);
    changes.archive(drawn);
    changes.archive(drawn);
    await pass();
    expect([offerUndo.mock.calls.length, requestsTo(PREFERENCES).length]).toEqual([1, 1]);
  });

  it("undoes nothing in a thread that was restored or deleted meanwhile, and can undo after a refusal", async () => {
    const { service, chat, threads, store, changes, shown, undo, requestsTo } = await withChanges();
    changes.archiveMany([threads.lisbon, threads.taxes, threads.theo].map(shown));
    await pass();
    store.setPreferences(threads.lisbon, { isArchived: false });
    chat.deleteThread({ thread: threads.taxes });
    await pass();

    // Lisbon was restored and taxes deleted, so theo is all that is left to undo and exactly one
    // request goes out. It is refused, which must leave the same undo function usable for the
    // second call.
    const sent = requestsTo(PREFERENCES).length;
    service.faults.next(PREFERENCES, REFUSAL);
    expect(await undo()).toBe(false);
    expect(requestsTo(PREFERENCES).length).toBe(sent + 1);
    expect([shown(threads.lisbon).isPinned, shown(threads.theo).isArchived]).toEqual([false, true]);
    expect(await undo()).toBe(true);
    expect(shown(threads.theo).isArchived).toBe(false);
  });

  it("puts pinned threads back where they were", async () => {
    const { threads, store, changes, shown, undo } = await withChanges();
    const pins = () =>
      store
        .getSnapshot()
        .threads.filter(({ isPinned }) => isPinned)
        .map(({ id }) => id);
    // Pinning one at a time, with each answer awaited, gives the pins a settled order. Lisbon is
    // pinned from the start, so there are at least four, and archiving the first three leaves one
    // in place around which the others must return.
    for (const name of ["taxes", "theo", "maya"] as const) {
      await store.setPreferences(threads[name], { isPinned: true });
      await pass();
    }
    const before = pins();
    changes.archiveMany(before.slice(0, 3).map(shown));
    await pass();
    expect(await undo()).toBe(true);
    expect(pins()).toEqual(before);
  });
});

describe("a thread that is busy", () => {
  it("gets every change in its turn", async () => {
    const { service, threads, changes, shown, saved, offerUndo, undo, hasFailed } = await withChanges();
    const drawn = shown(threads.taxes);
    // Pin, mute and archive share this route, while marking unread has its own. Sent in turn, the
    // three slow answers come at about 1, 2 and 3 seconds, so at 2.5 the archiving is still open
    // and no undo may be offered.
    service.faults.next(PREFERENCES, { answerDelayMs: SLOW_MS, times: 3 });
    changes.togglePin(drawn);
    changes.toggleMute(drawn);
    changes.markUnread(drawn);
    changes.archive(drawn);
    await pass(2.5 * SLOW_MS);
    expect(offerUndo).not.toHaveBeenCalled();
    await pass(SLOW_MS);
    expect(saved(drawn.id)).toMatchObject({
      is_muted: true,
      is_archived: true,
      is_pinned: false,
      unread_count: 1,
    });

    service.faults.next(PREFERENCES, { answerDelayMs: SLOW_MS });
    changes.toggleMute(shown(drawn.id));
    // undo() moves the clock by nothing, so awaited alone it would wait for ever behind the slow
    // change of mute. The second pass() supplies the time for that.
    await Promise.all([undo(), pass(SLOW_MS)]);
    expect(saved(drawn.id)).toMatchObject({ is_muted: false, is_archived: false, is_pinned: true });
    expect(hasFailed()).toBe(false);
  });

  it("is said to have changed each time, though the next change shows by then", async () => {
    const { store, threads, saved } = await withChanges();
    const session = { chat: { threads: store } } as AccountSession;
    // All three are asked for before any is answered, so the store already shows the last value,
    // true, when the second call, for false, is settled. Judging a call by what the store shows
    // then would wrongly reject it.
    const outcomes = Promise.allSettled(
      [true, false, true].map((isMuted) => setThreadPreferencesChecked(session, threads.taxes, { isMuted })),
    );
    await pass();
    expect((await outcomes).map(({ status }) => status)).toEqual(["fulfilled", "fulfilled", "fulfilled"]);
    expect(saved(threads.taxes)).toMatchObject({ is_muted: true });
  });

  it("isn't reported as archived when it is deleted during the wait", async () => {
    const { service, chat, threads, changes, shown, offerUndo } = await withChanges();
    service.faults.next(PREFERENCES, { answerDelayMs: SLOW_MS });
    changes.toggleMute(shown(threads.taxes));
    changes.archive(shown(threads.taxes));
    // This puts the mute on its way with the archiving queued behind it. The thread is then
    // deleted before the archiving has had its turn.
    await pass();
    chat.deleteThread({ thread: threads.taxes });
    await pass(SLOW_MS);
    expect(offerUndo).not.toHaveBeenCalled();
  });
});

describe("a failure", () => {
  // Each action is paired with a thread that it really changes: lisbon has unread messages to mark
  // as read, and taxes has none.
  it.each([
    ["togglePin", "taxes", PREFERENCES],
    ["toggleMute", "taxes", PREFERENCES],
    ["archive", "taxes", PREFERENCES],
    ["markRead", "lisbon", "PUT api/v1/threads/:thread/read-position"],
    ["markUnread", "taxes", "POST api/v1/threads/:thread/unread"],
  ] as const)("of %s is told, and the thread is as it was", async (action, name, route) => {
    const { service, threads, changes, shown, offerUndo, hasFailed } = await withChanges();
    const before = shown(threads[name]);
    service.faults.next(route, REFUSAL);
    changes[action](before);
    // Without this check, an action that did nothing at all would pass the comparison with the old
    // state below.
    expect(shown(before.id)).not.toEqual(before);
    await pass();
    expect([shown(before.id), hasFailed(), offerUndo.mock.calls]).toEqual([before, true, []]);
  });

  it("is not what the end of the session is", async () => {
    const { service, threads, window, changes, shown, offerUndo, hasFailed } = await withChanges();
    service.faults.next(PREFERENCES, { answerDelayMs: SLOW_MS });
    changes.archive(shown(threads.taxes));
    await pass();
    // Ending the window's lifetime aborts the request that is under way. That must count neither
    // as a failure to tell nor as an archiving to undo.
    window.kill();
    await pass(SLOW_MS);
    expect([hasFailed(), offerUndo.mock.calls]).toEqual([false, []]);
  });
});
