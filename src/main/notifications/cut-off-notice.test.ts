import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { app } from "electron";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { playRun } from "@/src/main/lifecycle/testing/play-run";
import { PlayedWindow } from "@/src/main/lifecycle/testing/play-window";
import { createCutOffNotice } from "./cut-off-notice";

const OUTDATED = { title: "Time for an update", body: "" };
const DELETED = { kind: "signed-out", deletedUid: "ada" } as const;

/** What the system lists. It outlives a run. */
let listed: string[];
let told: number;
let folder: string;

beforeEach(() => {
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  folder = mkdtempSync(join(tmpdir(), "vesk-cut-off-"));
  listed = [];
  told = 0;
});
afterEach(() => {
  vi.useRealTimers();
  rmSync(folder, { recursive: true });
});

/** A client that starts hidden. */
function start() {
  const window = new PlayedWindow();
  const run = playRun(window.asHost);
  const notifications = {
    async tell({ title, body }: Readonly<{ title: string; body: string }>) {
      listed = [`${title}. ${body}`];
      told += 1;
    },
    remove() {
      listed = [];
    },
  };
  const notice = createCutOffNotice({ ...run, file: join(folder, "told"), notifications });
  return {
    ...{ ...run, ...notice, window },
    wait: () => vi.advanceTimersByTime(10_000),
    comeToWindow() {
      window.show();
      app.emit("browser-window-focus", {}, window);
    },
  };
}

test("whoever waits behind a closed window hears once that the service has signed them out", () => {
  const first = start();
  first.signIn();
  first.account.follow({ kind: "signed-out" }, true);
  first.wait();
  expect(listed).toEqual(["You’ve been signed out. Sign in again to get new messages."]);

  // It waits for them over the next starts, too.
  const second = start();
  second.account.follow({ kind: "signed-out" });
  second.wait();
  expect([listed.length, told]).toEqual([1, 1]);
  second.comeToWindow();
  expect(listed).toEqual([]);
  second.window.hide();
  start().wait();
  expect(told).toBe(1);

  const third = start();
  third.signIn();
  third.account.follow(DELETED, true);
  third.wait();
  expect([listed, told]).toEqual([["You’ve been signed out. "], 2]);
  third.signIn();
  expect(listed).toEqual([]);
});

test("a version that is no longer supported is told of once, until another one runs", () => {
  const first = start();
  first.begin("outdated", OUTDATED);
  first.wait();
  const second = start();
  second.begin("outdated", OUTDATED);
  second.wait();
  expect([listed.length, told]).toEqual([1, 1]);
  start().end("outdated");
  expect(listed).toEqual([]);
  const updated = start();
  updated.begin("outdated", OUTDATED);
  updated.wait();
  expect(told).toBe(2);
});

test.each<[person: string, act: (client: ReturnType<typeof start>) => void]>([
  ["has signed out here", ({ account }) => account.follow({ kind: "signed-out" })],
  [
    "leaves the window that said so",
    ({ account, window, comeToWindow }) => {
      comeToWindow();
      account.follow({ kind: "signed-out" }, true);
      window.hide();
    },
  ],
  [
    "has just opened the client",
    ({ account, comeToWindow }) => {
      account.follow({ kind: "signed-out" }, true);
      comeToWindow();
    },
  ],
  [
    "is back in at once",
    ({ account, signIn }) => {
      account.follow({ kind: "signed-out" }, true);
      signIn();
    },
  ],
])("it tells nothing to whoever %s", (_person, act) => {
  const client = start();
  client.signIn();
  act(client);
  client.wait();
  expect(told).toBe(0);
});
