/*
 * Offers the public chats of the selected workspace that are missing from the person's own list.
 * The service's summaries are turned into rows by the query's selector, and the own threads are
 * then subtracted by id. The two sources arrive independently, and the result stays empty until
 * both are there.
 */
import { useQuery } from "@tanstack/react-query";
import { useCallback, useMemo } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { titleAmongPeople, titleFromOutside } from "@/renderer/chat/model/thread-names";
import { isListSettled } from "@/renderer/chat/threads/list-reader";
import type { PublicChat } from "@/renderer/pages/chat-list/model/chat-list-row";
import { useStableRows } from "@/renderer/pages/chat-list/model/use-stable-rows";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import type { Workspace, WorkspaceChatSummary } from "@/renderer/platform/workspaces/workspace";
import { publicChatsQuery } from "@/renderer/platform/workspaces/workspace-queries";
import { useThreadList } from "./use-thread-list";

export type WorkspacePublicChat = PublicChat & Readonly<{ memberCount: number }>;

/**
 * The selected workspace's public chats that the person isn't in, whichever of their own are listed. None in the personal
 * scope, and until both are known.
 */
export function useWorkspacePublicChats({
  workspaces,
  chat,
}: Pick<AccountSession, "workspaces" | "chat">): readonly WorkspacePublicChat[] {
  const { workspace } = useWorkspaceScope();
  const members = workspace?.members;
  // Names depend on the members, so a change of them selects again from the cached answer. An
  // inline function would do so on every render.
  const select = useCallback(
    (chats: readonly WorkspaceChatSummary[]) => toPublicChats(chats, members ?? []),
    [members],
  );
  const { data } = useQuery({ ...publicChatsQuery(workspaces, workspace?.id), select });
  const list = useThreadList(chat.threads);
  // A list that is still being read may lack chats, and those would be offered as if the person
  // weren't in them.
  const own = isListSettled(list) ? list.threads : undefined;
  const joinable = useMemo(() => {
    if (!data || !own) return [];
    const ownIds = new Set(own.map(({ id }) => id));
    return data.filter(({ id }) => !ownIds.has(id));
  }, [data, own]);
  return useStableRows(joinable);
}

function toPublicChats(
  chats: readonly WorkspaceChatSummary[],
  members: Workspace["members"],
): WorkspacePublicChat[] {
  // A title of blanks trims to "" and gives way to the participants' names. A participant who
  // isn't among the members adds no name but still counts in `memberCount`. Of the cover's states
  // only "generating" is passed on.
  return chats.map(({ title, participantIds, coverStatus, ...chat }) => ({
    ...chat,
    // Without one it has the name that its own screen shows.
    title:
      titleAmongPeople(title.trim()) ||
      titleFromOutside(participantIds.flatMap((id) => members.find((member) => member.id === id) ?? [])),
    memberCount: participantIds.length,
    coverStatus: coverStatus === "generating" ? coverStatus : undefined,
  }));
}
