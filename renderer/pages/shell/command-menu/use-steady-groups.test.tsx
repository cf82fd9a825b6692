import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useSteadyGroups } from "./use-steady-groups";

const groupOf = (...keys: string[]) => [
  { id: "all", items: keys.map((key) => ({ key, icon: null, title: key, tap: { id: key }, run() {} })) },
];

test("late results come in anywhere, but not above the row that the person has chosen", async () => {
  const { result, rerender } = await renderHook(
    ({ keys, query, chosen }: { keys: string[]; query: string; chosen?: string } = { keys: [], query: "" }) =>
      useSteadyGroups(groupOf(...keys), query, chosen),
  );
  const shows = async (query: string, keys: string[], chosen?: string) => {
    await rerender({ keys, query, chosen });
    return result.current.flatMap(({ items }) => items.map(({ key }) => key)).join(" ");
  };
  expect(await shows("li", ["chat", "ask"])).toBe("chat ask");
  expect(await shows("li", ["chat", "message", "ask"])).toBe("chat message ask");
  expect(await shows("li", ["chat", "message", "another", "ask"], "ask")).toBe("chat message ask");
  expect(await shows("li", ["chat", "message", "another", "ask"], "message")).toBe(
    "chat message another ask",
  );
  expect(await shows("li", ["message", "ask"], "chat")).toBe("message ask");
  expect(await shows("lis", ["another", "ask"], "ask")).toBe("another ask");
});
