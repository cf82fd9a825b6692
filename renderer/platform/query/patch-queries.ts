import { type Query, type QueryClient, type QueryKey, replaceEqualDeep } from "@tanstack/react-query";

/**
 * Changes every cached answer under a key, so that no answer which was already under way undoes the change. An
 * answer that would come out equal is left alone.
 */
export async function patchQueries<Data>(
  queryClient: QueryClient,
  queryKey: QueryKey,
  update: (data: Data) => Data,
): Promise<void> {
  const queries = queryClient.getQueryCache().findAll({ queryKey });
  await Promise.all(
    queries.map(async (query) => {
      if (patched(query) !== undefined) return patch(query);
      // Its first answer, or a newer one, may hold what this one lacks. A failure is its reader's to report.
      if (query.state.fetchStatus !== "idle")
        void Promise.allSettled([query.promise]).then(() => patch(query));
    }),
  );

  function patched({ state: { data } }: Query): unknown {
    const next = data === undefined ? data : replaceEqualDeep(data, update(data as Data));
    return next === data ? undefined : next;
  }

  async function patch(query: Query): Promise<void> {
    if (patched(query) === undefined) return;
    const { fetchStatus, fetchMeta } = query.state;
    if (fetchStatus !== "idle") await query.cancel({ revert: true });

    const { data, dataUpdatedAt, isInvalidated } = query.state;
    // The rest of the answer is no fresher for the patch, and what the cancelled fetch was to bring is still missing.
    queryClient.setQueryData(query.queryKey, update(data as Data), { updatedAt: dataUpdatedAt });
    if (isInvalidated) query.invalidate();
    if (fetchStatus !== "idle")
      void Promise.allSettled([query.fetch(undefined, { meta: fetchMeta ?? undefined })]);
  }
}
