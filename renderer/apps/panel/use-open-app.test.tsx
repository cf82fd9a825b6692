/*
 * Drives `useOpenApp` through a rendered hook under fake timers, so that the end of a panel's
 * motion comes when a test asks for it. `render` supplies default inputs and condenses the result
 * with `shown` to the open app, the panel's app and whether it is settled. The tests then open,
 * replace and close apps, take tiles away and bring them, and compare that triple with the calls
 * that reached the callbacks. `onOpenChange` is shared between the tests, so its calls are cleared
 * before each.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { AppTile } from "@/renderer/apps/records/app-record";
import { useOpenApp } from "./use-open-app";

type Inputs = Partial<Parameters<typeof useOpenApp>[0]>;

const tiles = (...ids: string[]): AppTile[] => ids.map((id) => ({ kind: "placeholder", id }));
const onOpenChange = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
  onOpenChange.mockClear();
});
afterEach(() => vi.useRealTimers());

async function render(inputs: Inputs = {}) {
  // A rerender's inputs lie over those of the first render, not over those of the rerender before.
  const hook = await renderHook((changed: Inputs | undefined) =>
    useOpenApp({ items: tiles("a", "b"), apps: [], onOpenChange, ...inputs, ...changed }),
  );
  const shown = () => {
    const { openAppId, panel } = hook.result.current;
    return [openAppId, panel?.appId, panel?.isSettled];
  };
  // The step must be longer than the panel's motion plus the hook's margin of 100 ms, or its timer
  // wouldn't fire.
  return { ...hook, shown, settle: () => hook.act(() => void vi.advanceTimersByTime(1000)) };
}

test("an app is settled once its panel has opened, and another takes its place at once", async () => {
  const { result, act, shown, settle } = await render();
  await act(() => result.current.open("a"));
  expect(shown()).toEqual(["a", "a", false]);
  await settle();
  expect(shown()).toEqual(["a", "a", true]);
  await act(() => result.current.open("b"));
  expect(shown()).toEqual(["b", "b", true]);

  // "b" is open, so the toggle closes it: `openAppId` goes at once, while the state still holds
  // "b".
  await act(() => result.current.toggle("b"));
  // Its page stays until the panel is closed.
  expect(shown()).toEqual([undefined, "b", false]);
  // The hook's own timer is still waiting here. The report of the panel ends the motion first and
  // drops the state.
  await act(() => result.current.onPanelMoved());
  expect(shown()).toEqual([undefined, undefined, undefined]);
  expect(onOpenChange.mock.calls).toEqual([["a"], ["b"], [undefined]]);
});

test("an app closes when its tile goes, and stays the one to open next time", async () => {
  const { shown, settle, rerender } = await render({ lastOpenId: "a", items: [] });
  // The list of chats has come.
  await rerender({ items: tiles("a", "b") });
  expect(shown()).toEqual(["a", "a", true]);
  // No call closes "a" here. An effect of the hook sees that the open app has no tile and hides
  // it.
  await rerender({ items: tiles("b") });
  await settle();
  expect(shown()).toEqual([undefined, undefined, undefined]);
  // Neither restoring an app nor losing its tile is reported, so the caller's remembered id stays
  // "a".
  expect(onOpenChange).not.toHaveBeenCalled();
});

test("an app that the address asks for opens as soon as it has its tile", async () => {
  const onRequestedTaken = vi.fn();
  const { shown, rerender } = await render({ requestedId: "c", onRequestedTaken });
  expect(onRequestedTaken).not.toHaveBeenCalled();
  await rerender({ items: tiles("a", "c") });
  expect(shown()[0]).toBe("c");
  expect(onRequestedTaken).toHaveBeenCalledOnce();
});

test("an app that moves to a window of its own leaves its panel", async () => {
  const onPopOut = vi.fn();
  const { result, act, shown } = await render({ lastOpenId: "a", onPopOut });
  const app = (id: string) => ({ id }) as Parameters<typeof onPopOut>[0];
  // "b" isn't the open app, so it is handed on and the panel of "a" stays.
  await act(() => result.current.popOut?.(app("b")));
  expect(shown()[0]).toBe("a");
  await act(() => result.current.popOut?.(app("a")));
  expect(shown()[0]).toBeUndefined();
  expect(onPopOut).toHaveBeenCalledTimes(2);
});
