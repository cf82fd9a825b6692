/*
 * Checks when chats may change places under a moving pointer, with `useHeldPlaces` feeding
 * `atPlaces` as its caller would. Fake timers let the rest be measured to the millisecond.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { Thread } from "@/renderer/chat/model/thread";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import { atPlaces } from "./chat-list-entries";
import { useHeldPlaces } from "./use-held-places";

test("a chat rises once the hand has rested for as long as one reads a row, and one that is pinned at once", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const chat = (id: string, fields: Partial<Thread> = {}) => sampleThread(id, fields);
  const { result, rerender, act } = await renderHook(
    (threads: readonly Thread[] = []) => atPlaces(threads, useHeldPlaces(threads, undefined)),
    { initialProps: [chat("maya"), chat("theo"), chat("rose")] },
  );
  const shown = () => result.current.map(({ id }) => id).join(" ");
  // The hand has to be moving before the order changes, or there would be nothing to wait for.
  dispatchEvent(new PointerEvent("pointermove"));

  // Somebody new has written, too, and the person has begun a chat.
  await rerender([
    chat("new"),
    chat("noor", { unreadCount: 1 }),
    chat("rose", { unreadCount: 1 }),
    chat("maya"),
    chat("theo"),
  ]);
  await act(() => void vi.advanceTimersByTime(1900));
  // Starts the wait over: 3800 ms after the change, only 1900 of rest have passed, short of the
  // 2000 in `READ_MS`. The last 100 complete them.
  dispatchEvent(new PointerEvent("pointermove"));
  await act(() => void vi.advanceTimersByTime(1900));
  expect(shown()).toBe("new maya theo rose noor");
  await act(() => void vi.advanceTimersByTime(100));
  expect(shown()).toBe("new noor rose maya theo");

  // No time is advanced here, since a changed set of pins doesn't wait for the hand.
  await rerender([chat("theo", { isPinned: true }), chat("noor"), chat("rose"), chat("maya")]);
  expect(shown()).toBe("theo noor rose maya");
});
