/*
 * Checks the event stream that keeps a window up to date: how its state moves between connecting,
 * connected, live and unreachable, how long it waits before another try, and what it passes on to
 * listeners. Most tests start from connected(), arm faults on the events route, then cut the
 * stream or wake the window and step the fake clock to the millisecond around a limit. Math.random
 * gives 0 on these devices, so waits have their full length unless a test changes that.
 */
import { describe, expect, it, vi } from "vitest";
import { createStreamClient } from "@/renderer/platform/api/stream-client";
import { createChatDevice, draftOf, pass, ROUTES } from "./chat-device";

async function connected() {
  const device = createChatDevice();
  const window = await device.openWindow();
  return {
    ...device,
    window,
    engine: window.engine,
    attempts: () => device.requestsTo(ROUTES.events).length,
  };
}

describe("the stream", () => {
  it("is live only when the list and the conversations on screen were read again", async () => {
    const { service, engine, window, threads, requestsTo } = await connected();
    await window.show(threads.maya);
    // A prepared conversation is loaded but not on screen, so the reconnect doesn't read it again.
    // Its second read comes only when it is shown, which explains the order maya, theo, maya, theo
    // below.
    engine.prepare(threads.theo);
    await pass();
    service.faults.next(ROUTES.page, { delayMs: 500 });
    await window.reconnect();
    expect(engine.connection.getSnapshot()).toBe("connected");
    await pass(500);
    expect(engine.connection.getSnapshot()).toBe("live");

    await window.show(threads.theo);
    const reads = requestsTo(ROUTES.page).map(({ parameters }) => parameters.thread);
    expect(reads).toEqual([threads.maya, threads.theo, threads.maya, threads.theo]);
  });

  it("is out of reach after fifteen seconds without an answer, counted anew from each wake and each loss", async () => {
    const { service, engine, window } = await connected();
    const reached = () => engine.connection.getSnapshot();
    service.faults.next(ROUTES.events, { delayMs: 60_000, times: 3 });
    // The second wake comes 14,999 ms after the first. If the fifteen seconds ran on from the
    // first wake, the state would already be unreachable in the second round.
    for (let wakes = 0; wakes < 2; wakes += 1) {
      await window.reconnect();
      await pass(14_999);
      expect(reached()).toBe("connecting");
    }
    await pass(1);
    expect(reached()).toBe("unreachable");
    // Further tries change nothing before there is an answer.
    await pass(40_000);
    expect(reached()).toBe("unreachable");
    await pass(30_000);
    expect(reached()).toBe("live");

    // After a loss the next try goes out after one second and is answered ten seconds later, at
    // eleven. At ten it is therefore still connecting, and at twenty it is live.
    service.faults.next(ROUTES.events, { delayMs: 10_000 });
    service.events.cut();
    await pass(10_000);
    expect(reached()).toBe("connecting");
    await pass(10_000);
    expect(reached()).toBe("live");
  });

  it("takes what waited to be sent as soon as it answers, however long it takes to catch up", async () => {
    const { service, engine, window, threads, textsIn } = await connected();
    const { conversation } = await window.show(threads.maya);
    service.setOffline(true);
    await conversation.send(draftOf("Anyone?"));
    await pass(60_000);
    // The list takes 19 seconds to read, which holds the state at connected. The waiting message
    // must have gone out by the tenth second all the same.
    service.faults.next(ROUTES.list, { delayMs: 19_000 });
    service.setOffline(false);
    await pass(10_000);
    expect([engine.connection.getSnapshot(), textsIn(threads.maya).at(-1)]).toEqual(["connected", "Anyone?"]);
  });

  it("has what a start shows read once, and again only when it opened late", async () => {
    const { service, createWindow, threads, requestsTo } = createChatDevice();
    // Both starts run on one device, so the request counts add up, while caughtUp is new for each
    // window. The first start costs one read of the list and one of the page.
    const start = async () => {
      const window = createWindow();
      const caughtUp = vi.fn();
      window.engine.follow([], caughtUp);
      window.engine.start();
      await window.show(threads.maya);
      await pass(2_000);
      expect(window.engine.connection.getSnapshot()).toBe("live");
      window.kill();
      return [requestsTo(ROUTES.list).length, requestsTo(ROUTES.page).length, caughtUp.mock.calls.length];
    };
    expect(await start()).toEqual([1, 1, 0]);

    // The stream now opens after the list and page were read, and events from between would be
    // missed. Both are read a second time, which takes the counts from 1 to 3, and followers are
    // told once.
    service.faults.next(ROUTES.events, { delayMs: 1_500 });
    expect(await start()).toEqual([3, 3, 1]);
  });

  it("has a conversation read again that was opened during a read from before the connect", async () => {
    const { service, chat, createWindow, threads } = createChatDevice();
    const window = createWindow();
    // The page is put together before the message below is written, but arrives 100 ms later. The
    // stream connects after the write, so no event tells of it and a second read has to bring it.
    service.faults.next(ROUTES.page, { answerDelayMs: 100 });
    window.engine.prepare(threads.maya);
    await pass();
    const { id } = chat.write({ thread: threads.maya, by: "maya", text: "In between" });
    window.engine.start();
    await pass();
    const { now } = await window.show(threads.maya);
    await pass(100);
    expect(now().messages.at(-1)?.id).toBe(id);
  });

  it("waits ever longer after failures, and starts over once it has been live for ten seconds", async () => {
    const { service, attempts } = await connected();
    // Proves an exact wait: no attempt up to the last millisecond, and exactly one on it.
    const expectNextAfter = async (ms: number) => {
      const before = attempts();
      await pass(ms - 1);
      expect(attempts()).toBe(before);
      await pass(1);
      expect(attempts()).toBe(before + 1);
    };
    // Five tries are lost and the sixth is answered with a 429. The waits before these six are 1,
    // 2, 4, 8, 8 and 8 seconds, as doubling stops at eight, and the last wait is the 90 seconds
    // that the service asked for.
    service.faults.next(ROUTES.events, { lose: "request", times: 5 });
    service.faults.next(ROUTES.events, { refuse: { status: 429, retry_after_seconds: 90 } });
    service.events.cut();
    for (const seconds of [1, 2, 4, 8, 8, 8, 90]) await expectNextAfter(seconds * 1_000);

    await pass(10_000);
    service.events.cut();
    await expectNextAfter(1_000);
  });

  it("counts before it tells anything, and is given up after thirty silent seconds, to be tried again up to a fifth early", async () => {
    const { openWindow, service } = createChatDevice();
    // Answers with an open event stream that sends nothing. It ends with an error once the request
    // is aborted, as a real fetch does, so the client's reading can finish when it gives up.
    const silent = vi.fn<typeof fetch>(
      async (_, init) =>
        new Response(
          new ReadableStream({
            start(controller) {
              init?.signal?.addEventListener("abort", () => controller.error(init.signal?.reason));
            },
          }),
          { headers: { "content-type": "text/event-stream" } },
        ),
    );
    vi.mocked(Math.random).mockReturnValue(0.5);
    const stream = createStreamClient({ baseUrl: service.address, fetch: silent });
    const { engine } = await openWindow({ stream });
    expect(engine.connection.getSnapshot()).toBe("connected");
    await pass(500);
    expect(engine.connection.getSnapshot()).toBe("live");
    // With Math.random at 0.5, the first wait of 1,000 ms is shortened by half of a fifth, to 900.
    // Thirty silent seconds and that wait make 30,900 ms, of which 500 have passed, so the second
    // request is due after 30,400 more.
    await pass(30_399);
    expect(silent).toHaveBeenCalledTimes(1);
    await pass(1);
    expect(silent).toHaveBeenCalledTimes(2);
  });

  it("asks for a new token at once after a 401, but only once", async () => {
    const { service, window, attempts } = await connected();
    service.faults.next(ROUTES.events, { refuse: { status: 401 }, times: 5 });
    await window.reconnect();
    // One attempt is from the start, one from the wake, and one follows at once with a new token.
    // That is refused as well, and the next would have to wait.
    expect(attempts()).toBe(3);
  });

  it("names the token that was refused last", async () => {
    let issued = 0;
    const token = vi.fn(async (_: AbortSignal, _refused?: string) => `unknown ${++issued}`);
    await createChatDevice().openWindow({ token });
    await pass(2_000);
    // The second argument is the token that was refused. Each round asks without one, gets a 401,
    // and asks again naming it, so the third call, after a wait, names nothing and the fourth
    // names what the third returned.
    const refused = token.mock.calls.map((call) => call[1]);
    expect(refused.slice(0, 4)).toEqual([undefined, "unknown 1", undefined, "unknown 3"]);
  });

  it("goes on from now where the service has forgotten the last event", async () => {
    const { openWindow, service } = createChatDevice();
    // Refuses any request that resumes from an event. The event published below gives the client
    // an id to resume from, so it has to drop that id to get in again.
    const forgetful: typeof fetch = async (input, init) =>
      new Headers(init?.headers).has("Last-Event-ID")
        ? Response.json({ error_code: "unknown_event" }, { status: 400 })
        : service.fetch(input, init);
    const { engine } = await openWindow({
      stream: createStreamClient({ baseUrl: service.address, fetch: forgetful }),
    });
    service.events.publish({ type: "app_updated" });
    await pass();
    service.events.cut();
    await pass(1_000);
    expect(engine.connection.getSnapshot()).toBe("live");
  });

  it("is open where the system is wrong about having no network", async () => {
    const { openWindow, service } = createChatDevice();
    // This client uses the service's fetch directly and not the device's, which throws while the
    // online value is false. The system's word and the real state of the network thus differ.
    const stream = createStreamClient({ baseUrl: service.address, fetch: service.fetch });
    const { engine, surroundings } = await openWindow({ stream });
    surroundings.online.set(false);
    await pass();
    expect(engine.connection.getSnapshot()).toBe("live");
    service.events.cut();
    await pass(1_000);
    expect(engine.connection.getSnapshot()).toBe("live");
  });

  it("reaches nothing while offline, and resumes without waiting from the last event", async () => {
    const { service, engine, window, attempts } = await connected();
    const heard = vi.fn();
    engine.hostEvents.subscribe(({ payload }) => heard(payload.number));
    service.events.publish({ type: "app_updated", number: 1 });
    await pass();
    window.surroundings.online.set(false);
    service.events.publish({ type: "app_updated", number: 2 });
    window.surroundings.focus.emit();
    await pass(60_000);
    expect([attempts(), engine.connection.getSnapshot()]).toEqual([1, "unreachable"]);

    // The first try after coming online is lost and the second, a second later, resumes from event
    // 1 and brings event 2. With the attempt from the start that makes three, to which the focus
    // event adds none while the stream is live.
    service.faults.next(ROUTES.events, { lose: "request" });
    window.surroundings.online.set(true);
    await pass(1_000);
    expect(heard.mock.calls).toEqual([[1], [2]]);
    window.surroundings.focus.emit();
    await pass();
    expect(attempts()).toBe(3);
    service.events.cut();
    await pass();
    // The stream was cut with no time passing since, so the usual wait of a second is still ahead.
    // The focus event has to skip it.
    window.surroundings.focus.emit();
    await pass();
    expect(engine.connection.getSnapshot()).toBe("live");
  });
});

