/*
 * Runs whole chat windows against a simulated service and checks the thread list, changes to
 * threads, new threads, and what is left of threads that go. A test takes a device, whose windows
 * share one service and one stored cache, acts either through a window's store and conversations
 * or directly on the service, and moves time on with `pass`. Then it compares the window's
 * snapshots, the service's rows and the number of requests made. Faults and event disturbances are
 * queued ahead of the step that they should hit, so their order relative to the actions is part of
 * each test. Time matters in the same way: a check before `pass` is about what shows at once, one
 * after it about what the service or storage brought.
 */
import { describe, expect, it, vi } from "vitest";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { RECORDING } from "@/renderer/chat/outbox/recording";
import { waitForThreadCreation, waitForThreadInList } from "@/renderer/chat/threads/wait-for-thread";
import { createChatFiltersApi } from "@/renderer/platform/account/chat-filters";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { clientsOf } from "./api-clients";
import { type ChatWindow, createChatDevice, draftOf, failureOf, pass, ROUTES } from "./chat-device";

/**
 * A recording has no text of its own, so a thread that goes with only this in it is stranded with
 * an empty text instead of being left out.
 */
const RECORDED = { clip: new Blob(["Hello"]), filename: "a.webm" };
/**
 * Has the name of the recording kind, but accepts every value except undefined. That lets one test
 * store a recording, an object with text and a list of files under the same kind, and find them
 * all with one call.
 */
const ANYTHING = { name: RECORDING.name, fits: (value: unknown): value is unknown => value !== undefined };
/**
 * Reads a single chat's row. Tests count these requests to see how often a window asks after one
 * chat instead of relying on the list or on events.
 */
const THREAD = "GET api/v1/threads/:thread";
const PREFERENCES = "PUT api/v1/threads/:thread/preferences";

type List = Awaited<ReturnType<typeof withList>>;

/**
 * Writes a message into Theo's thread on the service, waits until the shown conversation has it,
 * and applies the change to it. The result pairs what the change resolved with and the message as
 * the screen then has it.
 */
async function changeMessage(
  { chat, threads, window }: List,
  change: (conversation: Conversation, id: string) => Promise<unknown>,
) {
  const { conversation, now } = await window.show(threads.theo);
  const { id } = chat.write({ thread: threads.theo, text: "Hello" });
  await pass();
  const outcome = await change(conversation, id);
  // Read straight after the change resolves, with no time passing in between, so a change that
  // resolves before the screen shows it would fail here.
  return { outcome, message: now().messages.find((message) => message.id === id) };
}

/**
 * Opens one window and hands out the device's tools along with it. Mind the names: `threads` holds
 * the ids of the seeded threads, whereas `store` is the window's own thread store, which is also
 * `window.threads`.
 */
async function withList() {
  const device = createChatDevice();
  const window = await device.openWindow();
  // `getSnapshot` is passed on as a bare function, so it has to work without its store as `this`.
  return { ...device, window, store: window.threads, now: window.threads.getSnapshot };
}

/**
 * Pins the first message of the Lisbon thread and returns the pins from the thread's row, not from
 * the call's result. The row must therefore have the new pin by the time the call resolves.
 */
async function pinMessage({ window, chat, threads, store }: Awaited<ReturnType<typeof withList>>) {
  const id = chat.messages({ thread: threads.lisbon })[0]?.id ?? "";
  await window.engine.conversation(threads.lisbon).pinMessage?.(id, "text:0");
  return store.peek(threads.lisbon)?.pinnedMessages ?? [];
}

function idsIn({ threads }: ChatWindow): string[] {
  return threads.getSnapshot().threads.map(({ id }) => id);
}

