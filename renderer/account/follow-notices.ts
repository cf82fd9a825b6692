import { hashKey, type QueryClient } from "@tanstack/react-query";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { isInProgress, type Message, type MessageNotice } from "@/renderer/chat/model/message";
import { changeMarkOf, type Thread } from "@/renderer/chat/model/thread";
import { createFreshRead, type FreshRead } from "@/renderer/chat/store/fresh-read";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import type { AbortableScope } from "@/renderer/platform/async/abortable-scope";
import { invalidateAndRefetch } from "@/renderer/platform/query/invalidate-and-refetch";
import { chatQueryKeys, invitationQueryKeys } from "@/renderer/platform/query/query-keys";
import { noteGap } from "@/renderer/threads/members/known-people";
import { showsInvited } from "@/renderer/threads/members/participants-reader";
import { membersQueryState, watchMembersQueries } from "@/renderer/threads/thread-queries";

/** What changes without a change to the thread itself. Nothing but the notice tells of it. */
const CHANGED: Readonly<Partial<Record<MessageNotice["kind"], Changed>>> = {
  invited: ["members"],
  status_changed: ["members"],
  proactivity_changed: ["settings"],
};

type Changed = readonly ("members" | "settings" | "commitments")[];

type Needs = Readonly<{
  chat: Pick<ChatEngine, "revisions" | "follow"> &
    Readonly<{ threads: Pick<ThreadsStore, "getSnapshot" | "peek" | "untilRead" | "watchInvitations"> }>;
  queryClient: QueryClient;
}>;

/** Keeps who is in the chats, and how they are set up, as others have changed it: at once where it shows. */
export function followNotices({ chat, queryClient }: Needs, scope: AbortableScope): void {
  // Many may be invited at once, and each read would cancel the one before.
  const reads = new Map<string, FreshRead>();
  scope.defer(
    chat.revisions.subscribe((message) => {
      for (const changed of changedBy(message)) {
        const queryKey = chatQueryKeys[changed](message.threadId);
        const key = hashKey(queryKey);
        const read = reads.get(key) ?? createFreshRead(() => invalidateAndRefetch(queryClient, { queryKey }));
        reads.set(key, read);
        void read.run();
      }
    }),
  );
  scope.defer(
    chat.threads.watchInvitations(() => {
      void invalidateAndRefetch(queryClient, { queryKey: invitationQueryKeys.received() });
    }),
  );
  const answers = new Map<string, Readonly<{ heardAt: number; mark: string }>>();
  const markOf = (threadId: string) => changeMarkOf(chat.threads.peek(threadId));
  scope.defer(
    watchMembersQueries(queryClient, "success", (threadId) => {
      const heardAt = membersQueryState(queryClient, threadId)?.dataUpdatedAt ?? 0;
      // One that only got a person's new name is no newer for it.
      if (answers.get(threadId)?.heardAt !== heardAt)
        answers.set(threadId, { heardAt, mark: markOf(threadId) });
    }),
  );
  // Some may have been missed.
  scope.defer(
    chat.follow([], () => {
      noteGap(queryClient);
      // Only where they show: a list has the members of hundreds of chats, and would read them all.
      void queryClient.refetchQueries({ queryKey: chatQueryKeys.members(), type: "active" });
      void chat.threads.untilRead().then(noteOutdated);
      void invalidateAndRefetch(queryClient, { queryKey: chatQueryKeys.settings() });
      void invalidateAndRefetch(queryClient, { queryKey: chatQueryKeys.commitments() });
    }),
  );

  /** The list itself reads those that can go by whoever was invited meanwhile. Their chats tell of it. */
  function noteOutdated(): void {
    const isOutdated = (thread: Thread) =>
      showsInvited(thread) && answers.get(thread.id)?.mark !== changeMarkOf(thread);
    const outdated = new Set(
      chat.threads
        .getSnapshot()
        .threads.filter(isOutdated)
        .map(({ id }) => id),
    );
    void queryClient.invalidateQueries({
      queryKey: chatQueryKeys.members(),
      predicate: ({ queryKey }) => outdated.has(String(queryKey.at(-1))),
      refetchType: "none",
    });
  }
}

function changedBy(message: Message): Changed {
  const { notice, role } = message;
  if (notice) return CHANGED[notice.kind] ?? [];
  // With its answer the assistant may have taken something on and noted goals, also when it broke off after that.
  return role === "assistant" && !isInProgress(message) ? ["commitments", "settings"] : [];
}
