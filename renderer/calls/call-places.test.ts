/*
 * Goes through the rules for where a call is shown, one table for the window's own call and one
 * for the floating window. Each row names a situation and gives its input and the expected result.
 */
import { expect, test } from "vitest";
import type { ApplicationWindowState } from "@/renderer/platform/host/call-window";
import { type CallsInWindow, callFloats, placeOfCall } from "./call-places";

// The window's own call is in thread “a” throughout. Once it is over, a ring in “a” needs the chat
// back, while one in “b” doesn't.
test.each([
  ["in its open chat", { isOver: false, open: "a" }, "screen"],
  ["beside another chat", { isOver: false, open: "b" }, "beside"],
  ["that is over, until the person goes on", { isOver: true, open: "a" }, "screen"],
  ["that is over, and whose chat was left", { isOver: true, open: "b" }, "nowhere"],
  ["that is over while the next one rings there", { isOver: true, open: "a", rings: "a" }, "nowhere"],
  ["that is over while somebody else calls", { isOver: true, open: "a", rings: "b" }, "screen"],
])(
  "a call %s",
  (_name, { isOver, open, rings }: { isOver: boolean; open: string; rings?: string }, place) => {
    // Where a row has no `rings`, the set holds just undefined, which matches no thread.
    expect(placeOfCall({ threadId: "a", isOver }, open, new Set([rings]))).toBe(place);
  },
);

// A live call on its own screen needs the floating window when covered. A ring needs it as soon as
// the window isn't focused, even if the answer is in view.
test.each<[string, Partial<CallsInWindow>, ApplicationWindowState, boolean]>([
  ["a call beside another chat", { live: true }, "focused", true],
  ["a call on its own screen", { live: true, screenShown: true }, "focused", false],
  ["a call that the person sees past another window", { live: true, screenShown: true }, "uncovered", false],
  ["a call that another window covers", { live: true, screenShown: true }, "covered", true],
  ["a call that can be answered in front", { ringing: true, answerShown: true }, "focused", false],
  ["a call whose row is out of view", { ringing: true }, "focused", true],
  [
    "a call that rings while the person is elsewhere",
    { ringing: true, answerShown: true },
    "uncovered",
    true,
  ],
  ["no call", {}, "covered", false],
])("%s", (_name, calls, state, floats) => {
  const none = { live: false, ringing: false, screenShown: false, answerShown: false };
  expect(callFloats({ ...none, ...calls }, state)).toBe(floats);
});