describe("the list", () => {
  it("reads all pages, and comes from the cache at the next start", async () => {
    const { chat, createWindow, openWindow, threads } = createChatDevice();
    chat.seedThreads({ count: 600 });
    // A window that is created but not opened shows what the cache alone gives it. With nothing
    // cached yet that is "loading"; after the list was read and cached, the same step gives
    // "restored" below.
    expect(createWindow().threads.getSnapshot().status).toBe("loading");
    const first = (await openWindow()).threads.getSnapshot();
    expect([first.status, first.threads.length]).toEqual(["ready", chat.threads().length]);
    expect(first.threads.slice(0, 2).map(({ id }) => id)).toEqual([threads.lisbon, threads.maya]);

    // Leaves time for the list to be written to the cache, which the next window is filled from.
    await pass(1_000);
    expect(createWindow().threads.getSnapshot()).toEqual({ ...first, status: "restored" });
  });

  it("is cached when the page is calm, and at once when it hides", async () => {
    const { chat, createWindow, openWindow, threads } = createChatDevice();
    const calm = createEmitter();
    // Puts the moment at which the page counts as calm into the test's hands: nothing is calm
    // until `calm.emit()` is called.
    const { surroundings } = await openWindow({ requestCalm: calm.subscribe });
    // Builds a new window for each look, so the text can only come from what has been written to
    // the cache and not from the memory of the window that is open.
    const cachedText = () => createWindow().threads.peek(threads.maya)?.lastMessageText;

    const minutes = 60_000;
    // Each row gives a text, the event that should cause the write, and the wait before it. The
    // third wait is over five minutes because calm alone doesn't bring a new write soon after the
    // last one, while hiding the page does after 20 seconds.
    for (const [text, occasion, waitMs] of [
      ["Calm", calm, 20_000],
      ["Hidden", surroundings.pageHide, 20_000],
      ["Calm again", calm, 5 * minutes + 20_000],
    ] as const) {
      chat.write({ thread: threads.maya, text });
      await pass(waitMs);
      // Waiting is not enough to have the text written; only the occasion that follows may do it.
      expect(cachedText()).not.toBe(text);
      occasion.emit();
      // No listener may be left either. In the second round the page hides while calm may still be
      // awaited, and that request has to be withdrawn, or a later calm would write again for
      // nothing.
      expect([cachedText(), calm.listenerCount()]).toEqual([text, 0]);
    }
  });

  it("isn't written for each message", async () => {
    const { storage, chat, threads, openWindow } = createChatDevice();
    const { cache } = storage.open(NEVER_ABORTED);
    // Wraps the real function, so writes are counted and still take place.
    const writeThreadList = vi.fn(cache.writeThreadList);
    const { engine } = await openWindow({ cache: { ...cache, writeThreadList } });
    // The first minute covers the writes that belong to the start. Clearing the count afterwards
    // leaves only those that the messages cause.
    await pass(60_000);
    writeThreadList.mockClear();
    for (let minute = 0; minute < 10; minute += 1) {
      chat.write({ thread: threads.maya, text: `Minute ${minute}` });
      await pass(60_000);
    }
    // Ten messages, one a minute, share two writes.
    expect(writeThreadList).toHaveBeenCalledTimes(2);
    // A thread that the person leaves doesn't wait for the next regular write: two seconds are
    // enough for the third one. Otherwise a start soon afterwards could show the thread again.
    await engine.threads.leave(threads.lisbon);
    await pass(2_000);
    expect(writeThreadList).toHaveBeenCalledTimes(3);
  });

  it("has a quit wait for the write that is under way", async () => {
    const { storage, openWindow } = createChatDevice();
    const { cache } = storage.open(NEVER_ABORTED);
    // Takes 500 ms to finish, which is why the quit must still be pending after 499 ms and be
    // released by the one after that.
    const writeThreadList = vi.fn(() => new Promise<void>((resolve) => setTimeout(resolve, 500)));
    const { engine } = await openWindow({ cache: { ...cache, writeThreadList } });
    await pass(1_000);
    expect(writeThreadList).toHaveBeenCalledOnce();

    const quit = vi.fn();
    engine.flushCache().then(quit);
    await pass(499);
    expect(quit).not.toHaveBeenCalled();
    await pass(1);
    expect(quit).toHaveBeenCalledOnce();
  });

  it("is an error only without rows, and is read again by itself", async () => {
    const { service, openWindow } = createChatDevice();
    // Nothing is cached at this point, so the refused read leaves no rows to show and the status
    // has to be "error".
    service.faults.next(ROUTES.list, { refuse: { status: 500 } });
    const { threads } = await openWindow();
    expect(threads.getSnapshot().status).toBe("error");
    // Begun while the status is "error", so it must hold out through the failed read and resolve
    // only when a later read has succeeded.
    const statusWhenRead = threads.untilRead().then(() => threads.getSnapshot().status);
    await pass(3_000);
    expect(await statusWhenRead).toBe("ready");
    // No time passes from here on, so this would hang if it waited for another read instead of
    // resolving at once.
    await threads.untilRead();

    service.faults.next(ROUTES.list, { refuse: { status: 500 } });
    // The same refusal, but this window finds the rows that the first one cached. It keeps showing
    // them as "restored" rather than turning to an error.
    expect((await openWindow()).threads.getSnapshot().status).toBe("restored");
  });

  it("loses nothing that happened while a slow read was on its way", async () => {
    const { service, chat, store, threads, window } = await withList();
    // Holds the answer back for a second, so the four changes below reach the window as events
    // first and a list that may predate them comes last. Taking that list as it stands would undo
    // them.
    service.faults.next(ROUTES.list, { answerDelayMs: 1_000 });
    store.refresh();
    await pass();
    chat.write({ thread: threads.theo, by: "theo", text: "New" });
    chat.read({ thread: threads.lisbon });
    chat.deleteThread({ thread: threads.taxes });
    const added = chat.createThread({ kind: "private", title: "Garden" });
    await pass(1_000);

    expect([store.peek(threads.theo)?.lastMessageText, store.peek(threads.lisbon)?.unreadCount]).toEqual([
      "New",
      0,
    ]);
    expect(idsIn(window)).toContain(added);
    expect(idsIn(window)).not.toContain(threads.taxes);
  });

  it("keeps a chat that it misses, and drops one that is gone", async () => {
    const { service, chat, store, threads, window, vary } = await withList();
    // Leaves Theo's chat out of the list's answers although it still exists. The deleted chat is
    // absent as well, and its event is dropped, so the list alone can't tell the two apart.
    vary(ROUTES.list, (page) => {
      page.items = page.items.filter((item) => (item as { id: string }).id !== threads.theo);
    });
    service.events.disturb({ kind: "drop", count: 9 });
    chat.deleteThread({ thread: threads.taxes });
    await store.refresh();
    // A chat that the list lacks must not vanish at once. It stays until it has been asked after
    // on its own, which the next `pass` leaves time for.
    expect(idsIn(window)).toContain(threads.theo);
    await pass();
    expect([threads.theo, threads.taxes].map((id) => idsIn(window).includes(id))).toEqual([true, false]);
  });

  // Each case says what makes the window doubt or learn of a chat, and how many reads of a single
  // row that may cost, one unless stated. A new chat costs none, since its event already brings
  // the row.
  it.each<[string, (list: List) => unknown, reads?: number]>([
    [
      "after a refused message",
      async ({ service, window, threads }) => {
        service.faults.next(ROUTES.send, { refuse: { status: 422 } });
        await window.engine.conversation(threads.theo).send(draftOf("Hello"));
      },
    ],
    [
      "after a message whose row's event stays away",
      ({ service, chat, threads }) => {
        // Only the row's event is dropped. The message's own event still arrives, so the window
        // knows of a message that the row it holds doesn't account for.
        service.events.disturb({ kind: "drop", type: "thread_updated", count: 9 });
        chat.write({ thread: threads.theo, by: "theo", text: "Hello" });
      },
    ],
    [
      "when it is new",
      ({ chat }) => chat.createThread({ kind: "group", people: ["maya"], title: "Garden" }),
      0,
    ],
  ])("keeps a chat that it has, though that can't be found for a moment %s", async (_, ask, reads = 1) => {
    const list = await withList();
    // Applies to one request only: the first read of a single row says "not found", though the
    // chat is there all the time.
    list.service.faults.next(THREAD, { refuse: { status: 404 } });
    await ask(list);
    await pass();
    const before = idsIn(list.window).length;
    // Collects the list's length at each notification. A chat that dropped out and came back would
    // leave a second number in the set, even if the length were right again at the end.
    const counts = new Set([before]);
    list.store.subscribe(() => counts.add(idsIn(list.window).length));
    await pass(10_000);
    expect([list.requestsTo(THREAD).length, counts]).toEqual([reads, new Set([before])]);
  });

  // The list leaves the chat out in each case, so its own row decides. A row that names nobody
  // proves nothing, and a private one is only answered for if the person may see it. A public one
  // can be read by outsiders, so naming only others means that the person isn't in it.
  it.each([
    ["keeps", "names nobody", null, true],
    ["keeps", "names some of its people", ["somebody"], false],
    ["drops", "names only others, as a public one does", ["somebody"], true],
  ])("%s a chat that it misses when the chat’s own row %s", async (end, _, participant_ids, isPublic) => {
    const { store, threads, window, vary } = await withList();
    vary(ROUTES.list, (page) => {
      page.items = page.items.filter((item) => (item as { id: string }).id !== threads.lisbon);
    });
    vary(THREAD, (row) => Object.assign(row, { participant_ids, is_workspace_visible: isPublic }));
    await store.refresh();
    await pass();
    expect(idsIn(window).includes(threads.lisbon)).toBe(end === "keeps");
  });

  it("drops a group that one was taken out of unheard, though an invitation back still answers for it", async () => {
    const { service, chat, store, threads, window } = await withList();
    const thread = threads.lisbon;
    // Drops the news of both the leaving and the invitation. The window is left with a list that
    // lacks the group and a service that still answers for its row, which must not be taken for
    // membership.
    service.events.disturb({ kind: "drop", count: 9 });
    chat.leave({ thread });
    chat.invite({ thread, by: "maya", person: "robin" });
    await store.refresh();
    await pass(1_000);
    expect(idsIn(window)).not.toContain(thread);
  });

  it("asks after none that came while it was read and that it has, and after one that it lacks", async () => {
    const { service, chat, store, window, requestsTo } = await withList();
    // Delays the list's read so that the new chat arrives by event while it is under way. Whether
    // or not the list then has it, the window must not ask after it separately: the count of
    // single reads stays 0.
    service.faults.next(ROUTES.list, { delayMs: 500 });
    store.refresh();
    await pass();
    const added = chat.createThread({ kind: "group", people: ["maya"], title: "Garden" });
    await pass(5_000);
    expect([idsIn(window).includes(added), requestsTo(THREAD).length]).toEqual([true, 0]);

    // This time the read fails after the delay, and the row that comes meanwhile belongs to no
    // chat that the service has.
    service.faults.next(ROUTES.list, { delayMs: 500, refuse: { status: 500 } });
    store.refreshQuietly();
    await pass();
    // A copy of a real row under an id unknown to the service. It is shown as soon as its event
    // comes, and has to go once the window has looked for it in vain.
    const row = { ...chat.thread({ thread: added }), id: "gone" };
    service.events.publish({ type: "thread_updated", thread: row });
    await pass();
    expect(idsIn(window)).toContain("gone");
    await pass(10_000);
    expect(idsIn(window)).not.toContain("gone");
  });

  it("asks after many chats that it misses once, and again when an outage is over", async () => {
    const { service, chat, store, window, vary, requestsTo } = await withList();
    chat.seedThreads({ count: 40 });
    await store.refresh();
    const known = idsIn(window);
    // Empties each page of the list, so all chats that the window knows are missed at the same
    // time.
    vary(ROUTES.list, (page) => void page.items.splice(0));
    // Loses one request for each known chat, so the whole first round of questions goes
    // unanswered.
    service.faults.next(THREAD, { lose: "request", times: known.length });
    // Tells the window that it is offline, which keeps it from repeating the lost questions. Two
    // refreshes and a minute later there has still been just one request for each chat.
    window.surroundings.online.set(false);
    await store.refresh();
    await store.refresh();
    await pass(60_000);
    expect(requestsTo(THREAD)).toHaveLength(known.length);
    window.surroundings.online.set(true);
    await pass(5_000);
    // Going online brings exactly one more round, hence twice the number of chats. The list is the
    // same as before, in the same order: an unanswered question is no reason to drop a chat.
    expect([requestsTo(THREAD).length, idsIn(window)]).toEqual([2 * known.length, known]);
  });

  it("isn't set back by late events, and takes no removed thread back from one", async () => {
    const { service, chat, store, threads } = await withList();
    // Has events delivered again later, so rows with older counts and texts arrive after newer
    // ones, and a row of the deleted chat after its removal.
    service.events.disturb({ kind: "echo", count: 8 });
    chat.read({ thread: threads.theo });
    chat.write({ thread: threads.theo, by: "theo", text: "One" });
    chat.write({ thread: threads.theo, by: "theo", text: "Two" });
    chat.setPreferences({ thread: threads.taxes, is_muted: true });
    service.events.calm();
    chat.write({ thread: threads.theo, by: "theo", text: "Three" });
    chat.deleteThread({ thread: threads.taxes });
    await pass(1_000);
    // Reading set the count to 0 and three messages followed, so 3 is right. An echoed row taken
    // as news would lower the count or bring an older text back.
    expect(store.peek(threads.theo)).toMatchObject({ lastMessageText: "Three", unreadCount: 3 });
    expect(store.peek(threads.taxes)).toBeUndefined();
  });

  it("takes a row whose time doesn't read for news, but lets no older one replace it", async () => {
    const { service, chat, store, threads, vary } = await withList();
    const thread = threads.theo;
    // The service's current row with a time that can't be parsed, so it can't be put in order with
    // others by its time.
    const undated = () => ({ ...chat.thread({ thread }), updated_at: "soon" });
    const publishRow = (row: object) => service.events.publish({ type: "thread_updated", thread: row });
    const shown = () => [store.peek(thread)?.lastMessageText, store.peek(thread)?.unreadCount];
    chat.read({ thread });
    // Kept from before the mute that follows a second later. The mute's event gives the window a
    // row with a newer, readable time, and the old row must still be measured against that after
    // the undated row has been taken.
    const old = chat.thread({ thread });
    await pass(1_000);
    chat.setPreferences({ thread, is_muted: true });
    service.events.disturb({ kind: "drop", count: 9 });
    chat.write({ thread, by: "theo", text: "One" });
    service.events.calm();
    // Brings "One" with a count of 1, which the window couldn't hear of otherwise because the
    // events were dropped. The old row right after it has a count of 0 and must change nothing.
    publishRow(undated());
    publishRow(old);
    await pass();
    expect(shown()).toEqual(["One", 1]);

    service.events.disturb({ kind: "drop", count: 9 });
    chat.write({ thread, by: "theo", text: "Two" });
    service.events.calm();
    // The list's rows lose their readable times as well, and are taken for news just as a row from
    // an event is.
    vary(ROUTES.list, (page) => {
      page.items = page.items.map((item) => ({ ...(item as object), updated_at: "soon" }));
    });
    await store.refresh();
    expect(shown()).toEqual(["Two", 2]);

    // With no readable time there is no proof that the row is older than the removal, so the chat
    // comes back. The test before this one shows the opposite for late rows whose time can be
    // read.
    service.events.publish({ type: "thread_removed", thread_id: thread });
    publishRow(undated());
    await pass();
    expect(shown()).toEqual(["Two", 2]);
  });

  it("learns of a message whose row's event stays away, once, and asks for no row that is told of", async () => {
    const { service, chat, store, threads, window, requestsTo } = await withList();
    const asked = () => requestsTo("GET api/v1/threads/:thread").length;
    const write = (text: string) => chat.write({ thread: threads.theo, by: "theo", text }).id;
    const told: unknown[] = [];
    // Records the text that the list shows at each notification, so texts that showed only for a
    // moment are caught too.
    store.subscribe(() => told.push(store.peek(threads.theo)?.lastMessageText));
    write("Told");
    chat.join({ thread: threads.lisbon, by: "jonas" });
    await pass(5_000);
    // Neither the message nor the join may cause a read, since the news of the row arrived by
    // itself.
    expect([asked(), new Set(told)]).toEqual([0, new Set(["Told"])]);

    // From here on only the messages' own events get through, and rows must be read to learn the
    // new text and count.
    service.events.disturb({ kind: "drop", type: "thread_updated", count: 100 });
    write("One");
    const last = write("Two");
    const added = chat.createThread({ kind: "group", people: ["maya"], title: "Garden" });
    chat.write({ thread: added, by: "maya", text: "Beans?" });
    await pass(2_000);
    expect(store.peek(threads.theo)).toMatchObject({ lastMessageText: "Two", unreadCount: 3 });
    expect(idsIn(window)).toContain(added);
    // Two reads: one for Theo's chat, which covers both "One" and "Two", and one for the new
    // group. "One" must never have shown, so there was no read for each message.
    expect([asked(), new Set(told)]).toEqual([2, new Set(["Told", "Two"])]);

    chat.deleteMessage({ thread: threads.theo, by: "theo", message: last });
    await pass(2_000);
    // A deletion also makes the row out of date. The count falls from 3 to 2 and the text goes
    // back to "One", though no row event said so.
    expect(store.peek(threads.theo)).toMatchObject({ lastMessageText: "One", unreadCount: 2 });
  });

  // The columns are how many milliseconds after the deletion the row is dated, a time for the
  // deletion that can't be read, and the reads expected. A row dated 1 ms later already accounts
  // for the deletion. One of the same millisecond may not, and without a readable time nothing can
  // be compared, so both are asked for.
  it.each([
    ["no row that is newer than a deletion, though it still names the message", 1, "", 0],
    ["a row of the very moment of a deletion", 0, "", 1],
    ["a row after a deletion without a time", 1, "soon", 1],
  ])("asks for %s", async (_, laterMs, unreadable, asked) => {
    const { service, chat, threads, requestsTo } = await withList();
    const message = chat.write({ thread: threads.theo, by: "theo", text: "One" });
    await pass(5_000);
    const deleted_at = unreadable || new Date().toISOString();
    // Relies on the clock standing still between this line and the one before. Otherwise the case
    // with 0 ms wouldn't give both times the same value.
    const updated_at = new Date(Date.now() + laterMs).toISOString();
    // The service never deleted the message, so the row names it as the last one in all three
    // cases. Only the times differ, and so only they can decide.
    const thread = { ...chat.thread({ thread: threads.theo }), updated_at };
    service.events.publish({ type: "message_persisted", message: { ...message, deleted_at } });
    service.events.publish({ type: "thread_updated", thread });
    await pass(5_000);
    expect(requestsTo(THREAD)).toHaveLength(asked);
  });

  it("learns of an answer that ends after newer messages, though its row's event stays away", async () => {
    const { service, chat, store, threads, requestsTo } = await withList();
    const thread = threads.lisbon;
    chat.streamLongAnswer({ thread, seconds: 3 });
    await pass(1_000);
    // Comes while the answer is still being written, so the answer won't be the last message when
    // it ends. The row's last message then tells nothing, and the count is what shows that the row
    // is out of date.
    chat.write({ thread, by: "maya", text: "Meanwhile" });
    await pass();
    // Taken after Maya's message, so the one more that is expected below is the finished answer
    // alone.
    const before = store.peek(thread)?.unreadCount ?? 0;
    service.events.disturb({ kind: "drop", type: "thread_updated", count: 100 });
    await pass(60_000);
    expect([store.peek(thread)?.unreadCount, requestsTo(THREAD).length]).toEqual([before + 1, 1]);
  });

  it("asks once for a message that its row never takes, and not while the whole list is read", async () => {
    const { service, chat, store, threads, people, vary, requestsTo } = await withList();
    const thread = threads.theo;
    service.events.disturb({ kind: "drop", type: "thread_updated", count: 100 });
    // The list's read takes five seconds, during which the message's event arrives without its
    // row. The list will bring the row anyway, so no single read may be made: the count is still 0
    // after six seconds.
    service.faults.next(ROUTES.list, { delayMs: 5_000 });
    const reading = store.refresh();
    const { id } = chat.write({ thread, by: "theo", text: "One" });
    await pass(6_000);
    await reading;
    expect([store.peek(thread)?.lastMessageId, requestsTo(THREAD).length]).toEqual([id, 0]);

    const row = { last_message_id: id };
    // Makes the single row name the first message as the last one for good, so no read can ever
    // bring the row up to "Two".
    vary(THREAD, (answer) => Object.assign(answer, row));
    const message = chat.write({ thread, by: "theo", text: "Two" });
    await pass(3_000);
    // The same message comes twice more, with a different reaction each time. Asking whenever
    // message and row disagree would give three reads here; one is allowed for the message.
    for (const reaction of ["👍", "🎉"]) {
      const reactions = [{ user_id: people.theo, reaction }];
      service.events.publish({ type: "message_persisted", message: { ...message, reactions } });
      await pass(3_000);
    }
    expect(requestsTo(THREAD)).toHaveLength(1);
  });

  it("keeps order and total as a fresh read would, and every row that didn't change", async () => {
    const { chat, store, now, threads, openWindow } = await withList();
    const seeded = chat.seedThreads({ count: 100 });
    await store.refresh();
    // Takes each seventh of the 100 threads, 15 in all. Of these, steps 0, 6 and 12 are pinned,
    // steps 3 and 9 muted, and the others only get a message, so plain, pinned and muted rows all
    // move.
    for (const [step, thread] of seeded.filter((_, index) => index % 7 === 0).entries()) {
      chat.post({ thread, blocks: [{ type: "text", text: "Ping" }] });
      if (step % 3 === 0)
        chat.setPreferences({ thread, is_pinned: step % 2 === 0, is_muted: step % 2 === 1 });
      // Passes 0 ms on even steps and 1 ms on odd ones, so some neighbours differ by a millisecond
      // at most and ties in the order are tried as well.
      await pass(step % 2);
      // Takes a snapshot after each step, so the final one follows on a row of intermediate ones
      // and isn't worked out just once at the end.
      now();
    }
    // Without a cache the second window depends on the service's own list. Equality therefore
    // shows that many small updates lead to the same order and total as one full read.
    expect(now()).toEqual((await openWindow({ cache: undefined })).threads.getSnapshot());
    // Muted, archived and pending threads keep their own counts but don't add to the total.
    const counted = chat.threads().filter((row) => !row.is_muted && !row.is_archived && !row.is_pending);
    expect(now().unreadTotal).toBe(counted.reduce((sum, row) => sum + row.unread_count, 0));

    const before = now();
    await store.refresh();
    // The very same object is expected, not just an equal one: a read that changes nothing must
    // not make those who compare snapshots by identity draw again.
    expect(now()).toBe(before);
    chat.write({ thread: threads.theo, by: "theo", text: "Hi" });
    await pass();
    // Finds the rows whose objects are new. One message may replace one row and has to reuse all
    // the others, and the drafts' map below stays the same object as well.
    expect(now().threads.filter((row) => !before.threads.includes(row))).toMatchObject([
      { id: threads.theo },
    ]);
    expect(now().draftByThreadId).toBe(before.draftByThreadId);
  });

  it("tells a screen that follows one thread of that thread only", async () => {
    const { chat, store, window, threads } = await withList();
    const screen = await window.show(threads.maya);
    const row = store.row(threads.maya);
    const heardOfRow = vi.fn();
    row.subscribe(heardOfRow);
    screen.heard.mockClear();

    chat.write({ thread: threads.theo, by: "theo", text: "Elsewhere" });
    chat.type({ thread: threads.lisbon, by: "maya" });
    chat.streamReply({ thread: threads.main });
    window.engine.conversation(threads.theo).setDraft(draftOf("Elsewhere too"));
    await pass(10_000);
    expect(screen.heard).not.toHaveBeenCalled();
    const { messages } = screen.now();
    // A reconnect may notify the screen, which isn't checked, but the messages must remain the
    // same object and the row's followers must hear nothing.
    await window.reconnect();
    expect(screen.now().messages).toBe(messages);
    expect(heardOfRow).not.toHaveBeenCalled();
    screen.heard.mockClear();

    screen.conversation.setDraft(draftOf("Here"));
    // A draft concerns the thread's row and not the conversation's messages, so the row's follower
    // is told once and the screen not at all. No time passes first: the notice comes during
    // `setDraft`.
    expect([screen.heard.mock.calls.length, heardOfRow.mock.calls.length]).toEqual([0, 1]);
    expect(row.getSnapshot()).toMatchObject({ thread: { id: threads.maya }, draft: { text: "Here" } });
  });
});

