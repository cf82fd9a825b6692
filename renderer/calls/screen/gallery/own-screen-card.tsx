/*
 * Draws a card in place of the picture of one's own shared screen. An icon always shows whether
 * sharing is paused, and the texts and the stop button join it as the tile's shorter side grows.
 */
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { AnimatedIcon } from "@/renderer/design/foundation/icons/animated-icon";
import { ICON_PLANS } from "@/renderer/design/foundation/icons/icon-plans";
import { TruncatedText } from "@/renderer/design/foundation/typography/truncated-text";
import styles from "./own-screen-card.module.css";

type Props = Readonly<{
  screen: NonNullable<CallParticipant["screen"]>;
  /** The tile's shorter side. */
  side: number;
  /** What the face on the tile's corner covers. */
  clearance: number;
  /**
   * Undefined leaves the button out at any size.
   */
  onStop: (() => void) | undefined;
}>;

/**
 * A side of 140 shows the icon and the texts, and from 160 the button can join them.
 */
const TEXTS_FROM_PX = 128;
const BUTTON_FROM_PX = 160;

/** Stands for the person's own shared screen: its picture would show itself, again and again. */
export function OwnScreenCard({ screen, side, clearance, onStop }: Props) {
  const { isPaused, source } = screen;
  // The padding below depends on this too: only a card with a button has to keep its content clear
  // of the face on the corner.
  const hasButton = side >= BUTTON_FROM_PX && onStop !== undefined;
  return (
    <div className={styles.card} style={{ paddingBlockEnd: hasButton ? clearance : undefined }}>
      <AnimatedIcon icon={ICON_PLANS[isPaused ? "pauseSharing" : "screenShare"]} size={24} />
      {side >= TEXTS_FROM_PX && (
        <div className={styles.texts}>
          <AnimatedText className={styles.state}>
            {isPaused ? GROUP_CALL_COPY.sharingPaused : GROUP_CALL_COPY.youreSharing}
          </AnimatedText>
          {source && (
            <TruncatedText dir="auto" className={styles.source}>
              {source.name}
            </TruncatedText>
          )}
        </div>
      )}
      {hasButton && (
        <Button variant="secondary" size="small" onClick={() => onStop()}>
          {GROUP_CALL_COPY.stopSharing}
        </Button>
      )}
    </div>
  );
}
