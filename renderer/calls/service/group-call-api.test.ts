/*
 * Runs the group call API against a played service and checks both the requests it sends and what
 * it makes of the answers. The answers are mostly in the wire's form, so the schemas are tested
 * along with the methods.
 */
import { expect, test } from "vitest";
import { playApi, refusal } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createGroupCallApi } from "./group-call-api";

/**
 * Each request takes the next answer, so the answers must stand in the order of the calls. A bare
 * number plays a refusal with that status.
 */
function setUp(...answers: unknown[]) {
  const { api, requests } = playApi(() => answers.shift());
  return { api: createGroupCallApi(api), requests };
}

test("an admission keeps what an older service leaves out apart from what is off", async () => {
  const wire = { server_url: "wss://media.test", participant_token: "token", expires_at: null, new_field: 1 };
  const { api, requests } = setUp(
    { ...wire, call_id: "", supports_ringing: false, supports_rooms: null },
    { ...wire, call_id: "call", supports_ringing: null, supports_rooms: true },
    { ...wire, participant_token: "" },
  );
  const first = await api.join("a/b?c", "request");
  expect(first).toMatchObject({ supportsRinging: false, supportsRooms: false });
  // The empty call_id and the null expires_at both have to come out absent; a value in either
  // would show through the ??.
  expect(first.callId ?? first.expiresAt).toBeUndefined();
  const second = await api.accept("invitation", "request");
  expect(second).toMatchObject({ callId: "call", supportsRooms: true });
  expect(second.supportsRinging).toBeUndefined();
  // Without a usable token there is nothing to join with, so the whole answer is refused instead
  // of being patched with a default.
  await expect(api.join("thread")).rejects.toMatchObject({ failure: "invalid-response" });

  const body = { request_id: "request", supports_auditorium: true };
  // The third request is left out because join() was called without a request id and made up a
  // random one. The path shows that a slash and a question mark in a thread id are encoded.
  expect(requests.slice(0, 2)).toEqual([
    { method: "POST", path: "api/v1/threads/a%2Fb%3Fc/call/join", body },
    { method: "POST", path: "api/v1/calls/incoming/invitation/accept", body },
  ]);
});

test("an invitation that is already gone needs no declining; every other refusal is one", async () => {
  // The first two refusals carry the code that counts as done. The third has the same status
  // without that code, and must reject.
  const { api } = setUp(refusal(409, "call_unavailable"), refusal(409, "call_unavailable"), 409);
  await api.decline("gone");
  await api.cancelAcceptance("gone", "request");
  await expect(api.decline("refused")).rejects.toMatchObject({ status: 409 });
});

test("a service without group calls offers none, and one that fails says so", async () => {
  const { api } = setUp(404, 500);
  expect(await api.availability(NEVER_ABORTED)).toEqual({ enabled: false, supportsVeskRooms: false });
  await expect(api.availability(NEVER_ABORTED)).rejects.toMatchObject({ status: 500 });
});

test("presence is read in batches, in order", async () => {
  // Thread "1" is in two answers, and the later one wins: 3, not 2. The 120 ids make requests of
  // 50, 50 and 20, and an empty list makes none.
  const { api, requests } = setUp({ counts: { "0": 1, "1": 2 } }, { counts: { "1": 3 } }, { counts: {} });
  const threadIds = Array.from({ length: 120 }, (_, index) => String(index));
  expect(await api.presence([], NEVER_ABORTED)).toEqual(new Map());
  expect(requests).toEqual([]);
  const counts = await api.presence(threadIds, NEVER_ABORTED);
  expect([...counts]).toEqual([
    ["0", 1],
    ["1", 3],
  ]);
  expect(requests.map(({ body }) => body)).toEqual(
    [0, 50, 100].map((start) => ({ thread_ids: threadIds.slice(start, start + 50) })),
  );
});

test("one odd value costs no call, nor what is told of others", async () => {
  // An object fits none of the fields it is put in, so each of them has to fall back by itself.
  const odd = { since: "the next release" };
  const entrance = { server_url: "wss://media.test", participant_token: "token" };
  const ring = { id: "ring", thread_id: "thread", expires_at: "2027-01-01T12:00:00Z" };
  const { api } = setUp(
    { ...entrance, call_id: odd, expires_at: odd, supports_rooms: odd, supports_ringing: odd },
    { call: { ...ring, reason: null, room_call_id: odd } },
    { call: { status: "declined" } },
    { counts: { one: null, two: -1, four: 4 } },
  );
  expect(await api.join("thread")).toMatchObject({ participantToken: "token", supportsRooms: false });
  expect(await api.incoming(NEVER_ABORTED)).toMatchObject({ id: "ring", reason: "" });
  expect(await api.ringing("thread", "call", NEVER_ABORTED)).toEqual({ status: "declined", answered: false });
  const counts = Object.fromEntries(await api.presence(["four"], NEVER_ABORTED));
  expect(counts).toEqual({ one: 0, two: 0, four: 4 });
});

test("a device says whether it can hand over the host's role, and where it is if it knows", async () => {
  // Without host transfer the field is left out rather than sent as false, while an unknown place
  // is sent as null.
  const { api, requests } = setUp({}, {});
  await api.showRooms("thread", "me", undefined, false);
  await api.showRooms("thread", "me", { latitude: 38.7, longitude: -9.1, city: "Lisbon" }, true);
  expect(requests.map(({ body }) => body)).toEqual([
    { participant_id: "me", place: null },
    { participant_id: "me", host_transfer: true, place: { lat: 38.7, lon: -9.1, city: "Lisbon" } },
  ]);
});
