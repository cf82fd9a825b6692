/*
 * Runs the inbox against real folders in a fresh temporary directory for each test, so moves,
 * links and file ages behave as the file system has them. A helper writes requests straight into
 * Inbox, a claim moves them to Processing, and the tests read back what then lies in Processing
 * and Results. The last test covers the step after a claim, where whoever is signed in at that
 * moment decides whether a request is relayed or declined.
 */
import { execFileSync } from "node:child_process";
import { randomUUID } from "node:crypto";
import { link, mkdir, mkdtemp, readdir, readFile, rm, symlink, utimes, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterEach, beforeEach, expect, test } from "vitest";
import { createInbox, type Inbox, relayClaimed } from "./inbox";

const MAXIMUM_TEXT = 102_400;
/**
 * Four of these, 20,971,520 bytes, are the most that a request's files may have together.
 */
const QUARTER = 5_242_880;

let root: string;
let inbox: Inbox;
beforeEach(async () => {
  // Two levels below the temporary directory, so a test can put things beside the root, and the
  // cleanup by "../.." still removes them.
  root = join(await mkdtemp(join(tmpdir(), "vesk-inbox-")), "group", "Requests");
  inbox = createInbox(root);
  await inbox.prepare();
});
afterEach(() => rm(join(root, "../.."), { recursive: true }));

type Fields = Readonly<Record<string, unknown>>;

/** Asks as the extensions do. */
async function ask(
  fields: Fields = {},
  files: Readonly<Record<string, string | Buffer>> = {},
  id: string = randomUUID(),
) {
  const folder = join(root, "Inbox", id);
  await mkdir(folder, { recursive: true });
  const attachments = Object.keys(files).map((file) => ({
    file,
    filename: `${file}.txt`,
    mimeType: "text/plain",
  }));
  // The given fields come last and replace any default, even the id and the attachments. That is
  // how a test makes a request that contradicts its own folder.
  const request = {
    ...{ version: 1, id, source: "share", account: "ada", target: { kind: "main" }, text: "Hi", attachments },
    ...{ createdAt: "2026-01-01T00:00:00Z", ...fields },
  };
  await writeFile(join(folder, "request.json"), JSON.stringify(request));
  for (const [name, content] of Object.entries(files)) await writeFile(join(folder, name), content);
  return id;
}

const list = (folder: string) => readdir(join(root, folder));
/**
 * Rejects when there is no answer, so a missing one fails the test by itself.
 */
const answerOf = async (id: string) =>
  JSON.parse(await readFile(join(root, "Results", `${id}.json`), "utf8"));

test("a shared text with a file is taken once, and its extension finds the answer", async () => {
  const id = await ask({ target: { kind: "thread", threadId: "lisbon" } }, { 0: "tickets", 1: "" });
  const [claimed, ...others] = await inbox.claim("ada");
  expect(others).toEqual([]);
  expect(claimed).toEqual({
    account: "ada",
    request: {
      id,
      target: { kind: "thread", threadId: "lisbon" },
      text: "Hi",
      attachments: [
        { filename: "0.txt", mimeType: "text/plain", bytes: new Uint8Array(Buffer.from("tickets")) },
        { filename: "1.txt", mimeType: "text/plain", bytes: new Uint8Array() },
      ],
    },
  });
  // The whole memory behind the bytes crosses to the page.
  expect(claimed?.request.attachments[0]?.bytes.buffer.byteLength).toBe(7);
  // The first claim has moved the folder out of Inbox, so a second finds nothing, even before the
  // answer.
  expect(await inbox.claim("ada")).toEqual([]);

  await inbox.answer(id, { outcome: "accepted", threadId: "lisbon", threadTitle: "Lisbon" });
  expect(await answerOf(id)).toEqual({
    version: 1,
    id,
    outcome: "accepted",
    threadId: "lisbon",
    threadTitle: "Lisbon",
  });
  // The answer is written under a hidden name first and then renamed. Only the final name may be
  // left, and the claimed folder is gone.
  expect([await list("Processing"), await list("Results")]).toEqual([[], [`${id}.json`]]);
});

// Without an outcome the request must be claimed. "é" takes two bytes, so 51,200 of them fill the
// 102,400 exactly and "!" is one too many. The files share one allowance: after 5,242,880 twice
// and 5,242,881 once, 5,242,879 bytes are left, and it is the fourth file that no longer fits.
test.each<[string, ask: () => Promise<string>, outcome: string | undefined]>([
  ["a text of the most bytes", () => ask({ text: "é".repeat(MAXIMUM_TEXT / 2) }), undefined],
  ["one more byte of text", () => ask({ text: `${"é".repeat(MAXIMUM_TEXT / 2)}!` }), "too-large"],
  ["a request that is all white space", () => ask({ createdAt: " ".repeat(300_000) }), "too-large"],
  ["the most bytes of files", () => ask({}, files(QUARTER, QUARTER, QUARTER, QUARTER)), undefined],
  ["one more byte in a file", () => ask({}, files(QUARTER, QUARTER, QUARTER + 1, QUARTER)), "too-large"],
  ["a fifth file", () => ask({}, files(1, 1, 1, 1, 1)), "failed"],
  ["another request's id", () => ask({ id: randomUUID() }), "failed"],
  ["an unknown field", () => ask({ more: 1 }), "failed"],
  ["a thread outside the account", () => ask({ target: { kind: "thread", threadId: "../x" } }), "failed"],
  ["a file outside the request", () => ask({ attachments: [attachment("../0")] }), "failed"],
  ["a file that isn't there", () => ask({ attachments: [attachment("0")] }), "failed"],
  ["a link to a file", () => askWith((file) => symlink(join(root, "private"), file)), "failed"],
  ["another name of a file", () => askWith((file) => link(join(root, "private"), file)), "failed"],
  ["a pipe", () => askWith(async (file) => void execFileSync("mkfifo", [file])), "failed"],
  ["another account", () => ask({ account: "grace" }), "unavailable"],
])("a request with %s", async (_case, make, outcome) => {
  // The target of the two link cases. It must exist before the request is made, since a hard link
  // can't be made to a missing file.
  await writeFile(join(root, "private"), "secret");
  const id = await make();
  // A good request beside each bad one shows that a refusal doesn't stop the claim.
  const next = await ask();
  const claimed = await inbox.claim("ada");
  // Sorted, because the ids are random and the folder's listing decides the order of the claim.
  expect(claimed.map(({ request }) => request.id).sort()).toEqual((outcome ? [next] : [id, next]).sort());
  if (!outcome) return;
  expect(await answerOf(id)).toEqual({ version: 1, id, outcome });
  expect(await list("Processing")).toEqual([next]);
});

