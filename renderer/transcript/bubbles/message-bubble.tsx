import { type ReactNode, use, useRef } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import { BubbleResizeContext } from "@/renderer/transcript/motion/row-contexts";
import styles from "./bubble.module.css";
import { BubbleRow } from "./bubble-row";
import type { FrameProps } from "./frame-props";
import { useBadgeInset } from "./last-piece";
import { THEME_SURFACE_STYLES } from "./theme-appearance";
import { TypingContent } from "./typing-content";
import { useBubbleMotion } from "./use-bubble-motion";

export type MessageBubbleProps = FrameProps &
  Readonly<{
    /** The message that it answers, inside the bubble. */
    quote?: ReactNode;
    /** Pieces of the same message outside the bubble, such as a link's card. */
    above?: ReactNode;
    below?: ReactNode;
    /** Large, and without a bubble. */
    emoji?: boolean;
    /** The text is still streaming. */
    grows?: boolean;
    /** The finished text. When it changes, the bubble glides to its new size. */
    written?: string;
    fullWidth?: boolean;
    children?: ReactNode;
  }>;

/** The bubble of a text message, with the pieces that are stacked on it. */
export function MessageBubble({
  quote,
  above,
  below,
  emoji = false,
  grows = false,
  written,
  children,
  ...frame
}: MessageBubbleProps) {
  const { sender, fullWidth, badge } = frame;
  const isCompact = use(CompactMessagesContext);
  const look = emoji ? "emoji" : isCompact ? "plain" : "bubble";
  const { bubbleRef, contentsRef, dotsRef, dots, resize } = useBubbleMotion({
    takesDots: sender === "other" && !emoji,
    grows: grows && !emoji,
    written: emoji ? undefined : written,
  });
  const stackRef = useRef<HTMLDivElement>(null);
  useBadgeInset(stackRef, Boolean(badge && (above || below)));

  return (
    <BubbleRow {...frame}>
      <div
        ref={stackRef}
        className={styles.stack}
        data-bubble-stack
        data-side={sender}
        data-width={fullWidth ? "full" : isCompact ? "free" : quote ? "measure" : undefined}
      >
        {above}
        <div
          ref={bubbleRef}
          className={classNames(styles.bubble, look === "bubble" && THEME_SURFACE_STYLES[sender])}
          data-side={sender}
          data-look={look}
        >
          {dots && (
            <div ref={dotsRef} aria-hidden="true" className={styles.dots}>
              <TypingContent label={dots.label} working={dots.working} besideFace={dots.besideFace} />
            </div>
          )}
          <div ref={contentsRef} className={styles.contents}>
            <BubbleResizeContext value={resize}>
              {quote}
              {children}
            </BubbleResizeContext>
          </div>
        </div>
        {below}
      </div>
    </BubbleRow>
  );
}
