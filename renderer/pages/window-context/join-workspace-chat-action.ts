import type { AccountSession } from "@/renderer/account/account-session";
import { hasStatus } from "@/renderer/platform/api/api-errors";
import { chatQueryKeys, workspaceQueryKeys } from "@/renderer/platform/query/query-keys";

type Target = Readonly<{ threadId: string; workspaceId: string }>;

/** Makes the viewer a member of a workspace's public chat, unless that has become private or gone meanwhile. */
export function joinWorkspaceChatAction(
  { chat, queryClient }: Pick<AccountSession, "chat" | "queryClient">,
  { threadId, workspaceId }: Target,
) {
  return async () => {
    const readPublicChats = () =>
      queryClient.invalidateQueries({ queryKey: workspaceQueryKeys.publicChats(workspaceId) });
    try {
      await chat.threads.joinWorkspaceChat(workspaceId, threadId);
    } catch (error) {
      if (!hasStatus(error, 403, 404)) throw error;
      readPublicChats();
      return { kind: "unavailable" } as const;
    }
    chat.prepare(threadId);
    readPublicChats();
    queryClient.invalidateQueries({ queryKey: chatQueryKeys.members(threadId) });
    return { kind: "joined", threadId } as const;
  };
}
