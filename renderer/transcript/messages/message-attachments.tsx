/*
 * Lays out what is attached to a message, sorted by how it can be shown. Pictures and videos share
 * one strip, which opens the gallery, and the rest become a list of tiles, each a document card,
 * an audio player or a plain file card. The component is memoized, so it draws again only when one
 * of its props changes identity; a caller that builds a new `attachments` array each time loses
 * that.
 */
import { memo } from "react";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { AudioAttachmentPlayer } from "@/renderer/transcript/audio/audio-attachment-player";
import { DocumentCard } from "@/renderer/transcript/documents/document-card";
import { FileCard } from "@/renderer/transcript/files/file-card";
import type { GalleryRequest } from "@/renderer/transcript/media/gallery-request";
import { GifTile } from "@/renderer/transcript/media/gif-tile";
import { canPlayAudioInline, isMediaAttachment } from "@/renderer/transcript/media/media-kinds";
import { MediaStrip } from "@/renderer/transcript/media/media-strip";
import type { AttachmentsRow } from "@/renderer/transcript/rows/transcript-row";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";
import styles from "./message-attachments.module.css";

type Props = Pick<AttachmentsRow, "attachments" | "gif"> &
  Pick<TranscriptActions, "onOpenImage"> &
  Pick<GalleryRequest, "reportableMessageId">;

/** A message's GIF, then its pictures and videos, then its other files. */
export const MessageAttachments = memo(function MessageAttachments({
  attachments,
  gif,
  onOpenImage,
  reportableMessageId,
}: Props) {
  // The gallery gets this same filtered array together with the index from the strip. An index
  // into `attachments` would be off: with a zip before two photos, the first photo is 0 here and 1
  // there.
  const images = attachments.filter(isMediaAttachment);
  // Taken as the remainder of `images`, so that no attachment is shown twice or left out.
  const files = attachments.filter((attachment) => !images.includes(attachment));
  return (
    <>
      {gif && <GifTile key={`${gif.provider}:${gif.id}`} gif={gif} />}
      {images.length > 0 && (
        <MediaStrip
          images={images}
          onOpen={(index, origin) => onOpenImage?.({ images, index, origin, reportableMessageId })}
        />
      )}
      {files.length > 0 && (
        <ul className={classNames(SCROLL_FADE_STYLES.horizontal, styles.files)}>
          {files.map((file) => (
            <li key={file.id} data-media-id={file.id}>
              <FileTile file={file} />
            </li>
          ))}
        </ul>
      )}
    </>
  );
});

/**
 * A parsed document wins over the other two, and the plain card is what remains for files that
 * can't be played in place.
 */
function FileTile({ file }: Readonly<{ file: MessageAttachment }>) {
  if (file.document) return <DocumentCard file={file} document={file.document} />;
  return canPlayAudioInline(file) ? <AudioAttachmentPlayer file={file} /> : <FileCard file={file} />;
}
