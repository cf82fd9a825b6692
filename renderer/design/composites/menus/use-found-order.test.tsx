/*
 * Renders both hooks with changing rows and checks the order they return. Each rerender builds on
 * the places the hook kept from the one before, so the steps within a test can't be reordered.
 */
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useFoundGroups, useFoundOrder } from "./use-found-order";

test("what is found late comes behind what is shown, until the query changes", async () => {
  const { result, rerender } = await renderHook(
    ({ query, rows }: { query: string; rows: string } = { query: "", rows: "" }) =>
      useFoundOrder(rows.split(" "), query, (row) => row),
  );
  const order = async (query: string, rows: string) => {
    await rerender({ query, rows });
    return result.current.join(" ");
  };
  expect(await order("ma", "marta mark")).toBe("marta mark");
  expect(await order("ma", "maya marta maxim mark")).toBe("marta mark maya maxim");
  // marta has left but keeps place 0, so the next step finds her in front again.
  expect(await order("ma", "maya mark")).toBe("mark maya");
  expect(await order("ma", "maya marta mark")).toBe("marta mark maya");
  // A new query forgets the places, so the rows stand as they were given.
  expect(await order("may", "maya marta")).toBe("maya marta");
});

test("a late row of a group stands behind the others, in a part of its own", async () => {
  const { result, rerender } = await renderHook(
    ({ chats, messages }: { chats: string[]; messages: string[] } = { chats: ["lisbon"], messages: [] }) =>
      useFoundGroups(
        [
          { id: "chats", items: chats },
          { id: "commands", items: ["list"] },
          { id: "messages", items: messages },
        ],
        "li",
        (row) => row,
      ),
  );
  const groups = () => result.current.map(({ id, items }) => [id, ...items].join(" "));
  expect(groups()).toEqual(["chats lisbon", "commands list"]);
  await rerender({ chats: ["lisbon"], messages: ["lime"] });
  await rerender({ chats: ["lin", "lisbon"], messages: ["lime", "lilac"] });
  // lilac belongs to the last group, yet lin took its place first and stands between lime and
  // lilac, so messages is split too.
  expect(groups()).toEqual(["chats lisbon", "commands list", "messages lime", "chats lin", "messages lilac"]);
});
