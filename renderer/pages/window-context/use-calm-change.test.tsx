import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useCalmChange } from "./use-calm-change";

const MINUTE_MS = 60_000;

async function follow() {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  // The pointer may still rest there from another test.
  const body = '<div data-sidebar-body style="pointer-events: none"><button>Maya</button></div>';
  document.body.insertAdjacentHTML("beforeend", body);
  const row = document.querySelector<HTMLElement>("[data-sidebar-body] button");
  onTestFinished(() => row?.parentElement?.remove());
  const { result, rerender, act } = await renderHook(
    ({ value, asked }: Readonly<{ value: string; asked?: string }> = { value: "nothing" }) =>
      useCalmChange(value, asked),
  );
  dispatchEvent(new PointerEvent("pointermove"));
  return {
    row,
    shown: () => result.current,
    change: rerender,
    act,
    pass: (ms: number) => act(() => void vi.advanceTimersByTime(ms)),
  };
}

test.each([
  ["a pointer", "pointermove"],
  ["a file", "dragover"],
])("what arrives above the chats waits for %s that is on its way to them", async (_, move) => {
  const { shown, change, pass } = await follow();
  await change({ value: "an invitation" });
  await pass(400);
  dispatchEvent(new Event(move));
  await pass(400);
  expect(shown()).toBe("nothing");
  await pass(100);
  expect(shown()).toBe("an invitation");
  // A hand that rests by now may be on its way by the end of another wait.
  await pass(500);
  await change({ value: "two" });
  await pass(1);
  expect(shown()).toBe("two");
});

test("what changes again while the change before is being drawn comes next", async () => {
  const { shown, change, act, pass } = await follow();
  await change({ value: "an invitation" });
  await act(async () => {
    vi.advanceTimersByTime(500);
    await change({ value: "two" });
  });
  expect(shown()).toBe("an invitation");
  await pass(500);
  expect(shown()).toBe("two");
});

test("it waits while somebody is among them, though not for one who has gone", async () => {
  const { row, shown, change, pass } = await follow();
  row?.focus();
  await change({ value: "an invitation" });
  await pass(MINUTE_MS - 1000);
  dispatchEvent(new PointerEvent("pointermove"));
  await pass(MINUTE_MS - 1000);
  expect(shown()).toBe("nothing");
  await pass(1000);
  expect(shown()).toBe("an invitation");

  await change({ value: "two" });
  await pass(1000);
  expect(shown()).toBe("an invitation");
  row?.blur();
  dispatchEvent(new FocusEvent("focusin"));
  await pass(500);
  expect(shown()).toBe("two");
});

test("nobody waits for what they have asked for, nor sees a hidden page move", async () => {
  const { row, shown, change, pass } = await follow();
  row?.focus();
  await change({ value: "another workspace’s", asked: "studio" });
  expect(shown()).toBe("another workspace’s");

  await change({ value: "an invitation", asked: "studio" });
  vi.spyOn(document, "visibilityState", "get").mockReturnValue("hidden");
  onTestFinished(() => void vi.restoreAllMocks());
  document.dispatchEvent(new Event("visibilitychange"));
  await pass(500);
  expect(shown()).toBe("an invitation");
});
