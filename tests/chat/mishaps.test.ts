// Faults that need two things to go wrong at once, each in its smallest form. The randomised test meets them only by luck.
import { describe, expect, it } from "vitest";
import { ChatRecordsError } from "@/renderer/platform/storage/chat-storage";
import { createChatDevice, draftOf, failureOf, pass, ROUTES, textOf } from "./chat-device";

/**
 * Given to the storage as its write error while a test wants records to fail, and taken away again
 * by setting undefined.
 */
const BROKEN = new ChatRecordsError("write", "unavailable");

/** A group with 300 read messages, on screen. */
async function inGroup() {
  const device = createChatDevice();
  const { chat, service } = device;
  const thread = chat.createThread({ kind: "group", people: ["maya"] });
  chat.seedMessages({ thread, count: 300 });
  const window = await device.openWindow();
  const idOf = (number: number) => chat.messages({ thread })[number - 1]?.id ?? "";
  // Later spreads win over earlier ones, so what show returns for this thread takes precedence
  // over the device's members of the same name.
  return {
    ...device,
    ...(await window.show(thread)),
    ...{ thread, window, idOf },
    // Written by Maya, so it counts as unread for the viewer until it is marked.
    write: (text: string) => chat.write({ thread, by: "maya", text }).id,
    // The row is what this window believes, and the mark below is what the service holds. Many
    // tests ask whether the two agree.
    row: () => window.threads.peek(thread),
    serviceMark: () => chat.thread({ thread }).last_read_message_id,
    // Drops the one event that would tell of the reaction, so the window can learn of it only by
    // reading the message again.
    reactUnheard(number: number) {
      service.events.disturb({ kind: "drop", type: "message_persisted" });
      chat.react({ thread, by: "maya", message: idOf(number), reaction: "👍" });
    },
  };
}

describe("a draft in a chat that the service doesn't have yet", () => {
  // The service refuses the creation, so the chat exists on the device alone. The write error
  // holds only until the chat is on screen, which lets a draft set afterwards be stored.
  async function withFailedCreation({ isStored }: { isStored: boolean }) {
    const device = createChatDevice();
    const window = await device.openWindow();
    device.service.faults.next(ROUTES.create, { refuse: { status: 400 } });
    device.storage.faults.writeError = isStored ? undefined : BROKEN;
    const thread = await window.threads.create({ kind: "private" });
    const { conversation } = await window.show(thread);
    device.storage.faults.writeError = undefined;
    // A new window on the same device knows only what was stored, so it shows what would outlive a
    // restart.
    async function afterRestart() {
      const { engine, threads } = await device.openWindow();
      return [
        engine.conversation(thread).getDraft().text,
        threads.getSnapshot().startedById.get(thread)?.status,
      ];
    }
    return { ...device, thread, conversation, afterRestart };
  }

  it("survives although the creation couldn't be stored", async () => {
    const { conversation, afterRestart } = await withFailedCreation({ isStored: false });
    // Nothing of the chat was stored when it was created. Saving the draft therefore has to store
    // the chat as well, or the new window wouldn't know it as failed.
    conversation.setDraft(draftOf("An idea"));
    await pass(500);
    expect(await afterRestart()).toEqual(["An idea", "failed"]);
  });

  it.each([
    ["before", 0],
    ["after", 500],
  ])("survives another window giving the chat up %s it is stored", async (_, waitMs) => {
    const { conversation, thread, storage, openWindow, afterRestart } = await withFailedCreation({
      isStored: true,
    });
    const other = await (await openWindow()).show(thread);
    // The other window doesn't hear of the draft, so it leaves a chat that looks empty to it. With
    // a wait of 0 the draft isn't stored yet at that moment, with 500 it is.
    storage.faults.dropsAnnouncements = true;
    conversation.setDraft(draftOf("An idea"));
    await pass(waitMs);
    other.leave();
    await pass(500);
    expect(await afterRestart()).toEqual(["An idea", "failed"]);
    await expect(other.conversation.send(draftOf("Into the void"))).rejects.toThrow("not created");
  });
});

