import type { QueryClient } from "@tanstack/react-query";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { createFreshRead } from "@/renderer/chat/store/fresh-read";
import {
  refreshWorkspaceMembership,
  refreshWorkspaces,
} from "@/renderer/platform/workspaces/workspace-queries";

/** Keeps the person's workspaces as the service has them. Returns the end of it. */
export function followWorkspaces(chat: ChatEngine, queryClient: QueryClient): () => void {
  // Whoever joins a company with others hears of each of them.
  const membership = createFreshRead(() => refreshWorkspaceMembership(queryClient, chat.threads));
  const stopHearing = chat.hostEvents.subscribe(({ type }) => {
    if (type === "workspaces_updated") void membership.run();
  });
  // Events may have been missed. The engine has just read its list for the same reason, so that is left out.
  const stopWaiting = chat.follow([], () => void refreshWorkspaces(queryClient));
  return () => {
    stopHearing();
    stopWaiting();
  };
}
