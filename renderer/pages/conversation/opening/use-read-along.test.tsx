import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { createObservableValue } from "@/renderer/platform/state/observable";
import type { Sight } from "@/renderer/transcript/list/sight";
import { sampleMessage } from "@/renderer/transcript/rows/testing/sample-messages";
import { useReadAlong } from "./use-read-along";

test("what somebody sees of an earlier run’s messages counts as read once the chat is up to date", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const message = sampleMessage(1);
  const chat = createObservableValue({ status: "restored", messages: [message] });
  const markPassed = vi.fn();
  const needs = {
    sight: createObservableValue<Sight | undefined>({ inView: {}, passed: {}, isAtEnd: true, isAsLed: true }),
    isInSight: createObservableValue(true),
    isReading: true,
    isFollowing: () => true,
    openUnread() {},
  };
  const conversation = { ...chat, markPassed } as unknown as Conversation;
  const { act } = await renderHook(() => useReadAlong(conversation, needs));
  await act(() => void vi.advanceTimersByTime(300));
  markPassed.mockClear();
  await act(() => chat.set({ ...chat.getSnapshot(), status: "live" }));
  expect(markPassed.mock.calls).toEqual([[{ to: message.id }]]);
});
