import { useInfiniteQuery } from "@tanstack/react-query";
import { useEffect, useMemo, useState } from "react";
import type { SearchHit, SearchPage } from "@/renderer/chat/model/search";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { useDebouncedValue } from "@/renderer/design/foundation/hooks/use-debounced-value";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import type { MessageSearch } from "@/renderer/pages/chat-list/model/search-rows";
import { useStableRows } from "@/renderer/pages/chat-list/model/use-stable-rows";
import { messageSearchQueryOptions } from "@/renderer/threads/thread-queries";

const TYPING_PAUSE_MS = 250;
/** A search goes on by itself while what it finds is in chats that aren't listed, but not without end. */
const MOST_PAGES = 50;

/**
 * The messages that the service finds and `keeps` accepts, or nothing for a blank query. The service searches all of
 * the person's threads.
 */
export function useMessageSearchHits(
  threads: ThreadsStore,
  query: string,
  keeps: (hit: SearchHit) => boolean,
): MessageSearch | undefined {
  const typed = query.trim();
  const asked = useDebouncedValue(typed, TYPING_PAUSE_MS);
  const isAsked = asked === typed && typed !== "";
  const search = useInfiniteQuery({ ...messageSearchQueryOptions(threads, asked), enabled: asked !== "" });
  const { isFetching, isError, fetchNextPage } = search;
  const pages = isAsked ? search.data?.pages : undefined;
  const pageCount = pages?.length ?? 0;

  const kept = useMemo(() => keptHitsOf(pages ?? [], keeps), [pages, keeps]);
  const hits = useStableRows(kept.hits);
  /** Where more were asked for. While the hits are read again, that has to wait. */
  const [continued, setContinued] = useState<string>();
  const place = `${asked} ${pageCount}`;

  const canPage = isAsked && search.hasNextPage && pageCount < MOST_PAGES && !isFetching && !isError;
  const pagesOn = canPage && (kept.endsEmpty || continued === place);
  // By the count as well, since a quick page can come before any render has seen its fetch.
  useEffect(() => {
    if (pagesOn && pageCount > 0) fetchNextPage({ cancelRefetch: false });
  }, [pagesOn, pageCount, fetchNextPage]);

  const loadMore = useStableCallback(() => setContinued(place));
  const retry = useStableCallback(() => {
    if (!isAsked || isFetching) return;
    if (search.isFetchNextPageError) fetchNextPage();
    else search.refetch();
  });

  // Nothing has been found only once the newest answer says so.
  const isReadAgain = isFetching && (isError || hits.length === 0);
  const isLoading = !isAsked || search.isPending || search.isFetchingNextPage || pagesOn || isReadAgain;
  const doneStatus = kept.leavesOut ? "elsewhere" : "done";
  const settledStatus = isError ? "failed" : doneStatus;
  const status = isLoading ? "loading" : settledStatus;
  const isBlank = typed === "";
  return useMemo(
    () => (isBlank ? undefined : { hits, status, loadMore, retry }),
    [isBlank, hits, status, loadMore, retry],
  );
}

function keptHitsOf(pages: readonly SearchPage[], keeps: (hit: SearchHit) => boolean) {
  // A message that is written between two pages can push a hit onto both, and its id is its row's key.
  const byMessageId = new Map<string, SearchHit>();
  let endsEmpty = false;
  let leavesOut = false;
  for (const page of pages) {
    const before = byMessageId.size;
    for (const hit of page.hits) {
      if (!keeps(hit)) leavesOut = true;
      else if (!byMessageId.has(hit.messageId)) byMessageId.set(hit.messageId, hit);
    }
    endsEmpty = byMessageId.size === before;
  }
  return { hits: [...byMessageId.values()], endsEmpty, leavesOut };
}
