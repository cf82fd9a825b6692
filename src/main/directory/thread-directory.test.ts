/*
 * Runs the thread directory on a real temporary folder, with mocks for the system's search and the
 * widget reload. Each test gets a new directory whose clock stands at 0 and which doesn't know yet
 * what the search holds. The tests publish and clear lists, then read the folder for what
 * extensions would find and the recorded calls for what the search was told.
 */
import { mkdir, mkdtemp, readdir, readFile, rm, symlink, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { NativeThreadSummary } from "@/packages/desktop-contract/native";
import { createThreadDirectory, type ThreadDirectory } from "./thread-directory";

let path: string;
let directory: ThreadDirectory;
const reloadWidgets = vi.fn();
/** What the system's search is told. */
const spotlight = vi.fn(async (_operation: string, _payload?: unknown) => {});

beforeEach(async () => {
  // Only the parent is made here. Publishing has to create the group folder itself, and a test can
  // put something else under its name first.
  path = join(await mkdtemp(join(tmpdir(), "vesk-directory-")), "group");
  vi.clearAllMocks();
  directory = createThreadDirectory({ appGroup: { path }, spotlight, reloadWidgets }, () => 0);
});
afterEach(async () => {
  directory.dispose();
  await rm(join(path, ".."), { recursive: true });
});

const thread = (id: string, lastMessageText?: string): NativeThreadSummary => ({
  ...{ id, title: id, kind: "group", unreadCount: 0, isPinned: false, isMuted: false },
  ...(lastMessageText !== undefined && { lastMessageText, lastMessageAt: "1970-01-01T00:00:01.000Z" }),
});
const item = (id: string, text?: string) => ({
  id,
  title: id,
  ...(text !== undefined && { text, date: 1000 }),
});
/**
 * Empties the record while returning it, so each look covers only the calls since the one before.
 */
const told = () => spotlight.mock.calls.splice(0);

test("extensions find the account's chats, and the system's search hears of what changed", async () => {
  // A crash, or another program, left something under the name that the file has while it is written.
  await mkdir(path);
  await writeFile(join(path, "private"), "secret");
  // A write that followed this link would end up in the private file, whose text is compared
  // below.
  await symlink("private", join(path, "threads.json.partial"));
  const threads = [thread("lisbon", "Hi"), thread("books"), thread("old")];
  await directory.publish(threads, "ada");
  expect(JSON.parse(await readFile(join(path, "threads.json"), "utf8"))).toEqual({
    ...{ version: 1, account: "ada", updatedAt: "1970-01-01T00:00:00.000Z" },
    threads,
  });
  expect(await readFile(join(path, "private"), "utf8")).toBe("secret");
  // A new directory can't know what an earlier run left in the search, so its first update deletes
  // everything before it sends all three chats.
  expect(told()).toEqual([["deleteAll"], ["index", [item("lisbon", "Hi"), item("books"), item("old")]]]);

  await directory.publish(threads, "ada");
  expect(told()).toEqual([]);
  // Only the first of two tries is refused, so the second catches up.
  spotlight.mockRejectedValueOnce(new Error("Busy"));
  const changed = [thread("books"), thread("lisbon", "Bye")];
  await directory.publish(changed, "ada");
  // The refused delete ends this update before its index call, yet the publication resolves,
  // because the file is already in place. Both old and lisbon were marked uncertain before
  // anything was sent, so the next call repeats them, while the unchanged books is left out.
  expect(told()).toEqual([["delete", ["old"]]]);
  await directory.publish(changed, "ada");
  expect(told()).toEqual([
    ["delete", ["old"]],
    ["index", [item("lisbon", "Bye")]],
  ]);
});

test("nothing of an ended account stays, whatever is under way", async () => {
  await directory.publish([thread("lisbon")], "ada");
  told();
  const late = [directory.publish([thread("lisbon")], "ada"), directory.publish([thread("books")], "ada")];
  expect(directory.busy).toBe(true);
  // Somewhere in the first one's steps.
  for (let turn = 0; turn < 3; turn++) await new Promise(setImmediate);
  // Raises the count that both publications compare with the one from their own start, so neither
  // leaves its file behind, however far it has come.
  directory.clear();
  await Promise.all(late);
  await directory.idle();
  expect(directory.busy).toBe(false);
  expect(await readdir(path)).toEqual([]);
  expect(told().at(-1)).toEqual(["deleteAll"]);

  await directory.publish([thread("books")], "grace");
  expect(JSON.parse(await readFile(join(path, "threads.json"), "utf8")).account).toBe("grace");
  // The clear left an index known to be empty, so no further deleteAll comes before the new
  // account's chat.
  expect(told()).toEqual([["index", [item("books")]]]);
});

test("a clear doesn't wait for the system's search to hide the chats", async () => {
  let answer = () => {};
  // Holds the first search call, the deleteAll of the first update, and with it the whole queue
  // until the test answers.
  spotlight.mockImplementationOnce(() => new Promise((resolve) => (answer = resolve)));
  const publication = directory.publish([thread("lisbon")], "ada");
  await expect.poll(() => spotlight).toHaveBeenCalled();
  expect(await readdir(path)).toEqual(["threads.json"]);
  directory.clear();
  // The step that the clear queued can't have run yet, so this is the deletion that it starts
  // outside the queue.
  await expect.poll(() => readdir(path)).toEqual([]);
  answer();
  await publication;
  await directory.idle();
});

test("a list that can't be written fails its caller, and the next goes through", async () => {
  // A file where the folder belongs makes the mkdir fail, before anything is written.
  await writeFile(path, "in the way");
  await expect(directory.publish([thread("lisbon")], "ada")).rejects.toThrow("EEXIST");
  await rm(path);
  await directory.publish([thread("lisbon")], "ada");
  expect(await readdir(path)).toEqual(["threads.json"]);
});

test("many changes reload the widgets once", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  try {
    for (let count = 0; count < 10; count++) await directory.publish([thread("lisbon")], "ada");
    // The first publication starts the 5000 ms wait and the other nine leave it alone. After 4999
    // ms nothing has happened; at 10000 ms a second reload would have shown.
    vi.advanceTimersByTime(4999);
    expect(reloadWidgets).not.toHaveBeenCalled();
    vi.advanceTimersByTime(5001);
    expect(reloadWidgets).toHaveBeenCalledTimes(1);
  } finally {
    vi.useRealTimers();
  }
});

test("widgets lose an ended account's chats even when the client quits right away", async () => {
  directory.clear();
  await directory.idle();
  expect(reloadWidgets).not.toHaveBeenCalled();
  // The reload is still waiting for its timer here, so dispose cancels that and reloads directly.
  directory.dispose();
  expect(reloadWidgets).toHaveBeenCalledOnce();
});
