/*
 * Checks an open conversation from the outside: paging, views into older history, unread marks,
 * streamed replies, changes to messages, the stored copy and what stays in memory. withHistory()
 * gives most tests a group of 300 numbered messages on screen, so that expected slices can be
 * worked out from a page size of fifty. A test then arms a fault, disturbs or drops events, or
 * varies the service's answers, and lets fake time pass. What the window shows is mostly compared
 * with textsIn(), the service's own copy.
 */
import { describe, expect, it, vi } from "vitest";
import type { ChatEngineNeeds } from "@/renderer/chat/chat-engine";
import { finishChanges } from "@/renderer/platform/api/settle-change";
import type { Fault } from "@/stand-ins/service/faults";
import { createChatDevice, draftOf, failureOf, pass, ROUTES, textOf } from "./chat-device";

/** "Message 1" to "Message 300", all read. */
async function withHistory(overrides?: Partial<ChatEngineNeeds>) {
  const device = createChatDevice();
  const thread = device.chat.createThread({ kind: "group", people: ["maya"] });
  device.chat.seedMessages({ thread, count: 300 });
  const window = await device.openWindow(overrides);
  const screen = await window.show(thread);
  return {
    ...device,
    ...screen,
    thread,
    window,
    // Takes the number in the text, so 1 is the oldest message. It asks the service each time,
    // which makes 301 the first message written after the seeded ones.
    idOf: (number: number) => device.chat.messages({ thread })[number - 1]?.id ?? "",
    texts: () => screen.now().messages.map(textOf),
    viewed() {
      const { history } = screen.now();
      return history?.status === "open" ? history.messages.map(textOf) : [];
    },
  };
}

describe("paging", () => {
  it("opens on the newest fifty, reads one older page at a time, and recovers from a failed one", async () => {
    const { conversation, service, now, texts, textsIn, thread } = await withHistory();
    // A failed page must leave hasOlder set and the loading flag cleared, or nobody could scroll
    // back again.
    service.faults.next(ROUTES.page, { refuse: { status: 500 } });
    await expect(conversation.loadOlder()).rejects.toMatchObject({ status: 500 });
    expect(now()).toMatchObject({ status: "live", hasOlder: true, isLoadingOlder: false });

    // Two calls at once have to share one request. If both read a page, 150 messages would be
    // loaded and not 100.
    const loads = [conversation.loadOlder(), conversation.loadOlder()];
    expect(now().isLoadingOlder).toBe(true);
    await Promise.all(loads);
    expect(texts()).toEqual(textsIn(thread).slice(-100));
  });

  it("keeps a reaction that came while its page was on the way, and takes in no message from beyond the loaded", async () => {
    const { conversation, service, chat, thread, now, idOf } = await withHistory();
    // The page of messages 201 to 250 is put together before the reactions and arrives after them.
    // The one for 220 must be kept and laid over the old copy, while message 10 lies beyond that
    // page and must not slip in alone.
    service.faults.next(ROUTES.page, { answerDelayMs: 100 });
    conversation.loadOlder();
    await pass();
    for (const number of [10, 220]) chat.react({ thread, by: "maya", message: idOf(number), reaction: "👍" });
    await pass(100);
    expect(
      now()
        .messages.filter(({ reactions }) => reactions.length > 0)
        .map(textOf),
    ).toEqual(["Message 220"]);
    expect(now().messages).toHaveLength(100);
  });

  it("catches up on older pages after a reconnect, and leaves no hole after a long absence", async () => {
    const { conversation, service, chat, thread, window, now, texts, viewed, textsIn, idOf } =
      await withHistory();
    await conversation.loadOlder();
    // Nothing comes by push from here on, so the reaction can only be found by reading. Message
    // 201 is the first of the hundred loaded, which means that the reconnect must go over both
    // pages and not just the newest.
    service.events.disturb({ kind: "drop", count: 1_000 });
    chat.react({ thread, by: "maya", message: idOf(201), reaction: "👍" });
    await window.reconnect();
    expect(now().messages[0]?.reactions).toHaveLength(1);

    // Seventy messages are more than a page, so the newest fifty don't touch what was loaded.
    // Shown as one list, they would hide a gap of twenty. What was being read moves into a history
    // view instead, until loadNewer() has closed the gap.
    for (let count = 0; count < 70; count++) chat.write({ thread, by: "maya", text: `Away ${count}` });
    await window.reconnect();
    // What somebody reads stays there, until paging has joined it to the newest.
    expect(viewed().at(-1)).toBe("Message 300");
    while (now().history) await conversation.loadNewer();
    expect(texts().length).toBeGreaterThan(100);
    expect(texts()).toEqual(textsIn(thread).slice(-texts().length));
  });

  it("stays where somebody reads, though the way on is named by a message that no page has", async () => {
    const { conversation, vary, window, now, idOf } = await withHistory();
    vary(ROUTES.page, (page) => {
      // The page of messages 251 to 300 now names an id that belongs to no message as the way to
      // older ones. Looking for that id among the loaded messages finds nothing, which must not be
      // taken for a gap.
      if (page.older_before_id === idOf(251)) page.older_before_id = `${idOf(250)}~`;
    });
    await conversation.loadOlder();
    await window.reconnect();
    expect([now().messages.length, now().history]).toEqual([100, undefined]);
  });

  it("keeps a message that a page from just before it doesn't have", async () => {
    const { vary, chat, thread, window, texts } = await withHistory();
    // From now on a page comes without its last item. The window has New from the stream, and the
    // page read after the reconnect ends before it, so its absence there doesn't mean that it was
    // deleted.
    vary(ROUTES.page, ({ items }) => items.pop());
    await pass(1_000);
    chat.write({ thread, by: "maya", text: "New" });
    await pass();
    await window.reconnect();
    expect(texts().slice(-2)).toEqual(["Message 300", "New"]);
  });

  it("drops what was deleted while nobody listened where pages leave that out", async () => {
    const { service, vary, chat, thread, window, texts } = await withHistory();
    vary(ROUTES.page, (page) => {
      // Pages now leave deleted messages out and the event of the deletion is dropped. Oops can be
      // recognized as deleted because the page holds messages from both sides of it, unlike a
      // message newer than the whole page.
      page.items = page.items.filter((item) => !(item as { deleted_at?: string }).deleted_at);
    });
    await pass(1_000);
    const { id } = chat.write({ thread, text: "Oops" });
    chat.write({ thread, text: "Hello" });
    await pass();
    service.events.disturb({ kind: "drop", count: 9 });
    chat.deleteMessage({ thread, message: id });
    await window.reconnect();
    expect(texts().slice(-2)).toEqual(["Message 300", "Hello"]);
  });

  it("drops all it had when the history is rewritten", async () => {
    const { conversation, chat, thread, texts, textsIn, idOf } = await withHistory();
    await conversation.loadOlder();
    // Two pages are loaded, and both are out of date after this. Only the newest fifty are read
    // again, so the expected length falls from 100 to 50.
    chat.rewriteHistory({ thread, remove: [idOf(210), idOf(300)] });
    await pass();
    expect(texts()).toEqual(textsIn(thread).slice(-50));
  });

  it("reads again when the thread's row tells of a message that never came", async () => {
    const { service, chat, thread, texts } = await withHistory();
    // The event of the message is dropped, but not the one that updates the thread's row. That row
    // names something that the window doesn't have, which must lead to another read within two
    // seconds.
    service.events.disturb({ kind: "drop", type: "message_persisted" });
    for (const text of ["Lost", "Found"]) chat.write({ thread, by: "maya", text });
    await pass(2_000);
    expect(texts().slice(-2)).toEqual(["Lost", "Found"]);
  });

  it("does so, too, when the first page took longer than the message would have", async () => {
    const { service, chat, threads, openWindow } = createChatDevice();
    const window = await openWindow();
    // The answer is put together at once and travels for three seconds. The message is written in
    // that time and its event dropped, so neither source has it, and a further read must follow as
    // soon as the page is in.
    service.faults.next(ROUTES.page, { answerDelayMs: 3_000 });
    const { now } = await window.show(threads.maya);
    service.events.disturb({ kind: "drop", type: "message_persisted" });
    chat.write({ thread: threads.maya, by: "maya", text: "Lost" });
    await pass(3_000);
    expect(textOf(now().messages.at(-1))).toBe("Lost");
  });
});

