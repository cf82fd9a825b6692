import type { AccountSession } from "@/renderer/account/account-session";
import { chatQueryKeys, workspaceQueryKeys } from "@/renderer/platform/query/query-keys";

type Target = Readonly<{ threadId: string; workspaceId: string }>;

/** Makes the viewer a member of a workspace's public chat. */
export function joinWorkspaceChatAction(
  { chat, queryClient }: Pick<AccountSession, "chat" | "queryClient">,
  { threadId, workspaceId }: Target,
) {
  return async () => {
    await chat.threads.joinWorkspaceChat(workspaceId, threadId);
    chat.prepare(threadId);
    queryClient.invalidateQueries({ queryKey: workspaceQueryKeys.publicChats(workspaceId) });
    queryClient.invalidateQueries({ queryKey: chatQueryKeys.members(threadId) });
    return { kind: "joined", threadId } as const;
  };
}
