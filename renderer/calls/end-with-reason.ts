import { type QueryClient, QueryObserver } from "@tanstack/react-query";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { relationshipQuery } from "@/renderer/platform/people/relationship";
import { selectFrom } from "@/renderer/platform/state/observable";
import type { GroupCallController } from "./records/group-call";

type Needs = Readonly<{
  call: GroupCallController;
  api: ApiClient;
  viewerId: string;
  chat: Pick<ChatEngine, "threads" | "removals">;
  queryClient: QueryClient;
  /** Has the call end as when the service closes its room, so that the person learns of it. */
  closeRoom(): void;
}>;

/**
 * Ends a call when its chat is gone for this person, or when one of two has blocked the other, wherever that was done.
 * Returns the end of it.
 */
export function endWithReason({ call, api, viewerId, chat, queryClient, closeRoom }: Needs): () => void {
  const other = selectFrom(call, ({ threadId }) => {
    const thread = threadId === undefined ? undefined : chat.threads.peek(threadId);
    return thread?.kind === "direct" ? thread.participantIds.find((id) => id !== viewerId) : undefined;
  });
  const relationship = new QueryObserver(queryClient, relationshipQuery(api, other.getSnapshot()));
  const endings = [
    // A list that merely lacks the chat proves nothing.
    chat.removals.subscribe((threadId) => threadId === call.getSnapshot().threadId && end()),
    other.subscribe(() => relationship.setOptions(relationshipQuery(api, other.getSnapshot()))),
    relationship.subscribe(({ data, isSuccess, isFetchedAfterMount }) => {
      // What was known before the call may be of a block that has been lifted since.
      if (isSuccess && isFetchedAfterMount && (data.hasBlocked || data.isBlockedBy)) end();
    }),
  ];
  return () => {
    for (const stop of endings) stop();
  };

  function end(): void {
    closeRoom();
    // Nobody is to call there again, which the screen of an ended call offers.
    void call.leave();
  }
}
