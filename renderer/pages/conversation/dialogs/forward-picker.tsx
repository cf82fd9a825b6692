import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import { orderThreadsForList } from "@/renderer/chat/model/thread-order";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { useHoldDialogBusy } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { DialogFill, DialogHeader } from "@/renderer/design/composites/dialogs/dialog-parts";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { useCreateDirectChat } from "@/renderer/pages/people/moderation/use-profile-actions";
import { useWorkspaceNavigation } from "@/renderer/pages/window-context/use-workspace-navigation";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ThreadPickerList } from "@/renderer/threads/thread-picker-list";

const log = createLogger("conversation");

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
  const { threadOpener } = useWorkspaceNavigation();
  const createDirectChat = useCreateDirectChat(conversation.threadId);
  const [pendingId, setPendingId] = useState<string>();
  const [hasFailed, setFailed] = useState(false);
  useHoldDialogBusy(pendingId !== undefined);

  async function forwardTo(threadId: string): Promise<void> {
    if (messageId === undefined) return;
    setPendingId(threadId);
    setFailed(false);
    using openThread = threadOpener();
    try {
      await conversation.forward(messageId, threadId);
      openThread(threadId);
    } catch (error) {
      log.warning("Could not forward a message", { error });
      setFailed(true);
    } finally {
      setPendingId(undefined);
    }
  }

  async function forwardToPerson(userId: string): Promise<void> {
    setPendingId(userId);
    if (!(await createDirectChat(userId, forwardTo))) setPendingId(undefined);
  }

  return (
    <>
      <DialogHeader title={rendererCopy["chat.forward.title"]}>
        {hasFailed && <ValidationMessage>{rendererCopy["chat.forward.failed"]}</ValidationMessage>}
      </DialogHeader>
      <DialogFill>
        <ThreadPickerList
          fills
          threads={session.chat.threads}
          select={(threads) => orderThreadsForList(threads).filter(({ id }) => id !== conversation.threadId)}
          viewerId={session.account.profileId}
          pendingId={pendingId}
          onPick={forwardTo}
          onPickPerson={forwardToPerson}
          onClose={() => pendingId === undefined && onClose()}
          searchLabel={rendererCopy["chat.forward.search"]}
          emptyLabel={rendererCopy["chat.forward.no_matches"]}
        />
      </DialogFill>
    </>
  );
}
