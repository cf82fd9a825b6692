import { useCallback, useMemo, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { ThreadPreferences } from "@/renderer/chat/model/thread";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { ArchivedChatsList } from "@/renderer/pages/chat-list/archived/archived-chats-list";
import { useThreadList } from "@/renderer/pages/chat-list/data/use-thread-list";
import { useMessagesInbox } from "@/renderer/pages/window-context/use-messages-inbox";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import {
  needsThreadParticipants,
  useThreadParticipants,
} from "@/renderer/threads/members/use-thread-participants";
import { messagesChatIdOfRow } from "@/renderer/threads/messages-row-id";
import { useArchivedMessages } from "./use-archived-messages";

type Props = Readonly<{
  session: Pick<AccountSession, "account" | "chat" | "device">;
  onOpen(threadId: string): void;
}>;

/** Follows the thread list, and asks for the members of the rows that were seen. */
export function WorkspaceArchivedChats({ session, onOpen }: Props) {
  const store = session.chat.threads;
  const list = useThreadList(store);
  const [seenIds, setSeenIds] = useState<ReadonlySet<string>>(new Set());
  const noteSeen = useCallback(
    (threadId: string) => setSeenIds((ids) => (ids.has(threadId) ? ids : new Set(ids).add(threadId))),
    [],
  );
  const seen = useMemo(
    () => list.threads.filter((thread) => seenIds.has(thread.id) && needsThreadParticipants(thread)),
    [list.threads, seenIds],
  );
  const participants = useThreadParticipants(store, seen);

  const inbox = useMessagesInbox(session);
  const messages = useArchivedMessages(session);
  const all = useMemo(
    () => (messages.threads.length > 0 ? { ...list, threads: list.threads.concat(messages.threads) } : list),
    [list, messages.threads],
  );
  const everybody = useMemo(
    () => new Map([...participants, ...messages.participants]),
    [participants, messages.participants],
  );
  async function changePreferences(threadId: string, changes: Partial<ThreadPreferences>) {
    const chatId = messagesChatIdOfRow(threadId);
    if (inbox && chatId !== undefined) inbox.setArchived(chatId, changes.isArchived === true);
    else await store.setPreferences(threadId, changes);
  }

  return (
    <>
      {messages.hasFailed && (
        <ValidationMessage>
          {rendererCopy["messages_inbox.refresh_failed"]}{" "}
          <Button variant="tertiary" size="small" onClick={messages.retry}>
            {rendererCopy["common.action.retry"]}
          </Button>
        </ValidationMessage>
      )}
      <ArchivedChatsList
        list={all}
        participants={everybody}
        currentUserId={session.account.profileId}
        onRetry={store.refreshQuietly}
        onChangePreferences={changePreferences}
        onDelete={store.delete}
        onLeave={store.leave}
        onOpen={onOpen}
        onRowVisible={noteSeen}
      />
    </>
  );
}
