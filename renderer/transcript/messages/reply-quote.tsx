/*
 * Renders a one-line quote of the message being answered, with its author, an optional thumbnail
 * and a snippet. Contexts decide most of the outcome: who the viewer is, whether compact mode is
 * on, and whether there is a way to show the original. Texts come from the reply helpers, and all
 * the looks are gathered in one props object. That object is spread on a button when the quote
 * leads somewhere, or on a note when it doesn't.
 */
import { use, useMemo } from "react";
import type { ReplyTarget } from "@/renderer/chat/model/message";
import { ReplyIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS, textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { personColorFor } from "@/renderer/design/foundation/tokens/person-color";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import { THEME_SURFACE_STYLES } from "@/renderer/transcript/bubbles/theme-appearance";
import type { Sender } from "@/renderer/transcript/rows/transcript-row";
import { senderName } from "@/renderer/transcript/senders/sender-name";
import { isAssistant, ThreadPeopleContext } from "@/renderer/transcript/senders/thread-people";
import { ShowMessageContext } from "@/renderer/transcript/transcript-contexts";
import styles from "./reply-quote.module.css";
import { quotedAuthor, replyCaption, replySnippet } from "./reply-texts";
import { ReplyThumbnail } from "./reply-thumbnail";
import { RowTabIndexContext } from "./row-tab-index-context";

type Props = Readonly<{
  target: ReplyTarget;
  /** The side whose surface it takes, where no bubble holds it. */
  standalone?: Sender;
}>;

/** The message that this one answers, in a line. It leads there. */
export function ReplyQuote({ target, standalone }: Props) {
  const people = use(ThreadPeopleContext);
  const show = use(ShowMessageContext);
  const tabIndex = use(RowTabIndexContext);
  const compact = use(CompactMessagesContext);
  // The memo holds as long as the target is the same object, so an equal copy computes the snippet
  // again.
  const snippet = useMemo(() => replySnippet(target), [target]);

  // Undefined for a deleted message without a sender. The name is then left out, and the caption
  // takes its fallback.
  const author = quotedAuthor(target);
  const name = author && senderName(author, people?.members, people?.viewerId);
  // A person's colour can be read on the page, but not on every theme's bubble.
  const ink = compact && author && !isAssistant(author) ? personColorFor(author) : undefined;
  // Compact mode wins over `standalone`, so such a quote is drawn inline without a surface.
  const surface = compact ? undefined : standalone;
  // Shared by both elements below, so they can't drift apart. The label replaces the visible
  // content for screen readers, and therefore repeats the snippet. If the viewer wrote the quoted
  // message, it starts with their displayed name rather than the caption for answering oneself,
  // which would be wrong under another person's reply.
  const look = {
    className: classNames(styles.quote, FOCUS_RINGS.outside, surface && THEME_SURFACE_STYLES[surface]),
    "data-look": compact ? "inline" : surface ? "standalone" : "in-bubble",
    "aria-label": rendererCopy["chat.reply.quote"]({
      // Others quote the viewer, too.
      caption:
        name && author === people?.viewerId ? name : replyCaption(target, people?.members, people?.viewerId),
      snippet,
    }),
    children: (
      <>
        <ReplyIcon size={14} />
        {target.thumbnail && !target.deleted && <ReplyThumbnail thumbnail={target.thumbnail} size="quote" />}
        {name && (
          <bdi className={classNames(textLineStyles.line, styles.name)} style={{ color: ink }}>
            {name}
          </bdi>
        )}{" "}
        <bdi className={textLineStyles.line}>{snippet}</bdi>
      </>
    ),
  };

  // A deleted message has nothing to lead to, even where showing is possible. The note role lets
  // the block carry its `aria-label`, which a plain `div` may not.
  return show && !target.deleted ? (
    <button type="button" tabIndex={tabIndex} onClick={() => show(target.messageId)} {...look} />
  ) : (
    <div role="note" {...look} />
  );
}
