import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { createObservableValue } from "@/renderer/platform/state/observable";
import type { Sight } from "@/renderer/transcript/list/sight";
import { sampleMessage } from "@/renderer/transcript/rows/testing/sample-messages";
import { useReadAlong } from "./use-read-along";

const message = sampleMessage(1);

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
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const chat = createObservableValue<object>(first);
  const markPassed = vi.fn();
  const needs = {
    sight: createObservableValue<Sight | undefined>({ inView: {}, passed: {}, isAtEnd: true, isAsLed: true }),
    isInSight: createObservableValue(true),
    isReading: true,
    isFollowing: () => true,
    leadToUnread() {},
  };
  const conversation = { ...chat, markPassed } as unknown as Conversation;
  const { act } = await renderHook(() => useReadAlong(conversation, needs));
  await act(() => void vi.advanceTimersByTime(300));
  markPassed.mockClear();
  await act(() => chat.set({ isWhole: true, messages: [message] }));
  expect(markPassed.mock.calls).toEqual([[{ to: message.id }]]);
});
