/*
 * Runs the chat service on fake timers, so that minutes of assistant work pass at once. `start`
 * builds a service for one test and stops it when that test finishes. `newest` reads the last
 * message of the "main" thread afresh at each call. The streaming tests move the clock by hand,
 * then look at what the service holds.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { type Clock, GLOBAL_CLOCK } from "@/stand-ins/service/clock";
import { createSocketlessService } from "@/stand-ins/service/socketless-service";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

function start(clock?: Clock) {
  const service = createSocketlessService({ clock });
  onTestFinished(service.stop);
  return { service, chat: service.chat, newest: () => service.chat.messages({ thread: "main" }).at(-1) };
}

test("the group's history runs forward in time, and every file in it loads", async () => {
  const { service, chat } = start();
  const messages = chat.messages({ thread: "lisbon" });
  const times = messages.map(({ created_at }) => created_at);
  // A plain sort compares as text, which is order in time as long as the timestamps share one
  // format.
  expect(times).toEqual(times.toSorted());

  const files = messages.flatMap(({ attachments }) => attachments);
  expect(files.length).toBeGreaterThan(100);
  for (const { url, size_bytes } of files) {
    const loading = service.fetch(new URL(url, service.address));
    // Nothing fires by itself under fake timers, so whatever is already due is run before the
    // response is awaited.
    await vi.advanceTimersByTimeAsync(0);
    expect((await (await loading).arrayBuffer()).byteLength).toBe(size_bytes);
  }
});

test("a turn can be held while it thinks and while its tool runs", async () => {
  const { chat, newest } = start();
  const types = () => newest()?.blocks.map(({ type }) => type);
  chat.setAssistant({ holdsAt: "thinking" });
  const asked = chat.write({ thread: "main", text: "| Tea | Cake |\n| --- | --- |\n| 2 | 3 |" });
  await vi.advanceTimersByTimeAsync(60_000);
  // Identity, not equality: after a minute the newest message is still the very one written, so no
  // reply has been added.
  expect(newest()).toBe(asked);

  chat.setAssistant({ holdsAt: "tool" });
  await vi.advanceTimersByTimeAsync(60_000);
  expect(types()).toEqual(["text", "tool_use"]);

  chat.setAssistant({ holdsAt: null });
  await vi.advanceTimersByTimeAsync(60_000);
  expect([types(), newest()?.status]).toEqual([["text", "tool_use", "tool_result", "text"], "completed"]);
});

test("a long answer keeps its rate and lasts its time, though every timer is late", async () => {
  // Each timer comes 2 ms late, and a stream that merely counted its ticks would fall behind.
  const { chat, newest } = start({ ...GLOBAL_CLOCK, after: (ms, run) => GLOBAL_CLOCK.after(ms + 2, run) });
  chat.streamLongAnswer({ thread: "main", seconds: 5 });
  await vi.advanceTimersByTimeAsync(1000);
  const before = newest()?.content_sequence ?? 0;
  await vi.advanceTimersByTimeAsync(4000);
  // Measured from the first second on: 800 in 4 seconds is 200 a second.
  expect([(newest()?.content_sequence ?? 0) - before, newest()?.status]).toEqual([800, "in_progress"]);
});
