/*
 * Checks how a window and the service agree on what has been read, where the unread part of a chat
 * begins, and who is typing. Most tests start from five unread messages, those on long backlogs
 * from 120. They act through the window or, for other people and devices, directly on the service,
 * let time pass, and compare the window's row with the service's thread. Faults, delays and
 * dropped events have to be set up before the action that they are to hit.
 */
import { describe, expect, it } from "vitest";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import { createChatDevice, failureOf, pass, ROUTES } from "./chat-device";

const READ_ALL = "POST api/v1/threads/read-all";

/** Theo has written five messages that the viewer hasn't read. */
async function withUnread() {
  const device = createChatDevice();
  const thread = device.threads.theo;
  const write = (text: string) => device.chat.write({ thread, by: "theo", text }).id;
  // Written before the window opens, so all five are unread from its first look at the list, and
  // m1 is where the unread part begins.
  const [m1, m2, m3, m4, m5] = [write("1"), write("2"), write("3"), write("4"), write("5")];
  const window = await device.openWindow();
  const screen = await window.show(thread);
  return {
    ...device,
    ...screen,
    ...{ thread, window, write, m1, m2, m3, m4, m5 },
    // Both are functions because they are read again after each action. The row is undefined once
    // the window no longer has the thread.
    row: () => window.threads.peek(thread),
    sentMarks: () => device.requestsTo(ROUTES.mark).map(({ body }) => body),
  };
}

