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
  ({ id, blocks: [{ type: "text", text }] }) as unknown as Message;

test("an open search shows what has come, changed and gone since, and asks for nothing else", async () => {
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
  followMessageSearches({ queryClient, chat: { revisions, deletions, removals, follow } }, scope);

  const hits = [sampleHit("1", "trip"), sampleHit("2", "gone")];
  const searchMessages = vi.fn<ThreadsStore["searchMessages"]>(async () => ({ hits: [...hits] }));
  const options = messageSearchQueryOptions({ searchMessages }, "Café plan");
  const search = new InfiniteQueryObserver(queryClient, options);
  onTestFinished(search.subscribe(() => {}));
  onTestFinished(scope.close);
  const found = () =>
    search.getCurrentResult().data?.pages.flatMap((page) => page.hits.map(({ messageId }) => messageId));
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
  missed();
  await expect.poll(found).toEqual(["4"]);
});
