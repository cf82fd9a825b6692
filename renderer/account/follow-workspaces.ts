import type { QueryClient } from "@tanstack/react-query";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import {
  refreshWorkspaceMembership,
  refreshWorkspaces,
} from "@/renderer/platform/workspaces/workspace-queries";

/** Keeps the person's workspaces as the service has them. Returns the end of it. */
export function followWorkspaces(chat: ChatEngine, queryClient: QueryClient): () => void {
  const stopHearing = chat.hostEvents.subscribe(({ type }) => {
    if (type === "workspaces_updated") void refreshWorkspaceMembership(queryClient, chat.threads);
  });
  // Events may have been missed. The engine has just read its list for the same reason, so that is left out.
  const stopWaiting = chat.follow([], () => void refreshWorkspaces(queryClient));
  return () => {
    stopHearing();
    stopWaiting();
  };
}
