import type { Query, QueryClient } from "@tanstack/react-query";
import { onAbort } from "@/renderer/platform/async/abort";
import { isWindowWatched, subscribeWindowFocus } from "@/renderer/platform/page-attention";

let isWatched = true;

/** A query's `refetchInterval`, for what only somebody at the window needs fresh. */
export const whileWatched = (everyMs: number) => () => isWatched && everyMs;

/** Stops those clocks while nobody is at the window. Whoever comes back gets what has become due meanwhile at once. */
export function pauseWhileUnwatched(queryClient: QueryClient, signal: AbortSignal): void {
  const follow = () => {
    if (isWatched === isWindowWatched()) return;
    isWatched = !isWatched;
    for (const query of queryClient.getQueryCache().findAll({ type: "active" })) startClocks(query);
  };
  follow();
  onAbort(signal, subscribeWindowFocus(follow));
}

function startClocks(query: Query): void {
  for (const observer of query.observers) {
    const { options } = observer;
    const { refetchInterval } = options;
    if (typeof refetchInterval !== "function") continue;
    // It asks for its interval only with its options and after an answer.
    observer.setOptions(options);
    const everyMs = refetchInterval(query);
    if (everyMs && Date.now() - query.state.dataUpdatedAt >= everyMs)
      void observer.refetch({ cancelRefetch: false });
  }
}
