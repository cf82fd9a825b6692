import { useMemo } from "react";
import type { ChatEngine } from "@/renderer/chat/chat-engine";
import { threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import { isNamedByMembers, useParticipantsOf } from "./members/use-thread-participants";

type Session = Readonly<{ chat: Pick<ChatEngine, "threads">; account: Readonly<{ profileId: string }> }>;

/** One thread with what names and pictures it, while the list has it. Hears of no other thread. */
export function useThreadSummary({ chat, account }: Session, threadId: string | undefined) {
  const row = useOptionalStore(
    useMemo(() => (threadId ? chat.threads.row(threadId) : undefined), [chat, threadId]),
  );
  const thread = row?.thread;
  const members = useParticipantsOf(chat.threads, thread);
  if (!row || !thread) return undefined;

  const participants = members ?? [];
  return {
    ...row,
    thread,
    participants,
    title: threadDisplayTitle(thread, participants, account.profileId),
    /** Until its members are known, the title can be a stopgap. */
    isNamed: members !== undefined || !isNamedByMembers(thread),
  };
}
