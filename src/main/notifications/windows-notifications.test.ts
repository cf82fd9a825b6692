/*
 * Runs the Windows notification center against a fake toast class and a fake shell, with real
 * picture files in a temporary folder. Shown toasts land in a shared list. A removal run is
 * recorded and takes nothing until the test ends it, which lets a test post, close or switch
 * accounts while the removal is under way. Waiting for idle settles only once pending runs are
 * over, so a test has to end or fail those first.
 */
import { EventEmitter } from "node:events";
import { mkdir, mkdtemp, readdir, rm, utimes, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { type NativeImage, type NotificationConstructorOptions, nativeImage } from "electron";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { OWN_GROUP } from "./notification-center";
import type { ToastRemoval } from "./toast-history";
import { createWindowsNotifications } from "./windows-notifications";

/** What Windows lists: each toast's account and id. */
let listed: string[];
/** Runs of Windows's shell. They take what is listed when they end. */
let runs: Readonly<{ removals: readonly ToastRemoval[]; end(): void; fail(error: Error): void }>[];
/**
 * One object for all tests, changed in place, because the center reads it anew whenever it needs
 * the owner.
 */
const account = { settled: true, key: undefined as string | undefined };
let pictures: string;
let notifications: ReturnType<typeof create>;

class Toast extends EventEmitter {
  readonly id: string;
  readonly groupId: string;
  toastXml = "";
  constructor({ id = "", groupId = "" }: NotificationConstructorOptions) {
    super();
    this.id = id;
    this.groupId = groupId;
  }
  show = () => void listed.push(this.#name());
  close() {
    listed = listed.filter((name) => name !== this.#name());
  }
  /**
   * The account comes from the XML, as in "ada lisbon m1", so the XML has to be set before show. A
   * toast closed before it showed has none, and its name matches nothing listed.
   */
  #name = () => `${/account=(\w+)/.exec(this.toastXml)?.[1]} ${this.groupId} ${this.id}`;
}

const create = () =>
  createWindowsNotifications({
    Notification: Toast,
    appId: "vesk",
    pictures,
    account,
    removeHistory: (_appId, removals) =>
      new Promise((resolve, fail) => {
        // Filters the list as it stands when the run ends, not when it was asked for, so a toast
        // shown in between can be taken too.
        const end = () => {
          listed = listed.filter((name) => !removals.some((removal) => takes(removal, name)));
          resolve();
        };
        runs.push({ removals, end, fail });
      }),
  });

function takes(removal: ToastRemoval, name: string): boolean {
  const [, group, id = ""] = name.split(" ");
  if (removal.kind === "all") return true;
  return removal.kind === "group" ? removal.id === group : removal.ids.includes(id);
}

beforeEach(async () => {
  listed = [];
  runs = [];
  Object.assign(account, { settled: true, key: "ada" });
  // Only the parent exists yet. The folder itself is left to the code, or to a test that wants
  // something else there.
  pictures = join(await mkdtemp(join(tmpdir(), "vesk-toasts-")), "notification-pictures");
  notifications = create();
});
afterEach(() => rm(join(pictures, ".."), { recursive: true }));

const picture = nativeImage.createFromBitmap(Buffer.alloc(4), { width: 1, height: 1 });

function show(id: string, groupId = "lisbon", icon?: NativeImage) {
  const toast = notifications.center.post({
    ...{ id, groupId, title: "Maya", body: "Hi", silent: false, hasReply: false },
    icon,
  });
  toast.show();
  return toast;
}

/**
 * Counts from 1. A run doesn't start at once when a removal is asked for, hence the poll.
 */
const run = async (number: number) => {
  await expect.poll(() => runs).toHaveLength(number);
  return runs[number - 1];
};

test("a sign-out takes the ended account's toasts, and none of the next account's", async () => {
  show("m1");
  await expect.poll(() => listed).toEqual(["ada lisbon m1"]);
  notifications.center.removeAll?.();
  account.key = undefined;
  show("m2");
  account.key = "grace";
  show("m1");
  show("m3", "books");
  // Time enough for a toast that doesn't wait.
  await new Promise(setImmediate);
  // What the client says about itself needs no account.
  account.key = undefined;
  show("own", OWN_GROUP);
  // Back before the run ends, since a waiting toast shows only if its owner is still the account
  // by then.
  account.key = "grace";
  (await run(1))?.end();
  await notifications.idle();
  expect(listed).toEqual(["grace lisbon m1", "grace books m3", "client client own"]);
});

test("a chat is cleared once for as long as it has no new toast", async () => {
  const { removeGroup } = notifications.center;
  for (const number of [1, 2]) {
    removeGroup?.("lisbon");
    (await run(number))?.end();
    await notifications.idle();
    // Nothing was shown since the run, so this starts none. The toast at the end of the first
    // round is why the second needs run 2.
    removeGroup?.("lisbon");
    await notifications.idle();
    expect([runs.length, listed]).toEqual([number, []]);
    show("m1");
    await notifications.idle();
  }
});

test("a toast whose account ends while its picture is written leaves nothing", async () => {
  // Called in the middle of the post, after it looked for removals to wait for. The file is still
  // written, then deleted because its owner is gone.
  const toPNG = () => {
    notifications.center.removeAll?.();
    account.key = undefined;
    return Buffer.alloc(1);
  };
  show("m1", "lisbon", Object.assign(nativeImage.createEmpty(), { toPNG }));
  (await run(1))?.end();
  await notifications.idle();
  expect([listed, await readdir(pictures)]).toEqual([[], []]);
});

test("a toast waits only for removals that would take it, and those asked for meanwhile share a run", async () => {
  notifications.center.removeGroup?.("lisbon");
  // Waits for the start, as a removal asked for before it would join this run.
  const first = await run(1);
  for (const ids of [["m1"], ["m2"], ["m3", "m4"]]) notifications.center.remove?.(ids);
  show("m5");
  show("m2", "books");
  show("m6", "books");
  const closed = show("m3", "books");
  // m5 waits for the group's run, m2 and m3 for the second, which names them; m6 is named by
  // neither. m3 is closed while it waits and never shows.
  await expect.poll(() => listed).toEqual(["ada books m6"]);
  closed.close();
  first?.end();
  await expect.poll(() => listed).toEqual(["ada books m6", "ada lisbon m5"]);
  (await run(2))?.end();
  await notifications.idle();
  expect(listed).toEqual(["ada books m6", "ada lisbon m5", "ada books m2"]);
  expect(runs.map(({ removals }) => removals)).toEqual([
    [{ kind: "group", id: "lisbon" }],
    [["m1"], ["m2"], ["m3", "m4"]].map((ids) => ({ kind: "messages", ids })),
  ]);
});

test("pictures go with their toasts, and the oldest make room", async () => {
  await mkdir(pictures);
  await writeFile(join(pictures, "notes.txt"), "");
  const old = Array.from(
    { length: 200 },
    (_, number) => `${String(number).padStart(64, "0")}.${"a".repeat(64)}.png`,
  );
  // Entry 0 is the newest and entry 199 the oldest.
  for (const [age, name] of old.entries()) {
    await writeFile(join(pictures, name), "");
    await utimes(join(pictures, name), 10_000 - age, 10_000 - age);
  }
  show("m1", "lisbon", picture);
  show("m2", "lisbon", picture);
  show("m3", "books", picture);
  await notifications.idle();
  const names = await readdir(pictures);
  // Each of the three posts deletes one old file and adds its own: 197 old, 3 new and the notes
  // make 201.
  expect(names).toHaveLength(201);
  expect(names.filter((name) => old.includes(name))).toEqual(old.slice(0, 197));

  notifications.center.remove?.(["m1"]);
  (await run(1))?.end();
  await notifications.idle();
  expect(await readdir(pictures)).toHaveLength(200);
  notifications.center.removeGroup?.("lisbon");
  (await run(2))?.end();
  await notifications.idle();
  expect(await readdir(pictures)).toHaveLength(199);
  notifications.center.removeAll?.();
  // Some companies forbid Windows's shell.
  (await run(3))?.fail(new Error("Not allowed"));
  // The failed run is logged and the pictures go all the same. The notes stay, as their name isn't
  // a picture's.
  await notifications.idle();
  expect(await readdir(pictures)).toEqual(["notes.txt"]);
});

test("a toast shows without the picture that can't be written, and after a removal that failed", async () => {
  await writeFile(pictures, "in the way");
  notifications.center.removeAll?.();
  show("m1", "lisbon", picture);
  (await run(1))?.end();
  await notifications.idle();
  expect(listed).toEqual(["ada lisbon m1"]);
});

test("what the person chose reaches the account it was shown to, once that is known", () => {
  const followed = vi.fn();
  notifications.center.onActivation?.(followed);
  const choose = (toastArguments: string, type = "action", actionIndex?: number, reply?: string) =>
    notifications.activate({ type, actionIndex, reply, arguments: toastArguments });
  const route = "v=1&account=ada&thread=lisbon&tag=m1";

  Object.assign(account, { settled: false, key: undefined });
  expect(choose("type=click&tag=m1")).toBe(false);
  expect(choose(route, "action", 1)).toBe(true);
  // Accepted as this client's, but dropped by the later follow, since ada is the one signed in.
  expect(choose("v=1&account=grace&thread=books&tag=m2", "action", 1)).toBe(true);
  expect(followed).not.toHaveBeenCalled();
  Object.assign(account, { settled: true, key: "ada" });
  notifications.follow();
  choose(route, "action", 0);
  choose(route, "reply", undefined, "See you");
  // The activation has no reply of its own, so the route's unsent text takes its place, decoded to
  // "See you!".
  choose(`${route}&unsent=See+you%21`, "action", 1);
  const opened = { id: "m1", groupId: "lisbon" };
  expect(followed.mock.calls).toEqual([
    [{ ...opened, type: "click", actionIndex: 1 }],
    [{ ...opened, type: "action", actionIndex: 0 }],
    [{ ...opened, type: "reply", reply: "See you" }],
    [{ ...opened, type: "click", actionIndex: 1, reply: "See you!" }],
  ]);

  Object.assign(account, { settled: false, key: undefined });
  choose(route, "action", 1);
  // Empties what waits, so the next follow finds nothing although ada is back.
  notifications.center.removeAll?.();
  Object.assign(account, { settled: true, key: "ada" });
  notifications.follow();
  Object.assign(account, { settled: true, key: undefined });
  choose(route, "action", 1);
  expect(followed).toHaveBeenCalledTimes(4);
  // The client's own group is its own account, so this arrives with nobody signed in.
  choose(`v=1&account=${OWN_GROUP}&thread=${OWN_GROUP}&tag=own`, "action", 1);
  expect(followed).toHaveBeenLastCalledWith({ id: "own", groupId: OWN_GROUP, type: "click", actionIndex: 1 });
});
