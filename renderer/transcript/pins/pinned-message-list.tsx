import { memo, use, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { Message } from "@/renderer/chat/model/message";
import type { PinnedMessage } from "@/renderer/chat/model/thread";
import { SideCardButton } from "@/renderer/design/composites/layout/side-card-button";
import { ContextMenu } from "@/renderer/design/composites/menus/context-menu";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { ChatIcon, PinIcon } from "@/renderer/design/foundation/icons/icons";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { DocumentOpenerContext } from "@/renderer/transcript/documents/document-contexts";
import { PinnedThreadContext, useMessagePins } from "./message-pins";
import { PinCover } from "./pin-cover";
import { MessagePinItems } from "./pin-items";
import { isAttachmentCard, pinnedAttachment, pinTitle } from "./pinned-cards";
import styles from "./pinned-messages.module.css";

const log = createLogger("conversation");

type Way = Readonly<{
  /** Nothing when the thread has no such message. */
  getMessage(messageId: string): Promise<Message | undefined>;
  onShowMessage(messageId: string): void;
}>;

type Props = Way & Readonly<{ pins: readonly PinnedMessage[] }>;

/** What is pinned to a thread, a card each. */
export function PinnedMessageList({ pins, getMessage, ...rest }: Props) {
  const onShowMessage = useStableCallback(rest.onShowMessage);
  return (
    <ul aria-label={rendererCopy["widget.pinned_message.title"]} className={styles.list}>
      {pins.map((pin) => (
        <li key={pin.id}>
          <PinnedMessageCard {...{ pin, getMessage, onShowMessage }} />
        </li>
      ))}
    </ul>
  );
}

const PinnedMessageCard = memo(function PinnedMessageCard({
  pin,
  getMessage,
  onShowMessage,
}: Way & Readonly<{ pin: PinnedMessage }>) {
  const openDocument = use(DocumentOpenerContext);
  const toasts = useToast();
  const [isOpening, setOpening] = useState(false);
  const { messageId, cardId, document } = pin;
  const pins = useMessagePins();
  const threadId = use(PinnedThreadContext);

  function show(): void {
    if (threadId && !isAttachmentCard(cardId)) pins?.request({ threadId, messageId, cardId });
    onShowMessage(messageId);
  }

  async function open(): Promise<void> {
    if (!document || !openDocument) return show();
    if (isOpening) return;
    setOpening(true);
    try {
      const message = await getMessage(messageId);
      const file = message && pinnedAttachment(pin, message);
      if (file?.document) openDocument(file);
      else show();
    } catch (error) {
      log.warning("A pinned document could not be read", { error });
      toasts.show({ message: rendererCopy["widget.pinned_message.failed"], failed: true });
    } finally {
      setOpening(false);
    }
  }

  return (
    <ContextMenu
      menu={
        <>
          <MenuItem icon={<ChatIcon />} onClick={show}>
            {rendererCopy["widget.pinned_message.show"]}
          </MenuItem>
          <MessagePinItems messageId={messageId} cardId={cardId} />
        </>
      }
    >
      <SideCardButton title={pinTitle(pin)} aria-busy={isOpening} onClick={open}>
        <PinCover pin={pin} />
        {!document && (
          <span aria-hidden className={styles.mark}>
            <PinIcon size={12} />
          </span>
        )}
      </SideCardButton>
    </ContextMenu>
  );
});
