/*
 * Follows the mute between a call's button and the headset. What the system is told and which
 * controls are pressed go into one list, so the tests check their order as well as their number.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { createInputMute } from "./input-mute";

const heard: string[] = [];
/** Every listener that the system ever got. */
const listeners: ((muted: boolean) => void)[] = [];
const native = {
  observeInputMute: vi.fn((listener: (muted: boolean) => void) => {
    listeners.push(listener);
    return () => void heard.push("stopped");
  }),
  setInputMuted: vi.fn((muted: boolean) => void heard.push(muted ? "told muted" : "told open")),
};
/**
 * Reaches the latest listener, even after its observation has stopped.
 */
const press = (muted: boolean) => listeners.at(-1)?.(muted);

beforeEach(() => {
  heard.length = 0;
  listeners.length = 0;
});

const call = (muted: boolean, canMute = true) => ({ muted, canMute, group: true });
const createMute = () => createInputMute(native, (control) => void heard.push(control));

test("a press on the headset is one on the call's button, until the call ends", () => {
  const mute = createMute();
  mute.show(null);
  mute.show(call(true));
  press(false);
  mute.show(call(false));
  press(true);
  mute.show(null);
  press(false);
  // The press to open already set the system's state, so showing the open call tells it nothing.
  // The end opens the input before it stops listening, and the press after that is ignored.
  expect(heard).toEqual(["told muted", "unmute", "mute", "told open", "stopped"]);

  heard.length = 0;
  mute.show(call(false));
  // The first call's listener reports during the second call, and its outdated number keeps it
  // from pressing anything.
  listeners[0]?.(true);
  expect(heard).toEqual([]);
});

test("while the call can't change its mute, a press has no effect, but whoever mutes themselves before it begins stays so", () => {
  const mute = createMute();
  mute.show(call(false, false));
  press(true);
  expect(heard).toEqual(["told open"]);
  mute.show(call(true, false));
  press(true);
  press(false);
  // Muting agrees with the call shown as muted and is passed on. Opening doesn't, so the system is
  // set back to muted.
  expect(heard.slice(1)).toEqual(["mute", "told muted"]);
});

test("a headset that can't be followed leaves the call alone until the next one", () => {
  const mute = createMute();
  native.observeInputMute.mockImplementationOnce(() => {
    throw new Error("no headset");
  });
  // The failure is remembered until the call ends, so the second showing doesn't try again.
  mute.show(call(true));
  mute.show(call(false));
  mute.show(null);
  expect(heard).toEqual([]);
  native.setInputMuted.mockImplementationOnce(() => {
    throw new Error("busy");
  });
  mute.show(call(true));
  // The system has not taken it, so it is told again.
  mute.show(call(true));
  expect(heard).toEqual(["told muted"]);
});