describe("a change to a thread", () => {
  it("shows at once, makes it busy, and on failure undoes only itself", async () => {
    const { service, chat, store, now, threads, requestsTo } = await withList();
    service.faults.next(PREFERENCES, { delayMs: 500, refuse: { status: 400 } });
    // The failure is turned into a value right away, so the rejection has a handler while time
    // runs on. `isPinned: undefined` has to mean "no change", as the row below still shows false.
    const muting = failureOf(store.setPreferences(threads.theo, { isMuted: true, isPinned: undefined }));
    expect(store.peek(threads.theo)).toMatchObject({ isMuted: true, isPinned: false });
    expect(now().busyIds.has(threads.theo)).toBe(true);

    // Changes the row while the mute is under way. Putting the whole former row back on failure
    // would lose this text, so only the mute itself may be undone.
    chat.write({ thread: threads.theo, by: "theo", text: "Meanwhile" });
    await pass(500);
    expect(await muting).toMatchObject({ status: 400 });
    expect(store.peek(threads.theo)).toMatchObject({ isMuted: false, lastMessageText: "Meanwhile" });
    // A refusal with 400 is final: the thread is no longer busy, and just one request was made.
    expect([now().busyIds.size, requestsTo(PREFERENCES).length]).toEqual([0, 1]);
  });

  it("waits for the one before, and takes effect before it resolves", async () => {
    const { service, store, threads } = await withList();
    service.faults.next(PREFERENCES, { delayMs: 500 });
    const muting = store.setPreferences(threads.theo, { isMuted: true });
    // All three are asked for while the first change is held up for 500 ms, so they have to queue
    // behind it without replacing one another.
    const others = [
      store.markUnread(threads.theo),
      store.setPreferences(threads.theo, { isPinned: true }),
      store.setPreferences(threads.theo, { isArchived: true }),
    ];
    await pass(500);
    await Promise.all([muting, ...others]);
    // Asks the service itself, with no time passing after the promises. It must hold all four
    // changes when they have resolved.
    expect(service.chat.threads().find(({ id }) => id === threads.theo)).toMatchObject({
      is_muted: true,
      is_pinned: true,
      is_archived: true,
      unread_count: 1,
    });
  });

  it("undoes none that another device makes at the same time, or made while this one was away", async () => {
    const { service, store, threads, window, openWindow } = await withList();
    const other = (await openWindow()).threads;
    const marks = () => service.chat.threads().find(({ id }) => id === threads.theo);
    // Two windows change different preferences of one thread together. If either sent its whole
    // former set, it would write the other's change back, so each may send only what it was asked
    // to change.
    await Promise.all([
      store.setPreferences(threads.theo, { isMuted: true }),
      other.setPreferences(threads.theo, { isPinned: true }),
    ]);
    expect(marks()).toMatchObject({ is_muted: true, is_pinned: true });

    window.surroundings.online.set(false);
    // Happens while the window takes itself to be offline and may still hold the thread as muted.
    // Its next change touches only pin and archive, and must not mute the thread again.
    service.chat.setPreferences({ thread: threads.theo, is_muted: false });
    await store.setPreferences(threads.theo, { isPinned: false, isArchived: true });
    expect(marks()).toMatchObject({ is_muted: false, is_pinned: false, is_archived: true });
  });

  it("keeps a new pin order when its events go missing", async () => {
    const { service, store, threads, window } = await withList();
    // The events that would confirm the order are dropped, so the window has to keep what it
    // showed at once instead of falling back to the former order when the save is done.
    service.events.disturb({ kind: "drop", count: 2 });
    const saving = store.setPinOrder([threads.maya, threads.lisbon]);
    expect(idsIn(window).slice(0, 2)).toEqual([threads.maya, threads.lisbon]);
    await saving;
    expect(idsIn(window).slice(0, 2)).toEqual([threads.maya, threads.lisbon]);
  });

  it("saves the first and the last of three widget orders", async () => {
    const { store, threads, requestsTo } = await withList();
    // "a" is on its way when the other two are asked for. "b" is replaced by "c" while it waits,
    // so it is never sent, yet its promise resolves like the others.
    await Promise.all(["a", "b", "c"].map((appId) => store.setAppOrder(threads.main, [appId])));
    expect(requestsTo("PUT api/v1/threads/:thread/widget-order").map(({ body }) => body)).toEqual([
      { widget_ids: ["a"] },
      { widget_ids: ["c"] },
    ]);
    expect(store.peek(threads.main)?.appOrder).toEqual(["c"]);
  });

  // If the answer is lost, the service has made the change and the outcome must be "saved". If the
  // request is lost, nothing was changed and the row returns to its former hue. The window sees
  // neither an answer nor an event, so it has to find out which it was.
  it.each([
    ["answer", "saved", "teal"],
    ["request", "failed", "coral"],
  ] as const)("of appearance whose %s is lost counts as %s", async (lose, kind, hue) => {
    const { service, store, threads } = await withList();
    const settings = await store.settings(threads.lisbon);
    service.faults.next("PATCH api/v1/threads/:thread/settings/appearance", { lose });
    service.events.disturb({ kind: "drop", count: 10 });
    const saving = store.saveAppearance(threads.lisbon, settings, { hue: "teal", finish: "flat" });
    await pass(12_000);
    expect(await saving).toMatchObject({ kind });
    expect(store.peek(threads.lisbon)?.appearance.hue).toBe(hue);
  });

  it("keeps what somebody else has chosen of an appearance since it was read", async () => {
    const { store, threads } = await withList();
    const settings = await store.settings(threads.lisbon);
    // Makes the settings read above out of date, as a change by somebody else would. The second
    // save starts from the same old settings, so it must pass on only the hue that it was given;
    // sending the old finish along would undo "glossy".
    await store.saveAppearance(threads.lisbon, settings, { finish: "glossy" });
    const saving = store.saveAppearance(threads.lisbon, settings, { hue: "teal" });
    await pass(12_000);
    expect(await saving).toMatchObject({
      kind: "saved",
      settings: { appearance: { hue: "teal", finish: "glossy" } },
    });
  });
});

