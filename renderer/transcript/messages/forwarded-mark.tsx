/*
 * Draws a small icon and a line of text that mark a message as forwarded, worded as coming from
 * another thread when its author is the assistant; `side` goes only to the stylesheet, through
 * `data-side`.
 */
import { ForwardedIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { isAssistant } from "@/renderer/transcript/people/thread-people";
import type { Sender } from "@/renderer/transcript/rows/transcript-row";
import styles from "./forwarded-mark.module.css";

export function ForwardedMark({ author, side }: Readonly<{ author: string; side: Sender }>) {
  return (
    <div className={styles.mark} data-side={side}>
      <ForwardedIcon size={12} />
      {rendererCopy[isAssistant(author) ? "chat.message.from_another_thread" : "chat.message.forwarded"]}
    </div>
  );
}
