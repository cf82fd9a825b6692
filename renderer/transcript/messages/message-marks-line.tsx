/*
 * Puts the marks for forwarded and pinned on one line, each an icon with its words, and a dot
 * between them when both apply. The words for a forward depend on whether the assistant is the
 * author.
 */
import { ForwardedIcon, PinIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { MessageRow, Sender } from "@/renderer/transcript/rows/transcript-row";
import { isAssistant } from "@/renderer/transcript/senders/thread-people";
import styles from "./message-marks-line.module.css";

type Props = Readonly<{ row: Pick<MessageRow, "author" | "forwarded" | "pinned">; side: Sender }>;

/** Says over a message that it came from elsewhere, or that it is pinned. */
export function MessageMarksLine({ row: { author, forwarded, pinned }, side }: Props) {
  // The dot is hidden from screen readers, as it only separates the two marks for the eye.
  return (
    <div className={styles.marks} data-side={side}>
      {forwarded && (
        <>
          <ForwardedIcon size={12} />
          {rendererCopy[isAssistant(author) ? "chat.message.from_another_thread" : "chat.message.forwarded"]}
        </>
      )}
      {forwarded && pinned && <span aria-hidden>·</span>}
      {pinned && (
        <>
          <PinIcon size={12} />
          {rendererCopy["chat.message.pinned"]}
        </>
      )}
    </div>
  );
}
