import { useMemo, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { Thread } from "@/renderer/chat/model/thread";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { isAbortError } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ThreadPinToggle } from "@/renderer/transcript/pins/thread-pin-toggle";

const log = createLogger("conversation");

/** Pins for whoever may write here. What is pinned changes only once the service has agreed. */
export function useThreadPins(
  conversation: Conversation,
  thread: Thread | undefined,
  composes: boolean,
): ThreadPinToggle | undefined {
  const toasts = useToast();
  const [isChanging, setChanging] = useState(false);
  const pins = thread?.pinnedMessages;
  const { pinMessage, unpinMessage } = conversation;

  return useMemo(() => {
    if (!composes || !pinMessage || !unpinMessage) return undefined;
    const pinOf = (messageId: string, cardId: string) =>
      pins?.find((pin) => pin.messageId === messageId && pin.cardId === cardId);
    return {
      isChanging,
      isPinned: (messageId, cardId) => pinOf(messageId, cardId) !== undefined,
      async toggle(messageId, cardId) {
        const pin = pinOf(messageId, cardId);
        setChanging(true);
        try {
          await (pin ? unpinMessage(pin.id) : pinMessage(messageId, cardId));
        } catch (error) {
          if (isAbortError(error)) return;
          log.warning("A message could not be pinned or unpinned", { error });
          toasts.show({ message: rendererCopy["widget.pinned_message.failed"], failed: true });
        } finally {
          setChanging(false);
        }
      },
    };
  }, [pins, composes, pinMessage, unpinMessage, toasts, isChanging]);
}
