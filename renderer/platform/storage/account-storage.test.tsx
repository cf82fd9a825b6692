/*
 * Runs the account storage against the browser's own IndexedDB and localStorage. `device` makes a
 * fresh set of storage names, and each `page` on it is a separate storage over the same data, so
 * what one writes another can read, outdate or sign out. The small codec stands for a build of the
 * app, and a second codec with other rules plays a different build. Some tests open the databases
 * directly by name, to look at what is stored or to spoil it.
 */
import { openDB } from "idb";
import { expect, onTestFinished, test, vi } from "vitest";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createAccountStorage } from "./account-storage";
import type { ChatCodec } from "./chat-storage";
import { messagesSendKey } from "./messages-send-key";
import { storageNames } from "./storage-names";

type Work = { threadId: string; sends: number; draft?: string };
type Cached = { threadId: string; writtenAt: number; version: number; profileId: string };
type Shapes = { record: Work; threadList: { profileId: string }; conversation: Cached };

/**
 * The comma after `Value` keeps a `.tsx` parser from taking the type parameter for a JSX tag.
 */
const ofProfile = <Value,>(value: unknown, profileId: string) =>
  (value as Cached | undefined)?.profileId === profileId ? (value as Value) : undefined;
const codec: ChatCodec<Shapes> = {
  // A record whose `sends` isn't a number is unreadable to this build, which is how the tests make
  // foreign work.
  readRecord: (value) => (typeof (value as Work).sends === "number" ? (value as Work) : undefined),
  readThreadList: ofProfile,
  readConversation: ofProfile,
  acceptsEnvelope: (envelope, profileId) => envelope.profileId === profileId,
  unsentWorkOf: ({ sends, draft }) => ({ messages: sends, drafts: draft ? 1 : 0 }),
  countsAsDraft: (place, value) => place !== "a draft's file" && value !== "nothing written",
};

const identity = { uid: "u" };
const PROFILE = { id: "p", username: "ada" };

/** Each call of `page` is another window, or the next start. */
function device() {
  // A random name for each device keeps the tests out of each other's databases.
  const environment = crypto.randomUUID();
  const page = (build = codec) => {
    const storage = createAccountStorage(environment, async () => build);
    return {
      ...storage,
      // Replaces the spread `open`, so that each account opened through it is closed when its test
      // ends.
      async open(profileId = "p") {
        const account = await storage.open({ identity, profileId }, NEVER_ABORTED);
        onTestFinished(account.close);
        return account;
      },
    };
  };
  return { page, names: storageNames(environment, identity.uid) };
}

const cached = (threadId: string, writtenAt: number, profileId = "p") => ({
  threadId,
  writtenAt,
  version: 1,
  profileId,
});
const draft = (id: string, ...files: string[]) => ({
  version: 1,
  id,
  draft: {
    text: "",
    pastedTexts: [],
    attachments: files.map((file) => ({ id: file, url: `data:,${file}` })),
  },
});

test("the cache keeps the 30 newest conversations, always the one just written, and none of another profile", async () => {
  const { page, names } = device();
  const { cache } = await page().open();
  for (let index = 1; index <= 30; index += 1) await cache?.writeConversation(cached(`t${index}`, index));
  // The 31st conversation has the lowest `writtenAt`, so by age alone it would be the one to go.
  // "t1" goes in its place.
  await cache?.writeConversation(cached("oldest", 0));
  await cache?.writeThreadList({ profileId: "p" });
  expect(await cache?.readConversation("t1")).toBeUndefined();
  expect(await cache?.readConversation("oldest")).toBeDefined();
  expect((await page().open()).cache?.threadList).toEqual({ profileId: "p" });

  expect((await page().open("other")).cache?.threadList).toBeUndefined();
  const database = await openDB(names.chatCache);
  // Polled, so the test doesn't depend on the old profile's data being gone by the time `open`
  // resolves.
  await expect
    .poll(async () => (await database.count("conversations")) + (await database.count("thread-list")))
    .toBe(0);
  database.close();
});

test("an account opens without its cache, but not without its unsent work", async () => {
  const { page, names } = device();
  // IndexedDB refuses to open a database at a lower version than it has, so this makes the cache
  // impossible to open.
  (await openDB(names.chatCache, 99)).close();
  const account = await page().open();
  expect(account.cache).toBeUndefined();

  const outdated = vi.fn();
  account.records.onOutdated(outdated);
  // Asking for a higher version tells the open connection to make way, and the upgrade waits until
  // it has closed. So the account has let go of its database once this line is through.
  (await openDB(`${names.chatRecordsPrefix}p`, 8)).close();
  expect(outdated).toHaveBeenCalledOnce();
  await expect(account.records.update("t", () => undefined)).rejects.toMatchObject({ reason: "outdated" });
  await expect(page().open()).rejects.toMatchObject({ operation: "open", reason: "outdated" });
});

