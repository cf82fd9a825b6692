import { useMatch, useRouter } from "@tanstack/react-router";
import { useCallback } from "react";
import { goBack } from "@/renderer/pages/window-context/go-back";

/**
 * Leads back to where the person was when they opened the link, or on to an address: that takes the place of the link's
 * page, so that going back doesn't open the link again. Whoever has gone elsewhere meanwhile stays there.
 */
export function useLeaveLink(): (address?: string) => Promise<void> {
  const router = useRouter();
  const path = useMatch({ strict: false, select: ({ pathname }) => pathname });
  return useCallback(
    async (address) => {
      // A page that is still loading counts, and not the one that shows until then.
      if (router.latestLocation.pathname !== path) return;
      await (address === undefined ? goBack(router) : router.navigate({ href: address, replace: true }));
    },
    [router, path],
  );
}

export const threadAddress = (threadId: string) => `/threads/${encodeURIComponent(threadId)}`;

/** Of a workspace that the person has joined. */
export function workspaceAddress(workspaceId: string, needsTools: boolean): string {
  return `/workspace/${encodeURIComponent(workspaceId)}${needsTools ? "?setup=tools" : ""}`;
}
