/*
 * Checks how orderIdeas combines recommendations, a seed and a limit.
 */
import { expect, test } from "vitest";
import { orderIdeas } from "./idea-library";

const ideas = ["meals", "trip", "gift", "run", "read", "talk", "herbs"].map((id) => ({ id }));

test("recommended ideas come first, and each showing deals the others anew", () => {
  // No idea has the id "gone", so it must leave no gap.
  const recommended = new Map([
    ["talk", undefined],
    ["gone", undefined],
    ["meals", undefined],
  ]);
  const orders = [0.3, 0.3, 1.3, 2.3].map((seed) =>
    orderIdeas(ideas, recommended, seed, 6)
      .map(({ id }) => id)
      .join(" "),
  );
  for (const order of orders) expect(order).toMatch(/^talk meals( \w+){4}$/);
  expect(orders[1]).toBe(orders[0]);
  // Four seeds make three orders, since 0.3 comes twice.
  expect(new Set(orders).size).toBe(3);
});