describe("a history view", () => {
  it("opens around its target, hears of edits, marks nothing read, and closes into the newest messages", async () => {
    const { conversation, chat, thread, now, viewed, texts, textsIn, idOf, requestsTo } = await withHistory();
    expect(await conversation.openAt(idOf(150))).toBe(true);
    // A page around a target has 25 messages on either side: 125 to 175 for message 150, which is
    // 51 in all. One page more each way makes it 75 to 225.
    expect(viewed()).toEqual(textsIn(thread).slice(124, 175));

    chat.deleteMessage({ thread, message: idOf(151) });
    const { id } = chat.write({ thread, by: "maya", text: "Live" });
    await pass();
    conversation.markRead(id);
    await conversation.loadOlder();
    await conversation.loadNewer();
    expect(viewed()).toEqual(textsIn(thread).slice(74, 225));
    expect([texts().at(-1), requestsTo(ROUTES.mark)]).toEqual(["Live", []]);

    // This page, 226 to 275, reaches the loaded newest messages, which begin at 251. The two join,
    // the view closes, and everything from message 75 on stays loaded.
    await conversation.loadNewer();
    expect(now().history).toBeUndefined();
    expect(texts()).toEqual(textsIn(thread).slice(74));
  });

  it("isn't needed for a loaded message, isn't left open for a missing one, and opens by itself after a failure", async () => {
    const { conversation, service, chat, thread, now, idOf } = await withHistory();
    expect([await conversation.openAt(idOf(290)), now().history]).toEqual([true, undefined]);
    expect([await conversation.openAt("m1"), now().history]).toEqual([false, undefined]);
    // Message 289 is among the loaded ones and 13 is not. A deleted target has to count as missing
    // in both cases, without leaving a view open.
    for (const deleted of [idOf(289), idOf(13)]) {
      chat.deleteMessage({ thread, message: deleted });
      await pass();
      expect([await conversation.openAt(deleted), now().history]).toEqual([false, undefined]);
    }
    service.faults.next(ROUTES.page, { refuse: { status: 500 } });
    const opening = conversation.openAt(idOf(10));
    // The next try comes a second after the failure, so at 500 ms the state is still failed. The
    // promise of openAt() stays open over that time and settles with the later success.
    await pass(500);
    expect(now().history).toEqual({ status: "failed", targetId: idOf(10) });
    await pass(1_000);
    expect([await opening, now().history?.status]).toEqual([true, "open"]);
    conversation.openLatest();
    expect(now().history).toBeUndefined();
  });

  describe("in a chat that isn't loaded", () => {
    async function opening(number: number, faults: readonly Fault[], overrides?: Partial<ChatEngineNeeds>) {
      const history = await withHistory();
      const { service, openWindow, thread, idOf, requestsTo } = history;
      await pass(1_000);
      // The first window had a second to store what it showed. The next one opens on the same
      // storage, so it starts with a stored copy of the thread unless the overrides take the cache
      // away.
      history.window.kill();
      const { engine } = await openWindow(overrides);
      const pagesBefore = requestsTo(ROUTES.page).length;
      // The faults apply in order of the requests: the first to the page of the newest messages,
      // the second to the page around the target.
      for (const fault of faults) service.faults.next(ROUTES.page, fault);
      const conversation = engine.conversation(thread);
      conversation.subscribe(() => {});
      const isFound = conversation.openAt(idOf(number));
      function shown() {
        const { history, messages } = conversation.getSnapshot();
        return (history?.status === "open" ? history.messages : history ? [] : messages).map(textOf);
      }
      const pages = () => requestsTo(ROUTES.page).length - pagesBefore;
      return { ...history, isFound, shown, pages, viewed: () => conversation.getSnapshot().history?.status };
    }

    // Around 150 the page ends at 175, far from the newest fifty, so the view stays open. Around
    // 245 it runs from 220 to 270 and overlaps them from 251 on, so the view closes. Message 290
    // is in the stored copy and needs no page of its own. Two requests answered after 500 ms show
    // that they run side by side.
    it.each([
      ["after one answer", 150, 500, 2, "open"],
      ["after one answer where the newest join it", 245, 500, 2, undefined],
      ["after one answer without a page of its own where it is stored", 290, 500, 1, undefined],
    ])("shows its target %s", async (_, number, waitMs, pageCount, status) => {
      const { isFound, shown, pages, viewed } = await opening(number, [{ delayMs: 500, times: 9 }]);
      await pass(waitMs);
      expect(shown()).toContain(`Message ${number}`);
      await pass(5_000);
      expect([await isFound, viewed(), pages()]).toEqual([true, status, pageCount]);
    });

    it("takes the newest messages' word for a target that the service doesn't know yet elsewhere", async () => {
      // The target's own page is a 404 at once, while the newest messages take 500 ms. The 404
      // alone must not settle the matter. Without a cache, the stored copy can't answer in their
      // place.
      const faults = [{ delayMs: 500 }, { refuse: { status: 404 } }];
      const { isFound, shown } = await opening(290, faults, { cache: undefined });
      await pass(500);
      expect([await isFound, shown().length]).toEqual([true, 50]);
    });

    // In both cases the target's page still has message 151 and the newest messages are read after
    // the rewrite. The first case has the old page arrive before them, the second after. The event
    // of the rewrite is dropped, so the newest page is what shows the target's page to be out of
    // date.
    it.each([
      ["before", [{ delayMs: 500 }]],
      ["after", [{ delayMs: 100 }, { answerDelayMs: 500 }]],
    ])("keeps nothing of a history that was rewritten, read %s the newest messages", async (_, faults) => {
      const { chat, service, thread, idOf, shown } = await opening(150, faults);
      await pass();
      service.events.disturb({ kind: "drop", count: 9 });
      chat.rewriteHistory({ thread, remove: [idOf(151)] });
      await pass(1_000);
      expect(shown()).toContain("Message 150");
      expect(shown()).not.toContain("Message 151");
    });
  });

  // Each row gives the fault for the newest messages, the fault for the target's own page, and the
  // time by which the target must be found. Where both fail, the time is a second, which is when
  // the next try is made.
  it.each<[string, newest: Fault, own: Fault, waitMs: number]>([
    ["is slow", {}, { delayMs: 15_000 }, 0],
    ["fails", {}, { delayMs: 500, refuse: { status: 503 } }, 500],
    ["isn't known yet", { delayMs: 500 }, { refuse: { status: 404 } }, 500],
    ["isn't known yet, and the newest fail", { refuse: { status: 503 } }, { refuse: { status: 404 } }, 1_000],
  ])("leads to what came during a sleep though its own page %s", async (_, newest, own, waitMs) => {
    const { conversation, leave, service, chat, thread, window, now } = await withHistory();
    // With no subscriber the conversation isn't on screen, so the reconnect below doesn't read it.
    // The message is therefore still unknown when openAt() asks for it.
    leave();
    service.events.disturb({ kind: "drop", count: 9 });
    const { id } = chat.write({ thread, by: "maya", text: "News" });
    await window.reconnect();
    for (const fault of [newest, own]) service.faults.next(ROUTES.page, fault);
    const opened = vi.fn();
    conversation.subscribe(() => {});
    // A mock takes the result so that the test can tell whether the promise has settled by now.
    // Awaiting it would hide a late answer or hang, because nothing else moves the clock.
    conversation.openAt(id).then(opened);
    await pass(waitMs);
    expect([opened.mock.calls, now().history, textOf(now().messages.at(-1))]).toEqual([
      [[true]],
      undefined,
      "News",
    ]);
  });

  it("leads to what came during an outage as soon as that is over", async () => {
    const { conversation, leave, service, chat, thread, window } = await withHistory();
    leave();
    service.setOffline(true);
    const { id } = chat.write({ thread, by: "maya", text: "News" });
    const opened = vi.fn();
    conversation.subscribe(() => {});
    conversation.openAt(id).then(opened);
    // Failing to reach the service for forty seconds says nothing about whether the message
    // exists. The promise must neither give up nor answer false in that time.
    await pass(40_000);
    expect(opened).not.toHaveBeenCalled();
    service.setOffline(false);
    await window.reconnect();
    await pass(100);
    expect(opened.mock.calls).toEqual([[true]]);
  });

  it("belongs to the latest wish, however late an earlier one is answered", async () => {
    const { conversation, service, now, idOf } = await withHistory();
    // The delay applies to the first of the two pages, so the answer for message 10 arrives after
    // that for 100. The earlier call still resolves to true, but its page must not replace the
    // later view.
    service.faults.next(ROUTES.page, { answerDelayMs: 100 });
    const earlier = conversation.openAt(idOf(10));
    await pass();
    await conversation.openAt(idOf(100));
    await pass(100);
    expect([await earlier, now().history?.targetId]).toEqual([true, idOf(100)]);
  });
});

