import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { createLogger } from "@/packages/log/logger";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import type { ProfileStore } from "@/renderer/platform/account/profile-store";
import { ApiStatusError } from "@/renderer/platform/api/api-errors";
import { createAbortableScope } from "@/renderer/platform/async/abortable-scope";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { followPushEvents } from "./follow-push-events";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

test("the person's own profile is read until there is an answer, also when its change may have been missed", async () => {
  const caughtUp = createEmitter();
  const hostEvents = createEmitter<{ type: string; payload: unknown }>();
  const chat = { hostEvents, follow: (_: unknown, callback: () => void) => caughtUp.subscribe(callback) };
  const read: string[] = [];
  let isBroken = true;
  const refresh = async () => {
    if (isBroken) throw new ApiStatusError(503);
    read.push("me");
  };
  followPushEvents(
    {
      chat: chat as unknown as ChatEngine,
      users: { getSnapshot: () => ({ id: "me" }), refresh } as unknown as ProfileStore,
      presence: undefined,
      queryClient: createQueryClient(),
      reach: createObservableValue(true),
    },
    "https://service.example/",
    createAbortableScope(createLogger("test")),
  );

  hostEvents.emit({ type: "person_updated", payload: { user: { id: "me", username: "me" } } });
  await vi.advanceTimersByTimeAsync(0);
  isBroken = false;
  await vi.advanceTimersByTimeAsync(1_000);
  expect(read).toHaveLength(1);
  caughtUp.emit();
  await vi.advanceTimersByTimeAsync(0);
  expect(read).toHaveLength(2);
});
