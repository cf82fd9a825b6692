/*
 * Shows one file on a page beside the chat, with saving and pinning in its menu. The file that was
 * opened is only the starting point: the conversation's shown messages decide which version is
 * displayed, and the card id, the pin target and the saved file all follow from that one. A file
 * with a document goes to the reader, others to the preview, which reports back when it finds a
 * form.
 */
import { useState } from "react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import type { PinnedMessage } from "@/renderer/chat/model/thread";
import { NavPage } from "@/renderer/design/composites/dialogs/nav-page";
import { MenuItem } from "@/renderer/design/composites/menus/menu-items";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { SaveIcon } from "@/renderer/design/foundation/icons/icons";
import { shownMessages } from "@/renderer/pages/conversation/shown-messages";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { DocumentReaderFrame } from "@/renderer/transcript/documents/document-reader-frame";
import { documentRevisionOf, latestDocumentVersion } from "@/renderer/transcript/documents/document-versions";
import { filePresentation } from "@/renderer/transcript/files/file-presentation";
import { useSaveFile } from "@/renderer/transcript/media/use-save-file";
import { useMessageTarget, usePinPlaces } from "@/renderer/transcript/pins/message-pins";
import { MessagePinItems } from "@/renderer/transcript/pins/pin-items";
import { attachmentCardId, isPinnable } from "@/renderer/transcript/pins/pinned-cards";
import { FilePreview } from "./file-preview";

type Props = Readonly<{
  file: MessageAttachment;
  conversation: Conversation;
  pins: readonly PinnedMessage[] | undefined;
  /**
   * The page can stay mounted while this is false, so the reader, the preview and the analytics
   * screen are told as well.
   */
  open: boolean;
  onBack(): void;
}>;

/** A file beside the chat: a document in its reader, anything else as far as the page can show it. */
export function FilePage({ file: opened, conversation, pins = [], open, onBack }: Props) {
  const file = useStorePart(conversation, (now) => latestDocumentVersion(opened, shownMessages(now)));
  // Taken from the version on display, not from the opened file, so that pinning concerns what the
  // person sees.
  const cardId = attachmentCardId(file.id);
  const loadedMessageId = useStorePart(
    conversation,
    (now) => shownMessages(now).find((message) => isPinnable(message, cardId))?.id,
  );
  // A pin names its message even if that isn't among the shown ones, so it goes first. With
  // neither, the id is undefined.
  const messageId = pins.find((each) => each.cardId === cardId)?.messageId ?? loadedMessageId;
  const canPin = usePinPlaces(useMessageTarget(messageId, cardId)).length > 0;
  const { save, isSaving } = useSaveFile(file);
  /** The viewer saves it as it was filled in. */
  const [isForm, setForm] = useState(false);
  const { document } = file;
  // The menu is left out only for a form that can't be pinned, as it would be empty: a form has no
  // save item here. isForm never goes back to false, but the page is keyed by the opened file's
  // id, so another file starts afresh. The preview is keyed by address, so a new address drops
  // what was loaded from the old one.
  return (
    <NavPage
      expandable
      open={open}
      onBack={onBack}
      title={document?.title ?? filePresentation(file).title}
      actions={
        (canPin || !isForm) && (
          <>
            <MessagePinItems messageId={messageId} cardId={cardId} />
            {!isForm && (
              <MenuItem icon={<SaveIcon />} disabled={isSaving} onClick={save}>
                {rendererCopy["common.action.save"]}
              </MenuItem>
            )}
          </>
        )
      }
    >
      {document ? (
        <DocumentReaderFrame
          file={file}
          document={document}
          revision={documentRevisionOf(file, pins)}
          active={open}
        />
      ) : (
        <AnalyticsScreen name="DocumentPreview" isReported={open}>
          <FilePreview key={file.downloadUrl ?? file.url} {...{ file, open }} onForm={() => setForm(true)} />
        </AnalyticsScreen>
      )}
    </NavPage>
  );
}
