/*
 * Plays several runs of the client against one simulated notification list. The list and the
 * folder last for a whole test, while each `start` makes a new window, account and notice, as a
 * restart would. What one run listed is known to the next only through the file "told", so the
 * order of the runs matters in each test.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { app } from "electron";
import { afterEach, beforeEach, expect, test } from "vitest";
import { playRun } from "@/src/main/lifecycle/testing/play-run";
import { PlayedWindow } from "@/src/main/lifecycle/testing/play-window";
import { createCutOffNotice } from "./cut-off-notice";

/**
 * With an empty body the joined text still ends in a full stop and a space.
 */
const OUTDATED = { title: "Time for an update", body: "" };
const SIGNED_OUT = "You’ve been signed out. Sign in again to get new messages.";

/** What the system lists. It outlives a run. */
let listed: string[];
/**
 * Counts only the notice's own removals, not the clearing at a sign-out.
 */
let removals: number;
let folder: string;

beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), "vesk-cut-off-"));
  listed = [];
  removals = 0;
});
afterEach(() => rmSync(folder, { recursive: true }));

function start({ isHidden = true } = {}) {
  const window = new PlayedWindow();
  const run = playRun(window.asHost);
  // By default the client counts as shown only while its window is visible. With `isHidden` false
  // it counts as shown even before that, as when it has just been opened.
  const isShown = () => !isHidden || window.isVisible();
  const notifications = {
    async tell({ title, body }: Readonly<{ title: string; body: string }>) {
      // A new notice takes the place of the old one, so the list holds one at most.
      listed = [`${title}. ${body}`];
    },
    remove() {
      listed = [];
      removals += 1;
    },
  };
  const mainWindow = { ...run.mainWindow, isShown };
  const tellOfCutOff = createCutOffNotice({
    ...{ ...run, mainWindow, notifications },
    file: join(folder, "told"),
  });
  return {
    ...{ ...run, tellOfCutOff, window },
    signOut(wasEnded = false, deletedUid?: string) {
      // Nothing of an ended account stays.
      listed = [];
      run.account.follow({ kind: "signed-out", deletedUid }, wasEnded);
    },
    comeToWindow() {
      window.show();
      // Showing the window isn't enough: the notice takes the person as present only on this
      // event.
      app.emit("browser-window-focus", {}, window);
    },
  };
}

test("whoever waits behind a closed window hears that the service has signed them out, until they come", () => {
  const first = start();
  first.signIn();
  first.signOut(true);
  expect(listed).toEqual([SIGNED_OUT]);
  const second = start();
  // This sign-out is no news in itself, but the file from the first run says that the notice was
  // still unseen.
  second.signOut();
  expect(listed).toEqual([SIGNED_OUT]);
  second.comeToWindow();
  expect(listed).toEqual([]);
  second.window.hide();
  start().signOut();
  // Coming to the window deleted the file, so the third run has nothing to repeat or remove.
  expect([listed, removals]).toEqual([[], 1]);
});

test("what keeps messages from whoever is signed in is told for as long as it does", () => {
  const first = start();
  // The service may answer before it is known who is signed in.
  first.tellOfCutOff(OUTDATED);
  // The cause is kept while no account is known, and told at the sign-in below.
  expect(listed).toEqual([]);
  first.signIn();
  expect(listed).toEqual(["Time for an update. "]);
  first.tellOfCutOff(undefined);
  expect(listed).toEqual([]);
  first.tellOfCutOff(OUTDATED);
  expect(listed).toHaveLength(1);
  // The next run is of another version.
  start().signIn();
  // The new run has no cause but finds the file, so it removes the notice.
  expect(listed).toEqual([]);
  start().signIn();
  // One removal came when the cause ended and one from the run after. The last run finds no file
  // and adds none.
  expect(removals).toBe(2);
});

test.each<[person: string, act: (client: ReturnType<typeof start>) => void]>([
  ["has signed out here", ({ signOut }) => signOut()],
  ["has deleted their account elsewhere", ({ signOut }) => signOut(true, "ada")],
  [
    "is signed out anyway",
    ({ signOut, tellOfCutOff }) => {
      signOut();
      tellOfCutOff(OUTDATED);
    },
  ],
  [
    "leaves the window that said so",
    ({ signOut, window, comeToWindow }) => {
      // The person is at the window when the sign-out comes, and hiding it later doesn't bring the
      // notice back.
      comeToWindow();
      signOut(true);
      window.hide();
    },
  ],
])("it tells nothing to whoever %s", (_person, act) => {
  const client = start();
  client.signIn();
  act(client);
  expect(listed).toEqual([]);
});

test("whoever has just opened the client reads it in the window that is about to show", () => {
  const client = start({ isHidden: false });
  client.signIn();
  client.tellOfCutOff(OUTDATED);
  expect(listed).toEqual([]);
  client.comeToWindow();
  client.window.hide();
  client.signOut(true);
  // The first notice was held back while the window was about to open, so there was nothing to
  // remove. After one visit a hidden window no longer counts as opening, and the sign-out is
  // listed.
  expect([listed, removals]).toEqual([[SIGNED_OUT], 0]);
});
