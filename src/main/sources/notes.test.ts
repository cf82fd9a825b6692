/*
 * Drives createNotes with a played program runner, so neither osascript nor Notes starts. The
 * runner's JSON output stands for what the script would print, and the tests look at both sides of
 * it: the parameters that go out, and the access, repaired text or error that comes back. The last
 * test holds answers back by hand to show the queue's order.
 */
import { expect, test, vi } from "vitest";
import type { NotesRequest } from "@/packages/desktop-contract/notes";
import { createNotes } from "./notes";
import { NOTES_SCRIPT } from "./notes-script";

const append = (text: string): NotesRequest => ({ op: "append", id: "x-coredata://1", text });
const DONE = JSON.stringify({ access: "allowed", note: null });

test("Notes is asked only when the person is to be asked, and never runs what a request says", async () => {
  const run = vi.fn(async () => JSON.stringify({ access: "denied" }));
  const notes = createNotes(run);
  expect(await notes.access(false)).toBe("undetermined");
  expect(run).not.toHaveBeenCalled();
  expect(await notes.access(true)).toBe("denied");

  // This answer says "allowed", and the call keeps that, so access(false) below tells it without a
  // third run.
  run.mockResolvedValueOnce(DONE);
  // The quote and bracket would end a string literal if the text were pasted into the script. It
  // must arrive as JSON in its own parameter, beside an unchanged NOTES_SCRIPT.
  const request = append('"); doShellScript("rm -rf ~');
  await notes.call(request);
  const parameters = ["-l", "JavaScript", "-e", NOTES_SCRIPT, JSON.stringify(request)];
  expect(run).toHaveBeenLastCalledWith("/usr/bin/osascript", parameters, 30_000);
  expect(await notes.access(false)).toBe("allowed");
});

test("a snippet that ends inside an emoji reaches the assistant", async () => {
  const found = {
    id: "x-coredata://1",
    title: "Trip",
    folder: "Notes",
    modified: null,
    snippet: "Sun \ud83c",
  };
  const notes = createNotes(async () => JSON.stringify({ access: "allowed", notes: [found] }));
  // The lone first half of a surrogate pair becomes U+FFFD before the schema sees it.
  expect(await notes.call({ op: "search", query: "trip", limit: 1 })).toMatchObject({
    notes: [{ snippet: "Sun \ufffd" }],
  });
});

test("requests wait for each other, also for one that fails", async () => {
  const answers: ((output: string) => void)[] = [];
  const run = vi.fn(() => new Promise<string>((resolve) => answers.push(resolve)));
  const notes = createNotes(run);
  const first = notes.call(append("one"));
  const second = notes.call(append("two"));
  // The queue starts a step only after a promise settles, hence the polling.
  await expect.poll(() => run).toHaveBeenCalledTimes(1);
  answers[0]?.(JSON.stringify({ failed: "Notes is busy." }));
  await expect(first).rejects.toThrow("Notes did not answer: Notes is busy.");
  await expect.poll(() => run).toHaveBeenCalledTimes(2);
  answers[1]?.(DONE);
  expect(await second).toEqual({ access: "allowed", note: null });
});
