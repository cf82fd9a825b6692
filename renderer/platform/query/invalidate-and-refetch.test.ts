/*
 * Starts a fetch, invalidates while it is under way, and then answers every request, the first
 * with "old". Whether the query is shown, already holds data and may be refetched decides if it is
 * restarted or falls back to what it held.
 */
import { QueryObserver } from "@tanstack/react-query";
import { expect, onTestFinished, test } from "vitest";
import { invalidateAndRefetch } from "./invalidate-and-refetch";
import { createQueryClient } from "./query-client";

// With `none`, a query that holds nothing is restarted all the same, as it has no data to go back
// to.
test.each([
  { refetchType: "active", isShown: true, held: undefined, data: "new" },
  { refetchType: "active", isShown: true, held: "held", data: "new" },
  { refetchType: "active", isShown: false, held: "held", data: "new" },
  { refetchType: "none", isShown: true, held: undefined, data: "new" },
  { refetchType: "none", isShown: true, held: "held", data: "held" },
] as const)("an answer that was under way never lands: %o", async ({ refetchType, isShown, held, data }) => {
  const client = createQueryClient();
  onTestFinished(() => client.clear());
  const answers: ((answer: string) => void)[] = [];
  const query = {
    queryKey: ["people", "list"],
    queryFn: () => new Promise<string>((resolve) => answers.push(resolve)),
    initialData: held,
    staleTime: 0,
  };
  const waiting = client.fetchQuery(query);
  if (isShown) onTestFinished(new QueryObserver(client, query).subscribe(() => {}));

  const done = invalidateAndRefetch(client, { queryKey: ["people"] }, { refetchType });
  // This relies on the restarted request being made before `invalidateAndRefetch` first awaits;
  // otherwise its resolver wouldn't be in the list yet and `done` would never settle.
  for (const [index, answer] of answers.entries()) answer(index === 0 ? "old" : "new");
  await done;
  // Whoever waited since before the invalidation gets the final data too, not a cancellation
  // error.
  expect(await waiting).toBe(data);
  expect(answers).toHaveLength(data === "new" ? 2 : 1);
  expect(client.getQueryState(query.queryKey)).toMatchObject({
    data,
    fetchStatus: "idle",
    isInvalidated: data === "held",
  });
});