describe("a group in which the viewer has no mark", () => {
  // Creates a thread whose row claims the given number of unread messages, whatever the service
  // counts. The ids start at index 0, so with the default of 300 older messages the first unread
  // one is ids[300].
  async function asNewcomer(unread: number, before = 300) {
    const device = createChatDevice();
    const { chat, vary } = device;
    const thread = chat.createThread({ kind: "group", people: ["maya"] });
    const ids = Array.from(
      { length: before + unread },
      (_, index) => chat.write({ thread, by: "maya", text: `${index}` }).id,
    );
    const newcomer = (row: object) => Object.assign(row, { unread_count: unread });
    vary(ROUTES.list, ({ items }) => {
      for (const item of items) if ((item as { id: string }).id === thread) newcomer(item as object);
    });
    const window = await device.openWindow();
    return { ...device, window, ...(await window.show(thread)), thread, ids };
  }

  // With 3 unread, the place where they begin is among the newest fifty. With 120 it lies beyond
  // them and isn't loaded, so the window can't compare positions directly, but an old message must
  // not become the mark either way.
  it.each([3, 120])("isn't marked at an old message that they look up, with %i unread", async (unread) => {
    const { conversation, requestsTo, ids } = await asNewcomer(unread);
    for (const index of [100, 10]) {
      await conversation.openAt(ids[index] ?? "");
      conversation.markPassed({ above: ids[index - 1], to: ids[index] });
    }
    conversation.markPassed({ to: ids[2] });
    await pass(1_000);
    expect(requestsTo(ROUTES.mark)).toEqual([]);
  });

  it("shows where the unread messages begin once somebody has gone back that far", async () => {
    const { conversation, now, ids } = await asNewcomer(120);
    // Two more pages make 150 of the 420 messages, from ids[270] on, which takes in ids[300], the
    // first of the 120 unread. Fewer pages would not reach it.
    for (let page = 0; page < 2; page++) await conversation.loadOlder();
    expect(now().unreadBoundaryId).toBe(ids[300]);
    conversation.markPassed({ above: ids[299], to: ids[310] });
    // Reading on moves the mark to ids[310], but the boundary stays where the unread messages
    // began, so the line on screen doesn't wander while somebody reads.
    expect(now()).toMatchObject({ lastReadMessageId: ids[310], unreadBoundaryId: ids[300] });
  });

  it("shows no such place for what comes after they have passed all that", async () => {
    const { conversation, chat, thread, now, ids } = await asNewcomer(120);
    conversation.markRead(ids.at(-1) ?? "");
    await pass(500);
    chat.write({ thread, by: "maya", text: "New" });
    await pass();
    expect([textOf(now().messages.at(-1)), now().unreadBoundaryId]).toEqual(["New", undefined]);
  });

  it("finds that place though an older page from before a gap in the connection is still on its way", async () => {
    const { window, conversation, chat, service, thread, now, ids } = await asNewcomer(120);
    // The older page is asked for before the gap and arrives after the reconnect. Sixty missed
    // messages are more than a page, so what it belongs to no longer joins the newest, and it must
    // not end the search for the boundary.
    service.faults.next(ROUTES.page, { delayMs: 1_000 });
    conversation.loadOlder();
    await pass();
    service.events.disturb({ kind: "drop", count: 1_000 });
    for (let count = 0; count < 60; count++) chat.write({ thread, by: "maya", text: "Away" });
    await window.reconnect();
    const opening = conversation.openUnread();
    await pass(5_000);
    await opening;
    // The varied row goes on saying 120 unread after the sixty new messages. Of 480 messages the
    // last 120 begin at index 360, so the boundary moves there from 300.
    expect(now().unreadBoundaryId).toBe(ids[360]);
  });

  it("stops looking for that place when the service names the same way on again", async () => {
    const { conversation, vary, ids, requestsTo } = await asNewcomer(120);
    // The newest page runs from ids[370] to ids[419], and every page from now on is empty and
    // points to ids[370] again. Following it would go round in circles.
    vary(ROUTES.page, (page) => Object.assign(page, { items: [], older_before_id: ids[370] }));
    // The callback says whether to go on looking, and here it ends the test's loop should the
    // engine not do so. The two requests are the one from opening the screen and one that brought
    // nothing new.
    await conversation.openUnread(() => requestsTo(ROUTES.page).length < 99);
    expect(requestsTo(ROUTES.page)).toHaveLength(2);
  });
});

