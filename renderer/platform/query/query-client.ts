import { notifyManager, QueryClient } from "@tanstack/react-query";

const STALE_MS = 30_000;

// By default screens hear a task later, and a button could take a second press before it shows that it is busy.
notifyManager.setScheduler(queueMicrotask);

export function createQueryClient(): QueryClient {
  return new QueryClient({
    defaultOptions: {
      // The system's word on being online is often wrong, and a request that waits for it would never fail: the
      // screens say "offline" from the failure.
      queries: { staleTime: STALE_MS, retry: false, networkMode: "always", refetchOnReconnect: true },
      mutations: { networkMode: "always" },
    },
  });
}