// Each row holds a name, the route that is disturbed, the change, and the least that its result
// must contain. Where the result is a list, `{ length: 1 }` checks the number of its entries.
it.each<[string, string, (list: Awaited<ReturnType<typeof withList>>) => Promise<unknown>, object]>([
  [
    "an invitation",
    "POST api/v1/threads/:thread/invitations",
    ({ store, threads, service }) =>
      store.invite(threads.lisbon, {
        requestId: "a",
        invitees: [{ kind: "person", userId: service.chat.world.people.samir }],
      }),
    { kind: "invited" },
  ],
  [
    "a new group",
    "POST api/v1/threads",
    ({ store, service }) =>
      store.createGroup({
        requestId: "a",
        invitees: [{ kind: "person", userId: service.chat.world.people.samir }],
      }),
    { kind: "created" },
  ],
  [
    "a new title",
    "PATCH api/v1/threads/:thread/settings",
    async ({ store, threads }) =>
      store.saveSettings(threads.lisbon, { ...(await store.settings(threads.lisbon)), title: "Porto" }),
    { kind: "saved", settings: { title: "Porto" } },
  ],
  [
    "a new folder",
    "POST api/v1/chat-filters/folders",
    ({ service }) =>
      createChatFiltersApi(clientsOf(service).api).change({
        edit: { requestId: crypto.randomUUID() },
        name: "Work",
        threadIds: [],
      }),
    { items: expect.arrayContaining([expect.objectContaining({ name: "Work" })]) },
  ],
  [
    "a status",
    "PUT api/v1/threads/:thread/members/me/status",
    ({ store, threads }) => store.setMemberStatus(threads.lisbon, { emoji: "🌴" }),
    { status: { emoji: "🌴" } },
  ],
  ["a pinned message", "POST api/v1/threads/:thread/widgets", pinMessage, { length: 1 }],
  [
    "a message that is taken down",
    "DELETE api/v1/threads/:thread/widgets/:pin",
    async (list) => {
      // Only the DELETE route is disturbed in this case, so the pin that is to be taken down is
      // made without trouble first.
      const [pin] = await pinMessage(list);
      await list.window.engine.conversation(list.threads.lisbon).unpinMessage?.(pin?.id ?? "");
      return list.store.peek(list.threads.lisbon)?.pinnedMessages;
    },
    { length: 0 },
  ],
  [
    "a chat with whom the assistant introduced",
    "POST api/v1/threads/:thread/messages/:message/referral-chat",
    async ({ window, chat, threads, people, store }) => {
      const action = { referral_id: people.maya, display_name: "Maya", state: "available" };
      const blocks = [{ type: "referral_chat_action", ...action }];
      const { id } = chat.post({ thread: threads.main, blocks });
      // Looks the chat up in the list as soon as its id is known. The chat must be there by then,
      // and an undefined id finds no row and fails the case.
      return store.peek((await window.engine.conversation(threads.main).openReferralChat(id)) ?? "");
    },
    { kind: "direct" },
  ],
  [
    "an edit",
    "PATCH api/v1/threads/:thread/messages/:message",
    (list) => changeMessage(list, (conversation, id) => conversation.editMessage(id, "Changed", "Hello")),
    { outcome: "saved", message: { blocks: [{ type: "text", text: "Changed" }] } },
  ],
  [
    "a deletion",
    "DELETE api/v1/threads/:thread/messages/:message",
    (list) => changeMessage(list, (conversation, id) => conversation.deleteMessage(id)),
    { message: { deletedAt: expect.any(Date) } },
  ],
  [
    "a reaction",
    "PUT api/v1/threads/:thread/messages/:message/reaction",
    (list) => changeMessage(list, (conversation, id) => conversation.setReaction(id, "👍")),
    { message: { reactions: [{ reaction: "👍" }] } },
  ],
])("%s whose answer is lost is made once, and told as done", async (_, route, change, outcome) => {
  const list = await withList();
  const threadCount = list.now().threads.length;
  // The first request is carried out but its answer is lost, and the second doesn't reach the
  // service. The client can learn of its success from neither, and must not cause the change a
  // second time when it tries again.
  list.service.faults.next(route, { lose: "answer" });
  list.service.faults.next(route, { lose: "request" });
  const done = change(list);
  await pass(6_000);
  expect(await done).toMatchObject(outcome);
  // Only the new group may add a thread, and just one in spite of the repeated requests. The count
  // has to stay the same for all other cases, the referral chat included.
  expect(list.now().threads.length).toBe(threadCount + Number(route === "POST api/v1/threads"));
});

