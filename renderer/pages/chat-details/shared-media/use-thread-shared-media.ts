/*
 * Gives the shared media section of one chat its inputs: three paged queries, one per kind, each
 * reduced to the state that the view is built from, and the groups taken from the thread list. All
 * three are mounted whichever tab is chosen, since the view waits for every kind before it first
 * shows anything.
 */
import { type InfiniteData, useInfiniteQuery } from "@tanstack/react-query";
import { useRouteContext } from "@tanstack/react-router";
import { useEffect, useMemo } from "react";
import {
  SHARED_MEDIA_KINDS,
  type SharedMediaKind,
  type SharedMediaPage,
} from "@/renderer/chat/model/shared-media";
import type { Thread } from "@/renderer/chat/model/thread";
import { useStableRows } from "@/renderer/pages/chat-list/model/use-stable-rows";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { useThreadParticipants } from "@/renderer/threads/members/use-thread-participants";
import { followSharedMedia } from "@/renderer/threads/shared-media-news";
import { sharedMediaQueryOptions } from "@/renderer/threads/shared-media-query";
import { groupsInCommon } from "./groups-in-common";
import type { SharedMediaInputs } from "./shared-media-section";
import type { SharedMediaKindState } from "./shared-media-view";

/** All that was shared in a chat, page by page, and the groups that its two people have in common. */
export function useThreadSharedMedia(thread: Thread): SharedMediaInputs {
  const { session } = useRouteContext({ from: "/_account" });
  const { threads } = session.chat;
  const viewerId = session.account.profileId;
  const queries = {
    media: useSharedMedia(threads, thread.id, "media"),
    files: useSharedMedia(threads, thread.id, "files"),
    links: useSharedMedia(threads, thread.id, "links"),
  };
  useEffect(() => followSharedMedia(session, thread.id), [session, thread.id]);

  const isDirect = thread.kind === "direct";
  const list = useStorePart(threads, (snapshot) => (isDirect ? snapshot.threads : NO_THREADS));
  const groups = useStableRows(
    useMemo(() => groupsInCommon(thread, list, viewerId), [thread, list, viewerId]),
  );
  return {
    media: queries.media.state,
    files: queries.files.state,
    links: queries.links.state,
    groups,
    participants: useThreadParticipants(threads, groups),
    loadMore: (kind) => queries[kind].loadMore(),
    retry() {
      // A kind that has items never counts as failed, so it is left alone here; its failed next
      // page is asked for again through loadMore.
      for (const kind of SHARED_MEDIA_KINDS) if (queries[kind].state.failed) queries[kind].reload();
    },
  };
}

/**
 * One array for all renders, so that a chat that isn't direct doesn't run the memo on the list
 * again.
 */
const NO_THREADS: readonly Thread[] = [];

function useSharedMedia(
  threads: Parameters<typeof sharedMediaQueryOptions>[0],
  threadId: string,
  kind: SharedMediaKind,
) {
  const query = useInfiniteQuery({ ...sharedMediaQueryOptions(threads, threadId, kind), select: itemsOf });
  const { data: items, isFetching, hasNextPage, isFetchingNextPage, isFetchNextPageError } = query;
  // After a first page fails, failed is true and loading false; during the retry both are true,
  // which the view shows as loading. Once items come, failed turns false although the error count
  // stays above zero.
  const state: SharedMediaKindState = {
    items,
    // Also while it is tried again.
    failed: !items && query.errorUpdateCount > 0,
    loading: isFetching && !isFetchingNextPage,
    hasMore: hasNextPage,
    loadingMore: isFetchingNextPage,
    moreFailed: isFetchNextPageError && !isFetchingNextPage,
  };
  return {
    state,
    loadMore() {
      // Without cancelRefetch: false, a call during a running fetch would cancel it and start
      // over.
      if (hasNextPage) void query.fetchNextPage({ cancelRefetch: false });
    },
    reload: () => void query.refetch(),
  };
}

/**
 * Stands outside the hook so that select keeps its identity, and the pages are flattened again
 * only when the data changes.
 */
function itemsOf({ pages }: InfiniteData<SharedMediaPage>) {
  return pages.flatMap(({ items }) => items);
}
