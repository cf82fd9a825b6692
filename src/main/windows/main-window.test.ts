import { beforeEach, describe, expect, test, vi } from "vitest";
import type { QuitPhase } from "@/src/main/lifecycle/quit";
import { createMainWindow } from "./main-window";

/**
 * `vi.mock` is lifted above the imports, so the object that its factory returns has to be made
 * earlier still. Static imports aren't ready at that point, which is why the modules are imported
 * inside.
 */
const runtime = await vi.hoisted(async () => {
  const { EventEmitter } = await import("node:events");
  const { PlayedWindow } = await import("@/src/main/lifecycle/testing/play-window");
  return {
    BrowserWindow: PlayedWindow,
    app: Object.assign(new EventEmitter(), { isPackaged: true, focus: () => {} }),
    screen: { getDisplayMatching: () => ({ workArea: { x: 0, y: 0, width: 1920, height: 1080 } }) },
    nativeTheme: { shouldUseDarkColors: false, on: () => {} },
    shell: { openExternal: vi.fn(async () => {}) },
    webContents: {},
    dialog: {},
  };
});
vi.mock("electron", () => runtime);

const { app, BrowserWindow, shell } = runtime;

beforeEach(() => {
  vi.useFakeTimers();
  BrowserWindow.opened = [];
  // `createMainWindow` listens for `activate` on this shared `app`. Without the removal, the main
  // windows of earlier tests would answer a Dock click too and open windows of their own.
  app.removeAllListeners();
});

function startHost({ keepsRunning = true } = {}) {
  // Returns undefined unless a test says otherwise, which means that there is nothing to ask about
  // and a closing window goes straight on to saving.
  const askAboutUnsaved = vi.fn<() => Promise<boolean> | undefined>();
  const host = {
    quitPhase: "running" as QuitPhase,
    onClosed: vi.fn(),
    openWebLink: vi.fn(),
    askAboutUnsaved,
  };
  const mainWindow = createMainWindow();
  mainWindow.onClosed(host.onClosed);
  const needs: Parameters<typeof mainWindow.open>[0] = {
    entry: "vesk://app/",
    displayName: "Vesk",
    pageSettings: {},
    capabilities: new Set(),
    bounds: { place: () => ({}), track: () => {} },
    launchTimes: { opened: () => {}, pageStarted: () => {} },
    menuCommands: { pick: () => {}, claimed: () => [] },
    callWindow: { request: () => undefined, adopt: () => {} },
    askAboutUnsaved,
    keepsRunning: () => keepsRunning,
    quit: {
      phase: () => host.quitPhase,
      // With any phase but "running", a wish to see the window is left to the next run and nothing
      // opens.
      leavesToNextRun: () => host.quitPhase !== "running",
      onSaving: () => {},
      // Takes a second of the fake clock, which leaves a test room to close the window again or
      // ask for it while the saving goes on.
      savePages: () => new Promise((resolve) => setTimeout(resolve, 1000)),
      finishWork: async () => {},
    },
    links: host,
    windowStatus: { showUnread: () => {} },
    appViews: { prewarm: () => {} },
  };
  const create = (options?: Parameters<typeof mainWindow.open>[1]) => mainWindow.open(needs, options);
  return { host, mainWindow: { ...mainWindow, create } };
}

const states = () => BrowserWindow.opened.map(({ state }) => state);
const firstPaint = () => BrowserWindow.opened.at(-1)?.emit("ready-to-show");
/**
 * Runs out both the 500 ms that a loaded page gets to paint and the 1000 ms of `savePages`, along
 * with the promises between them.
 */
const waitForLong = () => vi.runAllTimersAsync();

describe.each([
  [{}, "focused"],
  [{ focus: false }, "shown"],
  [{ hidden: true }, "hidden"],
])("a window that is created with %j is %s", (options, state) => {
  test.each([
    ["when its page has painted", firstPaint],
    ["when its page loads and is never said to have painted", waitForLong],
  ])("%s", async (_, pageIsThere) => {
    const { mainWindow } = startHost();
    mainWindow.create(options);
    expect(states()).toEqual(["hidden"]);
    await pageIsThere();
    expect(states()).toEqual([state]);
  });
});

test("a window that the person closes while its page loads doesn't come back by itself", async () => {
  const { mainWindow } = startHost();
  mainWindow.create();
  // This shows the window ahead of its first paint, which ends the wait in `showWhenPainted`. The
  // later paint and timer then find nothing left to do.
  mainWindow.showApplication();
  BrowserWindow.opened[0]?.close();
  firstPaint();
  await waitForLong();
  expect(states()).toEqual(["hidden"]);
});