describe("a read mark", () => {
  it("shows at once, never moves back, and is sent one at a time with only the newest waiting", async () => {
    const { conversation, row, now, sentMarks, m2, m3, m4, m5 } = await withUnread();
    conversation.markRead(m2);
    // No time has passed yet, so the count comes from the window itself: five less m1 and m2
    // leaves 3.
    expect(row()).toMatchObject({ lastReadMessageId: m2, unreadCount: 3 });
    // The mark at m2 is still under way. Of these three only m5 may follow it: m4 is overtaken,
    // and m3 lies behind m5 and must not take its place.
    for (const id of [m4, m5, m3]) conversation.markRead(id);
    await pass();
    expect(sentMarks()).toEqual([{ message_id: m2 }, { message_id: m5 }]);
    expect([now().lastReadMessageId, row()?.unreadCount]).toEqual([m5, 0]);
  });

  it("goes out twice a second at most while somebody scrolls, and the count is right meanwhile", async () => {
    const { conversation, write, row, sentMarks } = await withUnread();
    const ids = Array.from({ length: 40 }, (_, index) => write(String(index)));
    await pass();
    for (const [index, id] of ids.entries()) {
      conversation.markRead(id);
      // The first of the 40 also covers the five older messages, so 39 are left after it and none
      // after the last.
      expect(row()?.unreadCount).toBe(39 - index);
      await pass(50);
    }
    await pass(500);
    // The loop takes 40 times 50 ms, which is two seconds. Marks at 0, 500, 1,000, 1,500 and 2,000
    // ms make five at most, and the last has to be the newest message.
    expect(sentMarks().length).toBeLessThanOrEqual(5);
    expect(sentMarks().at(-1)).toEqual({ message_id: ids.at(-1) });
  });

  it("of a conversation stands through a failure and a read of the list, and is repeated when live again", async () => {
    const { conversation, service, chat, thread, window, row, m5 } = await withUnread();
    service.faults.next(ROUTES.mark, { lose: "request" });
    conversation.markRead(m5);
    await pass();
    // The request was lost, so the service still says that five are unread. The list read here
    // must not bring that number back.
    await window.threads.refresh();
    expect(row()).toMatchObject({ lastReadMessageId: m5, unreadCount: 0 });
    await window.reconnect();
    expect(chat.thread({ thread }).last_read_message_id).toBe(m5);
  });

  it("of the list reverts and rejects on failure, for one thread as for all", async () => {
    const { service, chat, threads, thread, window, row } = await withUnread();
    // Read beforehand, so that no thread which marking all leaves out is unread, and the call goes
    // out as the single request that is refused below.
    chat.read({ thread: threads.samir });
    await pass();
    const total = () => window.threads.getSnapshot().unreadTotal;
    const before = total();
    service.faults.next(ROUTES.mark, { refuse: { status: 500 } });
    service.faults.next(READ_ALL, { refuse: { status: 500 } });
    // Kept as a promise and not awaited, because the totals have to be seen before the refusals
    // arrive. The two failures overlap, and undoing one must not bring back what the other had
    // changed.
    const marking = [failureOf(window.threads.markRead(thread))];
    expect(total()).toBe(before - 5);
    marking.push(failureOf(window.threads.markAllRead()));
    expect(total()).toBe(0);
    expect(await Promise.all(marking)).toMatchObject([{ status: 500 }, { status: 500 }]);
    expect([row()?.unreadCount, total()]).toEqual([5, before]);
  });

  it("of all reaches whatever is meant, marked unread or not, a few at a time, and shows at once", async () => {
    const { chat, service, threads, window, requestsTo } = await withUnread();
    const topics = chat.seedThreads({ count: 100 });
    for (const thread of topics) chat.post({ thread, blocks: [{ type: "text", text: "New" }] });
    await window.threads.markUnread(threads.taxes);
    await pass();
    const unread = () =>
      chat.threads().flatMap((row) => (row.unread_count > 0 && !row.is_pending ? row.id : []));
    // The delay covers the 100 topics and the chat that was marked unread by hand, which has no
    // new message.
    service.faults.next(ROUTES.mark, { delayMs: 100, times: 101 });
    const marking = window.threads.markAllRead(({ id }) => id !== threads.theo);
    expect(window.threads.getSnapshot().unreadTotal).toBe(5);
    // One millisecond before the first answer, so the requests counted here are those that run
    // side by side. At four a time, 101 of them take 26 rounds of 100 ms, well within the ten
    // seconds below.
    await pass(99);
    expect(requestsTo(ROUTES.mark)).toHaveLength(4);
    await pass(10_000);
    await marking;
    expect(unread()).toEqual([threads.theo]);

    await window.threads.markAllRead();
    // Marked by hand again, now that the chats are read, to show that marking all without a filter
    // reaches such a chat too.
    await window.threads.markUnread(threads.taxes);
    await window.threads.markAllRead();
    expect(unread()).toEqual([]);
  });

  it("of all leaves out whoever waits to be accepted and what was put away, and takes one request without these", async () => {
    const { chat, threads, window, requestsTo } = await withUnread();
    const { theo, maya, samir, move } = threads;
    const unread = () => chat.threads().flatMap(({ id, unread_count }) => (unread_count > 0 ? id : []));
    const requests = () => [READ_ALL, ROUTES.mark].map((route) => requestsTo(route).length);
    chat.write({ thread: move, by: "theo", text: "I still have your boxes" });
    await pass();
    // Answers with the threads that it marked, so their number is also the number of single
    // requests expected below.
    const marked = await window.threads.markAllRead();
    // Samir's chat stays unread even when it is named by itself, and no request goes out for it:
    // the count below has room for those of marking all and no more.
    await window.threads.markRead(samir);
    expect(unread().sort()).toEqual([samir, move].sort());
    expect(requests()).toEqual([0, marked.length]);

    // With these two read at the service, nothing unread is left out any more. One request for all
    // then does the work, and the number of single marks stays as it was.
    for (const thread of [samir, move]) chat.read({ thread });
    chat.write({ thread: theo, by: "theo", text: "News" });
    chat.write({ thread: maya, by: "maya", text: "News" });
    await pass();
    await window.threads.markAllRead();
    expect(unread()).toEqual([]);
    expect(requests()).toEqual([1, marked.length]);
  });

  it("of all reaches the others when a chat has gone unheard, refuses or fails, and fails only if none is reached", async () => {
    const { chat, service, threads, thread, window } = await withUnread();
    const [gone = "", closed = "", failing = ""] = chat.seedThreads({ count: 3 });
    for (const id of [gone, closed, failing])
      chat.post({ thread: id, blocks: [{ type: "text", text: "New" }] });
    chat.write({ thread: threads.maya, by: "maya", text: "New" });
    await pass();
    // The window must not hear that the first chat is deleted, so that it still tries to mark it.
    service.events.disturb({ kind: "drop", count: 9 });
    chat.deleteThread({ thread: gone });
    // A fault can be set for one thread by putting its id into the route, which leaves the marks
    // of the others alone.
    const route = (id: string) => ROUTES.mark.replace(":thread", id);
    service.faults.next(route(closed), { refuse: { status: 403 } });
    await window.threads.markAllRead(({ id }) => [gone, closed, thread].includes(id));
    await pass(5_000);
    const unread = [thread, closed].map((id) => window.threads.peek(id)?.unreadCount);
    // The chat that could be marked is at 0, the one that refused is back at 1, and the deleted
    // one has left the list.
    expect([...unread, window.threads.peek(gone)]).toEqual([0, 1, undefined]);

    // One refusal is for marking all, which still resolves because other chats are reached. The
    // second is for the last call, where this chat is the only one meant, so its error comes out.
    service.faults.next(route(failing), { refuse: { status: 500 }, times: 2 });
    const meant = await window.threads.markAllRead();
    expect(meant.map(({ id }) => id)).toEqual(expect.arrayContaining([closed, failing, threads.maya]));
    expect([closed, failing, threads.maya].map((id) => chat.thread({ thread: id }).unread_count)).toEqual([
      0, 1, 0,
    ]);
    expect(await failureOf(window.threads.markAllRead(({ id }) => id === failing))).toMatchObject({
      status: 500,
    });
  });

  it("of all leaves unread what the window hasn't heard of yet", async () => {
    const { chat, thread, threads, window } = await withUnread();
    const unread = () => [thread, threads.maya].map((id) => chat.thread({ thread: id }).unread_count);
    window.surroundings.online.set(false);
    chat.write({ thread: threads.maya, by: "maya", text: "Overnight" });
    // No time passes between this and marking all, so the window hasn't caught up with the message
    // written while it was offline. That message has to stay unread at the service.
    window.surroundings.online.set(true);
    await window.threads.markAllRead();
    expect(unread()).toEqual([0, 1]);
  });

  it("doesn't hide a message that came while its answer was on the way", async () => {
    const { conversation, service, row, write, m4 } = await withUnread();
    // The answer is held back for 500 ms and the message "6" overtakes it. The answer knows of one
    // unread message, m5, but the row has to say 2.
    service.faults.next(ROUTES.mark, { answerDelayMs: 500 });
    conversation.markRead(m4);
    await pass();
    write("6");
    await pass(500);
    expect(row()?.unreadCount).toBe(2);
  });

  it.each(["here", "on another computer"])(
    "isn't made by what was read before the chat was marked unread %s, but by the next message",
    async (place) => {
      const { conversation, chat, thread, window, row, write, m4, m5 } = await withUnread();
      conversation.markRead(m5);
      await pass();
      if (place === "here") await window.threads.markUnread(thread);
      else chat.markUnread({ thread });
      await pass();
      // These come from a screen that still shows the old messages. They must clear the unread
      // state neither at once nor when the window connects again.
      for (const id of [m4, m5]) conversation.markRead(id);
      await window.reconnect();
      // A chat marked unread by hand counts as 1 on both sides, although its messages have all
      // been read.
      expect([row()?.unreadCount, chat.thread({ thread }).unread_count]).toEqual([1, 1]);

      const m6 = write("6");
      await pass();
      conversation.markRead(m6);
      await pass(500);
      expect([row()?.unreadCount, chat.thread({ thread }).unread_count]).toEqual([0, 0]);
    },
  );

  it.each(["a page that is open", "a page that starts with it"])(
    "isn't made by a notice after the chat was marked unread on another computer, in %s",
    async (page) => {
      const { conversation, service, chat, thread, openWindow, m5 } = await withUnread();
      conversation.markRead(m5);
      await pass();
      chat.markUnread({ thread });
      await pass(3_000);
      const isOpen = page === "a page that is open";
      const screen = isOpen ? conversation : await reload();
      // Without these events the row doesn't tell the window about the notice, which it can still
      // find among the messages.
      service.events.disturb({ kind: "drop", type: "thread_updated", count: 9 });
      chat.join({ thread, by: "jonas" });
      await pass();
      // The last message is now the notice and lies past m5, so it would pass for something new if
      // its kind weren't looked at.
      screen.markRead(chat.messages({ thread }).at(-1)?.id ?? "");
      await pass(500);
      expect(chat.thread({ thread })).toMatchObject({ last_read_message_id: m5, unread_count: 1 });

      async function reload() {
        // A second window stands for a reload. It shows the chat although nobody has pressed
        // anything in it, and that alone must not count as reading.
        const window = await openWindow({ hasPressed: () => false });
        return (await window.show(thread)).conversation;
      }
    },
  );

  it("that comes late leaves a chat unread that was marked so meanwhile", async () => {
    const { conversation, service, chat, thread, window, row, m5 } = await withUnread();
    service.faults.next(ROUTES.mark, { lose: "request" });
    conversation.markRead(m5);
    await pass();
    // Meanwhile the chat is read and marked unread again at the service. The lost mark at m5 is
    // older than that, so repeating it on reconnecting would wipe out a later choice.
    chat.read({ thread });
    chat.markUnread({ thread });
    await window.reconnect();
    // Long enough to show that no later attempt clears the chat either.
    await pass(60_000);
    expect([row()?.unreadCount, chat.thread({ thread }).unread_count]).toEqual([1, 1]);
  });

  it("isn't made by a conversation that was marked unread, until that is opened anew", async () => {
    const { conversation, service, chat, thread, window, openWindow, row, leave, m5 } = await withUnread();
    service.faults.next(ROUTES.mark, { delayMs: 200 });
    conversation.markRead(m5);
    // Called while the mark at m5 is still delayed, and not awaited. The row has to say 1 at once
    // and must not fall back to 0 when the older request is answered.
    window.threads.markUnread(thread);
    expect(row()?.unreadCount).toBe(1);
    await pass(200);
    conversation.markRead(m5);
    await pass();
    expect([row()?.unreadCount, chat.thread({ thread }).unread_count]).toEqual([1, 1]);

    // A page that starts shows a chat by itself.
    const reloaded = await openWindow({ hasPressed: () => false });
    (await reloaded.show(thread)).conversation.markRead(m5);
    await pass(500);
    expect([row()?.unreadCount, chat.thread({ thread }).unread_count]).toEqual([1, 1]);

    // Leaving and showing the chat again makes a new visit, in which the same mark at m5 counts as
    // reading.
    leave();
    await pass();
    const reopened = await window.show(thread);
    reopened.conversation.markRead(m5);
    await pass(500);
    expect([row()?.unreadCount, chat.thread({ thread }).unread_count]).toEqual([0, 0]);

    reopened.leave();
    await window.threads.markUnread(thread);
    const { conversation: again } = await window.show(thread);
    // One refusal, after which the conversation is reopened without being left. Both sides still
    // have to come to 0 within two seconds.
    service.faults.next(ROUTES.mark, { refuse: { status: 503 } });
    again.markRead(m5);
    await pass();
    again.reopen();
    await pass(2_000);
    expect([row()?.unreadCount, chat.thread({ thread }).unread_count]).toEqual([0, 0]);
  });

  it("of a notification goes as far as its message, and waits for a lost network", async () => {
    const { service, chat, thread, window, row, leave, m3 } = await withUnread();
    // The conversation is left first, so the mark goes through the engine with no screen open. It
    // resolves although its request is lost, and reconnecting has to bring it to the service.
    leave();
    service.faults.next(ROUTES.mark, { lose: "request" });
    await window.engine.markRead(thread, m3);
    expect(row()).toMatchObject({ lastReadMessageId: m3, unreadCount: 2 });
    await window.reconnect();
    expect(chat.thread({ thread })).toMatchObject({ last_read_message_id: m3, unread_count: 2 });
  });

  it("ends the unread state of whatever is opened and seen to its end", async () => {
    const { service, chat, window, threads, thread, leave, m5 } = await withUnread();
    leave();
    const unread = () => [thread, threads.lisbon].map((id) => window.threads.peek(id)?.unreadCount);
    // The mark stays before one's own words.
    const own = chat.write({ thread, text: "From the phone" }).id;
    chat.read({ thread, message: m5 });
    await window.threads.markUnread(thread);
    // This service counts notices.
    chat.read({ thread: threads.lisbon });
    chat.join({ thread: threads.lisbon, by: "jonas" });
    const notice = chat.messages({ thread: threads.lisbon }).at(-1)?.id ?? "";
    // A row as a service would send it that counts the notice: one unread, with the notice as its
    // last message.
    const counted = { ...chat.thread({ thread: threads.lisbon }), unread_count: 1, last_message_id: notice };
    service.events.publish({ type: "thread_updated", thread: counted });
    await pass();
    expect(unread()).toEqual([1, 1]);

    // Neither id belongs to an unread message by somebody else: the first is one's own message,
    // the second a notice. Both chats still have to come to 0 when seen to their end.
    (await window.show(thread)).conversation.markRead(own);
    (await window.show(threads.lisbon)).conversation.markRead(notice);
    await pass(500);
    expect(unread()).toEqual([0, 0]);
  });

  it("ends the count of a notice that comes while the chat is open", async () => {
    const { service, chat, conversation, thread, row, m5 } = await withUnread();
    conversation.markRead(m5);
    await pass(500);
    chat.join({ thread, by: "jonas" });
    // This service counts notices, and shows none in its rows.
    service.events.publish({
      type: "thread_updated",
      thread: { ...chat.thread({ thread }), unread_count: 1 },
    });
    await pass();
    expect(row()?.unreadCount).toBe(1);
    // The mark has to go past m5 to the notice. Otherwise the count of 1 would stay, with nothing
    // on the screen left to read.
    conversation.markRead(chat.messages({ thread }).at(-1)?.id ?? "");
    await pass(500);
    expect(row()?.unreadCount).toBe(0);
  });

  it("goes over what nobody can see where the service counts that", async () => {
    const { chat, conversation, vary, thread, write, row, sentMarks, m5 } = await withUnread();
    const m6 = write("Oops");
    chat.deleteMessage({ thread, by: "theo", message: m6 });
    // Answers to a mark before the deleted message claim that one is still unread. The window then
    // has to send a second mark, at m6, although that message can't be seen.
    vary(ROUTES.mark, (answer) => {
      if (answer.last_read_message_id < m6) answer.unread_count = 1;
    });
    await pass();
    conversation.markRead(m5);
    await pass(500);
    expect([sentMarks(), row()?.unreadCount]).toEqual([[{ message_id: m5 }, { message_id: m6 }], 0]);
  });

  it("stands when the service says no more than that it has it", async () => {
    const { service, conversation, vary, row, m4 } = await withUnread();
    // Takes every field out of the answer, and the events are dropped as well. The 1 expected
    // below is therefore the window's own count: m5 is left after a mark at m4.
    vary(ROUTES.mark, (answer) => {
      for (const name of Object.keys(answer)) delete answer[name];
    });
    service.events.disturb({ kind: "drop", count: 9 });
    conversation.markRead(m4);
    await pass(500);
    expect(row()).toMatchObject({ lastReadMessageId: m4, unreadCount: 1 });
  });

  it("holds against a row that comes late and doesn't know of it", async () => {
    const { service, chat, conversation, thread, write, row, m5 } = await withUnread();
    conversation.markRead(m5);
    await pass();
    service.events.disturb({ kind: "drop", count: 9 });
    const m6 = write("6");
    // Taken before the news that m6 was read, so this row says 1 unread with the mark at m5. It is
    // sent last on purpose.
    const late = chat.thread({ thread });
    service.events.calm();
    // Without a time, nothing but the mark says which is newer.
    const read = { unread_count: 0, last_read_message_id: m6 };
    service.events.publish({ type: "thread_state", thread_id: thread, ...read, read_positions: {} });
    service.events.publish({ type: "thread_updated", thread: late });
    await pass();
    // The late row may bring m6 as the last message, but neither its older mark nor its count may
    // win.
    expect(row()).toMatchObject({ lastMessageId: m6, lastReadMessageId: m6, unreadCount: 0 });
  });

  it("waits for the end of an answer, and no longer than the assistant is at work", async () => {
    const { chat, service, thread, conversation, now, m5 } = await withUnread();
    // Reports everything below m5 as passed, gives a mark time to go out, and answers with what
    // the service has by then.
    const see = async () => {
      conversation.markPassed({ above: m5, to: now().messages.at(-1)?.id });
      await pass(1_000);
      return chat.thread({ thread }).last_read_message_id;
    };
    chat.read({ thread });
    // The assistant stops at a tool, so its answer stays in progress for as long as the test
    // needs.
    chat.setAssistant({ holdsAt: "tool" });
    chat.streamReply({ thread });
    await pass(5_000);
    expect([now().messages.at(-1)?.status, await see()]).toEqual(["in_progress", m5]);
    // The service has given the turn up, and forgotten the message.
    conversation.markRead(now().messages.at(-1)?.id ?? "");
    expect(now().lastReadMessageId).toBe(m5);
    // The revision is the current time, so this counts as newer than what the window knew of the
    // turn. The message itself still says it is in progress, and the end of the work is what lets
    // the mark pass.
    const over = { revision: Date.now(), active_turn: null, has_background_work: false };
    service.events.publish({ type: "turn_state", thread_id: thread, ...over });
    await pass();
    expect(await see()).toBe(now().messages.at(-1)?.id);
  });

  it("waits for the end of an answer, too, when the news of its turn comes late", async () => {
    const { chat, service, thread, conversation, now, m5 } = await withUnread();
    chat.read({ thread });
    // The window never hears of a turn here. The status of the message alone has to hold the mark
    // back at m5.
    service.events.disturb({ kind: "drop", type: "turn_state", count: 9 });
    chat.post({ thread, status: "in_progress", turn_id: "t1" });
    await pass();
    conversation.markPassed({ above: m5, to: now().messages.at(-1)?.id });
    expect([now().messages.at(-1)?.status, now().lastReadMessageId]).toEqual(["in_progress", m5]);
  });

  it("doesn’t wait for an answer under which others go on talking", async () => {
    const { chat, thread, conversation, now, write, m5 } = await withUnread();
    chat.read({ thread });
    chat.setAssistant({ holdsAt: "tool" });
    chat.streamReply({ thread });
    await pass(5_000);
    // Somebody else writes below the unfinished answer. The mark may then go over it to this
    // message, as it would otherwise hold up the reading of the whole talk.
    const word = write("What does it say?");
    await pass();
    conversation.markPassed({ above: m5, to: now().messages.at(-1)?.id });
    expect(now().lastReadMessageId).toBe(word);
  });

  it("of others only moves forward", async () => {
    const { service, chat, threads, window } = await withUnread();
    const thread = threads.lisbon;
    const { now } = await window.show(thread);
    const [first, second] = [chat.write({ thread, text: "1" }), chat.write({ thread, text: "2" })];
    // The two marks may arrive in the wrong order, and the one at the first message must not
    // replace the one at the second.
    service.events.disturb({ kind: "disorder" });
    for (const { id } of [first, second]) chat.read({ thread, by: "maya", message: id });
    await pass();
    expect(now()).toMatchObject({ isShared: true, readByOthersTo: second.id });
    expect((await window.show(threads.main)).now()).toMatchObject({
      isShared: false,
      readByOthersTo: undefined,
    });
  });
});

