import { focusManager, notifyManager, QueryClient } from "@tanstack/react-query";

const STALE_MS = 30_000;

/**
 * For whoever fetches an answer of this moment. Once the computer's clock was set back, what is held seems to come from
 * the future, and would pass for new with a time of 0.
 */
export const ALWAYS_STALE = Number.NEGATIVE_INFINITY;

// By default screens hear a task later, and a button could take a second press before it shows that it is busy.
notifyManager.setScheduler(queueMicrotask);

// By default only a window that comes into view reads again, and one beside another never leaves it. The focus also
// comes back from a frame in the page, so that what was just read counts as fresh, whatever its own time.
focusManager.setEventListener((readAgain) => {
  if (typeof window === "undefined") return;
  let readAt = 0;
  const onReturn = ({ type }: Event) => {
    if (type === "focus" && Date.now() - readAt < STALE_MS) return;
    readAt = Date.now();
    readAgain();
  };
  const listening = new AbortController();
  for (const type of ["visibilitychange", "focus"])
    window.addEventListener(type, onReturn, { signal: listening.signal });
  return () => listening.abort();
});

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
