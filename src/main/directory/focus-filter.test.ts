/*
 * Runs the filter against real files in a temporary folder, with an event emitter in place of the
 * system's notices. Each round replaces the file, sends a notice and waits for `onChange`, first
 * with contents that must give null, then with a valid file. Going back and forth is needed
 * because the filter reports only differences.
 */
import { execFileSync } from "node:child_process";
import { EventEmitter } from "node:events";
import { mkdtemp, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test, vi } from "vitest";
import { configureLogging, consoleSink } from "@/packages/log/logger";
import { createFocusFilter } from "./focus-filter";

/**
 * Marks a case for which `read` makes a named pipe instead of writing text.
 */
const PIPE = "a pipe";

test("the page follows the chats that a Focus lets through, and no file that can't be trusted", async () => {
  const path = await mkdtemp(join(tmpdir(), "vesk-focus-"));
  const file = join(path, "focus.json");
  const logged: string[] = [];
  configureLogging({ sinks: [{ write: ({ message }) => logged.push(message) }], minimumLevel: "info" });
  onTestFinished(async () => {
    // Logging is set up for the whole process, so the sink of this test has to be replaced again.
    configureLogging({ sinks: [consoleSink], minimumLevel: "debug" });
    await rm(path, { recursive: true });
  });
  const notices = new EventEmitter();
  const onChange = vi.fn();
  const observe = (name: string, listener: () => void) => {
    notices.on(name, listener);
    // The filter hands this out as its `dispose`, which the listener count at the end checks.
    return () => void notices.off(name, listener);
  };
  await writeFile(file, JSON.stringify({ version: 1, threadIds: ["lisbon"] }));
  const filter = createFocusFilter({ appGroup: { id: "group.vesk", path }, observe }, onChange);
  const lisbon = { threadIds: ["lisbon"] };
  expect(await filter.get()).toEqual(lisbon);

  /** Puts a file in place that changes the filter, and answers what it changes it to. */
  async function read(contents: string | undefined) {
    // `mkfifo` fails if the path exists, and writing to a leftover pipe would wait for a reader.
    await rm(file, { force: true });
    if (contents === PIPE) execFileSync("mkfifo", [file]);
    else if (contents !== undefined) await writeFile(file, contents);
    // Cleared before the notice, so that the poll counts only this round's call.
    onChange.mockClear();
    notices.emit("group.vesk.focus");
    await expect.poll(() => onChange).toHaveBeenCalledOnce();
    return filter.get();
  }

  const unreadable = "Ignoring an unreadable Focus filter";
  const failed = "Could not read the Focus filter";
  // The file's own schema sets no limit on the list, so these 501 are turned down by the
  // contract's schema. That one throws, hence `failed` and not `unreadable`.
  const many = Array.from({ length: 501 }, (_, number) => `thread-${number}`);
  for (const [contents, message] of [
    [undefined],
    [PIPE],
    [JSON.stringify({ version: 1, threadIds: null })],
    [JSON.stringify({ version: 2, threadIds: ["lisbon"] }), unreadable],
    [JSON.stringify({ version: 1, threadIds: ["lisbon"], more: 1 }), unreadable],
    ["{", failed],
    [JSON.stringify({ version: 1, threadIds: ["../lisbon"] }), failed],
    [JSON.stringify({ version: 1, threadIds: many }), failed],
  ]) {
    expect(await read(contents)).toBeNull();
    // `splice(0)` also empties the list for the next round.
    expect(logged.splice(0)).toEqual(message ? [message] : []);
    // Without this return to a valid filter, the next null would equal the current one, and
    // `onChange` would stay silent until the poll gave up.
    expect(await read(JSON.stringify({ version: 1, threadIds: ["lisbon"] }))).toEqual(lisbon);
  }
  // An empty list isn't null: it lets no chat through, whereas null means that nothing is
  // filtered.
  expect(await read(JSON.stringify({ version: 1, threadIds: [] }))).toEqual({ threadIds: [] });

  filter.dispose();
  expect(notices.listenerCount("group.vesk.focus")).toBe(0);
});
