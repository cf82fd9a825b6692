import { useMatch, useRouter } from "@tanstack/react-router";
import { useCallback } from "react";

/**
 * Puts another page in the place of the link's, so that going back doesn't open the link again. Whoever has gone
 * elsewhere meanwhile stays there.
 */
export function useLeaveLink(): (address: string) => Promise<void> {
  const router = useRouter();
  const path = useMatch({ strict: false, select: ({ pathname }) => pathname });
  return useCallback(
    async (address) => {
      // A page that is still loading counts, and not the one that shows until then.
      if (router.latestLocation.pathname === path) await router.navigate({ href: address, replace: true });
    },
    [router, path],
  );
}

export const threadAddress = (threadId: string) => `/threads/${encodeURIComponent(threadId)}`;

/** Of a workspace that the person has joined. */
export function workspaceAddress(workspaceId: string, needsTools: boolean): string {
  return `/workspace/${encodeURIComponent(workspaceId)}${needsTools ? "?setup=tools" : ""}`;
}
