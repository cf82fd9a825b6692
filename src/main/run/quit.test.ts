/*
 * Drives the quit handling with plain event emitters in place of the runtime and its updater, and
 * counts the quits that get through. One save stays open until a test lets it finish and another
 * fails, so the tests can look at the phase in between and after.
 */
import { EventEmitter } from "node:events";
import type { App, AutoUpdater } from "electron";
import { expect, test, vi } from "vitest";
import { handleQuit } from "./quit";

function setUp() {
  const emitter = new EventEmitter();
  const updater = new EventEmitter();
  const ends = vi.fn();
  // Stands in for the runtime's quit. Listeners run before emit returns, so isHeld already tells
  // whether one of them called preventDefault. The handler's own app.quit() comes through here
  // too.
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
  const { phase } = handleQuit({
    app: Object.assign(emitter, { quit }) as unknown as App,
    updater: updater as unknown as AutoUpdater,
    saves: [save, () => Promise.reject(new Error("The disk is full"))],
    keepsRunning: () => true,
    onWillQuit: () => {},
  });
  const settle = async () => {
    finishSave();
    await expect.poll(phase).toBe("ready");
  };
  return { quit, updater, ends, save, phase, settle };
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
  // The phase is ready by now, so neither this nor the quit after it may start a second save.
  updater.emit("before-quit-for-update");
  quit();
  expect([ends.mock.calls.length, save.mock.calls.length]).toEqual([1, 1]);
});
