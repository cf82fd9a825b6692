/*
 * Checks how rows hold still while late results arrive. One hook is rerendered with growing lists
 * to see when the chosen row keeps its place, the other with faked timers to see which row Enter
 * would take.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useKnownFirst, useSteadyGroups } from "./use-steady-groups";

/**
 * Puts one row per key into a single group, so a list of keys describes the whole menu.
 */
const groupOf = (...keys: string[]) => [
  { id: "all", items: keys.map((key) => ({ key, icon: null, title: key, tap: { id: key }, run() {} })) },
];

test("late results come in anywhere, but not above the row that the person has chosen", async () => {
  const { result, rerender } = await renderHook(
    ({ keys, query, chosen }: { keys: string[]; query: string; chosen?: string } = { keys: [], query: "" }) =>
      useSteadyGroups(groupOf(...keys), query, chosen),
  );
  // Each call builds on the groups that the calls before it left shown, so their order matters.
  const shows = async (query: string, keys: string[], chosen?: string) => {
    await rerender({ keys, query, chosen });
    return result.current.flatMap(({ items }) => items.map(({ key }) => key)).join(" ");
  };
  expect(await shows("li", ["chat", "ask"])).toBe("chat ask");
  expect(await shows("li", ["chat", "message", "ask"])).toBe("chat message ask");
  // "another" would push "ask" from index 2 to 3, so the old rows stay.
  expect(await shows("li", ["chat", "message", "another", "ask"], "ask")).toBe("chat message ask");
  // "message" keeps index 1, so the new row may come in below it.
  expect(await shows("li", ["chat", "message", "another", "ask"], "message")).toBe(
    "chat message another ask",
  );
  // A chosen row that is gone can't hold the list.
  expect(await shows("li", ["message", "ask"], "chat")).toBe("message ask");
  expect(await shows("lis", ["another", "ask"], "ask")).toBe("another ask");
});

test("an Enter means the first row that there was time to read, and a new query’s at once", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const { result, rerender, act } = await renderHook(
    ({ keys, query }: { keys: string[]; query: string } = { keys: ["recent"], query: "" }) =>
      useKnownFirst(groupOf(...keys), query)?.key,
  );
  await rerender({ keys: ["ask"], query: "li" });
  expect(result.current).toBe("ask");
  await rerender({ keys: ["message", "ask"], query: "li" });
  expect(result.current).toBe("ask");
  // Exactly the reading time, after which the new first row counts as known.
  await act(() => void vi.advanceTimersByTime(250));
  expect(result.current).toBe("message");
});
