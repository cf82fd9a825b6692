/*
 * Drives a chat's outgoing messages and attachment uploads through whole windows on a simulated
 * device whose service and storage can be made to fail on cue. The tests start from inChat, queue
 * faults ahead of the requests that are to meet them, act through a conversation and let time run
 * with pass, so the order of these calls decides which situation arises. Results are read from the
 * window's own sends and messages, from the stored record and from what the service holds. A
 * restart is played by killing a window and opening another on the same device. The upload tests
 * build on inChat, first with two finished uploads and then with a message whose file is still on
 * its way.
 */
import { describe, expect, it, vi } from "vitest";
import type { Draft } from "@/renderer/chat/model/draft";
import { WAITING_FILE } from "@/renderer/chat/outbox/draft-parts";
import { isDraft } from "@/renderer/chat/storage/chat-codec";
import { finishChanges } from "@/renderer/platform/api/settle-change";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { ChatRecordsError, SignedOutElsewhereError } from "@/renderer/platform/storage/chat-storage";
import type { Fault } from "@/stand-ins/service/faults";
import { createChatDevice, draftOf, failureOf, pass, ROUTES, textOf } from "./chat-device";

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;

/**
 * Opens one window on one chat and merges device, screen and helpers into a flat object for
 * destructuring. The helpers are functions because sends change with time: each call reads the
 * current snapshot, where a plain value would stay as it was at the start.
 */
async function inChat() {
  const device = createChatDevice();
  const window = await device.openWindow();
  const threadId = device.threads.maya;
  const screen = await window.show(threadId);
  return {
    ...device,
    ...screen,
    window,
    threadId,
    // Hidden sends are included, so an empty list means that none is left at all, not merely that
    // none can be seen.
    states: () => screen.now().sends.map(({ deliveryState }) => deliveryState),
    // Gives the id of the oldest listed send, and an empty string when there is none, so call it
    // while the send in question is first in the list.
    clientId: () => screen.now().sends[0]?.clientId ?? "",
    // Compares whole texts, so that "Third try" isn't counted where the chat holds "Third try
    // improved".
    copiesOf: (text: string) => device.textsIn(threadId).filter((each) => each === text).length,
    // The service's reach and the window's own idea of being online are separate switches. On the
    // way back the service is restored first, so that a window that reacts to being online at once
    // finds it reachable. Tests that switch only the service leave the window to learn of the
    // outage from its requests.
    async goOffline(meanwhile: () => unknown) {
      device.service.setOffline(true);
      window.surroundings.online.set(false);
      await meanwhile();
      device.service.setOffline(false);
      window.surroundings.online.set(true);
    },
  };
}

