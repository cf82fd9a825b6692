import { useQuery } from "@tanstack/react-query";
import type { AccountSession } from "@/renderer/account/account-session";
import type { PublicChat } from "@/renderer/pages/chat-list/model/chat-list-row";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import type { WorkspaceChatSummary } from "@/renderer/platform/workspaces/workspace";
import { publicChatsQuery } from "@/renderer/platform/workspaces/workspace-queries";

export type WorkspacePublicChat = PublicChat & Readonly<{ memberCount: number }>;

/** The selected workspace's public chats, joined or not. Nothing in the personal scope, and until they are read. */
export function useWorkspacePublicChats(
  session: Pick<AccountSession, "workspaces">,
): readonly WorkspacePublicChat[] | undefined {
  const { workspaceId } = useWorkspaceScope();
  return useQuery({ ...publicChatsQuery(session.workspaces, workspaceId), select: toPublicChats }).data;
}

function toPublicChats(chats: readonly WorkspaceChatSummary[]): WorkspacePublicChat[] {
  return chats.map(({ participantIds, coverStatus, ...chat }) => ({
    ...chat,
    memberCount: participantIds.length,
    coverStatus: coverStatus === "generating" ? coverStatus : undefined,
  }));
}
