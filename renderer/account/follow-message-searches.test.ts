import { InfiniteQueryObserver } from "@tanstack/react-query";
import { expect, onTestFinished, test, vi } from "vitest";
import { createLogger } from "@/packages/log/logger";
import type { MessageDeletion } from "@/renderer/chat/chat-state";
import type { Message } from "@/renderer/chat/model/message";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { createAbortableScope } from "@/renderer/platform/async/abortable-scope";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { sampleHit } from "@/renderer/threads/testing/sample-threads";
import { messageSearchQueryOptions } from "@/renderer/threads/thread-queries";
import { followMessageSearches } from "./follow-message-searches";

const message = (id: string, text: string) =>
  ({ id, blocks: [{ type: "text", text }], createdAt: new Date(2026, 0, Number(id)) }) as unknown as Message;

/** An open search, and what happens in the chats. */
function openSearch(text: string, searchMessages: ThreadsStore["searchMessages"]) {
  const queryClient = createQueryClient();
  const scope = createAbortableScope(createLogger("test"));
  const [revisions, deletions, removals] = [
    createEmitter<Message>(),
    createEmitter<MessageDeletion>(),
    createEmitter<string>(),
  ];
  let missed = () => {};
  const follow = (_: unknown, callback: () => void) => {
    missed = callback;
    return () => {};
  };
  const threads = { searchMessages };
  followMessageSearches({ queryClient, chat: { threads, revisions, deletions, removals, follow } }, scope);
  const search = new InfiniteQueryObserver(queryClient, messageSearchQueryOptions(threads, text));
  onTestFinished(search.subscribe(() => {}));
  onTestFinished(scope.close);
  const found = () =>
    search.getCurrentResult().data?.pages.flatMap((page) => page.hits.map(({ messageId }) => messageId));
  return { search, found, revisions, deletions, removals, miss: () => missed() };
}

test("an open search shows what has come, changed and gone since, and asks for nothing else", async () => {
  const hits = [sampleHit("1", "trip"), sampleHit("2", "gone")];
  const searchMessages = vi.fn<ThreadsStore["searchMessages"]>(async () => ({ hits: [...hits] }));
  const { found, revisions, deletions, removals, miss } = openSearch("Café plan", searchMessages);
  await expect.poll(found).toEqual(["1", "2"]);

  hits.unshift(sampleHit("3", "trip"));
  revisions.emit(message("9", "Something else"));
  revisions.emit(message("3", "The CAFE by the river"));
  await expect.poll(found).toEqual(["3", "1", "2"]);
  expect(searchMessages).toHaveBeenCalledTimes(2);

  // An edit can take the words out.
  hits.shift();
  revisions.emit(message("3", "Never mind"));
  await expect.poll(found).toEqual(["1", "2"]);

  searchMessages.mockRejectedValue(new Error("Offline"));
  deletions.emit({ threadId: "trip", messageId: "1" });
  removals.emit("gone");
  await expect.poll(found).toEqual([]);
  expect(searchMessages).toHaveBeenCalledTimes(3);

  hits.splice(0, 2, sampleHit("4", "trip"));
  searchMessages.mockImplementation(async () => ({ hits }));
  miss();
  await expect.poll(found).toEqual(["4"]);
});

test("a search of many pages reads only the first again for what is new there", async () => {
  const hits = [6, 5, 4, 3, 2, 1].map((day) =>
    sampleHit(`${day}`, "trip", { createdAt: new Date(2026, 0, day) }),
  );
  const searchMessages = vi.fn<ThreadsStore["searchMessages"]>(async (_, cursor) => {
    const start = hits.findIndex(({ messageId }) => messageId === cursor) + 1;
    const page = hits.slice(start, start + 2);
    return { hits: page, nextCursor: start + 2 < hits.length ? page.at(-1)?.messageId : undefined };
  });
  const { search, found, revisions } = openSearch("plan", searchMessages);
  await expect.poll(found).toEqual(["6", "5"]);
  for (const _ of [1, 2]) await search.fetchNextPage();
  const cursors = () => searchMessages.mock.calls.splice(0).map(([, cursor]) => cursor);
  cursors();

  hits.unshift(sampleHit("7", "trip", { createdAt: new Date(2026, 0, 7) }));
  revisions.emit(message("7", "New plan"));
  await expect.poll(found).toEqual(["7", "6", "5", "4", "3", "2", "1"]);
  hits.splice(1, 1);
  revisions.emit(message("6", "Never mind"));
  await expect.poll(found).toEqual(["7", "5", "4", "3", "2", "1"]);
  expect(cursors()).toEqual([undefined, undefined]);

  // Further back, and when more has come than a page holds, only a reading of all tells.
  hits.splice(3, 1);
  revisions.emit(message("3", "Never mind"));
  await expect.poll(found).toEqual(["7", "5", "4", "2", "1"]);
  hits.splice(3, 0, sampleHit("3", "trip", { createdAt: new Date(2026, 0, 3) }));
  revisions.emit(message("3", "The plan after all"));
  await expect.poll(found).toEqual(["7", "5", "4", "3", "2", "1"]);
  for (const day of [8, 9]) hits.unshift(sampleHit(`${day}`, "trip", { createdAt: new Date(2026, 0, day) }));
  revisions.emit(message("9", "New plan"));
  await expect.poll(found).toEqual(["9", "8", "7", "5", "4", "3"]);
});
