import type { InfiniteData, QueryClient } from "@tanstack/react-query";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { type Message, writtenTextOf } from "@/renderer/chat/model/message";
import type { SearchHit, SearchPage } from "@/renderer/chat/model/search";
import type { AbortableScope } from "@/renderer/platform/async/abortable-scope";
import { searchKey } from "@/renderer/platform/localization/search-key";
import { invalidateAndRefetch } from "@/renderer/platform/query/invalidate-and-refetch";
import { patchQueries } from "@/renderer/platform/query/patch-queries";
import { chatQueryKeys } from "@/renderer/platform/query/query-keys";

type Search = InfiniteData<SearchPage>;

type Needs = Readonly<{
  chat: Pick<ChatEngine, "revisions" | "deletions" | "removals" | "follow">;
  queryClient: QueryClient;
}>;

/** Keeps what searches have found as the chats are now. What is gone goes at once, and is never read again for that. */
export function followMessageSearches({ chat, queryClient }: Needs, scope: AbortableScope): void {
  const queryKey = chatQueryKeys.messageSearch();
  const drop = (isGone: (hit: SearchHit) => boolean) =>
    void patchQueries<Search>(queryClient, queryKey, (search) => ({
      ...search,
      pages: search.pages.map((page) => ({ ...page, hits: page.hits.filter((hit) => !isGone(hit)) })),
    }));

  scope.defer(chat.deletions.subscribe(({ messageId }) => drop((hit) => hit.messageId === messageId)));
  scope.defer(chat.removals.subscribe((threadId) => drop((hit) => hit.threadId === threadId)));
  scope.defer(
    chat.revisions.subscribe(
      (message) =>
        void invalidateAndRefetch(queryClient, {
          queryKey,
          predicate: ({ queryKey: key, state }) =>
            holds(state.data as Search | undefined, message) || sharesWord(message, String(key.at(-1))),
        }),
    ),
  );
  scope.defer(chat.follow([], () => void invalidateAndRefetch(queryClient, { queryKey })));
}

/** Only the service knows what it finds by a text, but hardly anything without one of its words. */
function sharesWord(message: Message, query: string): boolean {
  const text = searchKey(writtenTextOf(message));
  return searchKey(query)
    .split(/\s+/)
    .some((word) => text.includes(word));
}

function holds(search: Search | undefined, { id }: Message): boolean {
  return search?.pages.some(({ hits }) => hits.some(({ messageId }) => messageId === id)) ?? false;
}