describe("a streamed reply", () => {
  // Starts a reply of which five characters are there. Each delta adds its own sequence number as
  // text, so the text shows which steps were taken: "123456" means everything up to six, in order
  // and without repeats.
  async function streaming(overrides?: Partial<ChatEngineNeeds>) {
    const history = await withHistory(overrides);
    const { chat, service, thread } = history;
    const blocks = [{ type: "text", text: "12345" }];
    const held = chat.post({
      thread,
      status: "in_progress",
      stream_generation: 1,
      content_sequence: 5,
      blocks,
    });
    await pass();
    const delta = (content_sequence: number, stream_generation = 1) =>
      service.events.publish({
        ...{ type: "message_delta", thread_id: thread, message_id: held.id, index: 0 },
        ...{ stream_generation, content_sequence, text: String(content_sequence) },
      });
    // Changes the service's copy in place without publishing an event, so the window learns of it
    // only by reading the message. The sequence is the length of the text, as it is in the deltas.
    const serviceHolds = (text: string, stream_generation = 1) =>
      Object.assign(held, {
        stream_generation,
        content_sequence: text.length,
        blocks: [{ type: "text", text }],
      });
    const repairs = () => history.requestsTo(ROUTES.message).length;
    return { ...history, delta, serviceHolds, repairs, text: () => history.texts().at(-1) };
  }

  it("ignores a repeat, takes the next step, and repairs a gap once while later steps wait", async () => {
    const { service, delta, serviceHolds, text, repairs } = await streaming();
    service.faults.next(ROUTES.message, { answerDelayMs: 100 });
    serviceHolds("1234567");
    // Five is a repeat and six the next step, but seven is missing before eight and nine. The
    // repair brings the text up to seven, and the two that waited are then added without a second
    // read.
    for (const sequence of [5, 6, 8, 9]) delta(sequence);
    await pass();
    expect(text()).toBe("123456");
    await pass(100);
    expect([text(), repairs()]).toEqual(["123456789", 1]);
  });

  it("starts over with a newer generation, and repeats a failed repair after one and two seconds", async () => {
    const { service, delta, serviceHolds, text, repairs } = await streaming();
    service.faults.next(ROUTES.message, { refuse: { status: 500 }, times: 2 });
    serviceHolds("1", 2);
    // Step 2 of generation 2 lacks step 1, so the message has to be read. The step 6 that follows
    // would fit the old text "12345", but belongs to generation 1 and must be ignored.
    delta(2, 2);
    delta(6, 1);
    // Reads go out at 0, 1,000 and 3,000 ms, and the first two are refused. One millisecond before
    // the third there are still two. It brings "1", to which the waiting step adds "2".
    await pass(2_999);
    expect(repairs()).toBe(2);
    await pass(1);
    expect(text()).toBe("12");
  });

  it("is finished for good by a last copy that doesn't tell how long it took", async () => {
    const { service, delta, serviceHolds, now, text } = await streaming();
    // With no sequence in the final copy, a later delta can't be recognized as old by its number.
    // The completed status has to be enough to keep it from being added.
    const message = { ...serviceHolds("12345 and so on"), status: "completed", content_sequence: null };
    service.events.publish({ type: "message_persisted", message });
    await pass();
    delta(1);
    await pass();
    expect([text(), now().messages.at(-1)?.status]).toEqual(["12345 and so on", "completed"]);
  });

  it("doesn't read for ever when the service can't close the gap", async () => {
    const { delta, repairs } = await streaming();
    // The service still holds five steps, so the read can't bring the missing ones. A minute later
    // the count must still be one, or a lasting gap would cause endless requests.
    delta(9);
    await pass(60_000);
    expect(repairs()).toBe(1);
  });

  // The device's frames come every 16 ms. The second row has a requestFrame that never calls back,
  // as for a window that isn't drawn, so a timer of 100 ms must tell the screen instead.
  it.each([
    ["once a frame", {}, 16],
    ["in a window that gets no frames too", { requestFrame: () => () => {} }, 100],
  ])("is told to its screen %s", async (_, overrides, ms) => {
    const { delta, heard, now } = await streaming(overrides);
    const before = now();
    heard.mockClear();
    for (const sequence of [6, 7, 8]) delta(sequence);
    await pass(ms - 1);
    expect(heard).not.toHaveBeenCalled();
    await pass(1);
    expect(heard).toHaveBeenCalledTimes(1);
    // Three deltas change one message. The others must stay the same objects, so that a screen
    // that compares them has a single message to draw again.
    expect(now().messages.filter((message) => !before.messages.includes(message))).toHaveLength(1);
  });

  it("ends whole though events are repeated, disordered and missing, the last among them", async () => {
    const { service, chat, thread, now, texts, textsIn } = await withHistory();
    service.events.disturb({ kind: "drop", type: "message_started" });
    service.events.disturb({ kind: "drop", type: "message_persisted" });
    service.events.disturb({ kind: "drop", type: "thread_updated" });
    // Every kind of disturbance hits the deltas, on top of the dropped start, final copy and row
    // update. The result is compared with the service's text, as no single event can be relied on
    // to end the reply.
    for (const kind of ["echo", "disorder", "drop", "repeat"] as const)
      service.events.disturb({ kind, type: "message_delta", count: 4 });
    chat.streamReply({ thread });
    await pass(10_000);
    expect([texts().at(-1), now().messages.at(-1)?.status]).toEqual([textsIn(thread).at(-1), "completed"]);
  });

  it("goes when the service has dropped it, and is asked for once when that never ends it", async () => {
    const { vary, chat, thread, window, now, requestsTo } = await withHistory();
    // Requests for older pages carry a before parameter. Leaving them out counts reads of the
    // newest messages alone.
    const newestReads = () => requestsTo(ROUTES.page).filter(({ query }) => !query.has("before")).length;
    await pass(1_000);
    const { id } = chat.post({ thread, status: "in_progress", turn_id: "t1" });
    await pass();
    await window.reconnect();
    const before = newestReads();
    await pass(30_000);
    // In thirty seconds without news, the window asks once whether the reply is still there. The
    // page still has it, so it stays, and asking must not go on.
    expect([newestReads() - before, now().messages.at(-1)?.id]).toEqual([1, id]);

    vary(ROUTES.page, (page) => {
      page.items = page.items.filter((item) => (item as { id: string }).id !== id);
    });
    await window.reconnect();
    expect(textOf(now().messages.at(-1))).toBe("Message 300");
  });

  it("can be stopped", async () => {
    const { conversation, chat, thread, now } = await withHistory();
    chat.streamReply({ thread });
    await pass(600);
    await conversation.stop();
    await pass();
    expect([now().messages.at(-1)?.status, now().turnState?.activeTurn]).toEqual(["cancelled", undefined]);
  });
});