describe("the unread boundary", () => {
  it("stays where it was for the whole visit, and is found anew on the next", async () => {
    const { conversation, now, leave, window, thread, write, m1, m5 } = await withUnread();
    conversation.markRead(m5);
    const m6 = write("6");
    leave();
    // Subscribing in the same moment as leaving continues the visit. The boundary therefore stays
    // at m1, although m5 is marked as read and m6 has come.
    const leaveAgain = conversation.subscribe(() => {});
    await pass();
    expect(now().unreadBoundaryId).toBe(m1);

    // This time nothing subscribes before time passes, so the visit ends. The next one starts with
    // the mark at m5 and finds m6 as the first unread message.
    leaveAgain();
    await pass();
    expect((await window.show(thread)).now().unreadBoundaryId).toBe(m6);
  });

  it("moves to the first message that came unseen during the visit, once all before it was read", async () => {
    const { conversation, now, write, m4, m5 } = await withUnread();
    const { lastReadMessageId } = now();
    const arriveUnseen = async (text: string) => {
      const lastKnownId = now().messages.at(-1)?.id ?? "";
      const id = write(text);
      await pass();
      // Names the last message that was there before the new one, so that what follows it counts
      // as unseen.
      conversation.noteUnseen(lastKnownId);
      return id;
    };
    conversation.markRead(m4);
    conversation.noteUnseen(m4);
    expect(now().unreadBoundaryId).toBe(m5);
    conversation.markRead(m5);
    // Nothing follows m5 yet, so the boundary has no place to move to and stays.
    conversation.noteUnseen(m5);
    expect(now().unreadBoundaryId).toBe(m5);
    const m6 = await arriveUnseen("6");
    // The message before this one is still unread, so the boundary stays at m6. The mark with
    // which the visit began doesn't change either.
    await arriveUnseen("7");
    expect(now()).toMatchObject({ unreadBoundaryId: m6, visitMark: lastReadMessageId ?? "" });
  });

  it.each([0, 1_000])(
    "doesn't appear for what arrives during a visit, %i ms before the past",
    async (delayMs) => {
      const { chat, service, threads, window } = await withUnread();
      // With no delay the past is there before the new message comes. With 1,000 ms the message is
      // written first, and must not be taken for one that was unread before the visit.
      service.faults.next(ROUTES.page, { delayMs });
      const { now } = await window.show(threads.lunch);
      chat.write({ thread: threads.lunch, by: "jonas", text: "Again?" });
      await pass(delayMs);
      await window.reconnect();
      expect(now().unreadBoundaryId).toBeUndefined();
    },
  );

  it("needs an unread message, and takes neither a notice nor a deleted one for it", async () => {
    const { chat, window } = await withUnread();
    const thread = chat.createThread({ kind: "group", people: ["maya"] });
    chat.join({ thread, by: "jonas" });
    chat.deleteMessage({ thread, by: "maya", message: chat.write({ thread, by: "maya", text: "Oops" }).id });
    await pass();
    expect(window.threads.peek(thread)?.unreadCount).toBe(0);
    const { now } = await window.show(thread);
    // The notice and the deleted message are both in the conversation, and neither gives the
    // boundary a place.
    expect([now().messages.length, now().unreadBoundaryId]).toEqual([2, undefined]);
  });

  it("reaches the first unread message when that is more than a page back", async () => {
    const { leave, window, thread, write, m1 } = await withUnread();
    leave();
    for (let count = 0; count < 60; count++) write("More");
    await pass();
    (await window.show(thread)).leave();
    await pass();
    const { conversation, now } = await window.show(thread);
    // The mark moves to the end before the older page is loaded. The boundary still has to be
    // found by the mark with which this visit began.
    conversation.markRead(now().messages.at(-1)?.id ?? "");
    await conversation.loadOlder();
    expect(now().unreadBoundaryId).toBe(m1);
  });
});