it("a blank chat that was deleted unheard is discarded, though its record is gone and the first question is lost", async () => {
  const { chat, service, openWindow } = createChatDevice();
  const [first, second] = [await openWindow(), await openWindow()];
  const thread = await first.threads.create({ kind: "private" });
  await pass();
  first.kill();
  // This window opens while the chat still exists, and the next line keeps the deletion from it.
  // It has to find out by asking.
  const late = await openWindow();
  service.events.disturb({ kind: "drop", count: 9 });
  chat.deleteThread({ thread });
  await second.threads.refresh();
  await pass();
  expect(second.threads.peek(thread)).toBeUndefined();
  // Loses the late window's first question about this thread. It has to ask again, since a lost
  // request says nothing about whether the chat still exists.
  service.faults.next("GET api/v1/threads/:thread", { lose: "request" });
  await late.threads.refresh();
  await pass(1_000);
  expect(late.threads.getSnapshot().startedById.get(thread)?.status).toBe("discarded");
});

describe("another window's draft", () => {
  it("is heard of after a read that failed, and at the next focus when its page died unannounced", async () => {
    const { conversation, window, storage, thread, openWindow } = await inGroup();
    const other = await openWindow();
    // Storage breaks only once the thread has a record, so the other window's draft gets written
    // and what follows in this window fails.
    storage.faults.pause = () => {
      if (storage.record(thread)) storage.faults.writeError = BROKEN;
    };
    other.engine.conversation(thread).setDraft(draftOf("One"));
    await pass(500);
    // Storage works again, but from here on no write is announced. "One" has to be found by a
    // repeated read, and "Two" by the focus alone.
    Object.assign(storage.faults, { pause() {}, writeError: undefined, dropsAnnouncements: true });
    expect(conversation.getDraftStatus().state).toBe("saved");
    await pass(5_000);
    expect(conversation.getDraftStatus()).toMatchObject({ other: { text: "One" } });

    other.engine.conversation(thread).setDraft(draftOf("Two"));
    await pass(500);
    window.surroundings.focus.emit();
    await pass();
    expect(conversation.getDraftStatus()).toMatchObject({ other: { text: "Two" } });
  });
});

describe("a send never shows beside its message", () => {
  const slowly = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

  it("when the message arrives during a cancel that then fails", async () => {
    const { conversation, service, storage, now } = await inGroup();
    // The message reaches the service after 100 ms, while the cancel hangs in storage for 200 ms
    // and then fails. The message thus arrives in the middle of the cancel.
    service.faults.next(ROUTES.send, { delayMs: 100 });
    await conversation.send(draftOf("Too late"));
    await pass();
    Object.assign(storage.faults, { pause: () => slowly(200), writeError: BROKEN });
    // Not awaited, because the message has to arrive while the cancel is still going on.
    failureOf(conversation.cancel(now().sends[0]?.clientId ?? ""));
    await pass(200);
    expect([textOf(now().messages.at(-1)), now().sends]).toEqual(["Too late", []]);
  });

  it("when a page that has just started delivers it first", async () => {
    const { conversation, storage, thread, now, openWindow } = await inGroup();
    // Slow only once the thread has a record, so the send gets stored and this window is then held
    // up before it can go on.
    storage.faults.pause = () => storage.record(thread) && slowly(200);
    const sending = conversation.send(draftOf("Overtaken"));
    await pass();
    // Frees the storage for the new window, while the first one still sits out its 200 ms. The new
    // window finds the stored send and delivers it first.
    storage.faults.pause = () => {};
    await openWindow();
    const visible: unknown[] = [];
    // Collects the visible sends at every change, since looking only at the end would miss one
    // that showed for a moment.
    conversation.subscribe(() => visible.push(...now().sends.filter(({ isHidden }) => !isHidden)));
    await pass(200);
    await sending;
    expect([textOf(now().messages.at(-1)), visible]).toEqual(["Overtaken", []]);
  });
});

