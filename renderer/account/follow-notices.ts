import type { QueryClient } from "@tanstack/react-query";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import type { MessageNotice } from "@/renderer/chat/model/message";
import type { AbortableScope } from "@/renderer/platform/async/abortable-scope";
import { invalidateAndRefetch } from "@/renderer/platform/query/invalidate-and-refetch";
import { chatQueryKeys } from "@/renderer/platform/query/query-keys";

/** What somebody has changed without a change to the thread itself. Nothing but the notice tells of it. */
const CHANGED: Readonly<Partial<Record<MessageNotice["kind"], "members" | "settings">>> = {
  invited: "members",
  status_changed: "members",
  proactivity_changed: "settings",
};

type Needs = Readonly<{ chat: Pick<ChatEngine, "revisions" | "follow">; queryClient: QueryClient }>;

/** Keeps who is in the chats, and how they are set up, as others have changed it: at once where it shows. */
export function followNotices({ chat, queryClient }: Needs, scope: AbortableScope): void {
  scope.defer(
    chat.revisions.subscribe(({ threadId, notice }) => {
      const changed = notice && CHANGED[notice.kind];
      if (changed) void invalidateAndRefetch(queryClient, { queryKey: chatQueryKeys[changed](threadId) });
    }),
  );
  // Notices may have been missed. What doesn't show is read again when it does.
  scope.defer(
    chat.follow([], () => {
      for (const queryKey of [chatQueryKeys.members(), chatQueryKeys.settings(), chatQueryKeys.commitments()])
        void queryClient.refetchQueries({ queryKey, type: "active" });
    }),
  );
}
