import type { InfiniteData, Query, QueryClient } from "@tanstack/react-query";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { type Message, writtenTextOf } from "@/renderer/chat/model/message";
import type { SearchHit, SearchPage } from "@/renderer/chat/model/search";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import type { AbortableScope } from "@/renderer/platform/async/abortable-scope";
import { createLatestQueue } from "@/renderer/platform/async/latest-queue";
import { searchKey } from "@/renderer/platform/localization/search-key";
import { invalidateAndRefetch } from "@/renderer/platform/query/invalidate-and-refetch";
import { joinFirstPage } from "@/renderer/platform/query/join-first-page";
import { patchQueries } from "@/renderer/platform/query/patch-queries";
import { chatQueryKeys } from "@/renderer/platform/query/query-keys";
import { oncePer } from "@/renderer/platform/state/once-per";

type Search = InfiniteData<SearchPage>;

type Needs = Readonly<{
  chat: Pick<ChatEngine, "revisions" | "deletions" | "removals" | "follow"> &
    Readonly<{ threads: Pick<ThreadsStore, "searchMessages"> }>;
  queryClient: QueryClient;
}>;

/** Keeps what searches have found as the chats are now. What is gone goes at once, and is never read again for that. */
export function followMessageSearches({ chat, queryClient }: Needs, scope: AbortableScope): void {
  const queryKey = chatQueryKeys.messageSearch();
  const firstPageReader = oncePer((query: Query) =>
    createLatestQueue(scope, async (_, signal) => {
      // The search itself shows a failure, and comes back from it.
      const page = await chat.threads.searchMessages(textOf(query), undefined, signal).catch(() => undefined);
      signal.throwIfAborted();
      const search = heldBy(query);
      if (!page || !search || !withFirstPage(search, page)) return readAll(query);
      await patchQueries<Search>(queryClient, query.queryKey, (held) => withFirstPage(held, page) ?? held);
    }),
  );
  const drop = (isGone: (hit: SearchHit) => boolean) =>
    void patchQueries<Search>(queryClient, queryKey, (search) => ({
      ...search,
      pages: search.pages.map((page) => ({ ...page, hits: page.hits.filter((hit) => !isGone(hit)) })),
    }));

  scope.defer(chat.deletions.subscribe(({ messageId }) => drop((hit) => hit.messageId === messageId)));
  scope.defer(chat.removals.subscribe((threadId) => drop((hit) => hit.threadId === threadId)));
  scope.defer(
    chat.revisions.subscribe((message) => {
      for (const query of queryClient.getQueryCache().findAll({ queryKey })) {
        const { pages = [] } = heldBy(query) ?? {};
        const place = pages.findIndex(({ hits }) => hits.some(({ messageId }) => messageId === message.id));
        if (place < 0 && !sharesWord(message, textOf(query))) continue;
        const firstEnd = pages[0]?.hits.at(-1);
        const isNews = place < 0 && firstEnd !== undefined && message.createdAt >= firstEnd.createdAt;
        // A search that is left standing can have dozens of pages, and what is new comes on the first.
        if ((place === 0 || isNews) && pages.length > 1 && query.isActive()) firstPageReader(query)();
        else readAll(query);
      }
    }),
  );
  scope.defer(chat.follow([], () => void invalidateAndRefetch(queryClient, { queryKey })));

  function readAll({ queryKey }: Query): void {
    void invalidateAndRefetch(queryClient, { queryKey, exact: true });
  }
}

const heldBy = (query: Query) => query.state.data as Search | undefined;
const textOf = ({ queryKey }: Query) => String(queryKey.at(-1));

const HIT_ORDER = {
  idOf: ({ messageId }: SearchHit) => messageId,
  timeOf: ({ createdAt }: SearchHit) => createdAt.getTime(),
};

function withFirstPage({ pages, pageParams }: Search, page: SearchPage): Search | undefined {
  const [held, ...others] = pages;
  if (!held || page.nextCursor === undefined) return undefined;
  const hits = joinFirstPage(page.hits, held.hits, HIT_ORDER);
  return hits && { pages: [{ ...held, hits }, ...others], pageParams };
}

/** Only the service knows what it finds by a text, but hardly anything without one of its words. */
function sharesWord(message: Message, query: string): boolean {
  const text = searchKey(writtenTextOf(message));
  return searchKey(query)
    .split(/\s+/)
    .some((word) => text.includes(word));
}
