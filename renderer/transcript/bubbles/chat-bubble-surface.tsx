/*
 * Wraps any children in the stack, bubble and contents elements of the bubble stylesheet, with no
 * row, motion or delivery parts around them.
 */
import { type ReactNode, use } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import styles from "./bubble.module.css";
import type { FrameProps } from "./frame-props";
import { THEME_SURFACE_STYLES } from "./theme-appearance";

type Props = Readonly<{ sender: FrameProps["sender"]; children: ReactNode }>;

/** A message's bubble around anything else, for what already stands in a row. */
export function ChatBubbleSurface({ sender, children }: Props) {
  // In compact mode the bubble keeps its base class and its `data-look`, but gets no themed
  // surface, whichever side it stands on.
  const look = use(CompactMessagesContext) ? "plain" : "bubble";
  return (
    <div className={styles.stack} data-side={sender}>
      <div
        className={classNames(styles.bubble, look === "bubble" && THEME_SURFACE_STYLES[sender])}
        data-look={look}
      >
        <div className={styles.contents}>{children}</div>
      </div>
    </div>
  );
}
