import type { InvalidateQueryFilters, QueryClient, QueryFilters } from "@tanstack/react-query";

/** Invalidates queries so that no answer which was already under way can pass for a fresh one. */
export async function invalidateAndRefetch(
  queryClient: QueryClient,
  filters: QueryFilters,
  { refetchType = "active" }: Pick<InvalidateQueryFilters, "refetchType"> = {},
): Promise<void> {
  const fetching = queryClient.getQueryCache().findAll({ ...filters, fetchStatus: "fetching" });
  const restarted = fetching.filter(({ state }) => refetchType !== "none" || state.data === undefined);
  const cancelled = fetching.map((query) =>
    query.cancel(restarted.includes(query) ? { silent: true } : { revert: true }),
  );
  // In the same turn as the cancelling: whoever waited for a restarted query then gets its new answer.
  const invalidated = queryClient.invalidateQueries({ ...filters, refetchType });
  const refetched = Promise.allSettled(restarted.map((query) => query.fetch()));
  await Promise.all([...cancelled, invalidated, refetched]);
}
