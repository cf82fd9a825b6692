import { beforeEach, describe, expect, test, vi } from "vitest";
import type { QuitPhase } from "@/src/main/lifecycle/quit";
import { createMainWindow } from "./main-window";

const runtime = await vi.hoisted(async () => {
  const { EventEmitter } = await import("node:events");

  class BrowserWindow extends EventEmitter {
    static opened: BrowserWindow[] = [];

    state: "hidden" | "shown" | "focused" | "closed" = "hidden";
    heard: string[] = [];
    opensWindow = (_details: { url: string }) => ({ action: "allow" });
    isCrashed = false;
    webContents = Object.assign(new EventEmitter(), {
      isCrashed: () => this.isCrashed,
      reload: () => {
        this.isCrashed = false;
      },
      session: new EventEmitter(),
      isDestroyed: () => this.state === "closed",
      send: (channel: string) => void this.heard.push(channel),
      setWindowOpenHandler: (handler: typeof this.opensWindow) => {
        this.opensWindow = handler;
      },
    });

    constructor() {
      super();
      BrowserWindow.opened.push(this);
    }

    isFullScreen = () => false;
    isMinimized = () => false;
    isVisible = () => this.state === "shown" || this.state === "focused";
    isDestroyed = () => this.state === "closed";
    loadURL = async () => {};
    bounds = { x: 100, y: 100, width: 900, height: 700 };
    getNormalBounds = () => this.bounds;
    center(): void {
      this.bounds = { ...this.bounds, x: 100, y: 100 };
    }
    focus = () => {};
    show(): void {
      this.state = "focused";
      this.emit("show");
    }
    showInactive(): void {
      this.state = "shown";
      this.emit("show");
    }
    hide(): void {
      this.state = "hidden";
    }

    /** What the button in the window's corner does. */
    close(): void {
      const preventDefault = vi.fn();
      this.emit("close", { preventDefault });
      if (preventDefault.mock.calls.length > 0) return;
      this.state = "closed";
      this.emit("closed");
    }
  }

  return {
    BrowserWindow,
    app: Object.assign(new EventEmitter(), { isPackaged: true, focus: () => {} }),
    screen: { getDisplayMatching: () => ({ workArea: { x: 0, y: 0, width: 1920, height: 1080 } }) },
    nativeTheme: { shouldUseDarkColors: false, on: () => {} },
    shell: { openExternal: vi.fn(async () => {}) },
    webContents: {},
    dialog: {},
    clipboard: {},
    ClipboardItem: {},
    Menu: {},
  };
});
vi.mock("electron", () => runtime);

const { app, BrowserWindow, shell } = runtime;

beforeEach(() => {
  vi.useFakeTimers();
  BrowserWindow.opened = [];
  app.removeAllListeners();
});

function startHost({ keepsRunning = true } = {}) {
  const host = { quitPhase: "running" as QuitPhase, onClosed: vi.fn() };
  const mainWindow = createMainWindow();
  mainWindow.onClosed(host.onClosed);
  const needs: Parameters<typeof mainWindow.open>[0] = {
    entry: "vesk://app/",
    displayName: "Vesk",
    pageSettings: {},
    capabilities: new Set(),
    bounds: { place: () => ({}), track: () => {} },
    launchTimes: { opened: () => {}, pageStarted: () => {} },
    menuCommands: { pick: () => {} },
    callWindow: { request: () => undefined, adopt: () => {} },
    keepsRunning: () => keepsRunning,
    quit: {
      phase: () => host.quitPhase,
      leavesToNextRun: () => host.quitPhase !== "running",
      onSaving: () => {},
      savePages: () => new Promise((resolve) => setTimeout(resolve, 1000)),
    },
    links: { openWebLink: () => {} },
    windowStatus: { showUnread: () => {} },
    appViews: { prewarm: () => {} },
  };
  const create = (options?: Parameters<typeof mainWindow.open>[1]) => mainWindow.open(needs, options);
  return { host, mainWindow: { ...mainWindow, create } };
}

const states = () => BrowserWindow.opened.map(({ state }) => state);
const firstPaint = () => BrowserWindow.opened.at(-1)?.emit("ready-to-show");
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
  expect(window?.heard).toContain("duvo:window-closed");
  app.emit("activate");
  expect(states()).toEqual(["focused"]);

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
    Object.assign(window ?? {}, { isCrashed: true, bounds: { x: 2500, y: 100, width: 900, height: 700 } });
    ask();
    expect(window).toMatchObject({ isCrashed: false, bounds: { x: 100 } });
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
  window?.close();
  window?.close();
  expect(states()).toEqual(["focused"]);
  await waitForLong();
  expect(mainWindow.window()).toBeUndefined();
  expect(host.onClosed).toHaveBeenCalledOnce();

  mainWindow.showApplication();
  mainWindow.showApplication();
  mainWindow.showWindow(false);
  app.emit("activate");
  expect(states()).toEqual(["closed", "focused"]);
});

test("what arrives before the first window opens no second one", () => {
  const { mainWindow } = startHost();
  app.emit("activate");
  mainWindow.showWindow(true);
  mainWindow.showApplication();
  mainWindow.create();
  expect(states()).toEqual(["hidden"]);
});

test("a page opens links in the system and no windows", () => {
  const { mainWindow } = startHost();
  mainWindow.create();
  const [window] = BrowserWindow.opened;
  for (const url of ["mailto:ada@example.com", "file:///etc/passwd", "vesk://app/"]) {
    expect(window?.opensWindow({ url })).toEqual({ action: "deny" });
  }
  expect(shell.openExternal).toHaveBeenCalledExactlyOnceWith("mailto:ada@example.com");
});
