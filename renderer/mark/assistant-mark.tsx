import type { CSSProperties } from "react";
import { paletteMarkColor } from "@/renderer/design/foundation/tokens/hue-palettes";
import type { ThemeHue } from "@/renderer/platform/chat-colors";
import styles from "./assistant-mark.module.css";
import type { TypingMark } from "./mark-choreography";
import { MarkDrawing } from "./mark-drawing";
import { LiveOrb } from "./orb/live-orb";
import { useMarkAnimator } from "./use-mark-animator";

type Props = Readonly<{
  size: number;
  hasShadow?: boolean;
  /** Without one, the assistant's own colours. */
  palette?: ThemeHue;
  isTyping?: boolean;
  typingMark?: TypingMark;
  /** In a call the dots keep their momentum between motions, and move while the window lacks the focus. */
  isCall?: boolean;
  /** Orange, while it speaks in a call. */
  isWarm?: boolean;
}>;

/** The assistant's face: five dots in an orb. Decorative: the caller names the assistant. */
export function AssistantMark({
  size,
  hasShadow = false,
  palette,
  isTyping = false,
  typingMark = "work",
  isCall = false,
  isWarm = false,
}: Props) {
  const ref = useMarkAnimator(isTyping, typingMark, isCall);
  return (
    <LiveOrb
      size={size}
      hasShadow={hasShadow}
      palette={palette}
      isMoving={isTyping}
      isWarm={isWarm}
      movesUnwatched={isCall}
    >
      <span
        ref={ref}
        data-tinted={palette ? "" : undefined}
        className={styles.layers}
        style={palette && ({ "--mark": paletteMarkColor(palette) } as CSSProperties)}
      >
        <MarkDrawing className={styles.blended} />
        <MarkDrawing className={styles.veil} />
      </span>
    </LiveOrb>
  );
}

/** The dots alone, in the colour of the text: at work, or else writing a reply. */
export function WorkingMark({ size, isWorking = true }: Readonly<{ size: number; isWorking?: boolean }>) {
  const ref = useMarkAnimator(true, isWorking ? "work" : "reply");
  return (
    <span ref={ref} aria-hidden className={styles.working} style={{ inlineSize: size, blockSize: size }}>
      <MarkDrawing />
    </span>
  );
}