describe("a thread that goes", () => {
  const LEAVE = "POST api/v1/threads/:thread/leave";

  it("lets its screen move on first, and leaves only what was written in it to the person", async () => {
    const { service, storage, store, threads, window } = await withList();
    (await window.show(threads.lisbon)).conversation.setDraft(draftOf("Unsaid"));
    // Lets the conversation reach the cache, so that its absence at the end means that it was
    // removed and not that it was never stored.
    await pass(1_000);
    expect(storage.cachedConversation(threads.lisbon)).toBeDefined();

    service.faults.next(LEAVE, { answerDelayMs: 100, lose: "answer" });
    // Looks up the title at the moment it is called. A title in return shows that the thread was
    // still listed then, so a screen can move elsewhere before its thread disappears.
    const after = vi.fn((id: string) => store.peek(id)?.title);
    const leaving = store.leave(threads.lisbon, after);
    await pass(1_100);
    await leaving;
    expect(after).toHaveReturnedWith("Lisbon weekend");
    expect(window.engine.stranded.getSnapshot()).toEqual([{ threadId: threads.lisbon, text: "Unsaid" }]);
    // The row and the cached conversation both have to be gone, while the unsent draft lives on in
    // `stranded`.
    expect([store.peek, storage.cachedConversation].map((find) => find(threads.lisbon))).toEqual([
      undefined,
      undefined,
    ]);
  });

  it("takes all that was written in it along when the person deletes it", async () => {
    const { storage, store, threads, window } = await withList();
    window.engine.conversation(threads.lisbon).setDraft(draftOf("Unsaid"));
    await pass(1_000);
    await store.delete(threads.lisbon);
    await pass(1_000);
    // Unlike leaving, deleting by the person's own hand leaves nothing stranded, and the stored
    // record goes as well.
    expect([window.engine.stranded.getSnapshot(), storage.record(threads.lisbon)]).toEqual([[], undefined]);
  });

  it("stays when leaving fails", async () => {
    const { service, store, threads, now } = await withList();
    service.faults.next(LEAVE, { refuse: { status: 500 } });
    await expect(store.leave(threads.lisbon)).rejects.toMatchObject({ status: 500 });
    expect([store.peek(threads.lisbon)?.id, now().busyIds.size]).toEqual([threads.lisbon, 0]);
  });

  it("elsewhere leaves what was written in it to the person, also when that is heard of only later", async () => {
    const { service, chat, storage, threads, window, openWindow } = await withList();
    const { conversation } = await window.show(threads.lisbon);
    window.engine.conversation(threads.taxes).setDraft(draftOf("Unsaid"));
    // The refused message stays with the conversation as unsent. When the thread goes, it is
    // joined with the draft, message first and a blank line between: "Unsent", then "Half a".
    service.faults.next(ROUTES.send, { refuse: { status: 422 } });
    await conversation.send(draftOf("Unsent"));
    conversation.setDraft(draftOf("Half a"));
    await pass(1_000);
    chat.leave({ thread: threads.lisbon });
    await pass(1_000);
    const lisbon = { threadId: threads.lisbon, text: "Unsent\n\nHalf a" };
    expect(window.engine.stranded.getSnapshot()).toEqual([lisbon]);
    window.kill();

    // No window is running now, so no event tells of this. The next start has to notice that the
    // thread is gone and strand the draft that was stored for it.
    chat.deleteThread({ thread: threads.taxes });
    const [{ engine }, other] = [await openWindow(), await openWindow()];
    const taxes = { threadId: threads.taxes, text: "Unsaid" };
    expect(engine.stranded.getSnapshot()).toEqual(expect.arrayContaining([lisbon, taxes]));
    // Giving up in one window must reach the other one and the storage too, or the text would be
    // offered again elsewhere or at the next start.
    for (const { threadId } of [lisbon, taxes]) engine.stranded.giveUp(threadId);
    await pass(1_000);
    expect([engine, other.engine].map(({ stranded }) => stranded.getSnapshot())).toEqual([[], []]);
    expect([lisbon, taxes].map(({ threadId }) => storage.record(threadId))).toEqual([undefined, undefined]);

    // Something written after the thread was given up is stranded anew; having given it up once
    // doesn't swallow later text.
    engine.conversation(threads.taxes).setDraft(draftOf("Spoken before"));
    await pass(1_000);
    expect(engine.stranded.getSnapshot()).toMatchObject([{ text: "Spoken before" }]);
  });

  it("elsewhere leaves all that was begun in it, but not a file alone", async () => {
    const { chat, threads, window } = await withList();
    const begun: Record<string, unknown> = {
      [threads.lisbon]: RECORDED,
      [threads.lunch]: { text: "An e-mail" },
      [threads.move]: [new File(["a"], "a.txt")],
    };
    for (const [threadId, value] of Object.entries(begun)) {
      window.engine.unfinished.set({ kind: ANYTHING, threadId }, value);
      chat.deleteThread({ thread: threadId });
    }
    await pass(1_000);
    // The third thread held only a file, so it isn't stranded and its entry is removed, which
    // leaves two to be found below. The recording counts in spite of its empty text.
    expect(window.engine.stranded.getSnapshot()).toEqual([
      { threadId: threads.lisbon, text: "" },
      { threadId: threads.lunch, text: "An e-mail" },
    ]);
    expect(window.engine.unfinished.find(ANYTHING)).toHaveLength(2);
    // Nothing could be heard in it.
    window.engine.unfinished.set({ kind: ANYTHING, threadId: threads.lisbon }, undefined);
    await pass();
    // Once the recording is taken away, the Lisbon entry has neither text nor anything else to
    // keep and disappears, while the one with text stays.
    expect(window.engine.stranded.getSnapshot()).toMatchObject([{ threadId: threads.lunch }]);
  });

  it("without a word is found out by a refused message, and leaves all that was begun in it", async () => {
    const { service, chat, threads, window } = await withList();
    const { conversation } = await window.show(threads.lisbon);
    window.engine.unfinished.set({ kind: ANYTHING, threadId: threads.lunch }, { text: "An e-mail" });
    // Drops the news of both departures, so the window still lists the two threads. The refusal of
    // the message below is the first sign that something is wrong.
    service.events.disturb({ kind: "drop", count: 10 });
    for (const thread of [threads.lisbon, threads.lunch]) chat.leave({ thread });
    await conversation.send(draftOf("Hello"));
    await pass(5_000);
    expect(idsIn(window)).not.toContain(threads.lisbon);
    // Sending to one thread reveals the loss of both. The refused message is kept as text as well,
    // since it can't be delivered any more.
    expect(window.engine.stranded.getSnapshot()).toEqual([
      { threadId: threads.lunch, text: "An e-mail" },
      { threadId: threads.lisbon, text: "Hello" },
    ]);
  });

  it("and comes back has its draft again", async () => {
    const { chat, threads, window } = await withList();
    window.engine.conversation(threads.lisbon).setDraft(draftOf("Half a"));
    chat.leave({ thread: threads.lisbon });
    await pass(1_000);
    chat.join({ thread: threads.lisbon });
    await pass(1_000);
    // The text was stranded while the person was out of the thread. Coming back has to move it
    // into the conversation again and not leave a second copy among the stranded ones.
    expect(window.engine.stranded.getSnapshot()).toEqual([]);
    expect(window.engine.conversation(threads.lisbon).getDraft().text).toBe("Half a");
  });
});

