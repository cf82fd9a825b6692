import { useLayoutEffect, useRef } from "react";
import { useReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { watchVisibility } from "@/renderer/design/foundation/motion/watch-visibility";
import styles from "./loading-dots.module.css";

/** Three pulsing dots, still while nobody watches. Decorative: the caller says what is going on. */
export function LoadingDots() {
  const ref = useRef<HTMLSpanElement>(null);
  const isStill = useReducedMotion();

  useLayoutEffect(() => {
    const dots = ref.current;
    if (!dots || isStill) return;
    const follow = () => {
      dots.toggleAttribute("data-pulsing", watch.isWatched());
      // Counted from the document's start, all dots of the page pulse in step.
      for (const animation of dots.getAnimations({ subtree: true })) animation.startTime = 0;
    };
    const watch = watchVisibility(dots, follow);
    follow();
    return () => {
      watch.stop();
      dots.removeAttribute("data-pulsing");
    };
  }, [isStill]);

  return (
    <span ref={ref} aria-hidden="true" className={styles.dots}>
      <span className={styles.dot} />
      <span className={styles.dot} />
      <span className={styles.dot} />
    </span>
  );
}
