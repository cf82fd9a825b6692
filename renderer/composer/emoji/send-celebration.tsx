/*
 * Plays a short burst of emoji when the composer's state gets a new celebration. The copies are
 * rendered first, then a layout effect animates them, and the ref `played` remembers which
 * celebration has had its turn. The burst is cancelled when the page's attention changes, when
 * another celebration comes or when the component goes.
 */
import { useLayoutEffect, useRef } from "react";
import { useComposerState } from "@/renderer/composer/composer-context";
import { type BurstOptions, planBurst } from "@/renderer/design/foundation/motion/plan-burst";
import { DURATIONS } from "@/renderer/design/foundation/tokens/tokens";
import { isPageAttended, subscribePageAttention } from "@/renderer/platform/page-attention";
import styles from "./send-celebration.module.css";

const COPIES = [1, 2, 3];

const BURST: BurstOptions = {
  spread: [-117, -63],
  reach: [13, 13],
  peak: 0.25,
  drift: 3,
  scale: [0.7, 0.78, 1],
  opacity: [0, 0.8],
  duration: DURATIONS.pop,
  easing: "ease-out",
  jitter: { angle: 6, reach: 0.1, size: 0.1, duration: 0.1, delay: 30 },
};

/** Throws the emoji of a happy message up over the composer, once. */
export function SendCelebration() {
  const celebration = useComposerState((state) => state.celebration);
  const copies = useRef<HTMLSpanElement>(null);
  // One from before this composer was drawn is over.
  const played = useRef(celebration);

  useLayoutEffect(() => {
    if (!celebration || celebration === played.current) return;
    // Marked before the page is checked, so one that arrives while nobody is looking is used up
    // and doesn't play later.
    played.current = celebration;
    if (!copies.current || !isPageAttended()) return;
    const animations = planBurst(copies.current.children, { ...BURST, seed: celebration.sequence });
    const stop = () => {
      for (const animation of animations) animation.cancel();
    };
    const unsubscribe = subscribePageAttention(stop);
    return () => {
      unsubscribe();
      stop();
    };
  }, [celebration]);

  return (
    celebration && (
      <span ref={copies} aria-hidden data-composer-celebration className={styles.celebration}>
        {COPIES.map((copy) => (
          <span key={copy} className={styles.copy}>
            {celebration.emoji}
          </span>
        ))}
      </span>
    )
  );
}
