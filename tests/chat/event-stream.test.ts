import { afterEach, describe, expect, onTestFinished, test, vi } from "vitest";
import type { ContentBlock } from "@/renderer/chat/model/content-block";
import type { StreamEvent } from "@/renderer/chat/wire/stream-events";
import { NO_ANSWER } from "@/renderer/platform/api/api-client";
import type { Disturbance } from "@/stand-ins/service/event-stream";
import { startService } from "@/stand-ins/service/service";
import { clientsOf, present, startChatService } from "./api-clients";
import { textOf } from "./chat-device";

type Heard = readonly (StreamEvent | undefined)[];

const kindsOf = (events: Heard) => events.map((event) => event?.kind);
/**
 * Joins the types of the host events into one string, so that "bac" means b came first. Other
 * kinds add an empty string and leave no trace in the order.
 */
const hostTypesOf = (events: Heard) =>
  events.map((event) => (event?.kind === "host" ? event.event.type : "")).join("");

// Restores the real clock even when a test fails halfway, so that fake timers don't leak into the
// next one.
afterEach(() => void vi.useRealTimers());

test("over sockets, a member’s doings reach the members and nobody else, also when told by hand", async () => {
  const service = await startService();
  onTestFinished(service.stop);
  const { people, threads } = service.chat.world;
  const robin = await clientsOf(service).listen();
  const noor = await clientsOf(service, people.noor).listen();

  await clientsOf(service, people.maya).messages.setTyping(threads.maya, true);
  const body = JSON.stringify({ thread: "maya", by: "maya", text: "Nine?" });
  // The same kind of doing as the direct calls below, but told over plain HTTP. The service's
  // address has to end in a slash for this path to hold.
  await fetch(`${service.address}stand-in/chat/write`, {
    method: "POST",
    headers: { "content-type": "application/json" },
    body,
  });
  // The write has just raised the unread count to 2, and this read has to bring it back to 0.
  service.chat.read({ thread: "maya" });
  service.chat.deleteThread({ thread: "maya" });
  service.chat.invite({ thread: "lisbon", person: "noor" });

  // Real sockets deliver in their own time, hence the polling. Robin's seven are one for typing,
  // two for the write, one for the read, one for the deletion and two for the invitation.
  await expect.poll(() => [robin.events.length, noor.events.length]).toEqual([7, 1]);
  expect(robin.events).toMatchObject([
    { kind: "typistsUpdated", actors: [{ kind: "person", userId: people.maya }] },
    { kind: "messagePersisted", message: { userId: people.maya } },
    { kind: "threadUpdated", thread: { lastMessageText: "Nine?", unreadCount: 2 } },
    { kind: "threadState", unreadCount: 0 },
    { kind: "threadRemoved", threadId: threads.maya },
    { kind: "messagePersisted", message: { notice: { kind: "invited", user: { id: people.noor } } } },
    { kind: "threadUpdated", thread: { id: threads.lisbon } },
  ]);
  // An invitation alone doesn't let Noor hear the thread's own events, and nothing of Maya's chat
  // reaches her either.
  expect(kindsOf(noor.events)).toEqual(["invitationsUpdated"]);
});

