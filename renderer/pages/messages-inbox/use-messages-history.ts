/*
 * Reads a chat in pages and merges them into one list. One infinite query walks back from the
 * newest page, or from the page around the anchor; a second one, enabled with an anchor, walks
 * forward from that page's newest message. A refetch in TanStack Query goes through all loaded
 * pages again, so the query functions answer from the cache for pages that can't grow and read the
 * growing end. Pages stay newest first until the final merge turns them round.
 */
import { type InfiniteData, type QueryFunctionContext, useInfiniteQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import type { MessagesMessage } from "@/packages/desktop-contract/messages";
import type { MessagesInbox } from "@/renderer/messages-inbox/messages-inbox";
import type { MessagesCursor, MessagesPage } from "@/renderer/messages-inbox/messages-reading";
import { joinFirstPage } from "@/renderer/platform/query/join-first-page";
import { messagesInboxQueryKeys } from "@/renderer/platform/query/query-keys";
import type { NewerEdge } from "@/renderer/transcript/list/use-paging";

const REFRESH_MS = 5000;

export type MessagesHistory = ReturnType<typeof useMessagesHistory>;

/**
 * A chat's messages, oldest first. With an `anchor` they are those around that message, and the newer ones come page by
 * page. Only the end that can still grow is read again and again.
 */
export function useMessagesHistory(
  inbox: MessagesInbox,
  chatId: string,
  anchor: string | undefined,
  onOpenLatest: () => void,
) {
  const older = useInfiniteQuery({
    queryKey: messagesInboxQueryKeys.history(chatId, anchor),
    async queryFn(context) {
      const { pageParam, signal } = context;
      const held = heldPage(context);
      // A page behind a cursor is read once and then reused. If the page before it ends on another
      // message, the cursor differs, nothing is held for it, and it is read.
      if (pageParam) return held ?? inbox.read(chatId, pageParam, signal);
      const page = await inbox.read(chatId, undefined, signal, { aroundId: anchor });
      // The page around an anchor replaces the held one. The newest page is joined to it, so that
      // the pages behind keep their cursors.
      return anchor === undefined && held ? joined(page, held) : page;
    },
    initialPageParam: undefined as MessagesCursor | undefined,
    getNextPageParam: ({ messages, more }) => (more ? cursorOf(messages.at(-1)) : undefined),
    refetchInterval: anchor === undefined && REFRESH_MS,
    // Whoever comes back to the newest messages sees those that came meanwhile.
    staleTime: 0,
  });
  const newest = older.data?.pages[0]?.messages[0];
  const newer = useInfiniteQuery({
    queryKey: messagesInboxQueryKeys.newer(chatId, anchor),
    async queryFn(context) {
      const { pageParam, signal } = context;
      if (!pageParam) throw new Error("Messages history cursor is missing.");
      const held = heldPage(context);
      // With more behind it, a held page is complete and is reused. The last one is read again
      // from the same cursor, which is how new messages get in.
      return held?.more ? held : inbox.read(chatId, undefined, signal, { afterId: pageParam.id });
    },
    initialPageParam: cursorOf(newest),
    getNextPageParam: ({ messages, more }) => (more ? cursorOf(messages[0]) : undefined),
    enabled: anchor !== undefined && newest !== undefined,
    refetchInterval: REFRESH_MS,
  });

  const olderPages = older.data?.pages;
  const newerPages = anchor === undefined ? undefined : newer.data?.pages;
  // The older query holds its newest page first, so the pages are reversed, in a copy because
  // reverse would change the cached array. The newer pages already run forward.
  const messages = useMemo(
    () => inOrder([...(olderPages ?? [])].reverse().concat(newerPages ?? [])),
    [olderPages, newerPages],
  );

  // A failure keeps the edge even without a next page, so that there is still a place to try
  // again.
  const hasNewerEdge = anchor !== undefined && (newer.hasNextPage || newer.isError);
  const edge: NewerEdge | undefined = hasNewerEdge
    ? {
        status: newer.isFetchingNextPage ? "loading" : newer.isError ? "failed" : "idle",
        // If the refetch of loaded pages failed, that is what has to be repeated; fetchNextPage
        // would go on past it.
        load: () =>
          void (newer.isError && !newer.isFetchNextPageError ? newer.refetch() : newer.fetchNextPage()),
        openLatest: onOpenLatest,
      }
    : undefined;

  return {
    /** Undefined until the first page is there. */
    first: olderPages?.[0],
    messages,
    isLoading: older.isPending,
    hasFailed: older.isError,
    refresh: () => older.refetch(),
    paging: {
      hasOlder: older.hasNextPage,
      isLoadingOlder: older.isFetchingNextPage,
      // By default fetchNextPage resolves even when it fails. With throwOnError the caller hears
      // of it.
      onLoadOlder: () => older.fetchNextPage({ throwOnError: true }),
      newer: edge,
    },
  };
}

function cursorOf(message: MessagesMessage | undefined): MessagesCursor | undefined {
  return message && { id: message.id, at: message.at };
}

type PageContext = QueryFunctionContext<readonly unknown[], MessagesCursor | undefined>;

/** What was read from there before. */
function heldPage({ client, queryKey, pageParam }: PageContext): MessagesPage | undefined {
  // During a refetch the cache still has the data from before it. The first page's cursor may be
  // undefined, which matches an undefined id; without a match the index is -1 and the result
  // undefined.
  const held = client.getQueryData<InfiniteData<MessagesPage, MessagesCursor | undefined>>(queryKey);
  return held?.pages[held.pageParams.findIndex((cursor) => cursor?.id === pageParam?.id)];
}

function joined(page: MessagesPage, held: MessagesPage): MessagesPage {
  const order = {
    idOf: ({ id }: MessagesMessage) => id,
    timeOf: ({ at }: MessagesMessage) => Date.parse(at),
  };
  // Without more, the page is the whole history and replaces what was held. A joined page reaches
  // as far back as the held one, so it takes over that one's more.
  const messages = page.more && joinFirstPage(page.messages, held.messages, order);
  return messages ? { ...page, messages, more: held.more } : page;
}

/** Each page has its newest message first. One that comes twice stays where it was, as it last was. */
function inOrder(pages: readonly MessagesPage[]): MessagesMessage[] {
  const messages = new Map<string, MessagesMessage>();
  for (const page of pages)
    for (const message of page.messages.toReversed()) messages.set(message.id, message);
  return [...messages.values()];
}
