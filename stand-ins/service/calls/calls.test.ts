/*
 * Plays whole calls against the service through its routes, with fake timers in place of waiting.
 * The start helper makes a fresh service for each test, and its enter takes a device through
 * admission, connection and the report of what its client supports. The device it returns then
 * acts under its own participant id, while the tests compare the call's card, its members and the
 * state of its ring.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { askService } from "@/stand-ins/service/testing/ask-service";

// Rings, grace periods and the assistant's talk all run on timers, so a test moves time itself and
// 45 seconds pass at once.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** People with devices that reach no media. */
function start() {
  const asking = askService();
  const { answerTo, service, people } = asking;
  // Each entry needs a request id of its own, since the service does the work for an id once per
  // account.
  let attempts = 0;

  async function enter(thread: string, by: string = people.robin, admission?: string) {
    const body = { request_id: `attempt ${++attempts}` };
    const { body: join } = await answerTo(`POST ${admission ?? `threads/${thread}/call/join`}`, body, by);
    // The middle segment of the token holds the identity as sub. It is the id that the room and
    // the call's actions know the device by.
    const participant_id: string = JSON.parse(atob(join.participant_token.split(".")[1])).sub;
    const act = async (action: string, more: object = {}) => {
      const fields = { participant_id, call_id: join.call_id, ...more };
      const { status, body: refusal } = await answerTo(`POST threads/${thread}/call/${action}`, fields, by);
      // A refusal shows as its error code and anything else as its status, so one expectation can
      // name either "not_the_host" or 204.
      return refusal?.error_code ?? status;
    };
    expect(await act("connection", { connected: true })).toBe(204);
    // The client says here that it can take over as host. Without that, handing over to it is
    // refused further down.
    expect(await act("rooms", { host_transfer: true, place: null })).toBe(204);
    return { act, id: participant_id, join };
  }
  return {
    ...asking,
    enter,
    // This reads the last message of the thread, so it finds the card only while nothing has been
    // posted after it.
    cardIn: (thread: string) => service.chat.messages({ thread }).at(-1)?.group_call,
    running: () => service.calls.running()[0],
  };
}

test("only the host changes what holds for everyone, until another one takes over", async () => {
  const { enter, threads, people, running, cardIn, answerTo, service } = start();
  const thread = threads.bookClub;
  const host = await enter(thread);
  const guest = await enter(thread, people.maya);
  const target = { target_participant_id: guest.id };
  const others = { target_participant_id: host.id };
  const actions: [string, object][] = [
    ["mute", others],
    ["room", { room: "diner" }],
    ["auditorium", { enabled: true }],
    ["auditorium", { ...others, on_stage: false }],
    ["host", { target_participant_id: guest.id }],
    ["end", {}],
  ];
  // Robin came in first and is the host, so Maya is turned down before the service looks at what
  // she asked for.
  for (const [action, fields] of actions) expect(await guest.act(action, fields)).toBe("not_the_host");
  // Nobody acts through somebody else's device.
  expect(await guest.act("room", { room: "diner", participant_id: host.id })).toBe("participant_not_found");

  const audience = () =>
    running()?.members.map(({ canPublish, attributes }) => [canPublish, attributes.vesk_audience]);
  // Turning the auditorium on leaves the host able to publish and makes Maya audience. The next
  // step brings her alone back on stage while the auditorium stays on.
  expect(await host.act("auditorium", { enabled: true })).toBe(204);
  expect(audience()).toEqual([
    [true, "false"],
    [false, "true"],
  ]);
  expect(await host.act("auditorium", { ...target, on_stage: true })).toBe(204);
  expect(audience()?.[1]).toEqual([true, "false"]);

  service.calls.addGuest({ name: "Camille" });
  const guests = `threads/${thread}/call/guests`;
  const waiting = async (by: string) =>
    (await answerTo(`GET ${guests}?call_id=${host.join.call_id}`, undefined, by)).body.guests;
  // Somebody who isn't the host sees an empty list instead of a refusal, but deciding about a
  // guest is refused with 403.
  expect(await waiting(people.maya)).toEqual([]);
  const [{ request_id }] = await waiting(people.robin);
  const decision = { call_id: host.join.call_id, request_id, approve: true };
  expect((await answerTo(`POST ${guests}`, decision, people.maya)).status).toBe(403);
  expect((await answerTo(`POST ${guests}`, decision)).body).toEqual({});
  expect(running()?.members.map(({ name }) => name)).toEqual(["Robin Ellery", "Maya Okafor", "Camille"]);

  // Whether a handover works depends on what the target's client last reported, so Maya first
  // withdraws her support and then gives it back.
  expect(await guest.act("rooms", { host_transfer: false, place: null })).toBe(204);
  expect(await host.act("host", target)).toBe("group_call_host_upgrade_required");
  expect(await guest.act("rooms", { host_transfer: true, place: null })).toBe(204);
  expect(await host.act("host", target)).toBe(204);
  // The handover takes effect at once: Robin may no longer end the call and Maya may. After that
  // there is no call left to end, and Robin's admission has gone with it.
  expect(await host.act("end")).toBe("not_the_host");
  expect(await guest.act("end")).toBe(204);
  expect(await guest.act("end")).toBe("group_call_ended");
  expect(await host.act("connection", { connected: true })).toBe("group_call_ended");
  // The card keeps who began the call, whoever is host in the end. Nobody missed it, because more
  // than one person was in it.
  expect(cardIn(thread)).toMatchObject({ state: "ended", started_by: people.robin, missed_by: [] });
});