test("work that only another build reads stays for that build, and doesn't keep anybody from writing", async () => {
  const { page } = device();
  const { records } = await page().open();
  const foreign = { threadId: "t", sends: "two" } as unknown as Work;
  const own = { threadId: "t", sends: 1 };
  await records.update("t", () => foreign);
  // This build gets undefined for the foreign record and hands it back. That must not count as a
  // wish to delete it, and neither may the updater that throws below.
  await records.update("t", (before) => before);
  await expect(
    records.update("t", () => {
      throw new Error("the updater's own");
    }),
  ).rejects.toThrow("the updater's own");
  const otherBuild = {
    ...codec,
    // `Object` turns any value into something that `in` accepts, even undefined.
    readRecord: (value: unknown) => ("sends" in Object(value) ? (value as Work) : undefined),
  };
  expect((await page(otherBuild).open()).records.records).toEqual([foreign]);

  // `before` is undefined although a foreign record is stored for this thread, so `own` is
  // written. The foreign one is kept beside it and shows up as `unreadable: 1`.
  await records.update("t", (before) => before ?? own);
  expect((await page().open()).records).toMatchObject({ records: [own], unreadable: 1 });
  // The count rejects, so that nobody is told a number that leaves out the unreadable work.
  await expect(page().unsentWork(identity)).rejects.toThrow("cannot be read");
  // This build could read both, but is given only the newer one. Once that is deleted, the foreign
  // record comes back.
  expect((await page(otherBuild).open()).records.records).toEqual([own]);
  await records.update("t", () => undefined);
  expect((await page(otherBuild).open()).records).toMatchObject({ records: [foreign], unreadable: 0 });
});

test("unsent work is counted over all profiles, and deleted only when asked", async () => {
  const { page, names } = device();
  // As earlier versions left them.
  localStorage.setItem(names.homePins, JSON.stringify({ profileId: "p", items: ["old pin"] }));
  const storage = page();
  const [one, other] = [await storage.open(), await storage.open("other")];
  await one.records.update("t", () => ({ threadId: "t", sends: 2, draft: "hi" }));
  await other.records.update("t", () => ({ threadId: "t", sends: 1 }));
  // Two different keys make two messages, as "a" is in both places and counts once. The attached
  // file makes the draft count despite its empty text.
  await (await one.openMessagesWork()).put({
    ...draft("d", "f"),
    uncertainKeys: ["a", "b"],
    attempt: { key: "a" },
  });
  await one.unfinished?.put("reply", "On my way");
  await one.unfinished?.put("a draft's file", "Its content");
  await one.unfinished?.put("another reply", "nothing written");
  await one.unfinished?.put("sent", "Here");
  await one.unfinished?.put("sent", undefined);
  await one.currentUser.write(PROFILE);
  // The old pins carry their profile's id, so the other profile doesn't get them.
  expect([one, other].map(({ homePins }) => homePins.read())).toEqual([["old pin"], undefined]);
  await one.homePins.write(["pin"]);
  expect((await storage.open()).homePins.read()).toEqual(["pin"]);
  expect((await storage.open("other")).homePins.read()).toBeUndefined();

  await storage.clear(identity, { unsentWork: false });
  expect(await storage.currentUser(identity).read()).toBeUndefined();
  expect((await storage.open()).homePins.read()).toBeUndefined();
  // Messages are 2 + 1 from the chats and 2 from Messages. Drafts are "hi", the Messages draft and
  // "reply"; the file, the text that counts as nothing and the entry set to undefined add none.
  expect(await storage.unsentWork(identity)).toEqual({ messages: 5, drafts: 3 });
  await storage.clear(identity, { unsentWork: true });
  expect(await storage.unsentWork(identity)).toEqual({ messages: 0, drafts: 0 });
});

test("a record that says the same isn't written again", async () => {
  const { homePins } = await device().page().open();
  // The spy still lets each write through and only notes it.
  const put = vi.spyOn(IDBObjectStore.prototype, "put");
  for (const pin of ["a pin", "a pin", "another", "a pin"]) await homePins.write([pin]);
  const pins = put.mock.calls.flatMap(([record]) => (record as { items?: string[] }).items ?? []);
  // The repeated pin is skipped, but the last one is written again, because it differs from the
  // one just before it.
  expect(pins).toEqual(["a pin", "another", "a pin"]);
});

