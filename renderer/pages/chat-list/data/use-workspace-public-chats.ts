import { useQuery } from "@tanstack/react-query";
import { useCallback } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { groupTitleOf, titleAmongPeople } from "@/renderer/chat/model/thread-names";
import type { PublicChat } from "@/renderer/pages/chat-list/model/chat-list-row";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import type { Workspace, WorkspaceChatSummary } from "@/renderer/platform/workspaces/workspace";
import { publicChatsQuery } from "@/renderer/platform/workspaces/workspace-queries";

export type WorkspacePublicChat = PublicChat & Readonly<{ memberCount: number }>;

/** The selected workspace's public chats, joined or not. Nothing in the personal scope, and until they are read. */
export function useWorkspacePublicChats(
  session: Pick<AccountSession, "workspaces">,
): readonly WorkspacePublicChat[] | undefined {
  const { workspace } = useWorkspaceScope();
  const members = workspace?.members;
  const select = useCallback(
    (chats: readonly WorkspaceChatSummary[]) => toPublicChats(chats, members ?? []),
    [members],
  );
  return useQuery({ ...publicChatsQuery(session.workspaces, workspace?.id), select }).data;
}

function toPublicChats(
  chats: readonly WorkspaceChatSummary[],
  members: Workspace["members"],
): WorkspacePublicChat[] {
  return chats.map(({ title, participantIds, coverStatus, ...chat }) => ({
    ...chat,
    // Without one it has the name that its own screen shows.
    title:
      titleAmongPeople(title.trim()) ||
      groupTitleOf(participantIds.flatMap((id) => members.find((member) => member.id === id) ?? [])),
    memberCount: participantIds.length,
    coverStatus: coverStatus === "generating" ? coverStatus : undefined,
  }));
}