describe("a change to a message", () => {
  const REACT = "PUT api/v1/threads/:thread/messages/:message/reaction";
  const EDIT = "PATCH api/v1/threads/:thread/messages/:message";

  it("shows at once, and on failure takes back only itself", async () => {
    const { conversation, service, chat, thread, now, idOf } = await withHistory();
    const reactions = () =>
      now()
        .messages.at(-1)
        ?.reactions.map(({ reaction }) => reaction);
    // The delay leaves time for Maya's reaction to arrive while the viewer's own is still
    // unanswered. Going back to a copy from before the change would lose hers, so only the
    // viewer's may be removed.
    service.faults.next(REACT, { delayMs: 100, refuse: { status: 422 } });
    const reacting = failureOf(conversation.setReaction(idOf(300), "👍"));
    chat.react({ thread, by: "maya", message: idOf(300), reaction: "❤️" });
    await pass();
    expect(reactions()).toEqual(["❤️", "👍"]);
    await pass(100);
    expect([await reacting, reactions()]).toMatchObject([{ status: 422 }, ["❤️"]]);
  });

  it("that never arrived is sent again if that does no harm", async () => {
    const { conversation, service, chat, thread, idOf } = await withHistory();
    const { id } = chat.write({ thread, text: "Oops" });
    await pass();
    // Setting a reaction and deleting a message have the same result when done twice. They may
    // therefore be repeated without knowing whether the first request arrived.
    service.faults.next(REACT, { lose: "request" });
    service.faults.next("DELETE api/v1/threads/:thread/messages/:message", { lose: "request" });
    const changes = [conversation.setReaction(idOf(300), "👍"), conversation.deleteMessage(id)];
    await pass(30_000);
    await Promise.all(changes);
    expect(chat.messages({ thread }).slice(-2)).toMatchObject([
      { reactions: [{ reaction: "👍" }] },
      { deleted_at: expect.any(String) },
    ]);
  });

  it("waits for the one before it, and an edit shows meanwhile and can be refused", async () => {
    const { conversation, service, chat, thread, now, texts, idOf } = await withHistory();
    const { id } = chat.write({ thread, text: "Mine" });
    await pass();
    service.faults.next(EDIT, { delayMs: 100 });
    // The first two change the same message, so the deletion waits for the slow edit, yet both
    // show at once. The third is for Maya's message: it shows its new text until the service
    // refuses, and then message 299 has its own text again.
    const changes = Promise.all([
      conversation.editMessage(id, "Mine, edited"),
      conversation.deleteMessage(id),
      conversation.editMessage(idOf(299), "Not mine"),
    ]);
    expect(now().messages.at(-1)?.deletedAt).toBeDefined();
    expect(texts().slice(-3)).toEqual(["Not mine", "Message 300", "Mine, edited"]);
    await pass(100);
    expect(await changes).toEqual(["saved", undefined, "refused"]);
    expect(texts().at(-3)).toBe("Message 299");
  });

  it("replaces only the text that the person has edited, and not another device's", async () => {
    const { conversation, service, chat, thread, texts } = await withHistory();
    const { id } = chat.write({ thread, text: "Meet at 8" });
    await pass();
    // This window doesn't hear of the other device's edit and still shows "Meet at 8". The third
    // argument of editMessage() is the text that the person started from, and the change has to
    // fail when the service holds another.
    service.events.disturb({ kind: "drop", type: "message_persisted" });
    chat.edit({ thread, message: id, text: "Meet at 9" });
    const failure = failureOf(conversation.editMessage(id, "Meet at 8 sharp", "Meet at 8"));
    await pass();
    expect([await failure, texts().at(-1)]).toEqual([expect.any(Error), "Meet at 9"]);
    expect(await conversation.editMessage(id, "Meet at 9 sharp", "Meet at 9")).toBe("saved");
  });

  const SLOW = { answerDelayMs: 1_000 };
  // The columns are the fault, the texts posted for the message, and the number of edit requests.
  // An answer that is merely slow leads to one edit after it. After a lost answer the message is
  // posted again with the new words, but the service already has the old ones, so an edit is
  // needed too. Where nothing was taken in, the second post is enough.
  it.each<[string, Fault, posted: string[], edits: number]>([
    ["whose answer is slow", SLOW, ["Meet at 7"], 1],
    ["whose answer is lost", { lose: "answer" }, ["Meet at 7", "Meet at 9"], 1],
    ["that never arrived", { lose: "request" }, ["Meet at 7", "Meet at 9"], 0],
    ["that was refused", { refuse: { status: 422 } }, ["Meet at 7", "Meet at 9"], 0],
  ])(
    "corrects a message %s, shows that at once, and lets the last word stand",
    async (_, fault, posted, edits) => {
      const { conversation, service, now, requestsTo, textsIn, thread } = await withHistory();
      service.faults.next(ROUTES.send, fault);
      // Without this event, the stream can't tell the window that its message has arrived. It
      // depends on the answer to the post, which is what the fault interferes with.
      service.events.disturb({ kind: "drop", type: "message_persisted" });
      await conversation.send(draftOf("Meet at 7"));
      await pass();
      const clientId = now().sends[0]?.clientId ?? "";
      // Two edits in a row are made before the message is known to have arrived. Both promises
      // resolve to saved, though at most one edit request goes out, with the last text.
      const saving = [
        conversation.editMessage(clientId, "Meet at 8", "Meet at 7"),
        conversation.editMessage(clientId, "Meet at 9", "Meet at 8"),
      ];
      await conversation.send(draftOf("Bring bread"));
      expect(now().sends.map(({ text }) => text)).toEqual(["Meet at 9", "Bring bread"]);
      await pass(60_000);
      expect(await Promise.all(saving)).toEqual(["saved", "saved"]);
      expect(textsIn(thread).slice(-2)).toEqual(["Meet at 9", "Bring bread"]);
      const sent = requestsTo(ROUTES.send).map(({ body }) => textOf(body as Parameters<typeof textOf>[0]));
      expect([sent, requestsTo(EDIT).length]).toEqual([[...posted, "Bring bread"], edits]);
    },
  );

  it("gives a message that is taken back with its new words", async () => {
    const { conversation, service, now, requestsTo } = await withHistory();
    service.setOffline(true);
    await conversation.send(draftOf("Meet at 7"));
    const clientId = now().sends[0]?.clientId ?? "";
    const saving = conversation.editMessage(clientId, "Meet at 8", "Meet at 7");
    await pass();
    expect(now().sends[0]?.text).toBe("Meet at 8");
    // The message has not reached the service, so taking it back leaves nothing there to correct.
    // The pending edit must still settle as saved, and no edit request may follow once the outage
    // is over.
    await conversation.cancel(clientId);
    await pass(60_000);
    expect([await saving, requestsTo(EDIT)]).toEqual(["saved", []]);
  });

  it.each<[string, Fault, edits: number]>([
    ["arrives", SLOW, 1],
    ["is refused again", { refuse: { status: 422 }, times: 2 }, 0],
  ])("has a quit wait for new words of a message until it %s, and no longer", async (_, fault, edits) => {
    const { conversation, service, now, requestsTo, window } = await withHistory();
    service.faults.next(ROUTES.send, fault);
    service.events.disturb({ kind: "drop", type: "message_persisted" });
    await conversation.send(draftOf("Meet at 7"));
    await pass();
    // In the refused case this promise rejects, as it should. Without a handler, the rejection
    // would be unhandled and fail the run.
    conversation.editMessage(now().sends[0]?.clientId ?? "", "Meet at 8", "Meet at 7").catch(() => {});
    const finished = window.engine.untilSent().then(finishChanges);
    await pass(5_000);
    // After five seconds the wait must be over in both cases. As nothing moves the clock any more,
    // a quit that waited longer would hang the test here.
    await finished;
    expect(requestsTo(EDIT)).toHaveLength(edits);
  });

  it("makes one meme however often it is asked for, and pins only once the service is known to offer it", async () => {
    const { conversation, createWindow, window, thread, now, idOf } = await withHistory();
    // The two calls differ in their client id but name the same message and run at the same time.
    // They have to give the same result and add one message, which makes 51 with the fifty loaded.
    const [first, second] = await Promise.all(
      ["a", "b"].map((clientId) => conversation.memeMessage(idOf(300), clientId)),
    );
    expect([second, now().messages.length]).toEqual([first, 51]);

    // An engine that was not started has heard nothing of what the service offers, so the method
    // itself is missing. Callers have to check for it, as the next line does.
    expect(createWindow().engine.conversation(thread).pinMessage).toBeUndefined();
    await conversation.pinMessage?.(idOf(300), "text-0");
    expect(window.threads.peek(thread)?.pinnedMessages).toHaveLength(1);
  });
});

