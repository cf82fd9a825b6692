/*
 * Keeps the cached lists of a thread's shared media current while somebody looks at them. News of
 * a message that may share something, or a call from the chat's follow, makes one reader for each
 * kind fetch the newest page and join it to what is held. A deletion needs no request, as it is
 * filtered out of the cache. All patches go through the same set of deleted ids, and closing the
 * scope ends the whole.
 */
import type { InfiniteData, QueryClient } from "@tanstack/react-query";
import { createLogger } from "@/packages/log/logger";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { type Message, writtenTextOf } from "@/renderer/chat/model/message";
import {
  SHARED_MEDIA_KINDS,
  type SharedMediaItem,
  type SharedMediaPage,
} from "@/renderer/chat/model/shared-media";
import { readUntilAnswered, type ServiceReach } from "@/renderer/platform/api/retries";
import { createAbortableScope } from "@/renderer/platform/async/abortable-scope";
import { createLatestQueue } from "@/renderer/platform/async/latest-queue";
import { joinFirstPage } from "@/renderer/platform/query/join-first-page";
import { patchQueries } from "@/renderer/platform/query/patch-queries";
import { chatQueryKeys } from "@/renderer/platform/query/query-keys";
import { readSharedMedia, type SharedMediaSource } from "./shared-media-query";

type SharedMedia = InfiniteData<SharedMediaPage, string | undefined>;

type Needs = Readonly<{
  chat: Pick<ChatEngine, "revisions" | "deletions" | "follow"> & Readonly<{ threads: SharedMediaSource }>;
  queryClient: QueryClient;
  reach: ServiceReach;
}>;

const log = createLogger("chat");

/**
 * Keeps what is listed of a thread as the thread is, until the returned function is called. However far back somebody has
 * scrolled, only the newest page is read for that.
 */
export function followSharedMedia({ chat, queryClient, reach }: Needs, threadId: string): () => void {
  const scope = createAbortableScope(log);
  const deletedIds = new Set<string>();
  // The deleted ids are taken out after every update, so a page that was requested before a
  // deletion and arrives after it can't bring the message back.
  const patch = (kind: string | undefined, update: (held: SharedMedia) => SharedMedia) =>
    patchQueries<SharedMedia>(queryClient, chatQueryKeys.sharedMediaOf(threadId, kind), (held) =>
      without(deletedIds, update(held)),
    );

  const readers = SHARED_MEDIA_KINDS.map((kind) =>
    createLatestQueue(scope, async (_, signal) => {
      const read = () => readSharedMedia(chat.threads, threadId, kind, undefined, signal);
      const newest = await readUntilAnswered(read, { reach, signal });
      await patch(kind, (held) => withNewest(held, newest));
    }),
  );
  const readNewest = () => {
    for (const read of readers) read();
  };
  // From the last time that somebody looked.
  const held = queryClient.getQueriesData({ queryKey: chatQueryKeys.sharedMediaOf(threadId) });
  if (held.some(([, data]) => data !== undefined)) readNewest();

  scope.defer(
    chat.revisions.subscribe((message) => {
      if (message.threadId === threadId && mayShare(message)) readNewest();
    }),
  );
  scope.defer(
    chat.deletions.subscribe(({ messageId }) => {
      deletedIds.add(messageId);
      // The update changes nothing itself, since patch takes out the id just added. Without a kind
      // it is meant for the lists of all kinds.
      void patch(undefined, (media) => media);
    }),
  );
  scope.defer(chat.follow([], readNewest));
  return scope.close;
}

/** An edit may also take a link out. */
function mayShare(message: Message): boolean {
  const { attachments, blocks, editedAt } = message;
  const hasFile = attachments.length > 0 || blocks.some(({ type }) => type === "gif");
  // A dot between two characters that aren't spaces may be a link. “example.com” matches and so
  // does “3.5”, which merely costs a read, while a full stop at the end of a text doesn't.
  return hasFile || editedAt !== undefined || /\S\.\S/.test(writtenTextOf(message));
}

/** A message can have several links, each an item. */
const ORDER = {
  idOf: ({ messageId, link }: SharedMediaItem) => `${messageId}:${link?.url}`,
  timeOf: ({ createdAt }: SharedMediaItem) => createdAt.getTime(),
};

/**
 * Makes one page of all that is held. With 6, 5 and 4, 3 held and 7, 6 as the newest, it has 7 to
 * 3 and keeps the last held cursor, so scrolling goes on after 3. A newest page without a cursor
 * is the entire list and replaces everything, as it also does if the two can't be joined.
 */
function withNewest({ pages }: SharedMedia, newest: SharedMediaPage): SharedMedia {
  const held = pages.flatMap((page) => page.items);
  const items = newest.nextCursor === undefined ? undefined : joinFirstPage(newest.items, held, ORDER);
  const page = items ? { items, nextCursor: pages.at(-1)?.nextCursor } : newest;
  return { pages: [page], pageParams: [undefined] };
}

/**
 * Pages that become empty stay, so that pages and pageParams still match in number and the cursors
 * are kept.
 */
function without(messageIds: ReadonlySet<string>, { pages, pageParams }: SharedMedia): SharedMedia {
  const left = ({ items, nextCursor }: SharedMediaPage) => ({
    items: items.filter(({ messageId }) => !messageIds.has(messageId)),
    nextCursor,
  });
  return { pages: pages.map(left), pageParams };
}