test("closing hides the window while the client keeps running, and a click on the Dock brings it back", () => {
  const { host, mainWindow } = startHost();
  mainWindow.create();
  firstPaint();
  const [window] = BrowserWindow.opened;

  window?.close();
  expect(states()).toEqual(["hidden"]);
  expect(window?.webContents.sent).toContainEqual(["duvo:window-closed"]);
  expect(mainWindow.isPutAway()).toBe(true);
  app.emit("activate");
  expect(states()).toEqual(["focused"]);
  expect(mainWindow.isPutAway()).toBe(false);

  // In this phase the close goes through at once, without hiding or saving.
  host.quitPhase = "ready";
  window?.close();
  expect(states()).toEqual(["closed"]);
});

test("whoever asks for the client sees no page that has ended or lies on a display that is gone, and while it quits none", () => {
  const { host, mainWindow } = startHost();
  mainWindow.create();
  firstPaint();
  const [window] = BrowserWindow.opened;
  const ways = [mainWindow.showApplication, () => mainWindow.showWindow(true), () => app.emit("activate")];
  for (const ask of ways) {
    // The work area is 1920 wide, so at 2500 the window lies wholly outside it.
    window?.setPosition(2500, 100);
    window?.webContents.end("crashed");
    ask();
    expect(window).toMatchObject({ webContents: { isRunning: true }, bounds: { x: 100 } });
  }
  window?.close();
  host.quitPhase = "saving";
  for (const ask of ways) ask();
  expect(states()).toEqual(["hidden"]);
});

test("a window that really closes gives the pages time to save, and is followed by a new one on demand", async () => {
  const { host, mainWindow } = startHost({ keepsRunning: false });
  mainWindow.create();
  firstPaint();
  const [window] = BrowserWindow.opened;
  // The person keeps what they were filling in.
  host.askAboutUnsaved.mockResolvedValueOnce(false);
  window?.close();
  await waitForLong();
  expect(states()).toEqual(["focused"]);
  window?.close();
  // The second close falls into the saving that the first one began and must not start another, or
  // `onClosed` could be told twice.
  window?.close();
  expect(states()).toEqual(["hidden"]);
  await waitForLong();
  expect(mainWindow.window()).toBeUndefined();
  expect(host.onClosed).toHaveBeenCalledOnce();

  // The first call opens the new window, and the second finds it and brings it up before it has
  // painted. The other two ways leave it as it is.
  mainWindow.showApplication();
  mainWindow.showApplication();
  mainWindow.showWindow(false);
  app.emit("activate");
  expect(states()).toEqual(["closed", "focused"]);
});

test("a window that somebody asks for while it saves its work stays", async () => {
  const { mainWindow } = startHost({ keepsRunning: false });
  mainWindow.create();
  firstPaint();
  BrowserWindow.opened[0]?.close();
  // Asking clears the pending `saving`, so when the pages are done the window no longer closes.
  // The next close starts a saving of its own.
  mainWindow.showApplication();
  await waitForLong();
  expect(states()).toEqual(["focused"]);
  BrowserWindow.opened[0]?.close();
  await waitForLong();
  expect(states()).toEqual(["closed"]);
});

test("a window counts as shown once it is on its way, but not one that opens hidden", () => {
  for (const hidden of [false, true]) {
    const { mainWindow } = startHost();
    mainWindow.create({ hidden });
    expect(mainWindow.isShown()).toBe(!hidden);
    mainWindow.showApplication();
    expect(mainWindow.isShown()).toBe(true);
  }
});

test("a window that somebody asked for while the client was starting doesn't open hidden", () => {
  const { mainWindow } = startHost();
  // Nothing can open yet, but the wish is remembered and overrides `hidden` in the `open` that
  // follows.
  mainWindow.showWindow(true);
  mainWindow.create({ hidden: true });
  firstPaint();
  expect(states()).toEqual(["focused"]);
});

test("what arrives before the first window opens no second one", () => {
  const { mainWindow } = startHost();
  app.emit("activate");
  mainWindow.showWindow(true);
  mainWindow.showApplication();
  mainWindow.create();
  expect(states()).toEqual(["hidden"]);
});

test("a page opens the client's own links here, others in the system, and no windows", () => {
  const { host, mainWindow } = startHost();
  mainWindow.create();
  const [window] = BrowserWindow.opened;
  const own = "https://vesk.example/try/packing-list";
  for (const url of [own, "mailto:ada@example.com", "file:///etc/passwd", "vesk://app/"]) {
    expect(window?.webContents.open({ url })).toEqual({ action: "deny" });
  }
  expect(shell.openExternal).toHaveBeenCalledExactlyOnceWith("mailto:ada@example.com");
  expect(host.openWebLink).toHaveBeenCalledExactlyOnceWith(own);
});