test("a direct call rings the other person until it is answered, declined or over", async () => {
  const { enter, threads, people, ask, answerTo, cardIn } = start();
  const thread = threads.samir;
  const statusOf = async ({ join }: Awaited<ReturnType<typeof enter>>) =>
    (await ask(`GET threads/${thread}/call/ringing?call_id=${join.call_id}`)).call;
  const incoming = async () => (await ask("GET calls/incoming", undefined, people.samir)).call;
  const hangUp = (device: Awaited<ReturnType<typeof enter>>) =>
    device.act("connection", { connected: false });

  const missed = await enter(thread);
  expect(cardIn(thread)).toMatchObject({ state: "active", event: "started", started_by: people.robin });
  expect(await statusOf(missed)).toEqual({ status: "ringing", answered: false, caller_id: people.robin });
  expect(await incoming()).toMatchObject({ thread_id: thread, caller_id: people.robin });
  // The ring gives up after 45 seconds, but the call goes on with Robin alone in it. Only his
  // hanging up ends it, and then Samir is listed as having missed it.
  await vi.advanceTimersByTimeAsync(45_000);
  expect([await statusOf(missed), await incoming()]).toMatchObject([{ status: "missed" }, null]);
  await hangUp(missed);
  expect(cardIn(thread)).toMatchObject({ event: "ended", missed_by: [people.samir] });

  // Whoever answers and gives up before they are in the call has declined it.
  const declined = await enter(thread);
  const { id } = await incoming();
  await ask(`POST calls/incoming/${id}/accept`, { request_id: "1" }, people.samir);
  // Accepting only admits the device. The ring goes on until the device is connected, which is why
  // cancelling in between can still count as declining.
  expect(await statusOf(declined)).toMatchObject({ status: "ringing" });
  await ask(`POST calls/incoming/${id}/cancel`, { request_id: "1" }, people.samir);
  expect(await statusOf(declined)).toMatchObject({ status: "declined", answered: false });
  await hangUp(declined);
  expect(cardIn(thread)).toMatchObject({ event: "ended", missed_by: [] });

  const answered = await enter(thread);
  const ring = await incoming();
  // Entering by way of the ring both accepts and connects, so this time the ring is answered. The
  // view names the same call that Robin is in.
  const callee = await enter(thread, people.samir, `calls/incoming/${ring.id}/accept`);
  expect(callee.join).toMatchObject({ call_id: answered.join.call_id, invitation_id: ring.id });
  expect([await statusOf(answered), await incoming()]).toMatchObject([{ answered: true }, null]);
  // A ring that has been answered is no longer ringing, so declining it late finds nothing to
  // settle.
  const late = await answerTo(`POST calls/incoming/${ring.id}/decline`, {}, people.samir);
  expect(late.body).toEqual({ error_code: "call_unavailable" });
  // Once answered, a direct call with one person left is over. Samir's leaving therefore ends it
  // for Robin too, without the grace period.
  await hangUp(callee);
  expect(await answered.act("hand", { raised: true })).toBe("group_call_ended");
});

test("the assistant calls back, talks, and leaves what was said above the call’s card", async () => {
  const { enter, threads, people, ask, chat, running } = start();
  chat.write({ thread: "main", text: "Call me, please" });
  await vi.advanceTimersByTimeAsync(5_000);
  const { call } = await ask("GET calls/incoming");
  expect(call).toMatchObject({ thread_id: threads.main, caller_id: null });

  const device = await enter(threads.main, people.robin, `calls/incoming/${call.id}/accept`);
  // Tells the assistant which thread Robin is looking at; the bubble about “Lisbon weekend”
  // expected below comes from this.
  await device.act("context", { context: { thread_id: threads.lisbon } });
  const seen = new Set<string | undefined>();
  // Time moves a second at a time because activities and bubbles replace each other. One jump of
  // 20 seconds would show only the last of them.
  for (let seconds = 0; seconds < 20; seconds++) {
    await vi.advanceTimersByTimeAsync(1_000);
    const assistant = running()?.members.find(({ attributes }) => attributes.vesk_role === "assistant");
    const { vesk_activity, vesk_bubble = "{}" } = assistant?.attributes ?? {};
    seen.add(assistant?.level ? "speaks" : vesk_activity).add(JSON.parse(vesk_bubble).text);
  }
  expect([...seen]).toEqual(
    expect.arrayContaining(["speaks", "Looking up the ferries", "I see “Lisbon weekend” too"]),
  );

  await device.act("connection", { connected: false });
  // In a personal thread the card is posted only when the call ends, so it comes after the
  // question and the answer spoken during the call.
  const [question, answer, card] = chat.messages({ thread: "main" }).slice(-3);
  expect([question, answer]).toMatchObject([
    { call_id: device.join.call_id, user_id: people.robin },
    { call_id: device.join.call_id, user_id: null },
  ]);
  expect(card?.group_call).toMatchObject({ id: device.join.call_id, event: "ended" });
});
