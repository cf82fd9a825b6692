import type { ThreadKind } from "@/renderer/chat/model/thread";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  /** Open while there is one. */
  messageId: string | undefined;
  threadKind: ThreadKind | undefined;
  onDelete(messageId: string): void;
  onClose(): void;
  /** Takes the focus afterwards: the message that had it may be gone. */
  onFocusBack(): void;
}>;

export function DeleteMessageDialog({ messageId, threadKind, onDelete, onClose, onFocusBack }: Props) {
  const track = useTrackAction();
  const isSolo = threadKind === "main_agent" || threadKind === "private";
  return (
    <ConfirmDialog
      open={messageId !== undefined}
      onOpenChange={onClose}
      title={rendererCopy["chat.message.delete_confirm.title"]}
      description={
        rendererCopy[isSolo ? "chat.message.delete_confirm.solo" : "chat.message.delete_confirm.shared"]
      }
      confirmLabel={rendererCopy["chat.message.menu.delete"]}
      onConfirm={track("message_unsend_confirm", () => messageId && onDelete(messageId))}
      finalFocus={() => {
        // This runs during a commit, in which React hears no events.
        queueMicrotask(onFocusBack);
        return false;
      }}
      onCancel={track("message_unsend_cancel")}
    />
  );
}
