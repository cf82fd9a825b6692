import { useEffect } from "react";
import { createLogger } from "@/packages/log/logger";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { MessagePins } from "@/renderer/transcript/pins/message-pins";
import { isAttachmentCard, pinnedAttachment } from "@/renderer/transcript/pins/pinned-cards";

const log = createLogger("conversation");

/** Opens the file that the person has chosen on Home. Pictures and sounds show in their message. */
export function useRequestedFile(
  pins: MessagePins | undefined,
  { threadId, getMessage }: Conversation,
  open: (file: MessageAttachment) => void,
): void {
  const toasts = useToast();
  const requested = pins?.requested?.threadId === threadId ? pins.requested : undefined;
  const handled = pins?.handled;

  // Whoever leaves before a card has come into view doesn't want to be led to it later.
  useEffect(() => () => requested && handled?.(requested), [requested, handled]);
  useEffect(() => {
    if (!requested || !handled || !isAttachmentCard(requested.cardId)) return;
    let isWanted = true;
    getMessage(requested.messageId)
      .then((message) => {
        const file = message && pinnedAttachment(requested, message);
        if (!file) throw new Error("Pinned document is unavailable");
        if (isWanted && (file.document || !/^(?:image|video|audio)\//i.test(file.mimeType))) open(file);
      })
      .catch((error: unknown) => {
        if (!isWanted) return;
        log.warning("A pinned document could not be opened", { error });
        toasts.show({ message: rendererCopy["common.error.generic.desc"], failed: true });
      })
      // Also for a person who has left meanwhile: the file would open when they come back for something else.
      .finally(() => handled(requested));
    return () => {
      isWanted = false;
    };
  }, [requested, handled, getMessage, open, toasts]);
}