describe("a new thread", () => {
  it("shows at once, sends what was written as soon as it exists, and joins the list with its first message", async () => {
    const { service, store, now, window, requestsTo } = await withList();
    service.faults.next(ROUTES.create, { delayMs: 200 });
    // Resolves with the id before the service has answered, which is 200 ms away. The screen can
    // open on it meanwhile and must not ask for messages of a thread that doesn't exist yet.
    const id = await store.create({ kind: "private" });
    const screen = await window.show(id);
    expect(screen.now()).toMatchObject({ creation: "creating", messages: [] });
    expect(requestsTo(ROUTES.page)).toEqual([]);

    const created = waitForThreadCreation(store, id, NEVER_ABORTED);
    await pass(200);
    await created;
    await store.setPreferences(id, { isMuted: true });
    // Until something is written in it, the thread is kept among the started ones and not on the
    // list. Its preferences can be changed there all the same.
    expect(now().startedById.get(id)).toMatchObject({ status: "blank", thread: { isMuted: true } });
    expect(idsIn(window)).not.toContain(id);

    await screen.conversation.send(draftOf("Now"));
    await pass();
    const listed = await waitForThreadInList(
      store,
      (threads) => threads.find((row) => row.id === id),
      NEVER_ABORTED,
    );
    expect(listed).toMatchObject({ lastMessageText: "Now" });
    // The thread is handed over: once the list has it, no entry may be left among the started
    // ones, or it would be held twice.
    expect(now().startedById.size).toBe(0);
  });

  it("that was begun in an outage is created after it, with what was written in it", async () => {
    const { service, store, window } = await withList();
    service.setOffline(true);
    const id = await store.create({ kind: "private" });
    const { conversation, now } = await window.show(id);
    conversation.setDraft(draftOf("Early"));
    // Ten minutes without a connection don't count as a failure. The thread is still being
    // created, and its draft survives until the creation goes through.
    await pass(600_000);
    expect(now().creation).toBe("creating");
    service.setOffline(false);
    await pass(60_000);
    expect([now().creation, conversation.getDraft().text]).toEqual([undefined, "Early"]);
  });

  it("is on the list while something is written in it, wherever it was opened, and is used before another", async () => {
    const { service, chat, store, threads, window, openWindow } = await withList();
    // Skips the pinned rows, which stand first whatever their age, to find the thread that is
    // newest among the rest.
    const newest = ({ threads }: ChatWindow) =>
      threads.getSnapshot().threads.find(({ isPinned }) => !isPinned)?.id;
    const id = chat.createThread({ kind: "private" });
    await pass(1_000);
    // Makes Theo's chat newer than the blank thread, so the blank one can only come out on top
    // below because of its draft.
    chat.write({ thread: threads.theo, by: "theo", text: "Hi" });
    await pass(1_000);
    expect([idsIn(window).includes(id), store.findBlank()]).toEqual([false, id]);

    const { conversation, leave } = await window.show(id);
    conversation.setDraft(draftOf("An idea"));
    // Checked with no time passing: the thread mustn't be offered as blank for even a moment once
    // it has a draft, or another use could take it over.
    expect(store.findBlank()).toBeUndefined();
    leave();
    await pass(500);
    // The second window never had the draft typed into it. It has to list the thread from what was
    // stored, and in the same place.
    expect([newest(window), newest(await openWindow())]).toEqual([id, id]);
    conversation.setDraft(draftOf(""));
    await pass(500);
    expect([idsIn(window).includes(id), store.findBlank()]).toEqual([false, id]);

    const place = { kind: RECORDING, threadId: id };
    // A recording counts like a draft: it puts the thread on the list in both windows and keeps it
    // from being reused, until it is taken away again.
    window.engine.unfinished.set(place, RECORDED);
    await pass(500);
    expect([window, await openWindow()].map((each) => idsIn(each).includes(id))).toEqual([true, true]);
    expect(store.findBlank()).toBeUndefined();
    window.engine.unfinished.set(place, undefined);
    await pass(500);
    expect(idsIn(window)).not.toContain(id);

    // The draft is gone once the message is sent, and the service knows nothing of it yet. The
    // message that waits to go out is what keeps the thread on the list.
    service.setOffline(true);
    await conversation.send(draftOf("On its way"));
    expect(idsIn(window)).toContain(id);
    service.setOffline(false);
    await window.reconnect();
    await pass(5_000);
    expect([chat.thread({ thread: id }).last_message_text, idsIn(window).includes(id)]).toEqual([
      "On its way",
      true,
    ]);
  });

  it("that others can read is on the list of every window, and is used for nothing else", async () => {
    const { service, chat, store, people, window, openWindow } = await withList();
    const invited = await store.create({ kind: "private" });
    await pass();
    expect(store.findBlank()).toBe(invited);
    service.faults.next("POST api/v1/threads/:thread/invitations", { delayMs: 100 });
    const inviting = store.invite(invited, {
      requestId: "1",
      invitees: [{ kind: "person", userId: people.elif }],
    });
    await pass(50);
    // The invitation takes 100 ms and is only half done. The thread is already ruled out for
    // reuse, since others will soon be able to read it.
    expect(store.findBlank()).toBeUndefined();
    await pass(50);
    await inviting;
    const invitedElsewhere = chat.createThread({ kind: "private" });
    chat.invite({ thread: invitedElsewhere, person: people.elif });
    const open = chat.createThread({ kind: "private", is_workspace_visible: true });
    // The second window took no part in any of this, so it must reach the same verdict from the
    // service's rows alone. The threads hold no messages; that others can read them is what lists
    // them.
    for (const each of [window, await openWindow()]) {
      await pass(1_000);
      expect(idsIn(each)).toEqual(expect.arrayContaining([invited, invitedElsewhere, open]));
      expect(each.threads.findBlank()).toBeUndefined();
    }
  });

  it("is used for nothing else while people are invited into it, though nobody has heard yet that it exists", async () => {
    const { service, store, people } = await withList();
    service.events.disturb({ kind: "drop", count: 9 });
    service.faults.next(ROUTES.create, { lose: "answer" });
    const id = await store.create({ kind: "private" });
    await pass(20);
    // Neither an answer nor an event has confirmed the creation, but the thread may already be
    // used under the id that the window was given.
    expect(store.findBlank()).toBe(id);
    service.faults.next("POST api/v1/threads/:thread/invitations", { delayMs: 100 });
    const invitees = [{ kind: "person", userId: people.elif }] as const;
    const inviting = store.invite(id, { requestId: "1", invitees });
    expect(store.findBlank()).toBeUndefined();
    await pass(100);
    expect(await inviting).toMatchObject({ kind: "invited" });
  });

  it("is created once by the next start when its page is killed on the way, and gets what was sent", async () => {
    const { service, chat, store, window, openWindow, people, textsIn } = await withList();
    // The creation never reaches the service and the page is killed before it is repeated, so the
    // thread and both messages survive only in storage.
    service.faults.next(ROUTES.create, { lose: "request" });
    const id = await store.create({ kind: "group", title: "Garden", participantIds: [people.maya] });
    await window.engine.conversation(id).send(draftOf("Beans?"));
    await window.engine.conversation(id).send(draftOf("Or peas"));
    await pass();
    window.kill();

    // Two windows start together and both find the unfinished creation. Only one thread may come
    // of it, under the id that was given out before.
    const [next] = await Promise.all([openWindow(), openWindow()]);
    expect(next.threads.row(id).getSnapshot().thread?.title).toBe("Garden");
    expect(chat.threads().filter(({ title }) => title === "Garden")).toMatchObject([{ id }]);
    await pass(1_000);
    expect(textsIn(id).slice(-2)).toEqual(["Beans?", "Or peas"]);
  });

  it("that is a group is created hours later only if the person asks for it again", async () => {
    const { service, chat, store, now } = await withList();
    const create = (title: string) => store.create({ kind: "group", title, participantIds: [] });
    // The first group is made on the service, but neither answer nor event says so. The second is
    // asked for offline. After two hours the window has to tell the one that arrived from the one
    // that didn't.
    service.events.disturb({ kind: "drop", count: 9 });
    service.faults.next(ROUTES.create, { lose: "answer" });
    const ids = [await create("Arrived")];
    await pass();
    service.setOffline(true);
    ids.push(await create("Late"));
    await pass(2 * 3_600_000);
    service.setOffline(false);
    await pass(60_000);
    const titles = () =>
      chat.threads().flatMap(({ title }) => (/Arrived|Late/.test(title ?? "") ? title : []));
    expect(titles()).toEqual(["Arrived"]);
    // The group that exists has left the started ones and the other is "failed". It isn't created
    // by itself, since the person may no longer want it after so long.
    expect(ids.map((id) => now().startedById.get(id)?.status)).toEqual([undefined, "failed"]);
    await store.retryCreation(ids[1] ?? "");
    // Sorted because the order of the two groups isn't what is tested.
    expect(titles().toSorted()).toEqual(["Arrived", "Late"]);
  });

  it("that failed stays while something is written in it, can be retried, and is discarded when left empty", async () => {
    const { service, storage, store, now, window, textsIn } = await withList();
    // Three refusals, one for each of the three threads below, so all of them fail on their first
    // try and later retries go through.
    service.faults.next(ROUTES.create, { refuse: { status: 403 }, times: 3 });
    const create = () => store.create({ kind: "private" });
    const [kept, dropped, sent] = [await create(), await create(), await create()];
    await window.engine.conversation(sent).send(draftOf("Sent before"));
    await expect(waitForThreadCreation(store, kept, NEVER_ABORTED)).rejects.toThrow(
      "The chat could not be created",
    );
    window.engine.conversation(kept).setDraft(draftOf("Keep me"));
    const all = [kept, dropped, sent];
    // Opening and leaving each one is what settles its fate: the thread with a draft and the one
    // with an unsent message stay on the list as failed, and the empty one is discarded together
    // with its record.
    for (const id of all) (await window.show(id)).leave();
    await pass(500);
    expect(all.map((id) => now().startedById.get(id)?.status)).toEqual(["failed", "discarded", "failed"]);
    expect(all.map((id) => idsIn(window).includes(id))).toEqual([true, false, true]);
    expect(storage.record(dropped)).toBeUndefined();

    await store.retryCreation(kept);
    expect(now().startedById.get(kept)?.status).toBe("blank");
    // Trying the message again creates the chat, too.
    const { conversation, now: inSent } = await window.show(sent);
    expect(inSent().sends).toMatchObject([{ deliveryState: "failed" }]);
    await conversation.retry(inSent().sends[0]?.clientId ?? "");
    await pass();
    expect(textsIn(sent)).toEqual(["Sent before"]);
  });

  it("that is direct brings an archived chat back, unless told not to", async () => {
    const { store, threads, people } = await withList();
    await store.setPreferences(threads.theo, { isArchived: true });
    // Resolves without touching the archive mark. The call after it, without the option, returns
    // the same chat and brings it back.
    await store.create({ kind: "direct", peerId: people.theo, restoreArchived: false });
    expect(store.peek(threads.theo)?.isArchived).toBe(true);
    expect(await store.create({ kind: "direct", peerId: people.theo })).toBe(threads.theo);
    expect(store.peek(threads.theo)?.isArchived).toBe(false);
  });

  it("that is direct asks the service only if no such chat is listed", async () => {
    const { service, chat, store, threads, people, requestsTo } = await withList();
    // With the service out of reach, the id can only come from the window's own list.
    service.setOffline(true);
    expect(await store.create({ kind: "direct", peerId: people.theo })).toBe(threads.theo);
    service.setOffline(false);
    // The listed chat with Theo doesn't count for another workspace, so this is the one creation
    // request that is made.
    await store.create({ kind: "direct", peerId: people.theo, workspaceId: chat.world.workspaces.press });
    expect(requestsTo(ROUTES.create)).toHaveLength(1);
  });

  it("from an invitation is listed when the acceptance resolves, though its answer is lost, and a call-only one never", async () => {
    const { service, store, threads, window } = await withList();
    // No event can bring the rows, so accepting has to see to it that the chat is listed before it
    // resolves, even where its answer is lost.
    service.events.disturb({ kind: "drop", count: 20 });
    const changed = vi.fn();
    store.watchInvitations(changed);
    service.faults.next("POST api/v1/thread-invitations/:token/accept", { lose: "answer" });
    for (const invitation of await store.invitations()) await store.acceptInvitation(invitation);
    expect(idsIn(window)).toContain(threads.climbing);
    expect(changed).toHaveBeenCalled();

    const call = await store.createGroup({ requestId: "call", invitees: [], callOnly: true });
    const id = call.kind === "created" ? call.threadId : "";
    // The store knows the thread by its id but keeps it off the list, so code that looks for a
    // call must use `peek` or the id and not search the rows.
    expect([store.peek(id)?.callOnly, idsIn(window).includes(id)]).toEqual([true, false]);
  });
});