test("a Messages text on its way counts once, and what was written since besides", async () => {
  const storage = device().page();
  const work = await (await storage.open()).openMessagesWork();
  const write = (text: string) => {
    const { draft: empty, ...record } = draft("d");
    // The key is made from "Hi", while the first write holds "Hi " with a space. That still counts
    // as the text on its way, so no draft is added.
    const key = messagesSendKey({ text: "Hi", attachments: [], pastedTexts: [] });
    return work.put({ ...record, draft: { ...empty, text }, uncertainKeys: [key], attempt: { key } });
  };
  await write("Hi ");
  expect(await storage.unsentWork(identity)).toEqual({ messages: 1, drafts: 0 });
  await write("Hi\n\nYou there?");
  expect(await storage.unsentWork(identity)).toEqual({ messages: 1, drafts: 1 });
});

test("a sign-out in one window stops the writes of the others", async () => {
  const { page } = device();
  const other = page();
  const account = await other.open();
  // Listens before the sign-out is announced, or the news could be missed.
  const heard = new Promise((resolve) => other.onSignedOutElsewhere(resolve));
  page().announceSignOut(identity);
  expect(await heard).toEqual(identity);

  const message = "Another tab or window signed this account out";
  await expect(account.records.update("t", () => undefined)).rejects.toMatchObject({ cause: { message } });
  await expect(account.currentUser.write(PROFILE)).rejects.toThrow(message);
  // Unlike the two writes above, this one resolves, yet stores nothing, as the next line shows.
  await account.homePins.write(["pin"]);
  expect((await page().open()).homePins.read()).toBeUndefined();
});

test("an account that is signed out while it opens doesn't open, and brings no database back", async () => {
  const environment = crypto.randomUUID();
  // Holds back the codec, so that the sign-out arrives while `open` is still under way.
  const loading = Promise.withResolvers<typeof codec>();
  const slow = createAccountStorage(environment, () => loading.promise);
  const opening = slow.open({ identity, profileId: "p" }, NEVER_ABORTED);
  const heard = new Promise((resolve) => slow.onSignedOutElsewhere(resolve));
  createAccountStorage(environment, async () => codec).announceSignOut(identity);
  // The codec may load only after the news has come, or the account could open before it knows of
  // the sign-out.
  await heard;
  loading.resolve(codec);

  await expect(opening).rejects.toThrow("Another tab or window signed this account out");
  expect((await indexedDB.databases()).filter(({ name }) => name?.includes(environment))).toEqual([]);
});

test.each([
  { signsInAgain: false, left: 0 },
  { signsInAgain: true, left: 3 },
])(
  "what a sign-out couldn't delete goes at the next start, but not what was written since: %o",
  async (story) => {
    const { page } = device();
    const storage = page();
    await (await storage.open()).records.update("t", () => ({ threadId: "t", sends: 1 }));
    // Each deletion fails, so `clear` resolves all the same and leaves a note in localStorage of
    // what is still owed.
    const deleting = vi.spyOn(indexedDB, "deleteDatabase").mockImplementation(() => {
      throw new Error("The disk is busy");
    });
    await storage.clear(identity, { unsentWork: true });
    expect((await storage.unsentWork(identity)).messages).toBe(1);
    // Signing in again has to end the debt, or the next start would delete the three new messages.
    // They replace the old record of the same thread, which is why 3 are left and not 4.
    if (story.signsInAgain)
      await (await storage.open()).records.update("t", () => ({ threadId: "t", sends: 3 }));
    // Deleting works again from here, so it is the debt alone that decides what the next start
    // removes.
    deleting.mockRestore();

    await page().clearLeftovers();
    expect((await storage.unsentWork(identity)).messages).toBe(story.left);
  },
);

test("a Messages draft's file stays while any draft names it, and a draft without its file is not written over", async () => {
  const { page, names } = device();
  const account = await page().open();
  const work = await account.openMessagesWork();
  await work.put(draft("one", "shared", "own"));
  await work.put(draft("two", "shared"));
  await work.put(draft("one", "new"));
  const database = await openDB(`${names.messagesWorkPrefix}p`);
  // Rewriting "one" drops "own", which no draft names any longer. "shared" stays for "two".
  expect(await database.getAllKeys("files")).toEqual(["new", "shared"]);

  // Takes the file away behind the storage's back, so that "two" names one that is gone.
  await database.delete("files", "shared");
  database.close();
  const reopened = await account.openMessagesWork();
  expect(reopened).toMatchObject({ records: [draft("one", "new")], unavailable: new Set(["two"]) });
  // Writing "two" without files would replace the record that still names the lost one, so it is
  // refused. "one" stays readable.
  await expect(reopened.put(draft("two"))).rejects.toThrow("Could not access local Messages drafts.");
});
