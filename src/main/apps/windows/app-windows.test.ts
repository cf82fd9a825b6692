/*
 * Checks the popped-out app windows against played Electron windows on one display of fixed size.
 * `startHost` stands for one run of the client: it signs in, which brings saved windows back, and
 * hands out the means to close and save. A second `startHost` in the same test is the next run,
 * and shares with the first only the JSON file and the static list of opened windows. What is
 * saved arrives later than the call that caused it, so the file is polled.
 */
import { mkdtemp, readFile, rm, writeFile } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { WebContents } from "electron";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { playRun } from "@/src/main/lifecycle/testing/play-run";
import { PlayedWindow } from "@/src/main/lifecycle/testing/play-window";
import { createAppWindows } from "./app-windows";

const display = { workArea: { x: 0, y: 25, width: 1600, height: 975 } };
// Vitest lifts this above the imports, so the factory fetches `PlayedWindow` itself, and `display`
// is read only once a window asks for it.
vi.mock("electron", async () => ({
  BrowserWindow: (await import("@/src/main/lifecycle/testing/play-window")).PlayedWindow,
  app: {},
  webContents: { getAllWebContents: () => [] },
  screen: {
    getCursorScreenPoint: () => ({ x: 0, y: 0 }),
    getDisplayNearestPoint: () => display,
    getDisplayMatching: () => display,
  },
}));

let folder: string;
let file: string;
let hosts: ReturnType<typeof playRun>[];
beforeEach(async () => {
  // The list is static and would carry windows over from the test before.
  PlayedWindow.opened = [];
  hosts = [];
  folder = await mkdtemp(join(tmpdir(), "vesk-app-windows-"));
  file = join(folder, "app-windows.json");
});
afterEach(async () => {
  // Their last saves may still be on the way into the folder.
  await Promise.all(hosts.map((host) => host.saveForQuit()));
  await rm(folder, { recursive: true });
});

function startHost() {
  const onClosed = vi.fn();
  const run = playRun();
  const created = createAppWindows({
    ...run,
    entry: "vesk://app/",
    file,
    displayName: "Vesk",
    pageSettings: {},
    appViews: { closeOwnedBy: onClosed },
  });
  hosts.push(run);
  // Comes after `createAppWindows`, whose `restore` has to be registered by the time the account
  // resumes.
  run.signIn();
  const { account, endAccount: closeAll, saveForQuit } = run;
  const appWindows = { ...created, account, closeAll, saveForQuit };
  const last = () => {
    const window = PlayedWindow.opened.at(-1);
    if (!window) throw new Error("No window was opened");
    return { window, page: window.webContents.asHost() };
  };
  return { appWindows, onClosed, last };
}

/**
 * Rejects while there is no file yet, which `expect.poll` takes as a reason to try again.
 */
const saved = async () => JSON.parse(await readFile(file, "utf8"));
const CHECKLIST = { threadId: "trip", appId: "checklist" };

test("at the display's edge the app opens beside its widget, and settles where the window was dragged", async () => {
  const { appWindows, last } = startHost();
  appWindows.open(CHECKLIST);
  const { window, page } = last();
  expect(window.address).toBe("vesk://app/popout/trip/checklist?mode=widget");
  // Centred in the work area: x is (1600 - 180) / 2 = 710, and y is 25 + (975 - 224) / 2 = 400.5,
  // rounded to 401.
  expect(window.bounds).toEqual({ x: 710, y: 401, width: 180, height: 224 });
  // A move without a start has no origin to count from and changes nothing.
  appWindows.drag(page, "move", 0, 0);
  appWindows.drag(page, "start", 10, 10);
  // Travels 690 and 390.4 from the start, so 710 becomes 1400 and 401 becomes 791.4, rounded to
  // 791.
  appWindows.drag(page, "move", 700, 400.4);
  expect(window.bounds).toMatchObject({ x: 1400, y: 791 });

  window.webContents.zoom = 2;
  // Room for both: the app reaches further left and up than the widget did.
  expect(appWindows.setMode(page, "app")).toEqual({
    shift: { x: 80, y: 177.5 },
    target: { x: 0, y: 0, width: 180, height: 282 },
  });
  // The app of 360 by 564 is pushed back inside the display to 1240, 436. The widget still reaches
  // down to 791 + 224 = 1015, so the shared room is 1015 - 436 = 579 high. The page was told half
  // of each distance because its zoom is 2.
  expect(window.bounds).toEqual({ x: 1240, y: 436, width: 360, height: 579 });
  appWindows.drag(page, "start", 0, 0);
  appWindows.drag(page, "move", -240, -36);
  appWindows.settle(page);
  const bounds = { x: 1000, y: 400, width: 360, height: 564 };
  expect(window).toMatchObject({ bounds, minimum: [240, 240], isResizable: true });
  await expect
    .poll(saved)
    .toEqual([{ ...CHECKLIST, bounds, mode: "app", appSize: { width: 360, height: 564 } }]);

  // Resized by hand: the switch to the widget has to remember 500 as the app's width.
  window.setBounds({ ...bounds, width: 500 });
  appWindows.setMode(page, "widget");
  appWindows.settle(page);
  expect(window).toMatchObject({ bounds: { x: 1000, y: 400, width: 180, height: 224 }, isResizable: false });
  appWindows.setMode(page, "app");
  expect(window.bounds.width).toBe(500);
  // The new document knows nothing of the switch.
  await window.loadURL("vesk://app/popout/trip/checklist?mode=widget");
  // The navigation has already ended the switch, so this late settle must not bring the app's size
  // back.
  appWindows.settle(page);
  expect(window.bounds).toEqual({ x: 1000, y: 400, width: 180, height: 224 });
  expect(() => appWindows.setMode({} as WebContents, "app")).toThrow("No widget window for this page");
});

