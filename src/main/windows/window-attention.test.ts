/*
 * Drives tellWindowAttention through a fake Electron whose idle time, lock state and events the
 * tests set by hand. What is sent to the page collects in told, so the tests can check both what
 * is sent and that nothing is sent twice. Counting the pending timers shows when the polling has
 * stopped.
 */
import type { BrowserWindow } from "electron";
import { beforeEach, expect, test, vi } from "vitest";
import type { WindowAttention } from "@/packages/desktop-contract/window";
import { createMoment } from "@/src/main/lifecycle/moment";
import { tellWindowAttention } from "./window-attention";

/**
 * Hoisted because vi.mock moves above the imports, and its factory needs this object by then.
 */
const runtime = await vi.hoisted(async () => {
  const { EventEmitter } = await import("node:events");
  const system = { idleSeconds: 0, isLocked: false, isInCall: false };
  const handlers = new Map<string, (request: object) => unknown>();
  return {
    system,
    handlers,
    app: new EventEmitter(),
    ipcMain: { handle: handlers.set.bind(handlers) },
    powerMonitor: {
      getSystemIdleTime: () => system.idleSeconds,
      getSystemIdleState: () => (system.isLocked ? "locked" : "active"),
    },
  };
});
vi.mock("electron", () => runtime);
const { system, app, handlers } = runtime;

beforeEach(() => {
  vi.useFakeTimers();
  // Every start adds listeners to the one shared app, so those of the last test would react as
  // well.
  app.removeAllListeners();
  Object.assign(system, { idleSeconds: 0, isLocked: false, isInCall: false });
});

function start() {
  const told: WindowAttention[] = [];
  const send = (_channel: string, attention: WindowAttention) => void told.push(attention);
  const window = { webContents: { send, isDestroyed: () => false } } as unknown as BrowserWindow;
  const lock = createMoment<[isLocked: boolean]>();
  tellWindowAttention(
    {
      isAuthorized: () => true,
      windowKind: () => "main",
      isAllowed: () => true,
      hasCapability: () => true,
      sendToSessionPages: () => {},
    },
    {
      mainWindow: { window: () => window, isShown: () => true, onShownChanged: () => {} },
      windowStatus: { inCall: () => system.isInCall },
      sleep: { onLockChanged: lock.listen },
    },
  );
  const ask = () => [...handlers.values()].at(-1)?.({});
  // Passes the same object that mainWindow.window() returns, because focus is compared by
  // identity.
  const focus = (hasFocus: boolean) => app.emit(`browser-window-${hasFocus ? "focus" : "blur"}`, {}, window);
  return { told, ask, focus, lock: lock.tell };
}

/** Nobody touches the computer meanwhile. */
async function rest(seconds: number): Promise<void> {
  // Idle time grows before the clock does, so a check that fires within this second sees the new
  // value.
  for (let second = 0; second < seconds; second++) {
    system.idleSeconds++;
    await vi.advanceTimersByTimeAsync(1000);
  }
}

test("a page hears when its window has been left untouched, and when somebody is back", async () => {
  const { told, focus } = start();
  focus(true);
  await rest(200);
  system.idleSeconds = 0;
  // The check set at focus fires during this rest, finds the touch at 200 seconds, sends nothing
  // and waits only for the time that is left.
  await rest(299);
  expect(told.map(({ untouched }) => untouched)).toEqual([false]);
  // 299 idle seconds are still too few, 301 are enough.
  await rest(2);
  expect(told.at(-1)).toMatchObject({ focused: true, untouched: true });
  await rest(1000);
  system.idleSeconds = 0;
  // While untouched, the state is polled once a second, so a return is noticed within that time.
  await vi.advanceTimersByTimeAsync(1000);
  expect(told.map(({ untouched }) => untouched)).toEqual([false, true, false]);

  // Who listens to others needs no hands.
  system.isInCall = true;
  // The call counts as presence, which is the third message. The polling goes on, so the end of
  // the call shows a second later.
  await rest(1000);
  expect(told).toHaveLength(3);
  system.isInCall = false;
  await rest(1);
  expect(told.at(-1)).toMatchObject({ untouched: true });

  focus(false);
  expect(told.at(-1)).toMatchObject({ focused: false });
  // Without focus and without a lock there is nothing left to wait for.
  expect(vi.getTimerCount()).toBe(0);
});

test("a page that starts behind a screen saver hears of its end, of which the system tells nothing", async () => {
  system.isLocked = true;
  const { told, ask } = start();
  // The answer is remembered as what the page knows, so the polls that follow stay silent until
  // the lock ends.
  expect(ask()).toMatchObject({ locked: true });
  await vi.advanceTimersByTimeAsync(5000);
  expect(told).toEqual([]);
  system.isLocked = false;
  await vi.advanceTimersByTimeAsync(1000);
  expect(told).toMatchObject([{ locked: false }]);
  expect(vi.getTimerCount()).toBe(0);
});

test("a locked screen is told at once, and costs nothing until it is unlocked", async () => {
  const { told, focus, lock } = start();
  focus(true);
  lock(true);
  expect(told.at(-1)).toMatchObject({ locked: true });
  // A lock that came as an event also ends with one, so no polling is needed, even with the focus.
  expect(vi.getTimerCount()).toBe(0);
  lock(false);
  expect(told.at(-1)).toMatchObject({ locked: false });
});
