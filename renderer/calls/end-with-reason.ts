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
}>;

/**
 * Ends a call when its chat is gone for this person, or when one of two has blocked the other, wherever that was done.
 * Returns the end of it.
 */
export function endWithReason({ call, api, viewerId, chat, queryClient }: Needs): () => void {
  const other = selectFrom(call, ({ threadId }) => {
    const thread = threadId === undefined ? undefined : chat.threads.peek(threadId);
    return thread?.kind === "direct" ? thread.participantIds.find((id) => id !== viewerId) : undefined;
  });
  const relationship = new QueryObserver(queryClient, relationshipQuery(api, other.getSnapshot()));
  const endings = [
    // A list that merely lacks the chat proves nothing.
    chat.removals.subscribe((threadId) => threadId === call.getSnapshot().threadId && call.end()),
    other.subscribe(() => relationship.setOptions(relationshipQuery(api, other.getSnapshot()))),
    relationship.subscribe(({ data, isSuccess, isFetchedAfterMount }) => {
      // What was known before the call may be of a block that has been lifted since.
      if (isSuccess && isFetchedAfterMount && (data.hasBlocked || data.isBlockedBy)) call.end();
    }),
  ];
  return () => {
    for (const stop of endings) stop();
  };
}