const attachment = (file: string) => ({ file, filename: "a", mimeType: "text/plain" });
const files = (...sizes: number[]) =>
  Object.fromEntries(sizes.map((size, index) => [index, Buffer.alloc(size)]));

async function askWith(makeFile: (file: string) => Promise<unknown>): Promise<string> {
  // The request lists file "0" but none is written, which leaves the name free for the link or the
  // pipe.
  const id = await ask({ attachments: [attachment("0")] });
  await makeFile(join(root, "Inbox", id, "0"));
  return id;
}

test("a folder that is a link is neither read nor emptied", async () => {
  const outside = join(root, "..", "outside");
  const id = await ask();
  await mkdir(outside);
  await writeFile(join(outside, "request.json"), await readFile(join(root, "Inbox", id, "request.json")));
  // The request itself is valid and lies behind the link, so only the check of the folder can
  // refuse it. Moving and removing it must touch the link and not what it points to.
  await rm(join(root, "Inbox", id), { recursive: true });
  await symlink(outside, join(root, "Inbox", id));
  expect(await inbox.claim("ada")).toEqual([]);
  expect(await answerOf(id)).toMatchObject({ outcome: "failed" });
  expect(await readdir(outside)).toEqual(["request.json"]);

  // Now the root itself is the link. Both calls have to check it before they make any folder, or
  // Inbox and the others would appear in the outside folder.
  await rm(root, { recursive: true });
  await symlink(outside, root);
  await expect(inbox.prepare()).rejects.toThrow("Requests is not a folder");
  await expect(inbox.claim("ada")).rejects.toThrow("Requests is not a folder");
  expect(await readdir(outside)).toEqual(["request.json"]);
});

test("a request that can't be answered keeps no other from being sent", async () => {
  const ids = [await ask({ account: "grace" }), await ask(), await ask({ version: 2 })];
  // With a file in place of the folder, no answer can be written. The refusals of the first and
  // the third request fail, yet both must leave Processing, and the second is still claimed.
  await rm(join(root, "Results"), { recursive: true });
  await writeFile(join(root, "Results"), "in the way");
  expect((await inbox.claim("ada")).map(({ request }) => request.id)).toEqual([ids[1]]);
  expect(await list("Processing")).toEqual([ids[1]]);
});

// Ids are matched in lower case only. Whatever else lies in Inbox is neither moved nor answered.
test("names that no extension gives stay where they are", async () => {
  await ask({}, {}, randomUUID().toUpperCase());
  await writeFile(join(root, "Inbox", ".DS_Store"), "");
  expect(await inbox.claim("ada")).toEqual([]);
  expect(await list("Inbox")).toHaveLength(2);
});

test("a start answers what the last run took along, and drops what nobody fetched", async () => {
  const id = await ask();
  await inbox.claim("ada");
  // Not an id, so it is removed without an answer.
  await writeFile(join(root, "Processing", "stray"), "");
  // One second more than the hour for which things are kept.
  const old = new Date(Date.now() - 3_601_000);
  for (const folder of ["Staging", "Withdrawn", "Results"]) {
    await mkdir(join(root, folder, "old"));
    await writeFile(join(root, folder, "old", "0"), "");
    await writeFile(join(root, folder, "young"), "");
    // Set last, because writing a file into the folder would make its time new again.
    await utimes(join(root, folder, "old"), old, old);
  }
  await inbox.prepare();
  expect(await answerOf(id)).toMatchObject({ outcome: "failed" });
  expect(await list("Processing")).toEqual([]);
  expect([await list("Staging"), await list("Withdrawn"), await list("Results")]).toEqual([
    ["young"],
    ["young"],
    [`${id}.json`, "young"],
  ]);
});

test("each request reaches only the account it was made for, also when that changes meanwhile", async () => {
  for (let count = 0; count < 3; count++) await ask();
  const claimed = await inbox.claim("ada");
  const relayed: string[] = [];
  // One value for each time the relay asks who is signed in, which it does once per request: the
  // first matches, the second is somebody else, and at the third nobody is signed in.
  const accounts = ["ada", "grace", undefined];
  await relayClaimed(
    inbox,
    claimed,
    () => accounts.shift(),
    ({ id }) => relayed.push(id),
  );
  const [first, second, third] = claimed.map(({ request }) => request.id);
  expect(relayed).toEqual([first]);
  expect(await answerOf(second ?? "")).toMatchObject({ outcome: "unavailable" });
  expect(await answerOf(third ?? "")).toMatchObject({ outcome: "signed-out" });
});