describe("a send", () => {
  it("is stored as the draft is cleared, and gives way to its message without a moment of both or neither", async () => {
    const { conversation, service, storage, threadId, now } = await inChat();
    conversation.setDraft(draftOf("On my way"));
    await pass(500);
    service.faults.next(ROUTES.send, { delayMs: 100 });

    await conversation.send(draftOf("On my way"));
    // Checked while the service still holds back its answer for 100 ms, so the emptied draft and
    // the new send must already be in the record once send resolves.
    expect(storage.record(threadId)).toMatchObject({ draft: { text: "" }, sends: [{ text: "On my way" }] });
    expect(conversation.getDraft().text).toBe("");

    // Collects the distinct number of copies seen at each notification: a 0 would be a moment with
    // neither send nor message, a 2 one with both. Expecting exactly [1] also proves that there
    // was at least one notification. A hidden send contributes false, which never equals the text.
    const rows = new Set<number>();
    conversation.subscribe(() => {
      const texts = [
        ...now().messages.map(textOf),
        ...now().sends.map((send) => !send.isHidden && send.text),
      ];
      rows.add(texts.filter((text) => text === "On my way").length);
    });
    await pass(100);
    expect([...rows]).toEqual([1]);
    expect(now().sends).toEqual([]);
    expect(storage.record(threadId)?.sends).toEqual([]);
  });

  it("stays until this window has its message, however early another hears of that", async () => {
    const { conversation, service, storage, window, openWindow, now } = await inChat();
    await openWindow();
    await pass(2_000);
    // The refusals are queued before the wake signal, and only the first window is woken. The
    // second keeps its stream, so it can hear of the message while the first is still without one.
    service.faults.next(ROUTES.events, { refuse: { status: 503 }, times: 3 });
    window.surroundings.wake.emit();
    await pass(100);
    // Two milliseconds at each pause stretch storage work out, so that a wrong state between two
    // steps would last long enough to be notified and counted.
    storage.faults.pause = () => new Promise((resolve) => setTimeout(resolve, 2));
    service.faults.next(ROUTES.send, { answerDelayMs: 80 });
    const shown = new Set<number>();
    conversation.subscribe(() => {
      const sends = now().sends.filter(({ isHidden }) => !isHidden);
      shown.add(
        [...now().messages.map(textOf), ...sends.map(({ text }) => text)].filter((t) => t === "Hi").length,
      );
    });
    // Not awaited, because storage now waits on a timer and time moves on through pass.
    void conversation.send(draftOf("Hi"));
    await pass(10_000);
    expect([...shown]).toEqual([1]);
  });

  it("leaves the draft alone when asked to, and keeps what is typed while it is being stored", async () => {
    const { conversation, storage, threadId } = await inChat();
    conversation.setDraft(draftOf("First"));
    // With keepsDraft the send takes nothing from the draft, although a send without it clears
    // what was sent.
    await conversation.send(draftOf("A card’s answer"), { keepsDraft: true });
    expect(conversation.getDraft().text).toBe("First");

    // Left unawaited so that the next setDraft falls between the call and the end of its storing.
    const sending = conversation.send(draftOf("First"));
    conversation.setDraft(draftOf("First and second"));
    await sending;
    await pass(500);
    // Only the sent part is taken from the front: "First and second" less "First" leaves "and
    // second", without the space between them.
    expect(storage.record(threadId)?.draft.text).toBe("and second");
  });

  // Losing the request leaves the service without the message, while losing the answer leaves it
  // stored and the window unaware. The next start can't tell the two apart, so both must end with
  // one copy.
  it.each([
    ["before the service had it", "request"],
    ["after the service stored it", "answer"],
  ] as const)("is finished once by the next start when its page is killed %s", async (_, lose) => {
    const { conversation, window, service, openWindow, requestsTo, storage, threadId, copiesOf } =
      await inChat();
    service.faults.next(ROUTES.send, { lose });
    // Without this the stream could tell the window of the stored message, and there would be
    // nothing left to finish after the restart.
    service.events.disturb({ kind: "drop", type: "message_persisted" });
    await conversation.send(draftOf("Still here"));
    await pass();
    window.kill();

    await openWindow();
    const [first, second] = requestsTo(ROUTES.send);
    // The repeat has to carry the same body, client id included, for the service to recognise a
    // message that it already stored.
    expect(second?.body).toEqual(first?.body);
    expect(copiesOf("Still here")).toBe(1);
    expect(storage.record(threadId)?.sends ?? []).toEqual([]);
  });

  it("is uncertain after minutes of time-outs, waits through a restart, and ends when a page has its message", async () => {
    const { conversation, window, service, states, openWindow, requestsTo, threadId, storage } =
      await inChat();
    // The chat's row would tell of the message.
    service.faults.next("GET api/v1/threads/:thread", { lose: "request", times: 99 });
    // Fifteen slow answers cover the attempts made before the send gives up: it is still "sending"
    // after five minutes and "uncertain" after six.
    service.faults.next(ROUTES.send, { answerDelayMs: 25_000, times: 15 });
    service.events.disturb({ kind: "drop", count: 2 });
    await conversation.send(draftOf("Anyone?"));
    await pass(5 * 60_000);
    expect(states()).toEqual(["sending"]);
    await pass(60_000);
    expect(states()).toEqual(["uncertain"]);

    window.kill();
    await openWindow();
    // The count is still 15 after the restart, so the new window sent nothing. The stored send
    // ended because the message was found in a page.
    expect(requestsTo(ROUTES.send)).toHaveLength(15);
    expect(storage.record(threadId)?.sends ?? []).toEqual([]);
  });

  it("waits through an outage of any length, and then goes out in order, once", async () => {
    const { conversation, service, states, textsIn, threadId } = await inChat();
    service.setOffline(true);
    // The calls aren't awaited, so the order of the calls alone has to settle the order of the
    // messages.
    for (const text of ["One", "Two"]) conversation.send(draftOf(text));
    await pass(600_000);
    expect(states()).toEqual(["sending", "sending"]);

    service.setOffline(false);
    await pass(60_000);
    expect(states()).toEqual([]);
    // The third text from the end guards against repeats: a chat ending in "One", "One", "Two"
    // would fail on its first entry.
    expect(textsIn(threadId).slice(-3)).toEqual([expect.not.stringMatching(/^(One|Two)$/), "One", "Two"]);
  });

  type InChat = Awaited<ReturnType<typeof inChat>>;
  // The wait comes after the send, so thenMs is the pause that follows this text, not the one
  // before it.
  const write = async ({ conversation }: InChat, text: string, thenMs: number) => {
    await conversation.send(draftOf(text));
    await pass(thenMs);
  };

  // Each row gives what is written during the outage, then the texts left as failed and those that
  // arrive by themselves. The pause between two writings counts, not the length of the outage or
  // the age of a single message.
  it.each<[string, (chat: InChat) => unknown, left: string[], arrived: string[]]>([
    [
      "with all that was written without a pause of an hour",
      async (chat) => {
        // The outage lasts 150 minutes in all, yet no pause exceeds 50, so all three still leave
        // by themselves.
        for (const text of ["One", "Two", "Three"]) await write(chat, text, 50 * MINUTE_MS);
      },
      [],
      ["One", "Two", "Three"],
    ],
    [
      "without what was written before such a pause",
      async (chat) => {
        // Only 50 minutes lie between "One" and "Two", but the 70 after "Two" cut off everything
        // before them. Hence both stay, and "Three" leaves alone.
        await write(chat, "One", 50 * MINUTE_MS);
        await write(chat, "Two", 70 * MINUTE_MS);
        await write(chat, "Three", 0);
      },
      ["One", "Two"],
      ["Three"],
    ],
  ])("leaves after an outage %s, and the rest when it is asked for", async (_, go, left, arrived) => {
    const chat = await inChat();
    const { conversation, now, textsIn, threadId } = chat;
    // The chat has messages from the start, so later comparisons skip this many and see just the
    // new ones.
    const before = textsIn(threadId).length;
    await chat.goOffline(() => go(chat));
    await pass(10_000);
    const unsent = now().sends;
    expect(unsent.map(({ text, deliveryState }) => [text, deliveryState])).toEqual(
      left.map((text) => [text, "failed"]),
    );
    expect(textsIn(threadId).slice(before)).toEqual(arrived);
    // Walks the list taken before the first retry, as the live one shrinks while sends leave.
    // Retrying in that order puts them after the arrived ones in the order they were written.
    for (const { clientId } of unsent) await conversation.retry(clientId);
    await pass(1_000);
    expect(textsIn(threadId).slice(before)).toEqual([...arrived, ...left]);
  });

  it("leaves when it is asked for again, though an older one waits behind it for the same new chat", async () => {
    const { service, window, textsIn } = await inChat();
    // The refusal concerns the chat itself, not a message. create still hands out an id, so both
    // sends can be written to a chat that the service doesn't have yet.
    service.faults.next(ROUTES.create, { refuse: { status: 400 } });
    const threadId = await window.threads.create({ kind: "private" });
    const { send, retry, getSnapshot } = window.engine.conversation(threadId);
    for (const text of ["One", "Two"]) await send(draftOf(text));
    await pass(2 * HOUR_MS);
    // Two hours are past the limit for leaving unasked. Retrying the first send has to get the
    // chat created and that message out, without taking the second along.
    await retry(getSnapshot().sends[0]?.clientId ?? "");
    await pass(1_000);
    expect([textsIn(threadId), getSnapshot().sends.map(({ text }) => text)]).toEqual([["One"], ["Two"]]);
  });

  it("that waits for long is looked for first, as it may have arrived, and is told of also if nobody listens yet", async () => {
    const { conversation, service, chat, window, openWindow, threadId, threads, copiesOf } = await inChat();
    // With the events dropped and the answer lost, the window can't know that "Arrived" was
    // stored, so it goes into the restart as an open send.
    service.events.disturb({ kind: "drop", count: 9 });
    service.faults.next(ROUTES.send, { lose: "answer" });
    await conversation.send(draftOf("Arrived"));
    await pass();
    service.setOffline(true);
    await window.engine.conversation(threads.theo).send(draftOf("Lost"));
    await pass(1_000);
    window.kill();
    await pass(2 * HOUR_MS);
    // Pushes "Arrived" 120 messages back, so that looking at only the newest few wouldn't find it
    // and it would wrongly be reported as failed.
    chat.seedMessages({ thread: threadId, count: 120 });
    service.setOffline(false);
    const { engine } = await openWindow();
    await pass(10_000);
    // Subscribes ten seconds after the window opened, when the failure has already been
    // established. The one expected call shows that the news was kept for the first listener, and
    // that "Arrived" caused none.
    const told = vi.fn();
    engine.threads.failedSends.subscribe(told);
    expect(told.mock.calls).toMatchObject([[{ threadId: threads.theo }]]);
    expect([...engine.threads.getSnapshot().undeliveredByThreadId.keys()]).toEqual([threads.theo]);
    expect([copiesOf("Arrived"), engine.conversation(threadId).getSnapshot().sends]).toEqual([1, []]);
  });

  it.each([502, 500])(
    "waits as long when the service answers %i, though the stream still stands",
    async (status) => {
      const { conversation, service, states, copiesOf } = await inChat();
      // Twelve refusals outlast the first 20 seconds but not the 80 in total, so the send must
      // keep trying without turning failed or uncertain.
      service.faults.next(ROUTES.send, { refuse: { status }, times: 12 });
      await conversation.send(draftOf("Through the gateway"));
      await pass(20_000);
      expect(states()).toEqual(["sending"]);
      await pass(60_000);
      expect([states(), copiesOf("Through the gateway")]).toEqual([[], 1]);
    },
  );

  // The number is the time within which the message must have arrived, and the faults after it are
  // met in their order. In the third row the service asks for 3600 seconds but refuses only three
  // times, and 34 seconds have to do: such a long wait isn't taken at its word.
  it.each<[string, number, ...Fault[]]>([
    ["breaks for it alone, for ten seconds", 16_000, { lose: "request", times: 7 }],
    ["takes no more for five seconds", 5_000, { refuse: { status: 429, retry_after_seconds: 5 } }],
    [
      "is back before the hour it spoke of",
      34_000,
      { refuse: { status: 503, retry_after_seconds: 3600 }, times: 3 },
    ],
    [
      "breaks once more after an outage",
      90_000,
      { refuse: { status: 503 }, times: 15 },
      { lose: "request", times: 3 },
    ],
  ])("arrives soon after the service %s", async (_, withinMs, ...faults) => {
    const { conversation, service, states, copiesOf } = await inChat();
    for (const fault of faults) service.faults.next(ROUTES.send, fault);
    await conversation.send(draftOf("Soon"));
    await pass(withinMs);
    expect([states(), copiesOf("Soon")]).toEqual([[], 1]);
  });

  it("goes out in order, isn't held back by a refused one, and is retried under its client id", async () => {
    const { conversation, service, now, clientId, textsIn, threadId, chat } = await inChat();
    // The first fault meets "One" and ends it as failed. The second meets "Two", which is tried
    // again while "Three" stays behind it.
    service.faults.next(ROUTES.send, { refuse: { status: 422, error_code: "too_long" } });
    service.faults.next(ROUTES.send, { refuse: { status: 503 } });
    for (const text of ["One", "Two", "Three"]) conversation.send(draftOf(text));
    await pass(1_000);
    expect(now().sends).toMatchObject([{ text: "One", deliveryState: "failed", errorCode: "too_long" }]);

    const id = clientId();
    await conversation.retry(id);
    await pass();
    // A retried message goes to the end instead of back to its old place, hence "Two", "Three",
    // "One".
    expect(textsIn(threadId).slice(-3)).toEqual(["Two", "Three", "One"]);
    expect(chat.messages({ thread: threadId }).at(-1)?.client_id).toBe(id);
  });

  it("holds a quit only until it is to be left for the next start", async () => {
    const { conversation, service, window } = await inChat();
    service.faults.next(ROUTES.send, { delayMs: 60_000 });
    await conversation.send(draftOf("Slow"));
    const end = vi.fn();
    // untilSent takes a point in time, not a duration. The request needs 60 seconds, so the
    // deadline is what ends the wait: still open after 12.5 seconds, over after 13.5.
    void window.engine.untilSent(Date.now() + 13_000).then(end);
    await pass(12_500);
    expect(end).not.toHaveBeenCalled();
    await pass(1_000);
    expect(end).toHaveBeenCalled();
  });

  it("isn't repeated once another window has cancelled it, even if that goes unannounced", async () => {
    const { conversation, service, storage, createWindow, threadId, clientId, copiesOf, states } =
      await inChat();
    service.faults.next(ROUTES.send, { lose: "request" });
    await conversation.send(draftOf("Oops"));
    await pass();
    // The first window isn't told of the cancel and still lists the send, so it has to consult
    // storage before it repeats the request.
    storage.faults.dropsAnnouncements = true;
    await createWindow().engine.conversation(threadId).cancel(clientId());
    await pass(10_000);
    expect([copiesOf("Oops"), states()]).toEqual([0, []]);
  });

  it("shows in every window once it was refused, and any of them can try again", async () => {
    const { service, states, conversation, clientId, openWindow, threadId, copiesOf } = await inChat();
    const other = (await openWindow()).engine.conversation(threadId);
    service.faults.next(ROUTES.send, { refuse: { status: 422 } });
    await other.send(draftOf("From elsewhere"));
    await pass();
    expect(states()).toEqual(["failed"]);
    expect(states()).toEqual(["failed"]);
    // The retry comes from the window that didn't write the message, and works from the shared
    // record alone.
    await conversation.retry(clientId());
    await pass(1_000);
    expect([states(), copiesOf("From elsewhere")]).toEqual([[], 1]);
  });

  // The optional number is how long after the send the cancel comes. The request takes 600 ms to
  // reach the service, so in each case the message turns up although it was called off.
  it.each<[string, (chat: Awaited<ReturnType<typeof inChat>>) => unknown, afterMs?: number]>([
    ["in the open chat", () => {}],
    ["before that was stored", () => {}, 597],
    ["when the person has left it", ({ leave }) => leave()],
    ["when they quit", ({ window }) => Promise.all([finishChanges().then(window.kill), pass(10_000)])],
    [
      "and the stream misses it",
      ({ service, window }) => {
        service.events.disturb({ kind: "drop", type: "message_persisted" });
        setTimeout(window.reconnect, 500);
      },
    ],
  ])("is deleted if it turns up after it was called off, %s", async (_, go, afterMs = 0) => {
    const chat = await inChat();
    const { conversation, service, storage, clientId, copiesOf, threadId } = chat;
    service.faults.next(ROUTES.send, { delayMs: 600 });
    await conversation.send(draftOf("Third try"));
    await pass(afterMs);
    // Makes storing the cancel slower than the message in the second case: called off at 597 ms
    // with a pause of 5, it is stored at 602 at the earliest, after the arrival at 600.
    storage.faults.pause = () => new Promise((resolve) => setTimeout(resolve, 5));
    // Time has to run beside the cancel, which would otherwise wait on the storage timer for good.
    await Promise.all([conversation.cancel(clientId()), pass(50)]);
    storage.faults.pause = () => {};
    await conversation.send(draftOf("Third try improved"));
    // In the quitting case the window is killed only once finishChanges has resolved, so the wish
    // to delete must be carried out or kept by then.
    await go(chat);
    await pass(61_000);
    const deleted = service.chat.messages({ thread: threadId }).filter((message) => message.deleted_at);
    // The service keeps a deleted message with deleted_at set, while the visible texts leave it
    // out: one deleted, no visible "Third try", one improved version.
    expect([deleted.length, copiesOf("Third try"), copiesOf("Third try improved")]).toEqual([1, 0, 1]);
  });

  it("stays, as uncertain, when its cancel can't be stored", async () => {
    const { conversation, service, storage, clientId, states } = await inChat();
    service.faults.next(ROUTES.send, { delayMs: 300, lose: "request" });
    await conversation.send(draftOf("Hm"));
    await pass();
    // A cancel that isn't recorded would be forgotten by a restart or another window, so it must
    // reject and leave the send listed instead of pretending that it is gone.
    storage.faults.writeError = new ChatRecordsError("write", "unavailable");
    await expect(conversation.cancel(clientId())).rejects.toThrow(ChatRecordsError);
    expect(states()).toEqual(["uncertain"]);
  });

  it("isn't delivered by a window whose account was signed out elsewhere", async () => {
    const { conversation, service, storage, copiesOf } = await inChat();
    service.faults.next(ROUTES.send, { lose: "request" });
    await conversation.send(draftOf("Bye"));
    await pass();
    // On the surface this is the same storage error as in the failed cancel above. The cause is
    // what marks the account as signed out, and the request that was lost must then not be
    // repeated.
    storage.faults.writeError = new ChatRecordsError("write", "unavailable", {
      cause: new SignedOutElsewhereError(),
    });
    await pass(10_000);
    expect(copiesOf("Bye")).toBe(0);
  });

  it("is refused, with nothing changed, for a receipt beyond its limits, outdated storage or an ended session", async () => {
    const { conversation, window, storage, threadId, now } = await inChat();
    conversation.setDraft(draftOf("Mine"));
    // Stores the draft before anything fails, so the final check of the record compares with a
    // known state.
    await window.engine.flush();

    // At 121 characters the label is longer than a receipt may have, and the send must be refused
    // before anything is stored or cleared.
    const walletFill = { kind: "fill", label: "x".repeat(121), fields: [] } as const;
    await expect(conversation.send({ ...draftOf("Mine"), walletFill })).rejects.toThrow();
    storage.outdate();
    expect(conversation.storage.getSnapshot()).toBe("outdated");
    await expect(conversation.send(draftOf("Mine"))).rejects.toMatchObject({ reason: "outdated" });
    // Storage is still outdated here, yet the error is now an AbortError: an ended session takes
    // precedence over the state of storage.
    window.kill();
    await expect(conversation.send(draftOf("Mine"))).rejects.toMatchObject({ name: "AbortError" });

    expect([conversation.getDraft().text, now().sends]).toEqual(["Mine", []]);
    expect(storage.record(threadId)).toMatchObject({ draft: { text: "Mine" }, sends: [] });
  });

  it("counts as made when the session ends just as it was stored", async () => {
    const { conversation, window, storage, threadId } = await inChat();
    // While the record has no send the expression stops at 0 or undefined. The first pause after
    // the send was stored kills the window, before the call could return.
    storage.faults.pause = () => storage.record(threadId)?.sends.length && window.kill();
    // failureOf gives undefined for a promise that didn't reject. A rejection here would invite
    // the person to write again what the next start delivers anyway.
    expect(await failureOf(conversation.send(draftOf("Last words")))).toBeUndefined();
  });

  it("of one connector registration is one message, however often it is made", async () => {
    const { conversation, chat, threadId, now } = await inChat();
    // Both sends pass the same registration, and their client id is derived from it instead of
    // being made up anew, so the second falls together with the first.
    const draft = { ...draftOf(""), connectorRegistration: { provider: "gmail", tool_call_id: "call_1" } };
    await conversation.send(draft);
    await pass();
    await conversation.send(draft);
    expect(now().sends.filter(({ isHidden }) => !isHidden)).toEqual([]);
    await pass();
    // Messages without a client id drop out of the list. The id is written out in full, so a
    // change in how it is derived fails here; repeats made across such a change would no longer
    // match.
    expect(chat.messages({ thread: threadId }).flatMap(({ client_id }) => client_id ?? [])).toEqual([
      "connector-register:d16b1d6a291a7ab850cbd274b723e4c28dcc2a5cdcbb87ac00c731279902290a",
    ]);
  });

  it("isn't ended by another person's message with the same client id", async () => {
    const { conversation, service, chat, threadId, clientId, states } = await inChat();
    service.faults.next(ROUTES.send, { refuse: { status: 422 } });
    await conversation.send(draftOf("Mine"));
    await pass();
    // The id is equal and only the writer differs, so a send may end only on a message by its own
    // author.
    chat.write({ thread: threadId, by: "maya", text: "Hers", clientId: clientId() });
    await pass();
    expect(states()).toEqual(["failed"]);
  });

  it("tells a writer who doesn't see it whether it has arrived, also when its chat has gone before it", async () => {
    const { conversation, service, chat, threadId } = await inChat();
    const ends: string[] = [];
    const send = () => conversation.send(draftOf("Hi"), { onEnd: ({ state }) => ends.push(state) });
    service.faults.next(ROUTES.send, { refuse: { status: 422 } });
    // The single refusal meets the first of two equal texts. Each writer hears of its own send, in
    // the order failed, delivered, which text alone couldn't tell apart.
    await Promise.all([send(), send()]);
    await pass(1_000);
    expect(ends).toEqual(["failed", "delivered"]);
    service.faults.next(ROUTES.send, { delayMs: 1_000 });
    await send();
    // The request is still under way when its chat disappears, so the third writer has to be told
    // "failed" instead of waiting without end.
    chat.deleteThread({ thread: threadId });
    await pass(2_000);
    expect(ends.at(2)).toBe("failed");
  });

  it("that forwards a message belongs to the target thread", async () => {
    const { conversation, window, threads, now, textsIn } = await inChat();
    const message = now().messages[0];
    await expect(conversation.forward("elsewhere", threads.theo)).rejects.toThrow(
      "The message is not loaded",
    );
    await conversation.forward(message?.id ?? "", threads.theo);
    // The send is listed in the target's conversation at once, although that chat isn't the one on
    // screen.
    expect(window.engine.conversation(threads.theo).getSnapshot().sends).toMatchObject([
      { forwarded: true, text: textOf(message) },
    ]);
    await pass();
    expect(textsIn(threads.theo).at(-1)).toBe(textOf(message));
  });
});

