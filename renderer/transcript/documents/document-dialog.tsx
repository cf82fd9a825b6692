/*
 * Shows one document's reader page in a modal dialog whose opening and closing its parent decides.
 * Keying the frame by the file's id gives another file a fresh frame, since address and channel
 * are fixed at mount.
 */
import type { ChatDocument, MessageAttachment } from "@/renderer/chat/model/attachment";
import { AlertDialog } from "@/renderer/design/composites/dialogs/alert-dialog";
import { DocumentReaderFrame } from "./document-reader-frame";

type Props = Readonly<{
  file: MessageAttachment;
  document: ChatDocument;
  open: boolean;
  onOpenChange(open: boolean): void;
}>;

/** For documents where nothing stands beside the messages. */
export function DocumentDialog({ file, document, open, onOpenChange }: Props) {
  return (
    <AlertDialog title={document.title} open={open} onOpenChange={onOpenChange}>
      <DocumentReaderFrame key={file.id} file={file} document={document} modal />
    </AlertDialog>
  );
}
