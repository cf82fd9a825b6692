import { type ReactNode, use, useEffect, useLayoutEffect, useRef, useState } from "react";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { CompactMessagesContext } from "@/renderer/platform/settings/compact-messages-context";
import { measureSize } from "@/renderer/transcript/motion/measure-size";
import { LastDotsContext } from "@/renderer/transcript/motion/row-contexts";
import styles from "./bubble.module.css";
import { BubbleRow } from "./bubble-row";
import { THEME_SURFACE_STYLES } from "./theme-appearance";
import { TypingContent } from "./typing-content";

type Props = Readonly<{
  /** The assistant is at work, rather than somebody typing. */
  working?: boolean;
  besideFace?: boolean;
  /** What the assistant is doing. */
  label?: string;
  /** What a screen reader says instead of the label. */
  name?: string;
  leading?: ReactNode;
}>;

/** What lasts less than this isn't worth a screen reader's breath. */
const ANNOUNCE_AFTER_MS = 500;

/** The small bubble at the end of a chat, out of which the next message grows. */
export function TypingBubble({ working = false, besideFace = false, label, name, leading }: Props) {
  const isCompact = use(CompactMessagesContext);
  const lastDots = use(LastDotsContext);
  const ref = useRef<HTMLOutputElement>(null);
  useLayoutEffect(() => {
    const bubble = ref.current;
    if (!bubble || !lastDots) return;
    return watchSize(bubble, () => lastDots.write({ ...measureSize(bubble), label, working, besideFace }));
  }, [lastDots, label, working, besideFace]);

  const spokenName = name || label || rendererCopy[working ? "common.status.loading" : "chat.typing.unnamed"];
  // A live region reads out the text that comes into it: neither its name, nor what it was born with.
  const [announced, setAnnounced] = useState("");
  useEffect(() => {
    const timer = setTimeout(() => setAnnounced(spokenName), ANNOUNCE_AFTER_MS);
    return () => clearTimeout(timer);
  }, [spokenName]);

  return (
    <BubbleRow sender="other" leading={leading}>
      <output
        ref={ref}
        aria-label={spokenName}
        className={classNames(styles.bubble, !isCompact && THEME_SURFACE_STYLES.other)}
        data-look={isCompact ? "plain" : "bubble"}
      >
        <TypingContent label={label} working={working} besideFace={besideFace} />
        <span className={VISUALLY_HIDDEN_STYLE}>{announced}</span>
      </output>
    </BubbleRow>
  );
}