describe("a read mark", () => {
  it("that failed is repeated without a reconnect", async () => {
    const { conversation, service, write, serviceMark } = await inGroup();
    const id = write("New");
    // Two refusals in a row, so a single repeat isn't enough. The third attempt has to come within
    // the three seconds.
    service.faults.next(ROUTES.mark, { refuse: { status: 429 }, times: 2 });
    conversation.markRead(id);
    await pass(3_000);
    expect(serviceMark()).toBe(id);
  });

  it("of the conversation stands when the list's mark that covered it fails", async () => {
    const { conversation, service, window, thread, write, row, serviceMark } = await inGroup();
    const id = write("New");
    await pass();
    // The fault hits the list's mark, which is sent first and fails after 100 ms. The
    // conversation's mark for the same message must not count as done on the strength of it.
    service.faults.next(ROUTES.mark, { refuse: { status: 500 }, delayMs: 100 });
    failureOf(window.threads.markRead(thread));
    conversation.markRead(id);
    await pass(100);
    expect([row()?.lastReadMessageId, serviceMark()]).toEqual([id, id]);
  });

  it("of the list isn't pushed aside by an older one that is repeated", async () => {
    const { conversation, service, window, thread, write, serviceMark } = await inGroup();
    const [first, second] = [write("1"), write("2")];
    await pass();
    // Holds up the conversation's older mark, so that it is still open when the list marks the
    // second message and the reconnect comes. Whatever is repeated then, the service has to end at
    // the second.
    service.faults.next(ROUTES.mark, { delayMs: 500 });
    conversation.markRead(first);
    const marking = window.threads.markRead(thread);
    await window.reconnect();
    await pass(500);
    await marking;
    expect(serviceMark()).toBe(second);
  });

  const ways = [
    ["with a request that waits", false],
    ["in one request", true],
  ] as const;

  it.each(ways)(
    "of all chats, %s, doesn't stay at a message that was taken away unheard",
    async (_, isAlone) => {
      const { chat, service, threads, window, thread, write, row, serviceMark } = await inGroup();
      // Reading Samir's chat beforehand leaves the group as the only one to mark, which is the
      // case with one request.
      if (isAlone) chat.read({ thread: threads.samir });
      write("Stays");
      const id = write("Removed");
      await pass();
      // The window doesn't learn that its newest message is gone and would name it as the one
      // read. After the reconnect its mark has to be the one that the service holds.
      service.events.disturb({ kind: "drop", count: 9 });
      chat.rewriteHistory({ thread, remove: [id] });
      await window.threads.markAllRead();
      await window.reconnect();
      expect(row()).toMatchObject({ lastReadMessageId: serviceMark(), unreadCount: 0 });
    },
  );

  it.each(ways)("of all chats, %s, claims no more than the service has marked", async (_, isAlone) => {
    const { chat, service, threads, window, thread, write, row, serviceMark } = await inGroup();
    if (isAlone) chat.read({ thread: threads.samir });
    const message = write("Deleted unheard");
    await pass();
    service.events.disturb({ kind: "drop", count: 9 });
    chat.deleteMessage({ thread, by: "maya", message });
    // Here no reconnect puts things right, so the row has to be correct as soon as marking is
    // done.
    await window.threads.markAllRead();
    expect(row()).toMatchObject({ unreadCount: 0, lastReadMessageId: serviceMark() });
  });

  it("taken back isn't laid over a list that tells of what came after", async () => {
    const { chat, service, window, thread, row } = await inGroup();
    service.events.disturb({ kind: "drop", count: 9 });
    // The list is held up before it is answered, so its answer tells of the time after the read
    // below. The window sets the count to 1 meanwhile, but the list's 0 is newer and has to win.
    service.faults.next(ROUTES.list, { delayMs: 500 });
    const reading = window.threads.refresh();
    await window.threads.markUnread(thread);
    expect(row()?.unreadCount).toBe(1);
    chat.read({ thread });
    await pass(500);
    await reading;
    expect(row()?.unreadCount).toBe(0);
  });

  it.each([
    ["thread_state", 2],
    ["thread_updated", 1],
  ])("leaves the count right when a %s comes late", async (type, unreadCount) => {
    const { chat, service, thread, write, row } = await inGroup();
    const first = write("1");
    await pass();
    service.events.disturb({ kind: "disorder", type, count: 9 });
    write("2");
    chat.read({ thread, message: first });
    // When "1" is read, only "2" is unread, so the late thread_state says 1. The third message
    // makes the right count 2, which that event must not lower. In the other case a late
    // thread_updated still tells of the time before the read, and the count has to stay 1.
    if (type === "thread_state") write("3");
    await pass(1_000);
    expect(row()).toMatchObject({ unreadCount, lastReadMessageId: first });
  });
});

