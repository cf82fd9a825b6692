/*
 * Checks the event parser by itself, then the stream client over a fetch whose body the test
 * writes chunk by chunk. The client's requests start only when a batch is asked for, so each test
 * calls `next` before it writes.
 */
import { afterEach, expect, test, vi } from "vitest";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createEventStreamParser } from "./event-stream-parser";
import { createStreamClient } from "./stream-client";

afterEach(() => vi.useRealTimers());

const event = (data: string, id?: string) => ({ kind: "event", id, data });

test.each([
  ["data: a\ndata: b\n\n", [event("a\nb")]],
  ["id: 7\ndata: x\r\n\r\ndata: y\n\n", [event("x", "7"), event("y")]],
  ["id: 7\n\nevent: e\ndata:y\n\n", [event("y")]],
  [": alive\ndata\n\ndata:  z\n\ndata: unfinished\n", [{ kind: "comment" }, event(""), event(" z")]],
])("reads %j, however it is cut", (body, items) => {
  expect(createEventStreamParser().push(body)).toEqual(items);
  // One character at a time also cuts between the carriage return and the line feed.
  const parser = createEventStreamParser();
  expect([...body].flatMap((character) => parser.push(character))).toEqual(items);
});

test("gives up on an event that never ends", () => {
  const parser = createEventStreamParser();
  parser.push(`data: ${"x".repeat(4_000_000)}\n`);
  // No blank line has ended the event, so both pushes count towards the same one.
  expect(() => parser.push("y".repeat(4_000_001))).toThrow("invalid-response");
});

function connect() {
  const { readable, writable } = new TransformStream<Uint8Array, Uint8Array>();
  let request: AbortSignal | undefined;
  const fetch = async (_: unknown, init?: RequestInit) => {
    request = init?.signal ?? undefined;
    // An abort has to break the body too, as with a real fetch, or a pending read would never end.
    return new Response(readable.pipeThrough(new TransformStream(), { signal: request }));
  };
  const stream = createStreamClient({ baseUrl: "https://api.test/", fetch });
  const batches = stream.open({ path: "events", token: "t", signal: NEVER_ABORTED })[Symbol.asyncIterator]();
  return { batches, writer: writable.getWriter(), isOpen: () => request?.aborted === false };
}

test("completes a character that two chunks share, and hangs up when the reader leaves", async () => {
  const { batches, writer, isOpen } = connect();
  const bytes = new TextEncoder().encode("data: ü\n\n");
  const first = batches.next();
  // Six bytes of "data: " and the first of the two that make up "ü". This chunk completes no item,
  // so `first` stays pending until the next one.
  await writer.write(bytes.slice(0, 7));
  await writer.write(bytes.slice(7));
  expect((await first).value).toEqual([event("ü")]);
  expect(isOpen()).toBe(true);
  // Leaves the generator at its `yield`, whose `finally` aborts the connection.
  await batches.return?.();
  expect(isOpen()).toBe(false);
});

test("comments keep a stream alive, and 30 seconds of silence end it", async () => {
  vi.useFakeTimers();
  const { batches, writer } = connect();
  // Three beats take 60 s, twice the limit, but no gap is longer than 20 s.
  for (let beat = 0; beat < 3; beat += 1) {
    const next = batches.next();
    await vi.advanceTimersByTimeAsync(20_000);
    await writer.write(new TextEncoder().encode(":\n"));
    expect((await next).value).toEqual([{ kind: "comment" }]);
  }
  // Expected before the time advances, so that the rejection finds a handler.
  const end = expect(batches.next()).rejects.toMatchObject({ failure: "timeout" });
  await vi.advanceTimersByTimeAsync(30_000);
  await end;
});
