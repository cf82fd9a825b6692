import { expect, test } from "vitest";
import { createApiClient } from "@/renderer/platform/api/api-client";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createGroupCallApi } from "./group-call-api";

/** The real client over a service that gives these answers in turn, the last one to whatever follows. */
function setUp(...answers: (() => Response)[]) {
  const requests: { path: string; body: unknown }[] = [];
  const api = createGroupCallApi(
    createApiClient({
      baseUrl: "https://api.test/",
      async fetch(url, init) {
        const path = String(url).replace("https://api.test/api/v1/", "");
        requests.push({ path, body: init?.body && JSON.parse(String(init.body)) });
        const answer = answers.length > 1 ? answers.shift() : answers[0];
        return answer?.() ?? Response.json({});
      },
    }),
  );
  return { api, requests };
}

const refused = (status: number, error_code?: string) => () => Response.json({ error_code }, { status });

test("an admission keeps what an older service leaves out apart from what is off", async () => {
  const wire = { server_url: "wss://media.test", participant_token: "token", expires_at: null, new_field: 1 };
  const { api, requests } = setUp(
    () => Response.json({ ...wire, call_id: "", supports_ringing: false, supports_rooms: null }),
    () => Response.json({ ...wire, call_id: "call", supports_ringing: null, supports_rooms: true }),
    () => Response.json({ ...wire, participant_token: "" }),
  );
  const first = await api.join("a/b?c", "request");
  expect(first).toMatchObject({ supportsRinging: false, supportsRooms: false });
  expect(first.callId ?? first.expiresAt).toBeUndefined();
  const second = await api.accept("invitation", "request");
  expect(second).toMatchObject({ callId: "call", supportsRooms: true });
  expect(second.supportsRinging).toBeUndefined();
  await expect(api.join("thread")).rejects.toMatchObject({ failure: "invalid-response" });

  const body = { request_id: "request", supports_auditorium: true };
  expect(requests.slice(0, 2)).toEqual([
    { path: "threads/a%2Fb%3Fc/call/join", body },
    { path: "calls/incoming/invitation/accept", body },
  ]);
});

test("an invitation that is already gone needs no declining; every other refusal is one", async () => {
  const { api } = setUp(refused(409, "call_unavailable"), refused(409, "call_unavailable"), refused(409));
  await api.decline("gone");
  await api.cancelAcceptance("gone", "request");
  await expect(api.decline("refused")).rejects.toMatchObject({ status: 409 });
});

test("a service without group calls offers none, and one that fails says so", async () => {
  const { api } = setUp(refused(404), refused(500));
  expect(await api.availability(NEVER_ABORTED)).toEqual({ enabled: false, supportsVeskRooms: false });
  await expect(api.availability(NEVER_ABORTED)).rejects.toMatchObject({ status: 500 });
});

test("presence is read in batches, in order", async () => {
  const { api, requests } = setUp(
    () => Response.json({ counts: { "0": 1, "1": 2 } }),
    () => Response.json({ counts: { "1": 3 } }),
  );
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

test("a device says whether it can hand over the host's role, and where it is if it knows", async () => {
  const { api, requests } = setUp();
  await api.showRooms("thread", "me", undefined, false);
  await api.showRooms("thread", "me", { latitude: 38.7, longitude: -9.1, city: "Lisbon" }, true);
  expect(requests.map(({ body }) => body)).toEqual([
    { participant_id: "me", place: null },
    { participant_id: "me", host_transfer: true, place: { lat: 38.7, lon: -9.1, city: "Lisbon" } },
  ]);
});
