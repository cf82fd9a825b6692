/*
 * Asks for confirmation before a message is deleted, quoting its contents and choosing the warning
 * by whether anyone else has it. It is open exactly while `message` is defined, so the parent has
 * to clear that prop to close it. Confirming hands the id to `onDelete`; on closing, the focus
 * returns to the message field it came from, or `onFocusBack` decides.
 */
import type { Message } from "@/renderer/chat/model/message";
import { canTakeFocus } from "@/renderer/design/composites/dialogs/focus";
import { useOpener } from "@/renderer/design/composites/dialogs/use-opener";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { MESSAGE_FIELD } from "@/renderer/platform/message-field";
import { messageContents } from "@/renderer/transcript/messages/message-contents";

type Props = Readonly<{
  /** Open while there is one. */
  message: Message | undefined;
  /** Nobody else has it. */
  isSolo: boolean;
  onDelete(messageId: string): void;
  onClose(): void;
  /** Takes the focus afterwards from whoever wasn't writing: the message that had it may be gone. */
  onFocusBack(): void;
}>;

export function DeleteMessageDialog({ message, isSolo, onDelete, onClose, onFocusBack }: Props) {
  const track = useTrackAction();
  // Keeps the last message once the prop is cleared, so that the quoted text doesn't vanish from a
  // dialog that is still closing.
  const shown = useLastDefined(message);
  const opener = useOpener(message !== undefined);
  const contents = shown && messageContents(shown);
  return (
    <ConfirmDialog
      open={message !== undefined}
      onOpenChange={onClose}
      title={rendererCopy["chat.message.delete_confirm.title"]}
      description={
        <>
          {contents && (
            <>
              <strong dir="auto">{contents}</strong>
              <br />
            </>
          )}
          {rendererCopy[isSolo ? "chat.message.delete_confirm.solo" : "chat.message.delete_confirm.shared"]}
        </>
      }
      confirmLabel={rendererCopy["chat.message.menu.delete"]}
      onConfirm={track("message_unsend_confirm", () => message && onDelete(message.id))}
      finalFocus={() => {
        const field = opener.current();
        // Only a message field that can still take the focus gets it back directly. Any other
        // opener falls through to `onFocusBack`.
        if (canTakeFocus(field) && field.matches(MESSAGE_FIELD)) return field;
        // This runs during a commit, in which React hears no events.
        queueMicrotask(onFocusBack);
        return false;
      }}
      onCancel={track("message_unsend_cancel")}
    />
  );
}
