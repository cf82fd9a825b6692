import { expect, test, vi } from "vitest";
import type { SharedMediaPage } from "@/renderer/chat/model/shared-media";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { ApiStatusError, ApiTransportError } from "@/renderer/platform/api/api-errors";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { sharedMediaQueryOptions } from "./shared-media-query";

const ITEM = { messageId: "m", createdAt: new Date(), attachments: [], gifs: [] };

function setUp(answer: (cursor: string | undefined) => Promise<SharedMediaPage>) {
  const sharedMedia = vi.fn<ThreadsStore["sharedMedia"]>((_thread, _kind, cursor) => answer(cursor));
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
  expect((await filled.read()).pages).toEqual([{ items: [ITEM] }]);
  expect(filled.cursors()).toEqual([undefined, "1", "2"]);

  const empty = setUp(async (cursor = "0") => ({ items: [], nextCursor: String(Number(cursor) + 1) }));
  const [page] = (await empty.read()).pages;
  expect(page).toEqual({ items: [], nextCursor: String(empty.cursors().length) });
});

test("a lost connection is tried again twice, a refusal never", async () => {
  const offline = setUp(() => Promise.reject(new ApiTransportError("network")));
  await expect(offline.read()).rejects.toThrow();
  const refused = setUp(() => Promise.reject(new ApiStatusError(403)));
  await expect(refused.read()).rejects.toThrow();
  expect([offline.cursors().length, refused.cursors().length]).toEqual([3, 1]);
});