describe("under fake timers", () => {
  function start() {
    // The fake clock has to be in place before the service starts, so that the timers it sets are
    // fake ones too.
    vi.useFakeTimers();
    return startChatService();
  }

  test("a new name, a block and a move reach everybody whom they concern", async () => {
    const { service, robin, people, ids } = start();
    const { chat } = service;
    const workspaceId = chat.createWorkspace().id;
    const own = await robin.listen();
    const maya = await clientsOf(service, people.maya).listen();

    // Who has her number, but no chat with her.
    chat.changePerson({ by: "noor", display_name: "Noor B." });
    chat.block({ person: "maya" });
    const move = { workspace_id: workspaceId, visible: true };
    await robin.api.send({
      method: "PUT",
      path: `api/v1/threads/${ids.lisbon}/workspace`,
      body: move,
      ...NO_ANSWER,
    });
    await vi.advanceTimersByTimeAsync(0);

    const moved = {
      kind: "threadUpdated",
      thread: { id: ids.lisbon, workspaceId, isWorkspaceVisible: true },
    };
    // Each side of a block is told the other's id: Robin hears Maya's, and Maya hears Robin's.
    const blocked = (user_id: string) => ({
      kind: "host",
      event: { payload: { type: "relationship_updated", user_id } },
    });
    expect(own.events).toMatchObject([
      { kind: "host", event: { payload: { type: "person_updated", user: { display_name: "Noor B." } } } },
      blocked(people.maya),
      moved,
    ]);
    // An array has to match in length too, so this also proves that Noor's new name didn't reach
    // Maya.
    expect(maya.events).toMatchObject([blocked(people.robin), moved]);
  });

  test("the assistant’s blocks and deltas add up to the message that it persists", async () => {
    const { robin, ids } = start();
    const { events } = await robin.listen();
    await robin.send(ids.main, { text: "Explain it" });
    await vi.advanceTimersByTimeAsync(10_000);

    const steps = events.filter((event) => event?.kind === "messageBlock" || event?.kind === "messageDelta");
    // Rebuilds the content as a client would. A block event sets the block at its index, and a
    // delta appends to the text already there: "He" followed by a delta "llo" becomes "Hello". The
    // slice takes everything from that index on, so the sum is right only while deltas go to the
    // last block.
    const blocks: ContentBlock[] = [];
    for (const step of steps) {
      blocks[step.index] =
        step.kind === "messageBlock"
          ? step.block
          : { type: "text", text: textOf({ blocks: blocks.slice(step.index) }) + step.text };
    }
    const { message } = present(events.findLast((event) => event?.kind === "messagePersisted"));
    expect(message).toMatchObject({
      role: "assistant",
      status: "completed",
      blocks,
      contentSequence: steps.length,
    });
    // The steps are numbered from 1 without a gap, and the persisted message carries the number of
    // the last one.
    expect(steps.map(({ contentSequence }) => contentSequence)).toEqual(steps.map((_, index) => index + 1));
    expect(blocks.map(({ type }) => type)).toEqual(["text", "toolUse", "toolResult", "text"]);
    // Keeps only the turn's states, in order: it begins once and ends once.
    expect(
      events.flatMap((event) => (event?.kind === "turnState" ? [!!event.turnState.activeTurn] : [])),
    ).toEqual([true, false]);
    expect(events).toContainEqual(
      expect.objectContaining({ actors: [expect.objectContaining({ activity: "Reading your notes" })] }),
    );
    expect(events.at(-1)).toMatchObject({ kind: "typistsUpdated", actors: [] });
  });

  test("among people the assistant waits to be named, and a cancelled turn keeps what was written", async () => {
    const { robin, ids } = start();
    const newest = () => robin.messages.page(ids.lisbon, { limit: 1 });
    await robin.send(ids.lisbon, { text: "Who has a plan?" });
    expect((await newest()).turnState?.activeTurn).toBeUndefined();

    await robin.send(ids.lisbon, { text: "@vesk make a plan" });
    // Long enough for the answer to have begun and too short for it to be complete, so there is
    // something to cancel.
    await vi.advanceTimersByTimeAsync(1_500);
    const { messages, turnState } = await newest();
    expect(messages).toMatchObject([{ status: "in_progress" }]);
    await robin.messages.cancelTurn(ids.lisbon, present(turnState?.activeTurn).turnId);
    // A turn that went on after the cancel would have written more by now, and its blocks would
    // differ from those read before.
    await vi.advanceTimersByTimeAsync(10_000);
    expect((await newest()).messages).toMatchObject([{ status: "cancelled", blocks: messages[0]?.blocks }]);
  });

  // Each row meets a, b and c, published in that order. A repeat with count 2 doubles a and b but
  // not c. A plain disorder lets one event overtake a, while a count beyond the three events
  // reverses them all.
  test.each<[Disturbance, string]>([
    [{ kind: "repeat", count: 2 }, "aabbc"],
    [{ kind: "echo" }, "abca"],
    [{ kind: "drop", type: "b" }, "ac"],
    [{ kind: "disorder" }, "bac"],
    [{ kind: "disorder", count: 9 }, "cba"],
  ])("events that meet %j arrive as %s", async (disturbance, order) => {
    const { service, robin } = start();
    const { events } = await robin.listen();
    service.events.disturb(disturbance);
    for (const type of "abc") service.events.publish({ type });
    await vi.advanceTimersByTimeAsync(1_000);
    expect(hostTypesOf(events)).toBe(order);
  });

  test("a quiet stream stays open, and one that broke resumes where it was", async () => {
    const { service, robin } = start();
    const first = await robin.listen();
    await vi.advanceTimersByTimeAsync(100_000);
    service.events.publish({ type: "a" });
    // Delivers a before the connection is cut. The id heard with it is where the second listener
    // resumes, so that one gets b alone.
    await vi.advanceTimersByTimeAsync(0);
    service.events.cut();
    service.events.publish({ type: "b" });

    expect(await first.ended).toMatchObject({ failure: "network" });
    expect([hostTypesOf(first.events), hostTypesOf((await robin.listen(first.ids.at(-1))).events)]).toEqual([
      "a",
      "b",
    ]);
    service.stop();
    await vi.advanceTimersByTimeAsync(0);
    // Stopping has to leave neither a listener nor a pending timer behind.
    expect([service.events.listeners, vi.getTimerCount()]).toEqual([0, 0]);
  });

  test("a request that timed out still arrives, and a slow answer tells of the time before", async () => {
    const { service, robin, ids } = start();
    // The first fault holds the request back before the service handles it, the second holds back
    // an answer that is already made. The read starts at 24,500 ms and is answered from that
    // moment, the message is stored at 25,000 ms, and the old answer arrives at 25,500 ms.
    service.faults.next("POST api/v1/threads/:thread/messages", { delayMs: 25_000 });
    service.faults.next("GET api/v1/threads/:thread", { answerDelayMs: 1_000 });
    // The failure is caught at once, because the rejection comes while the clock is being
    // advanced, before anything awaits it.
    const sending = robin.send(ids.theo, { text: "Late" }).catch((failure: unknown) => failure);
    await vi.advanceTimersByTimeAsync(24_500);
    const reading = robin.threads.thread(ids.theo);
    await vi.advanceTimersByTimeAsync(1_000);

    expect(await sending).toMatchObject({ failure: "timeout" });
    expect(service.chat.thread({ thread: "theo" }).last_message_text).toBe("Late");
    expect((await reading).lastMessageText).not.toBe("Late");
  });

  test("a rewritten history shows only in the thread’s revision", async () => {
    const { service, robin, ids } = start();
    const before = await robin.messages.page(ids.theo, { limit: 9 });
    const { events } = await robin.listen();
    service.chat.rewriteHistory({ thread: "theo", remove: [present(before.messages[0]).id] });

    const historyRevision = (before.historyRevision ?? 0) + 1;
    // The page equals the rest of the earlier one only because the thread has no more than nine
    // messages. With more, an older one would move up into the page.
    expect(await robin.messages.page(ids.theo, { limit: 9 })).toMatchObject({
      messages: before.messages.slice(1),
      historyRevision,
    });
    expect(events).toMatchObject([{ kind: "threadUpdated", thread: { historyRevision } }]);
  });
});