describe("an upload", () => {
  const RELEASE = "DELETE api/v1/media";

  // Both files are fully uploaded before this returns, so counts of upload requests start at 2.
  // released lists the requests to release, including refused ones, not the successes.
  async function withUploads() {
    const chat = await inChat();
    const upload = (name: string) => chat.conversation.uploadAttachment(new Blob([name]), name);
    const released = () => chat.requestsTo(RELEASE).map(({ query }) => query.get("media_id"));
    return { ...chat, a: await upload("a.txt"), b: await upload("b.txt"), released };
  }

  it("is released when the draft has let go of it, and not while the draft holds it", async () => {
    const { conversation, window, a, b, released } = await withUploads();
    conversation.setDraft(draftOf("", [a, b]));
    await window.engine.flush();
    conversation.setDraft(draftOf("", [b]));
    // Both are discarded in the same way, but the draft still names b, so only a may be given back
    // to the service.
    conversation.discardAttachment(a.id);
    conversation.discardAttachment(b.id);
    await pass();
    expect(released()).toEqual([a.id]);
  });

  const REPLY = { kind: { name: "reply", fits: isDraft }, id: "its root" };

  it.each<[string, (chat: Awaited<ReturnType<typeof withUploads>>, draft: Draft) => void]>([
    ["the draft", ({ conversation }, draft) => conversation.setDraft(draft)],
    ["a reply beside it", ({ window }, draft) => window.engine.unfinished.set(REPLY, draft)],
  ])("goes with a discarded send unless %s took it back", async (_, takeBack) => {
    const chat = await withUploads();
    const { conversation, service, clientId, a, b, released } = chat;
    service.faults.next(ROUTES.send, { refuse: { status: 422 } });
    await conversation.send(draftOf("Look", [a, b]));
    await pass();
    // Has to come before the discard. Only b is taken back, which leaves a with no owner once the
    // send is gone.
    takeBack(chat, draftOf("Look", [b]));
    await conversation.discard(clientId());
    await pass();
    expect(released()).toEqual([a.id]);
  });

  it("that hasn't ended has its file as long as the stored draft names it", async () => {
    const { conversation, window, openWindow, threadId, a } = await withUploads();
    const place = { kind: WAITING_FILE, id: "waiting" };
    const waiting = { ...a, id: place.id, isWaiting: true };
    window.engine.unfinished.set(place, new File(["a"], "a.txt"));
    conversation.setDraft(draftOf("", [waiting]));
    await window.engine.flush();

    // The finished upload replaces the waiting entry in the draft before the file is let go. The
    // other way round, a stop in between would leave a stored draft that names a file nobody has.
    conversation.setDraft(draftOf("Look", [a]));
    conversation.discardAttachment(place.id);
    await pass();
    window.kill();
    const next = await openWindow();
    expect(next.engine.conversation(threadId).getDraft().attachments).toEqual([a]);
    expect(next.engine.unfinished.get(place)).toBeUndefined();

    // The client ended between the two.
    next.engine.unfinished.set(place, new File(["a"], "a.txt"));
    await next.engine.flush();
    // No draft names the file this time, so the next window to open clears it away.
    expect((await openWindow()).engine.unfinished.get(place)).toBeUndefined();
  });

  it("goes on without its composer and without a network, once, until it ends or its file is removed", async () => {
    const UPLOAD = "POST api/v1/media/upload";
    const { conversation, window, service, requestsTo, released, openWindow, threadId, a } =
      await withUploads();
    const tries = () => requestsTo(UPLOAD).length;
    const files = ["kept", "removed"].map((id) => ({ ...a, id, isWaiting: true }));
    for (const { id } of files) window.engine.unfinished.set({ kind: WAITING_FILE, id }, new File(["a"], ""));
    conversation.setDraft(draftOf("", files));
    // The signal belongs to one caller, while the id names the upload itself, so calls with the
    // same id share one upload. The last parameter lets the same helper run against the
    // conversation of a restarted window.
    const upload = (id: string, own = NEVER_ABORTED, { uploadDraftFile } = conversation) =>
      uploadDraftFile(new Blob(["a"]), "a.txt", own, id);

    service.setOffline(true);
    window.surroundings.online.set(false);
    const first = upload("kept");
    await pass(60_000);
    service.setOffline(false);
    window.surroundings.online.set(true);
    await pass(60_000);
    const { id } = await first;
    const triesByThen = tries();
    // Asking again for a finished file yields the same media id without another request, as the
    // unchanged count shows further down.
    expect((await upload("kept")).id).toBe(id);

    service.faults.next(UPLOAD, { delayMs: 5_000 });
    const gone = failureOf(upload("removed"));
    const own = new AbortController();
    const next = failureOf(upload("removed", own.signal));
    await pass(1_000);
    // Ends the wait of this caller alone. The other one goes on until the file itself is
    // discarded, and both together have cost a single request.
    own.abort();
    expect(await next).toMatchObject({ name: "AbortError" });
    conversation.setDraft(draftOf("", files.slice(0, 1)));
    conversation.discardAttachment("removed");
    await pass(1_000);
    expect(await gone).toMatchObject({ name: "AbortError" });
    expect(tries()).toBe(triesByThen + 1);

    // After a restart nothing is uploaded again, and what belongs to no draft any more is given back.
    await window.engine.flush();
    window.kill();
    const again = await openWindow();
    const restored = again.engine.conversation(threadId);
    expect((await upload("kept", NEVER_ABORTED, restored)).id).toBe(id);
    restored.setDraft(draftOf(""));
    await again.engine.flush();
    again.kill();
    await openWindow();
    // The released id belongs to the file that the emptied draft dropped just before the window
    // ended; giving it back fell to the following start.
    expect([tries(), released()]).toEqual([triesByThen + 1, [id]]);
  });

  describe("that its message has overtaken", () => {
    const UPLOAD = "POST api/v1/media/upload";

    // Sends a message whose file is still uploading, followed by a plain one. The file must be put
    // in place before the draft and send that name it, and the delay is queued only now because
    // the two earlier uploads would have used it up.
    async function withPhoto(delayMs = 20_000) {
      const chat = await withUploads();
      const { service, window, now, conversation, a } = chat;
      const photo = { ...a, id: "photo", isWaiting: true };
      window.engine.unfinished.set({ kind: WAITING_FILE, id: "photo" }, new File(["p"], "photo.txt"));
      conversation.setDraft(draftOf("Look", [photo]));
      service.faults.next(UPLOAD, { delayMs });
      await conversation.send(draftOf("Look", [photo]));
      await conversation.send(draftOf("Isn't it great?"));
      const last = () =>
        now()
          .messages.slice(-2)
          .map((message) => [textOf(message), ...message.attachments.map(({ filename }) => filename)]);
      const files = () => [...window.engine.unfinished.find(WAITING_FILE)].length;
      return { ...chat, photo, last, files };
    }
    const BOTH = [["Look", "photo.txt"], ["Isn't it great?"]];

    it("goes on, and the messages follow in their order", async () => {
      const { states, last, files, released } = await withPhoto();
      await pass(19_000);
      // After 19 of the 20 seconds the plain message could have gone long ago, but it waits behind
      // the one with the photo.
      expect([states(), last()]).not.toContainEqual(BOTH);
      expect(states()).toEqual(["sending", "sending"]);
      await pass(2_000);
      expect([states(), last(), files(), released()]).toEqual([[], BOTH, 0, []]);
    });

    it("begins anew soon after an outage in which its line has died", async () => {
      // The first upload would take 170 seconds, yet everything has arrived 77 seconds in, so a
      // new request must have replaced it after the reconnect.
      const { window, states, last } = await withPhoto(170_000);
      await pass(30_000);
      await window.reconnect();
      await pass(47_000);
      expect([states(), last()]).toEqual([[], BOTH]);
    });

    it("waits for the person with its messages when it couldn't leave for more than an hour", async () => {
      const { goOffline, conversation, now, states, last } = await withPhoto();
      await goOffline(() => pass(2 * HOUR_MS));
      await pass(60_000);
      expect(states()).toEqual(["failed", "failed"]);
      // The retries follow the order of the list, so the photo's message leads again and the plain
      // one follows.
      for (const { clientId } of now().sends) await conversation.retry(clientId);
      await pass(1_000);
      expect([states(), last()]).toEqual([[], BOTH]);
    });

    it("goes on after a restart", async () => {
      const { window, openWindow, threadId, service } = await withPhoto();
      await pass(100);
      window.kill();
      service.faults.next(UPLOAD, { delayMs: 1_000 });
      const next = await openWindow();
      const { now } = await next.show(threadId);
      await pass(30_000);
      expect(now().messages.slice(-2).map(textOf)).toEqual(["Look", "Isn't it great?"]);
      expect(next.engine.unfinished.find(WAITING_FILE)).toEqual([]);
    });

    it("shows its message in every window, which takes over if the first one ends", async () => {
      const { window, openWindow, threadId, requestsTo } = await withPhoto();
      const other = await openWindow();
      const { conversation, now } = await other.show(threadId);
      await conversation.send(draftOf("Seen it?"));
      await pass(1_000);
      expect(now().sends.map(({ text }) => text)).toEqual(["Look", "Isn't it great?", "Seen it?"]);
      // Two requests come from the setup and one from the photo: the second window shows the
      // message but starts no upload of its own while the first is at it.
      expect(requestsTo(UPLOAD)).toHaveLength(3);
      window.kill();
      await pass(2_000);
      expect(now().messages.slice(-3).map(textOf)).toEqual(["Look", "Isn't it great?", "Seen it?"]);
      // The fourth request is the second window taking over the photo after the first has ended.
      expect([now().sends, requestsTo(UPLOAD).length]).toEqual([[], 4]);
    });

    it("goes back to the draft with a cancelled message, and is sent once with the next", async () => {
      const { conversation, clientId, photo, last, requestsTo } = await withPhoto();
      await pass(5_000);
      const uploads = requestsTo(UPLOAD).length;
      // Naming the photo in the draft again before the cancel gives it an owner, so its upload
      // isn't stopped along with the message.
      conversation.setDraft(draftOf("Look", [photo]));
      await conversation.cancel(clientId());
      await pass(1_000);
      expect(last().at(-1)).toEqual(["Isn't it great?"]);
      await conversation.send(draftOf("Look here", [photo]));
      await pass(20_000);
      // The upload count is unchanged: "Look here" takes over the request begun for the cancelled
      // message, which ends about 20 seconds in, within the 26 that have passed.
      expect([last(), requestsTo(UPLOAD).length]).toEqual([
        [["Isn't it great?"], ["Look here", "photo.txt"]],
        uploads,
      ]);
    });

    it("fails with it when the service refuses the file, and holds up nothing else", async () => {
      const { service, conversation, window, states, now, a } = await withUploads();
      const photo = { ...a, id: "photo", isWaiting: true };
      window.engine.unfinished.set({ kind: WAITING_FILE, id: "photo" }, new File(["p"], "photo.txt"));
      service.faults.next(UPLOAD, { refuse: { status: 413 } });
      await conversation.send(draftOf("Look", [photo]));
      // Would normally follow "Look", but a failed upload fails its message and thereby frees the
      // line. After the retry "Look" therefore comes last.
      await conversation.send(draftOf("Hello?"));
      await pass(1_000);
      expect([states(), textOf(now().messages.at(-1))]).toEqual([["failed"], "Hello?"]);
      await conversation.retry(now().sends[0]?.clientId ?? "");
      await pass(1_000);
      expect([states(), textOf(now().messages.at(-1))]).toEqual([[], "Look"]);
    });
  });

  it("keeps its message back while it is neither stored nor uploaded", async () => {
    const { conversation, window, storage, states, now, a } = await withUploads();
    const photo = { ...a, id: "photo", isWaiting: true };
    const place = { kind: WAITING_FILE, id: photo.id };
    const { unfinished } = window.engine;
    storage.faults.refusesFiles = true;
    unfinished.set(place, new File(["p"], "photo.txt"));
    conversation.setDraft(draftOf("Look", [photo]));
    // With the file neither in storage nor at the service, a stored message could never be
    // completed after a restart. The send rejects and the draft keeps its text.
    expect(await failureOf(conversation.send(draftOf("Look", [photo])))).toBeInstanceOf(Error);
    expect([states(), conversation.getDraft().text, unfinished.isFailing(place)]).toEqual([[], "Look", true]);
    storage.faults.refusesFiles = false;
    // Nothing sets the file again, so storing it is repeated by itself within these five seconds.
    await pass(5_000);
    expect(unfinished.isFailing(place)).toBe(false);
    await conversation.send(draftOf("Look", [photo]));
    await pass(1_000);
    expect(now().messages.at(-1)?.attachments).toMatchObject([{ filename: "photo.txt" }]);
  });

  it("isn't released while other unfinished work has it", async () => {
    const { conversation, window, a, released } = await withUploads();
    // This kind accepts any value and isn't known as a draft, and yet the attachment inside it
    // counts as held.
    const kind = { name: "note", fits: (_value: unknown): _value is unknown => true };
    window.engine.unfinished.set({ kind }, draftOf("Look", [a]));
    conversation.discardAttachment(a.id);
    await pass();
    expect(released()).toEqual([]);
  });

  it("is released again when live after a failure, but not after an answer that it is in use", async () => {
    const { conversation, window, service, a, b, released } = await withUploads();
    service.faults.next(RELEASE, { refuse: { status: 409, error_code: "attachment_in_use" } });
    service.faults.next(RELEASE, { refuse: { status: 500 } });
    conversation.discardAttachment(a.id);
    conversation.discardAttachment(b.id);
    await pass();
    // The first reconnect repeats the release that failed with 500. The second adds nothing, as b
    // is then released and the 409 for a was a final answer.
    await window.reconnect();
    await window.reconnect();
    expect(released()).toEqual([a.id, b.id, b.id]);
  });
});