describe("more unread than a page holds", () => {
  async function withBacklog(readBefore: number) {
    const device = createChatDevice();
    const { chat } = device;
    const thread = chat.createThread({ kind: "group", people: ["maya"] });
    const write = (count: number) =>
      Array.from({ length: count }, (_, index) => chat.write({ thread, by: "maya", text: `${index}` }).id);
    const old = write(readBefore);
    // Puts the mark at the last of the old messages. With none written before, the chat has no
    // message that a mark could stand at.
    chat.read({ thread });
    const unread = write(120);
    return { ...device, thread, old, unread, unreadCount: () => chat.thread({ thread }).unread_count };
  }
  // An open history stands in front of the newest messages, so what is shown comes from there
  // until the two have joined.
  const shownIds = ({ history, messages }: ConversationSnapshot) =>
    (history?.status === "open" ? history.messages : messages).map(({ id }) => id);

  it.each([
    ["after a read message", 60, false],
    ["after one that is deleted by now", 60, true],
    ["in a chat that was never opened", 0, false],
  ])(
    "is shown from its beginning %s, and reading on from there joins the newest",
    async (_, readBefore, loses) => {
      const { chat, thread, old, unread, openWindow } = await withBacklog(readBefore);
      // Deletes the message at which the mark stands, so the beginning of the unread part can't
      // rest on finding that one.
      if (loses) chat.deleteMessage({ thread, by: "maya", message: old.at(-1) ?? "" });
      const { conversation, now } = await (await openWindow()).show(thread);
      // The first unread message is further back than the page that was loaded, so there is no
      // boundary to show yet.
      expect(now().unreadBoundaryId).toBeUndefined();
      await conversation.openUnread();
      expect(shownIds(now())).toContain(unread[0]);
      expect(now().unreadBoundaryId).toBe(unread[0]);
      // Each round loads the next part, until the history meets the newest messages and closes.
      while (now().history) await conversation.loadNewer();
      expect(shownIds(now())).toEqual(expect.arrayContaining(unread));
      expect(now().unreadBoundaryId).toBe(unread[0]);
    },
  );

  it("begins by the service’s count for who has no mark in a chat with a long past", async () => {
    const { chat, service, thread, unread, openWindow, requestsTo } = await withBacklog(0);
    const window = await openWindow();
    const row = { ...chat.thread({ thread }), unread_count: 3 };
    service.events.publish({ type: "thread_updated", thread: row });
    const { conversation, now } = await window.show(thread);
    await conversation.openUnread();
    // Three unread of 120 begin at index 117. That lies within the newest page, so no history
    // opens, and the one page request is all that is needed.
    expect([now().unreadBoundaryId, now().history]).toEqual([unread[117], undefined]);
    expect(requestsTo(ROUTES.page)).toHaveLength(1);
  });

  it("begins under the text that somebody reads while it comes in a gap of the connection", async () => {
    const { chat, service, thread, openWindow, unread } = await withBacklog(60);
    chat.read({ thread });
    const window = await openWindow();
    const { conversation, now } = await window.show(thread);
    service.events.disturb({ kind: "drop", count: 1_000 });
    const ids = Array.from({ length: 70 }, () => chat.write({ thread, by: "maya", text: "Away" }).id);
    await window.reconnect();
    // The window had shown everything up to this message before the gap. What follows it has to
    // wait below instead of moving the text that is being read.
    conversation.noteUnseen(unread.at(-1) ?? "");
    expect(shownIds(now()).at(-1)).toBe(unread.at(-1));
    await conversation.loadNewer();
    expect([now().unreadBoundaryId, conversation.firstUnreadId()]).toEqual([ids[0], ids[0]]);
    expect(conversation.sideOfUnread({ above: unread[0], to: unread[9] })).toBe("below");
  });

  it("stays unread for who was led past its beginning, and is read as far as they come from there", async () => {
    const { thread, old, unread, openWindow, unreadCount } = await withBacklog(60);
    const { conversation } = await (await openWindow()).show(thread);
    // These are the newest messages, but the unread part begins 110 before them. A mark here would
    // also cover what was never seen, so the count stays at 120.
    conversation.markPassed({ above: unread[109], to: unread[119] });
    await conversation.openAt(unread[60] ?? "");
    conversation.markPassed({ above: unread[49], to: unread[69] });
    await pass(1_000);
    expect([unreadCount(), conversation.sideOfUnread({ above: unread[49], to: unread[69] })]).toEqual([
      120,
      "above",
    ]);

    await conversation.openUnread();
    // Starts right below the last message that was read, so there is no gap. Passing the first ten
    // unread messages takes the count from 120 to 110.
    const inView = { above: old[59], to: unread[9] };
    conversation.markPassed(inView);
    await pass(1_000);
    expect([unreadCount(), conversation.sideOfUnread(inView)]).toEqual([110, undefined]);
    expect(conversation.sideOfUnread({ above: old[10], to: old[20] })).toBe("below");
  });
});

