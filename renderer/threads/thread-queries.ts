import { hashKey, infiniteQueryOptions, type QueryClient, queryOptions } from "@tanstack/react-query";
import type { ThreadInvitation } from "@/renderer/chat/model/invitation";
import type { ThreadMembers } from "@/renderer/chat/model/members";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { chatQueryKeys, invitationQueryKeys } from "@/renderer/platform/query/query-keys";

export type MembersSource = Pick<ThreadsStore, "members">;

const SEARCH_KEPT_MS = 60_000;
/** A chat's details show at once for whoever comes back to them during the day, and are read again then. */
const DETAILS_KEPT_MS = 24 * 60 * 60_000;

export function threadMembersQueryOptions(threads: MembersSource, threadId: string) {
  return queryOptions({
    queryKey: chatQueryKeys.members(threadId),
    // Without its signal: whoever leaves a chat would end the answer that lists and notifications wait for, too.
    queryFn: () => threads.members(threadId),
    // Lists read these without observing them, so the cache can't tell which are in use.
    gcTime: Number.POSITIVE_INFINITY,
  });
}

/** Straight from the cache: the client's own readers work out a query's options first, too slow for thousands. */
export function membersQueryState(queryClient: QueryClient, threadId: string) {
  return queryClient.getQueryCache().get<ThreadMembers>(hashKey(chatQueryKeys.members(threadId)))?.state;
}

/** Names the thread whenever its members query is given data, fails or is invalidated. Returns the end of it. */
export function watchMembersQueries(
  queryClient: QueryClient,
  action: "success" | "error" | "invalidate",
  listener: (threadId: string) => void,
): () => void {
  const prefix = chatQueryKeys.members();
  return queryClient.getQueryCache().subscribe((event) => {
    if (event.type !== "updated" || event.action.type !== action) return;
    const { queryKey } = event.query;
    if (prefix.every((part, at) => part === queryKey[at])) listener(String(queryKey[prefix.length]));
  });
}

export function threadSettingsQueryOptions(threads: Pick<ThreadsStore, "settings">, threadId: string) {
  return queryOptions({
    queryKey: chatQueryKeys.settings(threadId),
    queryFn: ({ signal }) => threads.settings(threadId, signal),
    gcTime: DETAILS_KEPT_MS,
  });
}

/** What the assistant has promised to do in the thread. */
export function threadCommitmentsQueryOptions(threads: Pick<ThreadsStore, "commitments">, threadId: string) {
  return queryOptions({
    queryKey: chatQueryKeys.commitments(threadId),
    queryFn: ({ signal }) => threads.commitments(threadId, signal),
    gcTime: DETAILS_KEPT_MS,
  });
}

export function receivedInvitationsQueryOptions(threads: Pick<ThreadsStore, "invitations">) {
  return queryOptions({
    queryKey: invitationQueryKeys.received(),
    queryFn: ({ signal }) => threads.invitations(signal),
  });
}

export function invitationPreviewQueryOptions(
  threads: Pick<ThreadsStore, "previewInvitation">,
  { token }: Pick<ThreadInvitation, "token">,
) {
  return queryOptions({
    queryKey: invitationQueryKeys.preview(token),
    queryFn: ({ signal }) => threads.previewInvitation(token, signal),
  });
}

/** A thread that the viewer may look into without being in it: an invitation's, or a workspace's public one. */
export function unjoinedThreadQueryOptions(threads: Pick<ThreadsStore, "thread">, threadId: string) {
  return queryOptions({
    queryKey: chatQueryKeys.unjoinedThread(threadId),
    queryFn: ({ signal }) => threads.thread(threadId, signal),
  });
}

/** What a group's link leads to. It isn't kept: whoever opens the link again may have joined meanwhile. */
export function groupLinkPreviewQueryOptions(threads: Pick<ThreadsStore, "previewGroupLink">, token: string) {
  return queryOptions({
    queryKey: invitationQueryKeys.groupLink(token),
    queryFn: ({ signal }) => threads.previewGroupLink(token, signal),
    gcTime: 0,
  });
}

/** By which anybody joins the group, or its call. */
export function groupLinkQueryOptions(
  threads: Pick<ThreadsStore, "groupLink">,
  threadId: string,
  { call = false }: Readonly<{ call?: boolean }> = {},
) {
  return queryOptions({
    queryKey: chatQueryKeys.groupLink(threadId, call),
    queryFn: ({ signal }) => threads.groupLink(threadId, { call }, signal),
  });
}

/** What the assistant could make next, after this message. */
export function addMenuSuggestionsQueryOptions(
  threads: Pick<ThreadsStore, "createSuggestions">,
  threadId: string,
  messageId: string | undefined,
) {
  return queryOptions({
    queryKey: chatQueryKeys.createSuggestions(threadId, messageId),
    queryFn: ({ signal }) => threads.createSuggestions(threadId, messageId, signal),
  });
}

/** What to search GIFs for as an answer to this message. */
export function gifSuggestionsQueryOptions(
  threads: Pick<ThreadsStore, "gifSuggestions">,
  threadId: string,
  messageId: string | undefined,
) {
  return queryOptions({
    queryKey: chatQueryKeys.gifSuggestions(threadId, messageId),
    queryFn: ({ signal }) => threads.gifSuggestions(threadId, messageId, signal),
  });
}

export function messageSearchQueryOptions(threads: Pick<ThreadsStore, "searchMessages">, text: string) {
  return infiniteQueryOptions({
    queryKey: chatQueryKeys.messageSearch(text),
    queryFn: ({ pageParam, signal }) => threads.searchMessages(text, pageParam, signal),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ nextCursor }) => nextCursor,
    // Every pause in typing leaves a search behind.
    gcTime: SEARCH_KEPT_MS,
    // The service may need a while until it finds a new message.
    staleTime: 0,
    // It would fetch all loaded pages again, and move the hits that the person came back for.
    refetchOnWindowFocus: false,
  });
}
