import { afterEach, beforeEach, expect, test } from "vitest";
import { type ServiceStandIn, startService } from "./service";

let service: ServiceStandIn;
beforeEach(async () => {
  service = await startService();
});
afterEach(() => service.stop());

const ask = (path: string, options?: RequestInit) => fetch(new URL(path, service.address), options);

test("answers, refuses and loses requests as scripted, then goes on as before", async () => {
  const route = "GET stand-in/ready";
  // Faults for a route are used up in the order they were queued: the first request gets the 429,
  // the second loses its answer, and the third is served as usual.
  service.faults.next(route, { refuse: { status: 429, error_code: "slow_down", retry_after_seconds: 3 } });
  service.faults.next(route, { lose: "answer" });

  const refused = await ask("stand-in/ready");
  expect([refused.status, await refused.json()]).toEqual([
    429,
    { error_code: "slow_down", retry_after_seconds: 3 },
  ]);
  await expect(ask("stand-in/ready")).rejects.toThrow();
  expect(await (await ask("stand-in/ready")).json()).toEqual({ service: "vesk-stand-in" });
  expect((await ask("api/v1/nowhere")).status).toBe(404);
  expect(service.requests.map(({ path }) => path)).toEqual(["api/v1/nowhere"]);
});

test("an event stream resumes after the last event that the client saw", async () => {
  service.events.publish({ type: "first" });
  service.events.publish({ type: "second" });
  expect((await ask("api/v1/chat/events")).status).toBe(401);
  const authorization = `Bearer ${service.accounts.issueToken(service.accounts.ready)}`;
  // Having seen event 1, the client is owed 2, published before it connected, and 3, published
  // after.
  const response = await ask("api/v1/chat/events", { headers: { authorization, "last-event-id": "1" } });
  const reader = response.body?.pipeThrough(new TextDecoderStream()).getReader();

  service.events.publish({ type: "third" });
  let text = "";
  while (!text.includes("third")) text += (await reader?.read())?.value;
  expect(text.match(/id: .*\ndata: .*/g)).toEqual([
    'id: 2\ndata: {"type":"second"}',
    'id: 3\ndata: {"type":"third"}',
  ]);

  service.events.cut();
  await expect(reader?.read()).rejects.toThrow();
});
