import { infiniteQueryOptions } from "@tanstack/react-query";
import type { SharedMediaKind, SharedMediaPage } from "@/renderer/chat/model/shared-media";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { isTransientFailure } from "@/renderer/platform/api/api-errors";
import { chatQueryKeys } from "@/renderer/platform/query/query-keys";

type SharedMediaSource = Pick<ThreadsStore, "sharedMedia">;

const FIRST_PAGE_ITEMS = 30;
const NEXT_PAGE_ITEMS = 60;
const MAX_EMPTY_PAGES = 5;
const MAX_RETRIES = 2;
const KEPT_MS = 60_000;

/** What was shared in a thread, page by page and the newest first. */
export function sharedMediaQueryOptions(threads: SharedMediaSource, threadId: string, kind: SharedMediaKind) {
  const page = (cursor: string | undefined, signal: AbortSignal) =>
    threads.sharedMedia(threadId, kind, cursor, cursor ? NEXT_PAGE_ITEMS : FIRST_PAGE_ITEMS, signal);
  return infiniteQueryOptions({
    queryKey: chatQueryKeys.sharedMediaOf(threadId, kind),
    async queryFn({ pageParam, signal }): Promise<SharedMediaPage> {
      let answer = await page(pageParam, signal);
      // The service may have dropped all items of a page, and the person would see nothing come.
      for (let skipped = 0; skipped < MAX_EMPTY_PAGES; skipped++) {
        if (answer.items.length > 0 || !answer.nextCursor) break;
        answer = await page(answer.nextCursor, signal);
      }
      return answer;
    },
    initialPageParam: undefined as string | undefined,
    getNextPageParam: ({ nextCursor }) => nextCursor,
    retry: (failures, error) => failures < MAX_RETRIES && isTransientFailure(error),
    gcTime: KEPT_MS,
    // It would fetch all loaded pages again.
    refetchOnWindowFocus: false,
  });
}