describe("push events", () => {
  it("are followed by type, and so is every return to live", async () => {
    const { service, engine, window } = await connected();
    const [ofNone, ofApps] = [vi.fn(), vi.fn()];
    engine.follow([], ofNone);
    const stopFollowing = engine.follow(["app_updated"], ofApps);
    service.events.publish({ type: "app_updated" });
    service.events.publish({ type: "home_pins_updated" });
    await pass();
    await window.reconnect();
    // Following no type still tells of the one return to live. The follower of app_updated hears
    // of its event and of that return, and nothing of home_pins_updated.
    expect([ofNone.mock.calls.length, ofApps.mock.calls.length]).toEqual([1, 2]);
    stopFollowing();
    await window.reconnect();
    expect(ofApps).toHaveBeenCalledTimes(2);
  });

  it("come once, after their batch has changed the store, and past a listener that throws", async () => {
    const { service, chat, engine, threads } = await connected();
    const heard = vi.fn();
    engine.hostEvents.subscribe(() => {
      throw new Error("Broken listener");
    });
    // Looks into the store at the moment of the call. The mute was changed just before the first
    // event, so true proves that the store was updated before listeners were told.
    engine.hostEvents.subscribe(({ type }) => heard(type, engine.threads.peek(threads.theo)?.isMuted));
    service.events.disturb({ kind: "disorder" });
    chat.setPreferences({ thread: threads.theo, is_muted: true });
    service.events.publish({ type: "person_updated" });
    service.events.disturb({ kind: "repeat" });
    service.events.publish({ type: "device_call" });
    service.events.publish({ type: "thread_updated", thread: "unreadable" });
    await pass();
    expect(heard.mock.calls).toEqual([
      ["person_updated", true],
      ["device_call", true],
    ]);
  });

  it("report a call's card once for each revision and a deletion once, and pages report neither", async () => {
    const { service, chat, engine, window, threads } = await connected();
    const [cards, deletions] = [vi.fn(), vi.fn()];
    engine.callCards.subscribe(({ revision }) => cards(revision));
    engine.deletions.subscribe(deletions);
    const thread = threads.lisbon;
    // Events are sent again by the echo, which must not repeat a report. Posting the card gives
    // revision 1 and the reaction revision 2. Showing the thread afterwards reads pages with both
    // messages in them, and the counts must stay as they are.
    service.events.disturb({ kind: "echo", count: 20 });
    const card = chat.post({ thread, group_call: { id: "call", state: "active", event: "started" } });
    chat.react({ thread, message: card.id, reaction: "👍" });
    const { id } = chat.write({ thread, by: "maya", text: "Wrong chat" });
    chat.deleteMessage({ thread, by: "maya", message: id });
    await pass(1_000);
    await window.show(thread);
    expect(cards.mock.calls).toEqual([[1], [2]]);
    expect(deletions.mock.calls).toEqual([[{ threadId: thread, messageId: id }]]);
  });
});
