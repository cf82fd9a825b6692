import { type Query, QueryClient } from "@tanstack/react-query";
import { readUntilAnswered, type ServiceReach } from "@/renderer/platform/api/retries";
import { abortError, onAbort } from "@/renderer/platform/async/abort";

/**
 * Asks again for what a screen wants and couldn't be read. Until there is an answer, the screen goes on showing that it
 * failed, instead of changing with each try.
 */
export function readFailedQueriesAgain(
  queryClient: QueryClient,
  reach: ServiceReach,
  signal: AbortSignal,
): void {
  const waiting = new Set<Query>();
  const stop = queryClient.getQueryCache().subscribe((event) => {
    if (event.type === "updated" && event.action.type === "error") void readAgain(event.query);
  });
  onAbort(signal, stop);

  async function readAgain(query: Query): Promise<void> {
    if (waiting.has(query) || !isWanted(query)) return;
    waiting.add(query);
    const read = async () => {
      // A screen that comes back to it reads by itself.
      if (!isWanted(query)) throw abortError("Nobody wants it any more");
      await readBehind(query);
    };
    // A refusal that lasts has been told already.
    await Promise.allSettled([readUntilAnswered(read, { reach, signal, failure: query.state.error })]);
    waiting.delete(query);
  }

  async function readBehind(query: Query): Promise<void> {
    const { queryKey, options, state } = query;
    // Only the query itself knows which pages of a list it holds, and which one failed.
    if (query.queryType === "infinite" && state.data !== undefined)
      return void (await query.fetch(undefined, { meta: state.fetchMeta ?? undefined }));
    const trial = new QueryClient();
    try {
      // What is held may tell the reader what to believe.
      const held = { initialData: state.data, initialDataUpdatedAt: 0, staleTime: 0 };
      const data = await trial.fetchQuery({ ...options, ...held, queryKey, retry: false });
      if (isWanted(query)) queryClient.setQueryData(queryKey, data);
    } finally {
      trial.clear();
    }
  }
}

function isWanted(query: Query): boolean {
  return (
    query.state.status === "error" &&
    query.isActive() &&
    query.observers.every(({ options }) => options.refetchOnReconnect !== false)
  );
}
