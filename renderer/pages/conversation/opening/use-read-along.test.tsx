import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { createObservableValue } from "@/renderer/platform/state/observable";
import type { Sight } from "@/renderer/transcript/list/sight";
import { sampleMessage } from "@/renderer/transcript/rows/testing/sample-messages";
import { useReadAlong } from "./use-read-along";

const message = sampleMessage(1);

async function readAlong(snapshot: object) {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const chat = createObservableValue(snapshot);
  const first = { inView: {}, passed: {}, isAtEnd: true, isAsLed: true };
  const sight = createObservableValue<Sight | undefined>(first);
  const markPassed = vi.fn();
  const conversation = { ...chat, markPassed, noteUnseen() {} } as unknown as Conversation;
  const isInSight = createObservableValue(true);
  const needs = {
    sight,
    isInSight,
    isReading: true,
    isFollowing: () => true,
    leadToUnread: () => see(6),
  };
  const see = (last: number) =>
    sight.set({ inView: {}, passed: { to: sampleMessage(last).id }, isAtEnd: false, isAsLed: true });
  const { act } = await renderHook(() => useReadAlong(conversation, needs));
  await act(() => void vi.advanceTimersByTime(300));
  markPassed.mockClear();
  return { chat, isInSight, see, markPassed, act };
}

test("a chat that is only passed, as when a notification of another brings the window to the front, isn’t read", async () => {
  const { chat, isInSight, markPassed, act } = await readAlong({ isWhole: true, messages: [message] });
  await act(() => isInSight.set(false));
  const next = sampleMessage(2);
  await act(() => chat.set({ isWhole: true, messages: [message, next] }));
  for (const [sees, ms] of [
    [true, 299],
    [false, 1000],
    [true, 299],
  ] as const)
    await act(() => {
      isInSight.set(sees);
      vi.advanceTimersByTime(ms);
    });
  expect(markPassed).not.toHaveBeenCalled();
  await act(() => void vi.advanceTimersByTime(1));
  expect(markPassed.mock.calls).toEqual([[{ to: next.id }]]);
});

test.each([
  ["of an earlier run’s messages, once the chat is up to date", { isWhole: false, messages: [message] }],
  [
    "of an answer, once that is written",
    {
      isWhole: true,
      messages: [{ ...message, status: "in_progress", turnId: "turn" }],
      turnState: { activeTurn: { turnId: "turn" } },
    },
  ],
])("what somebody sees counts as read: %s", async (_case, first) => {
  const { chat, markPassed, act } = await readAlong(first);
  await act(() => chat.set({ isWhole: true, messages: [message] }));
  expect(markPassed.mock.calls).toEqual([[{ to: message.id }]]);
});

test("of many messages that come in one go, those that others push away at once don’t count as read", async () => {
  const { chat, see, markPassed, act } = await readAlong({ isWhole: true, messages: [message] });
  const messages = Array.from({ length: 9 }, (_, index) => sampleMessage(index + 1));
  await act(() => chat.set({ isWhole: true, messages }));
  await act(() => see(4));
  await act(() => void vi.advanceTimersByTime(300));
  expect(markPassed.mock.calls).toEqual([[{ to: sampleMessage(4).id }]]);
});