describe("people who are invited together", () => {
  const numbers = ["+15550109998", "+15550109999"];
  const texted = numbers.map((phoneNumber) => ({ kind: "phone", phoneNumber }) as const);

  it("are invited without those who can't be, into a new group and one that is there", async () => {
    const { chat, store, people } = await withList();
    // The block keeps Noor from being invited by the person whose window this is, so she must turn
    // up under `refused` in both attempts below.
    chat.block({ by: "noor", person: people.robin });
    const person = (userId: string) => ({ kind: "person", userId }) as const;
    const noor = person(people.noor);
    const sms = { recipients: numbers };

    const invitees = [noor, person(people.elif), ...texted];
    const creation = await store.createGroup({ requestId: "new", title: "Picnic", invitees });
    expect(creation).toMatchObject({ kind: "created", refused: [noor], sms });
    expect(chat.threads().filter(({ title }) => title === "Picnic")).toHaveLength(1);
    const threadId = creation.kind === "created" ? creation.threadId : "";
    // Of four invitees Noor is refused, which leaves Elif and the two phone numbers pending.
    expect((await store.members(threadId)).pendingInvitations).toHaveLength(3);

    const outcome = await store.invite(threadId, {
      requestId: "more",
      invitees: [person(people.samir), noor],
    });
    expect(outcome).toMatchObject({ kind: "invited", refused: [noor] });
    const { members } = await store.members(threadId);
    // Samir is a member at once, while those invited earlier are still pending and therefore not
    // among the members.
    expect(members.map(({ username }) => username)).toEqual(["robin", "samir"]);
  });

  it("hear nothing of it hours later, unless the person asks again", async () => {
    const { service, chat, store, people } = await withList();
    const invitees = [{ kind: "person", userId: people.samir }] as const;
    const ask = () => store.createGroup({ requestId: "new", title: "Picnic", invitees });
    const groups = () => chat.threads({ by: "samir" }).filter(({ title }) => title === "Picnic");
    service.setOffline(true);
    // The failure is caught straight away, because the promise rejects at some point in the two
    // hours that pass before it is awaited.
    const end = ask().catch(() => "failed");
    await pass(2 * 3_600_000);
    service.setOffline(false);
    await pass(60_000);
    // Nobody has been put into a group behind the person's back after the connection returned: the
    // call failed and Samir has no such chat.
    expect([await end, groups()]).toEqual(["failed", []]);
    // Asks again under the same `requestId`, which the earlier failure must not have used up, and
    // gets exactly one group.
    await ask();
    expect(groups()).toHaveLength(1);
  });

  it("get no group when none of them can be", async () => {
    const { chat, store, people } = await withList();
    chat.block({ by: "noor", person: people.robin });
    const before = chat.threads().length;
    const refused = [{ kind: "person", userId: people.noor }] as const;
    const companions = [{ kind: "person", userId: people.maya }] as const;
    // Companions alone don't justify a group. With all invitees refused the result names them and
    // nothing is created, so the service's number of threads stays the same.
    expect(await store.createGroup({ requestId: "new", invitees: refused, companions })).toEqual({
      kind: "rejected",
      refused,
    });
    expect(chat.threads()).toHaveLength(before);
  });
});

it("waits for a thread no longer than the list's first read or the caller", async () => {
  // The window is created but not started, so its first read can't finish before `engine.start()`
  // below.
  const { engine, threads } = createChatDevice().createWindow();
  const caller = new AbortController();
  // The search never finds anything, which leaves two ways for a wait to end: the caller's abort
  // or the end of the first read. Either one resolves with undefined and doesn't reject.
  const waits = [NEVER_ABORTED, caller.signal].map((signal) =>
    waitForThreadInList(threads, () => undefined, signal),
  );
  caller.abort();
  expect(await waits[1]).toBeUndefined();
  engine.start();
  expect(await waits[0]).toBeUndefined();
});
