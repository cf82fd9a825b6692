import { type UseQueryResult, useQueries, useQuery } from "@tanstack/react-query";
import { useEffect, useMemo, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { ThreadInvitation } from "@/renderer/chat/model/invitation";
import type { Thread } from "@/renderer/chat/model/thread";
import { showsInSnapshot } from "@/renderer/pages/conversation/shows-in-snapshot";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { isLastingFailure, isLastingRefusal } from "@/renderer/platform/api/retries";
import { useStorePart } from "@/renderer/platform/state/use-store";
import type { WorkspaceChatSummary } from "@/renderer/platform/workspaces/workspace";
import { publicChatsQuery, workspacesQuery } from "@/renderer/platform/workspaces/workspace-queries";
import {
  receivedInvitationsQueryOptions,
  unjoinedThreadQueryOptions,
} from "@/renderer/threads/thread-queries";

export type ThreadChatState = Readonly<{
  thread?: Thread;
  /** These two only while the viewer isn't in the thread. */
  invitation?: ThreadInvitation;
  publicChat?: Readonly<{ workspaceId: string }>;
  /** It may yet turn out to be a workspace's public chat. */
  isWaiting: boolean;
  isUnavailable: boolean;
  /** The service has the thread. */
  isConfirmed: boolean;
  /** A change to it shows, but the service hasn't answered yet. */
  isBusy: boolean;
  /** Also while it is busy: a change waits for the one before. */
  takesCommands: boolean;
}>;

/** What a thread id stands for. It follows parts of the thread's row, which also changes with every key of a draft. */
export function useThreadChatState(
  session: AccountSession,
  threadId: string,
  publicWorkspace: string | undefined,
): ThreadChatState {
  const { threads } = session.chat;
  const row = useMemo(() => threads.row(threadId), [threads, threadId]);
  const held = useStorePart(row, ({ thread }) => thread);
  const startedStatus = useStorePart(row, ({ startedStatus }) => startedStatus);
  const isBusy = useStorePart(row, ({ isBusy }) => isBusy);
  const isListReady = useStorePart(threads, ({ status }) => status === "ready");

  const invitations = useQuery({ ...receivedInvitationsQueryOptions(threads), enabled: !held });
  const invitation = held ? undefined : invitations.data?.find((each) => each.threadId === threadId);
  const isUnplaced = !held && !invitation;
  const search = usePublicChatSearch(session, threadId, publicWorkspace, isUnplaced, isListReady);
  const publicChat = isUnplaced ? search.found : undefined;
  const isSought = isUnplaced && !publicChat;
  const isAnswered = hasAnswer(invitations) && search.isAnswered;
  const isOutside = Boolean(invitation || publicChat);
  const unjoined = useUnjoinedThread(session, threadId, isOutside);

  // Its owner has made it private meanwhile.
  const isClosed = publicChat !== undefined && unjoined.isError && isLastingRefusal(unjoined.error);

  const isUnavailable = startedStatus === "discarded" || isClosed || (isSought && isListReady && isAnswered);
  const isConfirmed = startedStatus !== "creating" && startedStatus !== "failed";
  return {
    thread: held ?? (isOutside ? unjoined.data : undefined),
    invitation,
    publicChat,
    // Until the list has come it is most likely the viewer's own, which opens at once.
    isWaiting: isSought && !isAnswered && (isListReady || publicWorkspace !== undefined),
    isUnavailable,
    isConfirmed,
    isBusy,
    takesCommands: held !== undefined && isConfirmed && !isUnavailable && !held.callOnly,
  };
}

const OUTSIDE_READ_MS = 15_000;

/** No event tells of what happens in a thread that the viewer isn't in. */
function useUnjoinedThread({ chat }: AccountSession, threadId: string, isOutside: boolean) {
  const reading = useQuery({
    ...unjoinedThreadQueryOptions(chat.threads, threadId),
    enabled: isOutside,
    // Each further try would take back what a refusal has told.
    refetchInterval: ({ state }) => state.data && OUTSIDE_READ_MS,
  });
  const readAt = isOutside ? reading.dataUpdatedAt : 0;
  useEffect(() => {
    if (readAt > 0) chat.conversation(threadId).refresh().catch(showsInSnapshot);
  }, [chat, threadId, readAt]);
  return reading;
}

/** Once found, the chat stays a public one, also when a later read of the workspace's chats leaves it out. */
function usePublicChatSearch(
  { workspaces: api, account }: AccountSession,
  threadId: string,
  publicWorkspace: string | undefined,
  isUnplaced: boolean,
  isListReady: boolean,
) {
  const { workspaces, loaded } = useWorkspaceScope();
  const list = useQuery(workspacesQuery(api));
  const [found, setFound] = useState<ThreadChatState["publicChat"]>();
  const isSought = isUnplaced && !found;
  // A link doesn't say in which of them the chat is.
  const workspaceIds = publicWorkspace ? [publicWorkspace] : workspaces.map(({ id }) => id);
  const readNow = (id: string) => ({ ...publicChatsQuery(api, id), refetchOnMount: "always" as const });
  const reads = useQueries({ queries: isSought ? workspaceIds.map(readNow) : [] });
  // The viewer's own may be public as well, and comes with the list.
  const isIt = ({ id, participantIds }: WorkspaceChatSummary) =>
    id === threadId && (isListReady || !participantIds.includes(account.profileId));
  const workspaceId = workspaceIds.find((_, at) => reads[at]?.data?.some(isIt));
  if (isSought && workspaceId) setFound({ workspaceId });
  const knowsWhere = publicWorkspace !== undefined || (loaded && hasAnswer(list));
  return { found, isAnswered: knowsWhere && reads.every(hasNewAnswer) };
}

/** A read that got lost is repeated until there is one. */
function hasAnswer({ data, error }: Pick<UseQueryResult, "data" | "error">): boolean {
  return data !== undefined || isLastingFailure(error);
}

/** The chat may have become public since an earlier one. */
function hasNewAnswer({ isSuccess, isFetchedAfterMount, error }: UseQueryResult): boolean {
  return (isSuccess && isFetchedAfterMount) || isLastingFailure(error);
}
