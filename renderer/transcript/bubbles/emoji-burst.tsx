/*
 * Lays five copies of an emoji over a message, hidden from screen readers, and hands their
 * elements to `planBurst` once they are in the page.
 */
import { useLayoutEffect, useRef } from "react";
import { type BurstOptions, planBurst } from "@/renderer/design/foundation/motion/plan-burst";
import { DURATIONS, EASINGS } from "@/renderer/design/foundation/tokens/tokens";
import styles from "./emoji-burst.module.css";

const COPIES = [1, 2, 3, 4, 5];

const BURST: BurstOptions = {
  spread: [-90, 270],
  reach: [38, 34],
  peak: 0.4,
  drift: 0.1,
  fall: 6,
  spin: [16, 24],
  scale: [0.3, 1, 0.8],
  opacity: [0, 0.85],
  duration: DURATIONS.pop,
  delay: DURATIONS.enter,
  stagger: 25,
  easing: EASINGS.settle,
  jitter: { angle: 12, reach: 0.15, size: 0.15, spin: 0.3, duration: 0.1 },
};

/** Throws small copies of the emoji out of the message that it lies over, once. */
export function EmojiBurst({ emoji }: Readonly<{ emoji: string }>) {
  const overlayRef = useRef<HTMLSpanElement>(null);
  // It runs before the first paint, so the copies aren't seen at rest. With no dependencies, a
  // changed `emoji` starts no second burst.
  useLayoutEffect(() => {
    const animations = planBurst(overlayRef.current?.children ?? [], BURST);
    // Strict Mode runs the effect twice; without this, two bursts would overlap.
    return () => {
      for (const animation of animations) animation.cancel();
    };
  }, []);

  return (
    <span ref={overlayRef} aria-hidden="true" className={styles.overlay}>
      {COPIES.map((copy) => (
        <span key={copy} className={styles.copy} data-emoji={emoji} />
      ))}
    </span>
  );
}