describe("the cache", () => {
  async function afterRestart() {
    const history = await withHistory();
    await history.conversation.loadOlder();
    // Leaves a reply unfinished as message 301. The second that follows gives the window time to
    // store the conversation before it is ended.
    history.chat.post({ thread: history.thread, status: "in_progress" });
    await pass(1_000);
    history.window.kill();
    return history;
  }

  it("shows the newest fifty finished messages, unmarkable, until a read succeeds", async () => {
    const { service, openWindow, thread, textsIn, idOf, requestsTo } = await afterRestart();
    const window = await openWindow();
    // The lost read leaves the stored copy on screen for a while. It holds messages 251 to 300: of
    // the hundred loaded only the newest fifty, and without the unfinished reply.
    service.faults.next(ROUTES.page, { lose: "request" });
    const { conversation, now } = await window.show(thread);
    expect(now()).toMatchObject({ status: "restored", isRestored: true, hasOlder: true });
    expect(now().messages.map(textOf)).toEqual(textsIn(thread).slice(250, 300));
    // Message 301 isn't part of the restored copy, and marking is blocked until a read succeeds.
    // The second below covers the next read as well, so a mark that was only put off would show
    // up.
    conversation.markRead(idOf(301));
    await pass(1_000);
    expect([now().status, requestsTo(ROUTES.mark)]).toEqual(["live", []]);
  });

  it("isn't shown for a history that was rewritten, and without it a failed read is an error until the next one", async () => {
    const { service, chat, openWindow, thread } = await afterRestart();
    // The rewrite comes between the two windows, so the second finds a stored copy of a history
    // that is no longer valid. With nothing else to show, the refused reads lead to an error with
    // an empty list.
    chat.rewriteHistory({ thread });
    const window = await openWindow();
    service.faults.next(ROUTES.page, { refuse: { status: 403 }, times: 3 });
    const { now } = await window.show(thread);
    await pass(2_000);
    expect(now()).toMatchObject({ status: "error", messages: [] });
    await pass(10_000);
    expect(now().status).toBe("live");
  });
});