// Leaves work of every sort open at once: a lost send, an unsaved draft, typing on both sides, a
// slow page and a refused upload. Each would keep a timer alive if the end of the session didn't
// reach it.
it("leaves no timer running when the session ends in the middle of everything", async () => {
  const { conversation, window, service, chat, threadId } = await inChat();
  service.faults.next(ROUTES.send, { lose: "request" });
  await conversation.send(draftOf("One"));
  conversation.setDraft(draftOf("Two"));
  conversation.noteTyping("Two");
  chat.type({ thread: threadId, by: "maya" });
  service.faults.next(ROUTES.page, { delayMs: 5_000 });
  // Wrapped at once so that the later rejection is already handled when the window is killed, and
  // awaited only after that.
  const refresh = failureOf(conversation.refresh());
  service.faults.next("POST api/v1/media/upload", { refuse: { status: 503 } });
  window.engine.unfinished.set({ kind: WAITING_FILE, id: "file" }, new File(["a"], "a.txt"));
  const upload = failureOf(conversation.uploadDraftFile(new Blob(["a"]), "a.txt", NEVER_ABORTED, "file"));
  await pass();

  window.kill();
  // The service has timers of its own, such as the delayed page, which would otherwise be counted
  // below with those of the window.
  service.stop();
  await pass();
  expect([await refresh, await upload]).toMatchObject([{ name: "AbortError" }, { name: "AbortError" }]);
  expect(vi.getTimerCount()).toBe(0);
});
