import type { RootContent } from "mdast";
import { type ReactNode, use, useMemo, useRef, useState } from "react";
import type { Mention } from "@/renderer/chat/model/message";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { linkDetectedRuns } from "@/renderer/transcript/detection/link-detected-runs";
import { PlaceCards } from "@/renderer/transcript/detection/place-cards";
import { useDetectedRuns } from "@/renderer/transcript/detection/use-detected-runs";
import { useFindHighlights } from "@/renderer/transcript/find/find-highlights";
import { MentionContext, useMentionTargets } from "@/renderer/transcript/mentions/mention-targets";
import { RowArrivalContext } from "@/renderer/transcript/motion/row-contexts";
import markdownStyles from "@/renderer/transcript/rich-text/markdown.module.css";
import { MarkdownBlocks } from "@/renderer/transcript/rich-text/markdown-blocks";
import { useParsedText } from "@/renderer/transcript/rich-text/use-parsed-text";
import { useStreamingReveal } from "@/renderer/transcript/rich-text/use-streaming-reveal";
import { isEmojiOnlyText } from "@/renderer/transcript/rows/is-emoji-only-text";
import { EmojiBurst } from "./emoji-burst";
import { MessageBubble, type MessageBubbleProps } from "./message-bubble";
import styles from "./message-text.module.css";

type Props = Omit<MessageBubbleProps, "children" | "grows" | "fullWidth" | "emoji"> &
  Readonly<{
    text: string;
    /** The text is still streaming. */
    isPartial?: boolean;
    /** The assistant wrote it. */
    isAnswer?: boolean;
    /** Nobody reads markdown where it was written. */
    isPlain?: boolean;
    mentions?: readonly Mention[] | "unresolved";
    messageId?: string;
    /** Whether a text of emoji alone may show large, without a bubble. */
    emoji?: boolean;
    /** Over and under the text, in its bubble. */
    head?: ReactNode;
    footer?: ReactNode;
  }>;

/** A text message: rich text in a bubble, or large emoji without one. */
export function MessageText({
  text,
  isPartial = false,
  isAnswer = isPartial,
  isPlain = false,
  mentions,
  messageId,
  emoji = true,
  head,
  footer,
  ...bubble
}: Props) {
  const { sender, quote, above, below, edited } = bubble;
  const targets = useMentionTargets(mentions);
  const mentionContext = useMemo(() => ({ sender, targets }), [sender, targets]);
  const {
    root: parsed,
    sections,
    undrawn,
    spansFullWidth,
  } = useParsedText(text, { isPartial, isAnswer, isPlain, mentions: targets });
  const runs = useDetectedRuns(isPartial || undrawn ? undefined : parsed);
  const { root, linked } = useMemo(() => linkDetectedRuns(parsed, runs), [parsed, runs]);
  const blocks = root.children;

  const isEmojiOnly = emoji && !isPartial && !quote && !above && !below && isEmojiOnlyText(text);
  const [wasEmojiOnly] = useState(isEmojiOnly);
  const bursts = use(RowArrivalContext) && isEmojiOnly && wasEmojiOnly && !edited;

  // Of a text that streams when it appears, only the last section can still gain words.
  const [fadesFrom] = useState(isPartial ? Math.max(0, sections.length - 1) : undefined);
  const textRef = useRef<HTMLDivElement>(null);
  // Links cut the words into new elements, which must not fade in again.
  useStreamingReveal(textRef, fadesFrom !== undefined && !edited && linked.length === 0);

  useFindHighlights(textRef, messageId, root);

  const addresses = linked.filter(({ kind }) => kind === "address").map((run) => run.text);
  const places = addresses.length > 0 && <PlaceCards addresses={addresses} />;
  // One shape with places and without, so that their arrival doesn't mount the rest anew.
  const under = (places || below) && (
    <>
      {places}
      {below}
    </>
  );

  return (
    <MessageBubble {...bubble} below={under} fullWidth={spansFullWidth} grows={isPartial} emoji={isEmojiOnly}>
      {head}
      <div
        ref={textRef}
        className={classNames(
          markdownStyles.markdown,
          styles.text,
          isPlain && styles.plain,
          bursts && styles.arrives,
        )}
        data-message-text=""
        data-wide={spansFullWidth ? "" : undefined}
        data-starts-with={quote ? undefined : edgeOf(blocks[0])}
        data-ends-with={edgeOf(blocks.at(-1))}
      >
        {isEmojiOnly ? (
          text.trim()
        ) : (
          <MentionContext value={mentionContext}>
            <MarkdownBlocks {...{ blocks, sections, undrawn, fadesFrom }} highlightsCode={sender !== "own"} />
          </MentionContext>
        )}
      </div>
      {footer}
      {bursts && <EmojiBurst emoji={text.trim()} />}
    </MessageBubble>
  );
}

function edgeOf(block: RootContent | undefined): "box" | undefined {
  return block?.type === "code" || block?.type === "table" ? "box" : undefined;
}