describe("memory", () => {
  it("prepares a conversation once, without marking it read", async () => {
    const { window, threads, requestsTo } = await withHistory();
    const prefetched = vi.fn();
    window.engine.prefetched.subscribe(prefetched);
    for (let count = 0; count < 3; count++) {
      window.engine.prepare(threads.lisbon);
      // No time passes after the first call, so the second falls into its read and the third comes
      // when that is done. With the later show() they cause one request, and the other of the two
      // is from withHistory().
      if (count > 0) await pass();
    }
    await window.show(threads.lisbon);
    expect([prefetched.mock.calls, requestsTo(ROUTES.page).length]).toEqual([[[threads.lisbon]], 2]);
    expect(window.threads.peek(threads.lisbon)?.unreadCount).toBe(2);
  });

  it("keeps what is in use and the last thirty, and a conversation held for longer still works", async () => {
    // Without a cache, a conversation that was dropped from memory can't come back from storage,
    // so its status shows plainly whether it was kept.
    const { conversation, service, chat, window, thread, threads } = await withHistory({ cache: undefined });
    const { engine } = window;
    const [dropped, sending] = [await window.show(threads.maya), await window.show(threads.theo)];
    // The refused message stays in the conversation's list of sends. That has to count as being in
    // use, since dropping the conversation would lose it although its screen was left.
    service.faults.next(ROUTES.send, { refuse: { status: 422 } });
    await sending.conversation.send(draftOf("Stuck"));
    dropped.leave();
    sending.leave();
    const others = chat.seedThreads({ count: 30 });
    // These thirty fill the places for conversations that nobody uses, which pushes out maya. The
    // group is still subscribed to and theo has its unsent message, so both must stay.
    for (const id of others) (await window.show(id)).leave();
    await pass();

    expect(engine.conversation(thread)).toBe(conversation);
    expect([sending.now().status, engine.conversation(others[0] ?? "").getSnapshot().status]).toEqual([
      "live",
      "live",
    ]);
    expect(dropped.now().status).toBe("loading");
    // The test still holds the object that the engine let go of. Subscribing makes it load again,
    // and the engine must hand out this same object afterwards, or two copies of one conversation
    // would drift apart.
    dropped.conversation.subscribe(() => {});
    await pass();
    expect(dropped.now().messages).toHaveLength(4);
    expect(engine.conversation(threads.maya)).toBe(dropped.conversation);
  });
});
