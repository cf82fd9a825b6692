/*
 * Lets the viewer pick a chat or a person and forwards one message there. Both kinds of pick go
 * through `forwardTo` and differ only in how the thread id is found; it then forwards, gives
 * unread messages a short while to load, and opens the chat at its end. Meanwhile `pendingId`
 * marks the pick, holds the dialog busy and keeps the list from closing it. A failure is shown in
 * the dialog and also handed to `tellUnseen`.
 */
import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { isDeserted } from "@/renderer/chat/model/thread";
import { orderThreadsForList } from "@/renderer/chat/model/thread-order";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { useHoldDialogBusy } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { DialogFill, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { findMessage } from "@/renderer/pages/conversation/shown-messages";
import { showsInSnapshot } from "@/renderer/pages/conversation/shows-in-snapshot";
import { useCreateDirectChat } from "@/renderer/pages/people/moderation/use-profile-actions";
import { useWorkspaceNavigation } from "@/renderer/pages/window-context/use-workspace-navigation";
import { delay } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ThreadPickerList } from "@/renderer/threads/thread-picker-list";
import { messageContents } from "@/renderer/transcript/messages/message-contents";

const log = createLogger("conversation");
/**
 * The longest that opening the target is held up for its unread messages.
 */
const LONGEST_READ_MS = 2000;

type Props = Readonly<{
  session: AccountSession;
  conversation: Conversation;
  /** Open while there is one. */
  messageId: string | undefined;
  onClose(): void;
}>;

/** Sends a copy of a message into another chat, and goes there. */
export function ForwardPicker(props: Props) {
  return (
    <Dialog size="compact" open={props.messageId !== undefined} onOpenChange={props.onClose}>
      <Targets {...props} />
    </Dialog>
  );
}

function Targets({ session, conversation, messageId, onClose }: Props) {
  const viewerId = session.account.profileId;
  const { threadOpener } = useWorkspaceNavigation();
  const createDirectChat = useCreateDirectChat(conversation.threadId);
  const [pendingId, setPendingId] = useState<string>();
  const [hasFailed, setFailed] = useState(false);
  const tellUnseen = useUnseenFailure();
  // Read once, on mounting, so the quote stays when the message later leaves the conversation or
  // `messageId` is cleared. A message that isn't found gives no description.
  const [contents] = useState(() => {
    const message = messageId === undefined ? undefined : findMessage(conversation, messageId);
    return message && messageContents(message);
  });
  useHoldDialogBusy(pendingId !== undefined);

  /** `findThread` gives nothing where there is no chat, of which the person has been told. */
  async function forwardTo(pickedId: string, findThread: () => Promise<string | undefined>): Promise<void> {
    if (messageId === undefined) return;
    // For a person this is their user id, not a thread id, since the chat with them may not exist
    // yet.
    setPendingId(pickedId);
    setFailed(false);
    // Before anything is waited for: whoever goes elsewhere meanwhile stays there.
    using openThread = threadOpener();
    try {
      const threadId = await findThread();
      // Ends quietly: `finally` still clears the pending pick, so the list can be used again, and
      // no failure is shown.
      if (threadId === undefined) return;
      await conversation.forward(messageId, threadId);
      await untilUnreadIsThere(threadId);
      openThread(threadId, "end");
    } catch (error) {
      log.warning("Could not forward a message", { error });
      setFailed(true);
      tellUnseen({ message: rendererCopy["chat.forward.failed"], error });
    } finally {
      setPendingId(undefined);
    }
  }

  /** If it only came once the chat is open, that would go there instead of to its end. Nobody waits long for it. */
  async function untilUnreadIsThere(threadId: string): Promise<void> {
    const target = session.chat.conversation(threadId);
    // Nothing to wait for when the list counts no unread messages, doesn't hold the thread at all,
    // or the conversation is already whole.
    if (!session.chat.threads.peek(threadId)?.unreadCount || target.getSnapshot().isWhole) return;
    const newest = target.refresh().catch(showsInSnapshot);
    // Whichever is first ends the wait: a refresh of 300 ms opens the chat after 300 ms, one of 5
    // seconds after 2000 ms, with the refresh still going on.
    await Promise.race([newest, delay(LONGEST_READ_MS, session.signal)]);
  }

  // `createDirectChat` hands over the id through its callback, so it is caught in a variable. If
  // the callback isn't called, the result is undefined and `forwardTo` stops there.
  async function directChatWith(userId: string): Promise<string | undefined> {
    let threadId: string | undefined;
    await createDirectChat(userId, (id) => {
      threadId = id;
    });
    return threadId;
  }

  // The chat that the message comes from and deserted ones aren't offered.
  return (
    <>
      <DialogHeader title={rendererCopy["chat.forward.title"]} description={contents}>
        {hasFailed && <ValidationMessage>{rendererCopy["chat.forward.failed"]}</ValidationMessage>}
      </DialogHeader>
      <DialogFill>
        <ThreadPickerList
          fills
          picksSend
          threads={session.chat.threads}
          select={(threads) =>
            orderThreadsForList(threads).filter(
              (thread) => thread.id !== conversation.threadId && !isDeserted(thread, viewerId),
            )
          }
          viewerId={viewerId}
          pendingId={pendingId}
          onPick={(threadId) => void forwardTo(threadId, async () => threadId)}
          onPickPerson={(userId) => void forwardTo(userId, () => directChatWith(userId))}
          onClose={() => pendingId === undefined && onClose()}
          searchLabel={rendererCopy["chat.forward.search"]}
          emptyLabel={rendererCopy["chat.forward.no_matches"]}
        />
      </DialogFill>
    </>
  );
}
