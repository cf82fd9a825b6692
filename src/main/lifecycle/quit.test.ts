import { EventEmitter } from "node:events";
import type { App, AutoUpdater } from "electron";
import { expect, test, vi } from "vitest";
import { handleQuit } from "./quit";

function setUp() {
  const emitter = new EventEmitter();
  const updater = new EventEmitter();
  const ends = vi.fn();
  const quit = () => {
    let isHeld = false;
    const preventDefault = () => {
      isHeld = true;
    };
    emitter.emit("before-quit", { preventDefault });
    if (!isHeld) ends();
  };
  let finishSave = () => {};
  const save = vi.fn(() => new Promise<void>((resolve) => (finishSave = resolve)));
  let settleSystemLists = () => {};
  const onSessionEnd = vi.fn(() => expect(ends).not.toHaveBeenCalled());
  const { phase, onSaving, onSettling, ...moments } = handleQuit({
    app: Object.assign(emitter, { quit }) as unknown as App,
    updater: updater as unknown as AutoUpdater,
    run: { quit: () => {} },
    savePages: () => Promise.reject(new Error("The disk is full")),
    keepsRunning: () => true,
  });
  onSaving(save);
  onSettling(() => new Promise((resolve) => (settleSystemLists = resolve)));
  moments.onSessionEnd(onSessionEnd);
  const settle = async () => {
    finishSave();
    settleSystemLists();
    await expect.poll(phase).toBe("ready");
  };
  const endSession = () => {
    const window = new EventEmitter();
    emitter.emit("browser-window-created", {}, window);
    const preventDefault = vi.fn();
    window.emit("query-session-end", { preventDefault });
    return preventDefault.mock.calls.length > 0;
  };
  return {
    quit,
    updater,
    ends,
    save,
    finishSave: () => finishSave(),
    phase,
    settle,
    endSession,
    onSessionEnd,
  };
}

test("a quit waits for what has to be saved, however often it is asked for, and then happens once", async () => {
  const { quit, ends, save, settle } = setUp();
  quit();
  quit();
  expect(ends).not.toHaveBeenCalled();
  await settle();
  expect([ends.mock.calls.length, save.mock.calls.length]).toEqual([1, 1]);
});

test("an update saves once, before its quit, and lets the windows close", async () => {
  const { quit, updater, ends, save, phase, settle } = setUp();
  updater.emit("before-quit-for-update");
  expect(phase()).toBe("saving");
  await settle();
  expect(ends).not.toHaveBeenCalled();
  updater.emit("before-quit-for-update");
  quit();
  expect([ends.mock.calls.length, save.mock.calls.length]).toEqual([1, 1]);
});

test("the end of a Windows session waits for what has to be saved, and for nothing that takes longer", async () => {
  const { quit, endSession, ends, save, finishSave, onSessionEnd } = setUp();
  quit();
  expect([endSession(), endSession()]).toEqual([true, true]);
  expect(ends).not.toHaveBeenCalled();
  finishSave();
  await expect.poll(() => ends.mock.calls.length).toBe(1);
  expect([save.mock.calls.length, onSessionEnd.mock.calls.length]).toEqual([1, 1]);
  expect(endSession()).toBe(false);
});
