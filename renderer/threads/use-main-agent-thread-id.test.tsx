/*
 * Drives the hook with an observable list and a `refresh` that keeps failing, to check that a
 * failure ends the loading and that only `retry` asks again. The list is then filled by hand, as
 * the rejected reads never change it.
 */
import { expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleList, sampleThread } from "./testing/sample-threads";
import { useMainAgentThreadId } from "./use-main-agent-thread-id";

test("a missing chat is asked for once, and once more with each retry, until it is there", async () => {
  const list = createObservableValue(sampleList([sampleThread("other", { kind: "main_agent" })]));
  const refresh = vi.fn(() => Promise.reject(new Error("Offline")));
  const threads = { ...list, refresh };
  const { result, act } = await renderHook(() => useMainAgentThreadId(threads, "fern"));
  await expect.poll(() => result.current.loading).toBe(false);
  expect(refresh).toHaveBeenCalledTimes(1);

  await act(() => result.current.retry());
  await expect.poll(() => refresh.mock.calls).toHaveLength(2);
  const main = sampleThread("main", { kind: "main_agent", workspaceId: "fern" });
  // This clears `isMissing`, so the effect returns early and the count stays at 2.
  await act(() => list.set(sampleList([main])));
  expect(result.current).toMatchObject({ threadId: "main", loading: false });
  expect(refresh).toHaveBeenCalledTimes(2);
});