describe("typing", () => {
  const TYPING = "POST api/v1/threads/:thread/typing";

  it("is reported every three seconds and ended six after the last key, only where there are other people", async () => {
    const { conversation, window, threads, requestsTo } = await withUnread();
    const reports: string[] = [];
    for (let second = 0; second <= 12; second++) {
      // Counted before the second passes, so that reports sent by a timer in between are also
      // listed under this second.
      const known = requestsTo(TYPING).length;
      await pass(second === 0 ? 0 : 1_000);
      if (second <= 4) conversation.noteTyping("Hel");
      // The same typing goes on in a chat without other people, and must add nothing to the
      // reports.
      window.engine.conversation(threads.main).noteTyping("Hel");
      await pass();
      for (const { body } of requestsTo(TYPING).slice(known))
        reports.push(`${second} ${JSON.stringify(body)}`);
    }
    // Keys come in the seconds 0 to 4. Reports go out at 0 and 3, and the end follows six seconds
    // after the last key, at 10.
    expect(reports).toEqual(['0 {"is_typing":true}', '3 {"is_typing":true}', '10 {"is_typing":false}']);
  });

  it("is not reported for somebody who hides when they are online", async () => {
    const { openWindow, thread, requestsTo } = await withUnread();
    let isShown = false;
    const { engine } = await openWindow({ showsPresence: async () => isShown });
    for (const shown of [false, true]) {
      // The setting changes between two rounds in the same window, so an answer kept from the
      // first round would show up as no report in the second.
      isShown = shown;
      engine.conversation(thread).noteTyping("Hel");
      await pass(3_000);
      expect(requestsTo(TYPING)).toHaveLength(shown ? 1 : 0);
    }
  });

  it("of another person keeps its start, and ends after six silent seconds or with their message", async () => {
    const { chat, thread, window, now, write, people } = await withUnread();
    const since = Date.now();
    chat.type({ thread, by: "theo" });
    await pass(3_000);
    // Repeated after three seconds, which starts the six seconds anew but leaves the start as it
    // was. The viewer's own typing, sent right after, must not be listed.
    chat.type({ thread, by: "theo" });
    chat.type({ thread });
    await pass(5_999);
    expect(now().typists.typists).toEqual([{ actor: { kind: "person", userId: people.theo }, since }]);
    // Completes the six seconds since the last sign of typing.
    await pass(1);
    expect(window.threads.getSnapshot().typistsByThreadId.size).toBe(0);

    chat.type({ thread, by: "theo" });
    write("Done");
    await pass();
    expect(now().typists.typists).toEqual([]);
  });

  it("of the assistant lasts as long as its turn, whatever late events say", async () => {
    const { service, chat, threads, window } = await withUnread();
    const row = window.threads.row(threads.main).getSnapshot;
    const turn = { type: "turn_state", thread_id: threads.main, has_background_work: false };
    chat.setAssistant({ stepMs: 500 });
    chat.streamReply({ thread: threads.main, reply: ["Done"] });
    // Longer than the six seconds after which a silent person would be dropped, so it is the
    // running turn that keeps the assistant listed.
    await pass(7_000);
    expect(row()).toMatchObject({
      agentActivity: { hasActiveTurn: true },
      typists: { typists: [{ actor: { kind: "vesk" } }] },
    });

    // Without this event, the end of the turn alone has to take the assistant off the list.
    service.events.disturb({ kind: "drop", type: "typists_updated" });
    await pass(1_000);
    // Revision 1 is older than what the window has seen, so this turn must not bring the activity
    // back.
    service.events.publish({ ...turn, revision: 1, active_turn: { turn_id: "late" } });
    await pass();
    expect(row()).toMatchObject({ agentActivity: undefined, typists: { typists: [] } });
  });
});
