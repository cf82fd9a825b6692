import { infiniteQueryOptions } from "@tanstack/react-query";
import type { SharedMediaKind, SharedMediaPage } from "@/renderer/chat/model/shared-media";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { isTransientFailure } from "@/renderer/platform/api/api-errors";
import { chatQueryKeys } from "@/renderer/platform/query/query-keys";

export type SharedMediaSource = Pick<ThreadsStore, "sharedMedia">;

const FIRST_PAGE_ITEMS = 30;
const NEXT_PAGE_ITEMS = 60;
const MAX_EMPTY_PAGES = 5;
const MAX_RETRIES = 2;
const KEPT_MS = 60_000;

/** What was shared in a thread, page by page and the newest first. `followSharedMedia` keeps it up to date. */
export function sharedMediaQueryOptions(threads: SharedMediaSource, threadId: string, kind: SharedMediaKind) {
  return infiniteQueryOptions({
    queryKey: chatQueryKeys.sharedMediaOf(threadId, kind),
    queryFn: ({ pageParam, signal }) => readSharedMedia(threads, threadId, kind, pageParam, signal),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ nextCursor }) => nextCursor,
    retry: (failures, error) => failures < MAX_RETRIES && isTransientFailure(error),
    gcTime: KEPT_MS,
    // It would fetch all loaded pages again.
    staleTime: Number.POSITIVE_INFINITY,
  });
}

/** The page at the cursor, or without one the newest. */
export async function readSharedMedia(
  threads: SharedMediaSource,
  threadId: string,
  kind: SharedMediaKind,
  cursor: string | undefined,
  signal: AbortSignal,
): Promise<SharedMediaPage> {
  const page = (from: string | undefined) =>
    threads.sharedMedia(threadId, kind, from, from ? NEXT_PAGE_ITEMS : FIRST_PAGE_ITEMS, signal);
  let answer = await page(cursor);
  // The service may have dropped all items of a page, and the person would see nothing come.
  for (let skipped = 0; skipped < MAX_EMPTY_PAGES; skipped++) {
    if (answer.items.length > 0 || !answer.nextCursor) break;
    answer = await page(answer.nextCursor);
  }
  return answer;
}
