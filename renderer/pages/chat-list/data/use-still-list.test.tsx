/*
 * Checks with fake timers that a reordered list keeps its old order until the pointer has rested,
 * while the chats' own fields and newcomers show at once.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { Thread } from "@/renderer/chat/model/thread";
import { sampleList, sampleThread } from "@/renderer/threads/testing/sample-threads";
import { useStillList } from "./use-still-list";

test("a chat rises with its message once the hand rests, and is up to date before that", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const chat = (id: string, fields: Partial<Thread> = {}) => sampleThread(id, fields);
  const { result, rerender, act } = await renderHook(
    (threads: readonly Thread[] = []) => useStillList(sampleList(threads)),
    { initialProps: [chat("maya"), chat("theo"), chat("rose")] },
  );
  const shown = () => result.current.threads.map(({ id, unreadCount }) => `${id} ${unreadCount}`).join(", ");

  // Somebody new has written, too.
  await rerender([chat("noor"), chat("rose", { unreadCount: 1 }), chat("maya"), chat("theo")]);
  // The held order is maya, theo, rose. Noor isn't in it and keeps her new place, and rose shows
  // her new count without rising.
  expect(shown()).toBe("noor 0, maya 0, theo 0, rose 1");
  await act(() => void vi.advanceTimersByTime(400));
  dispatchEvent(new PointerEvent("pointermove"));
  await act(() => void vi.advanceTimersByTime(400));
  expect(shown()).toBe("noor 0, maya 0, theo 0, rose 1");
  // The pointer moved 400 ms after the change, which started the wait again: 800 ms in all weren't
  // enough, but 500 since the move are.
  await act(() => void vi.advanceTimersByTime(100));
  expect(shown()).toBe("noor 0, rose 1, maya 0, theo 0");

  await rerender([chat("theo", { isPinned: true }), chat("noor"), chat("rose"), chat("maya")]);
  expect(shown()).toBe("theo 0, noor 0, rose 0, maya 0");
});