describe("after missed events", () => {
  it("no chat of the list shows an assistant at work that has finished, though the first read of it fails", async () => {
    const { chat, service, threads, openWindow } = createChatDevice();
    const window = await openWindow();
    const isAtWork = () => window.threads.getSnapshot().agentActivityByThreadId.has(threads.main);
    chat.setAssistant({ answers: true });
    chat.write({ thread: threads.main, text: "Hello" });
    while (!isAtWork()) await pass(10);
    // The end of the turn goes unheard, so the window would show the assistant at work for good if
    // it didn't read the thread again.
    service.events.disturb({ kind: "drop", type: "turn_state", count: 100 });
    await pass(30_000);
    service.events.calm();
    service.faults.next(ROUTES.page, { lose: "request" });
    await window.reconnect();
    // Proves that the first read really failed. Otherwise the check after the five seconds would
    // say nothing about a repeat.
    expect(isAtWork()).toBe(true);
    await pass(5_000);
    expect(isAtWork()).toBe(false);
  });

  it("an open history view is read again, all of it", async () => {
    const { conversation, window, now, idOf, reactUnheard } = await inGroup();
    await conversation.openAt(idOf(100));
    await conversation.loadOlder();
    // One message from each of the two loaded pages: with pages of 50, the one around message 100
    // reaches from 75 to 125 and the older one from 25 to 74. Together they make the 101 messages
    // expected below.
    for (const number of [30, 125]) reactUnheard(number);
    await window.reconnect();
    const { history } = now();
    const messages = history?.status === "open" ? history.messages : [];
    expect(messages.filter(({ reactions }) => reactions.length > 0).map(textOf)).toEqual([
      "Message 30",
      "Message 125",
    ]);
    expect(messages).toHaveLength(101);
  });

  it("so is an older page that was on its way", async () => {
    const { conversation, service, window, now, reactUnheard } = await inGroup();
    // The page is made before the reaction and arrives after the reconnect, so it is out of date
    // on arrival and has to be read once more.
    service.faults.next(ROUTES.page, { answerDelayMs: 500 });
    conversation.loadOlder();
    await pass();
    reactUnheard(201);
    await window.reconnect();
    await pass(500);
    expect(now().messages[0]?.reactions).toHaveLength(1);
  });

  // The faults are used up in order, one for each read of a page. The empty one lets the newest
  // page through, so that the refusal hits the older page.
  it.each([
    ["the newest page is throttled", [{ refuse: { status: 429 } }]],
    ["an older page fails", [{}, { refuse: { status: 500 } }]],
  ])("the reading goes on when %s", async (_, faults) => {
    const { conversation, service, window, now, reactUnheard } = await inGroup();
    await conversation.loadOlder();
    // The newest page starts at 251 and the older one at 201, so this is the first message on
    // screen and can be reached only by reading both pages.
    reactUnheard(201);
    for (const fault of faults) service.faults.next(ROUTES.page, fault);
    await window.reconnect();
    await pass(1_000);
    expect(now().messages[0]?.reactions).toHaveLength(1);
  });
});

describe("a late event brings back for good", () => {
  it("no message that a rewritten history took away", async () => {
    const { chat, service, thread, now, write } = await inGroup();
    service.events.disturb({ kind: "echo", type: "message_persisted" });
    // The argument is evaluated first, so the message is written, and its event sent, before the
    // history loses it. The echo then brings that event again after the removal.
    chat.rewriteHistory({ thread, remove: [write("Removed")] });
    await pass(3_000);
    expect(textOf(now().messages.at(-1))).toBe("Message 300");
  });

  it("no thread that was deleted", async () => {
    const { chat, service, thread, write, row } = await inGroup();
    // The write causes two events and the deletion one. Mixing up all three lets the removal
    // overtake news of the thread, which must not bring the row back.
    service.events.disturb({ kind: "disorder", count: 3 });
    write("Last words");
    chat.deleteThread({ thread });
    await pass(2_000);
    expect(row()).toBeUndefined();
  });
});
