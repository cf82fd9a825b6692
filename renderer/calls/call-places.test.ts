import { expect, test } from "vitest";
import type { ApplicationWindowState } from "@/renderer/platform/host/call-window";
import { type CallsInWindow, callFloats } from "./call-places";

test.each<[string, Partial<CallsInWindow>, ApplicationWindowState, boolean]>([
  ["a call beside another chat", { live: true }, "focused", true],
  ["a call on its own screen", { live: true, screenShown: true }, "focused", false],
  ["a call that the person sees past another window", { live: true, screenShown: true }, "uncovered", false],
  ["a call that another window covers", { live: true, screenShown: true }, "covered", true],
  ["a call that rings in front", { ringing: true }, "focused", false],
  ["a call that rings while the person is elsewhere", { ringing: true }, "uncovered", true],
  ["no call", {}, "covered", false],
])("%s", (_name, calls, state, floats) => {
  const none = { live: false, ringing: false, screenShown: false };
  expect(callFloats({ ...none, ...calls }, state)).toBe(floats);
});
