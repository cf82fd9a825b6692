/*
 * Checks how shared media is read page by page and how the held list follows the news of a thread.
 * The first two tests fetch once through a fake source and look at the cursors it was asked for.
 * The last keeps one observed list through a whole story of scrolling, sharing, deleting and
 * returning, where every step builds on the state that the one before has left.
 */
import { InfiniteQueryObserver } from "@tanstack/react-query";
import { expect, onTestFinished, test, vi } from "vitest";
import type { MessageDeletion } from "@/renderer/chat/chat-state";
import type { Message } from "@/renderer/chat/model/message";
import type { SharedMediaPage } from "@/renderer/chat/model/shared-media";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { ApiStatusError, ApiTransportError } from "@/renderer/platform/api/api-errors";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { followSharedMedia } from "./shared-media-news";
import { sharedMediaQueryOptions } from "./shared-media-query";

const ITEM = { messageId: "m", createdAt: new Date(), attachments: [], gifs: [] };
/**
 * The id is also the time in milliseconds, so a higher id is a newer message.
 */
const itemOf = (messageId: string) => ({ ...ITEM, messageId, createdAt: new Date(Number(messageId)) });

function setUp(answer: (cursor: string | undefined) => Promise<SharedMediaPage>) {
  const sharedMedia = vi.fn<ThreadsStore["sharedMedia"]>((_thread, _kind, cursor) => answer(cursor));
  // Every read has a query client of its own, so nothing is cached between reads, and retries
  // follow without a delay.
  const read = () =>
    createQueryClient().fetchInfiniteQuery({
      ...sharedMediaQueryOptions({ sharedMedia }, "trip", "media"),
      retryDelay: 0,
    });
  return { read, cursors: () => sharedMedia.mock.calls.map(([, , cursor]) => cursor) };
}

test("empty pages are skipped, but not without end", async () => {
  const filled = setUp(async (cursor) =>
    cursor === "2" ? { items: [ITEM] } : { items: [], nextCursor: cursor ? "2" : "1" },
  );
  // The two empty pages leave no trace in the result: the first page is the one that the third
  // request brought.
  expect((await filled.read()).pages).toEqual([{ items: [ITEM] }]);
  expect(filled.cursors()).toEqual([undefined, "1", "2"]);

  const empty = setUp(async (cursor = "0") => ({ items: [], nextCursor: String(Number(cursor) + 1) }));
  const [page] = (await empty.read()).pages;
  // The source answers the nth request with cursor n. Comparing the two numbers shows that reading
  // stopped and can go on from there, without fixing the limit in the test.
  expect(page).toEqual({ items: [], nextCursor: String(empty.cursors().length) });
});

test("a lost connection is tried again twice, a refusal never", async () => {
  const offline = setUp(() => Promise.reject(new ApiTransportError("network")));
  await expect(offline.read()).rejects.toThrow();
  const refused = setUp(() => Promise.reject(new ApiStatusError(403)));
  await expect(refused.read()).rejects.toThrow();
  expect([offline.cursors().length, refused.cursors().length]).toEqual([3, 1]);
});

test("what is shared and deleted meanwhile shows at once, and costs one page however many are held", async () => {
  const queryClient = createQueryClient();
  const [revisions, deletions] = [createEmitter<Message>(), createEmitter<MessageDeletion>()];
  // Ids are compared as strings, which works as long as they have one digit. The default “9” lies
  // above them all and so gives the newest page.
  let ids = ["6", "5", "4", "3", "2", "1"];
  /** Two a page. */
  const sharedMedia = vi.fn<ThreadsStore["sharedMedia"]>(async (_thread, _kind, before = "9") => {
    const [first, second, ...others] = ids.filter((id) => id < before);
    const items = [first, second].flatMap((id) => (id ? itemOf(id) : []));
    return { items, nextCursor: others.length > 0 ? second : undefined };
  });
  const chat = { threads: { sharedMedia }, revisions, deletions, follow: () => () => {} };
  const session = { chat, queryClient, reach: createObservableValue(true) };
  const list = new InfiniteQueryObserver(
    queryClient,
    sharedMediaQueryOptions({ sharedMedia }, "trip", "media"),
  );
  onTestFinished(list.subscribe(() => {}));
  const shown = () => {
    const items = list.getCurrentResult().data?.pages.flatMap((page) => page.items) ?? [];
    // Joins the ids into one string in the order shown and drops repeated ones.
    return [...new Set(items.map(({ messageId }) => messageId))].join("");
  };
  const tell = (fields: object) => revisions.emit({ blocks: [], attachments: [], ...fields } as never);
  // The list has only begun to load, so nothing is held yet and following it asks for nothing.
  const stop = followSharedMedia(session, "trip");
  await expect.poll(shown).toBe("65");
  await list.fetchNextPage();
  expect(shown()).toBe("6543");
  // Forgets the calls so far, so that the count below covers only what the news has cost.
  sharedMedia.mockClear();

  ids = ["7", ...ids];
  tell({ threadId: "elsewhere", attachments: [{}] });
  // Neither another thread nor a text without a file or a link is a reason to read.
  tell({ threadId: "trip", blocks: [{ type: "text", text: "Nothing to see" }] });
  tell({ threadId: "trip", attachments: [{}] });
  await expect.poll(shown).toBe("76543");
  // The other kinds are read as well, so only the calls for this one are counted. Four items were
  // held, and still one page was enough.
  expect(sharedMedia.mock.calls.filter(([, kind]) => kind === "media")).toHaveLength(1);
  await list.fetchNextPage();
  // The cursor after 3 has outlived the join, so the next page brings 2 and 1.
  expect(shown()).toBe("7654321");

  // From here on every request fails, which proves that the deletion shows without one.
  sharedMedia.mockRejectedValue(new ApiTransportError("network"));
  deletions.emit({ threadId: "trip", messageId: "4" });
  await expect.poll(shown).toBe("765321");

  // Whoever looks again finds what was deleted while nobody did, also where the service has to be asked twice.
  stop();
  ids = ["8", "6", "5"];
  // This answer has no cursor, so it is the entire list: 7, 3, 2 and 1 have to go, although the
  // cache still holds them.
  sharedMedia.mockImplementation(async () => ({ items: ids.map(itemOf) }));
  sharedMedia.mockRejectedValueOnce(new ApiStatusError(503));
  onTestFinished(followSharedMedia(session, "trip"));
  // The longer timeout leaves room for the pause before the failed request is repeated.
  await expect.poll(shown, { timeout: 5000 }).toBe("865");
});
