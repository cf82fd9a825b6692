import { useLayoutEffect, useRef } from "react";
import { type BurstOptions, planBurst } from "@/renderer/design/foundation/motion/plan-burst";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { COLORS, DURATIONS, EASINGS } from "@/renderer/design/foundation/tokens/tokens";
import styles from "./poll-card.module.css";

const { peach, sky, mint, rose, accent, sun, blush } = COLORS;
const PIECES = [peach, sky, mint, rose, accent, sun, blush, mint, peach, accent, rose, sky, sun, mint];

export const CONFETTI_BURST: BurstOptions = {
  spread: [-166, -14],
  reach: [65, 44],
  peak: 0.45,
  drift: 0.15,
  fall: 22,
  spin: [170, 340],
  scale: [0.4, 1, 0.9],
  opacity: [1, 1],
  duration: DURATIONS.pop,
  easing: EASINGS.settle,
  jitter: { angle: 6, reach: 0.3, size: 0.15, spin: 0.45, duration: 0.1, delay: 56 },
};

/** Confetti over the option that was just voted for, which gives a little. Once. */
export function PollCelebration() {
  const pieces = useRef<HTMLSpanElement>(null);
  useLayoutEffect(() => {
    const row = pieces.current?.parentElement;
    if (!pieces.current || !row || readDurationMs(row, DURATIONS.pop) === 0) return;
    const spring = row.animate(
      { scale: [0.97, 1] },
      { duration: readDurationMs(row, DURATIONS.spring), easing: EASINGS.pop },
    );
    const animations = [spring, ...planBurst(pieces.current.children, CONFETTI_BURST)];
    return () => {
      for (const animation of animations) animation.cancel();
    };
  }, []);
  return (
    <span ref={pieces} aria-hidden className={styles.confetti}>
      {PIECES.map((color, index) => (
        <span
          // biome-ignore lint/suspicious/noArrayIndexKey: The pieces never change.
          key={index}
          className={styles.piece}
          data-round={index % 2 === 1 || undefined}
          style={{ backgroundColor: color }}
        />
      ))}
    </span>
  );
}
