/*
 * Lays a raised hand and a passing reaction over somebody's tile. The hand stays as long as its
 * flag is set. A reaction is keyed by its id, so a new one mounts a new bubble and pops up afresh
 * even if the emoji is the same. The bubble plans its whole life on mounting, from the time at
 * which the reaction expires.
 */
import { useLayoutEffect, useRef } from "react";
import type { CallParticipant, CallReaction } from "@/renderer/calls/records/call-participant";
import { HandIcon } from "@/renderer/design/foundation/icons/icons";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { DURATIONS, EASINGS } from "@/renderer/design/foundation/tokens/tokens";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./tile-badges.module.css";

type Props = Readonly<{
  person: Pick<CallParticipant, "name" | "isHandRaised" | "reaction">;
  /** In the corners of a picture, rather than on the rim of a round face. */
  cornered?: boolean;
}>;

/** What somebody says without a word. It lies over its positioned parent. */
export function TileBadges({ person, cornered = false }: Props) {
  const { name, isHandRaised, reaction } = person;
  return (
    <>
      {reaction && <ReactionBubble key={reaction.id} name={name} reaction={reaction} cornered={cornered} />}
      {isHandRaised && (
        <span
          role="img"
          aria-label={rendererCopy["group_call.tile.hand_raised"]}
          data-cornered={cornered || undefined}
          className={styles.hand}
        >
          <HandIcon size={14} />
        </span>
      )}
    </>
  );
}

type BubbleProps = Readonly<{ name: string; reaction: CallReaction; cornered?: boolean }>;

/** Pops up, and floats away in time to be gone when the reaction expires. */
function ReactionBubble({ name, reaction: { emoji, expiresAt }, cornered = false }: BubbleProps) {
  const bubble = useRef<HTMLSpanElement>(null);

  // Before the first paint, or the bubble would flash at full size and then start from nothing.
  useLayoutEffect(() => {
    const element = bubble.current;
    if (!element) return;
    const arrival = element.animate(
      { scale: [0, 1] },
      { duration: readDurationMs(element, DURATIONS.pop), easing: EASINGS.pop },
    );
    const duration = readDurationMs(element, DURATIONS.enter);
    // Starts late enough to end at `expiresAt`. With 3000 ms left and a duration of 200, it waits
    // 2800. With less time left than the duration, the delay is 0 and the bubble leaves at once.
    // `forwards` keeps it invisible until it's removed.
    const departure = element.animate(
      { translate: ["0 -50%", "0 calc(-50% - 12px)"], opacity: [1, 0] },
      {
        duration,
        delay: Math.max(0, expiresAt - Date.now() - duration),
        easing: EASINGS.settle,
        fill: "forwards",
      },
    );
    // Without this, a changed `expiresAt` would leave the old departure running, and it would hide
    // the bubble at the old time.
    return () => {
      arrival.cancel();
      departure.cancel();
    };
  }, [expiresAt]);

  return (
    <span
      ref={bubble}
      role="img"
      aria-label={`${name}: ${emoji}`}
      data-cornered={cornered || undefined}
      className={styles.reaction}
    >
      {emoji}
    </span>
  );
}
