import type { AnyRouter, RouterHistory } from "@tanstack/react-router";

type Router = Pick<AnyRouter, "history" | "navigate">;

/**
 * Leads from a page into which somebody only looked back to where they were, and home if the client was opened on it. Asked
 * again on the way, it goes no further. Resolves when the router has heard of it.
 */
export async function goBack({ history, navigate }: Router): Promise<void> {
  // The browser hears of a new page a moment later than the router.
  history.flush();
  const before = entryBefore(history);
  if (!before) return navigate({ to: "/", replace: true });
  const heard = new Promise<void>((resolve) => {
    const stop = history.subscribe(() => {
      stop();
      resolve();
    });
  });
  // It is refused to whoever opens another page meanwhile, of which the router hears as well.
  await Promise.allSettled([navigation.traverseTo(before.key).committed]);
  await heard;
}

/** The latest one that isn't the same page, as a link's is when it was opened in two ways. */
function entryBefore(history: RouterHistory): NavigationHistoryEntry | undefined {
  const current = navigation.currentEntry?.index ?? 0;
  const first = firstIndex(history);
  for (let index = current - 1; index >= first; index--) {
    const path = pathAt(index);
    // Whoever has signed in is led on from there, perhaps to this very link.
    if (path !== pathAt(current) && path !== "/sign-in" && path !== "/onboarding")
      return navigation.entries()[index];
  }
  return undefined;
}

/** What lies before this one is no page of ours. */
export const firstIndex = ({ location }: RouterHistory): number =>
  (navigation.currentEntry?.index ?? 0) - location.state.__TSR_index;

export function pathAt(index: number): string | undefined {
  const url = navigation.entries()[index]?.url;
  return url ? new URL(url).pathname : undefined;
}