test("on Windows an app is resized by its edges, down to its least size, and moved by all else", () => {
  const { platform } = process;
  Object.defineProperty(process, "platform", { value: "win32" });
  onTestFinished(() => void Object.defineProperty(process, "platform", { value: platform }));
  const { appWindows, last } = startHost();
  appWindows.open(CHECKLIST);
  const { window, page } = last();
  const drag = (from: readonly [number, number], to: readonly [number, number]) => {
    appWindows.drag(page, "start", ...from);
    appWindows.drag(page, "move", ...to);
    return window.bounds;
  };
  // A widget keeps its size.
  expect(drag([710, 500], [700, 500])).toEqual({ x: 700, y: 401, width: 180, height: 224 });
  appWindows.setMode(page, "app");
  appWindows.settle(page);
  // Held 1 px inside the right edge, so only the width follows, 360 + 100; the 100 px downwards
  // are ignored.
  expect(drag([1059, 500], [1159, 600])).toEqual({ x: 700, y: 401, width: 460, height: 564 });
  // Near the top left corner both edges follow, while the right one stays at 1160 and the bottom
  // one at 965.
  expect(drag([709, 402], [609, 502])).toEqual({ x: 600, y: 501, width: 560, height: 464 });
  // Pulling the left edge 900 px would leave no width, so it stops at the least, 240, with the
  // right edge still at 1160: x is 920.
  expect(drag([600, 700], [1500, 700])).toEqual({ x: 920, y: 501, width: 240, height: 464 });
  // 19 px below the top is no longer an edge, so the window moves by -10 and -20.
  expect(drag([1000, 520], [990, 500])).toEqual({ x: 910, y: 481, width: 240, height: 464 });
});

test("an app has one window, and what ends in it is told to the apps' host", async () => {
  const { appWindows, onClosed, last } = startHost();
  appWindows.open(CHECKLIST);
  appWindows.open({ ...CHECKLIST, threadId: "home" });
  const { window, page } = last();
  expect(PlayedWindow.opened).toHaveLength(1);
  expect(window).toMatchObject({
    state: "focused",
    address: "vesk://app/popout/home/checklist?mode=widget",
  });
  expect(appWindows.pages()).toEqual([page]);
  // The loads have told the host too, as each new document closes what the old one owned; only the
  // closing counts below.
  onClosed.mockClear();
  window.destroy();
  expect(onClosed).toHaveBeenCalledWith(page);
  expect(appWindows.pages()).toEqual([]);
  await expect.poll(saved).toEqual([]);
});

test("windows come back after a quit, also to whoever hasn't signed out, but not after a sign-out", async () => {
  const before = startHost();
  before.appWindows.open(CHECKLIST);
  before.appWindows.open({ threadId: "trip", appId: "clock" });
  await before.appWindows.saveForQuit();
  for (const window of PlayedWindow.opened) window.destroy();
  PlayedWindow.opened = [];

  const after = startHost();
  const addresses = [
    "vesk://app/popout/trip/checklist?mode=widget",
    "vesk://app/popout/trip/clock?mode=widget",
  ];
  expect(PlayedWindow.opened.map(({ address }) => address)).toEqual(addresses);
  const isClosed = ({ state }: PlayedWindow) => state === "closed";
  // With `mayReturn` the file isn't emptied, and the save that follows the sign-out leaves it as
  // it is, since there is no account to save for.
  after.appWindows.closeAll({ mayReturn: true });
  expect(PlayedWindow.opened.every(isClosed)).toBe(true);
  after.appWindows.account.follow({ kind: "signed-out" });
  await after.appWindows.saveForQuit();
  PlayedWindow.opened = [];

  const last = startHost();
  expect(PlayedWindow.opened.map(({ address }) => address)).toEqual(addresses);
  // Without `mayReturn` the saved list is overwritten with an empty one.
  last.appWindows.closeAll();
  expect(PlayedWindow.opened.every(isClosed)).toBe(true);
  await expect.poll(saved).toEqual([]);
});

test("saved windows come back on a display that is there, and unreadable ones are left out", async () => {
  const bounds = { x: 30, y: 40, width: 300, height: 400 };
  // Each differs from a good entry in one way: its width, its mode, a path as app id, an
  // additional key, or being no object.
  const broken = [
    { ...CHECKLIST, bounds: { ...bounds, width: 100 } },
    { ...CHECKLIST, bounds, mode: "full" },
    { ...CHECKLIST, appId: "../settings", bounds },
    { ...CHECKLIST, bounds, url: "https://elsewhere.example" },
    "text",
  ];
  // At x 9000 it lies off the 1600 px display, so it opens centred instead, at the widget's size.
  const gone = { threadId: "trip", appId: "clock", mode: "widget", bounds: { ...bounds, x: 9000 } };
  await writeFile(file, JSON.stringify([...broken, { ...CHECKLIST, bounds }, gone]));
  startHost();
  expect(PlayedWindow.opened.map((window) => window.bounds)).toEqual([
    bounds,
    { x: 710, y: 401, width: 180, height: 224 },
  ]);

  await writeFile(file, "{");
  startHost();
  // Still the two from before: a file that isn't JSON opens nothing and doesn't stop the start.
  expect(PlayedWindow.opened).toHaveLength(2);
});
