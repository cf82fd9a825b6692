/*
 * Renders the canvas inside two nested elements, one for the wobble and one for the pointer's
 * tilt, and leaves the drawing to `drawGlare`. An effect starts it once the elements exist, and
 * again when the size or the motion preference changes.
 */
import { useEffect, useRef, useState } from "react";
import { useReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { usePointerTilt } from "@/renderer/design/foundation/motion/use-pointer-tilt";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { glareCardStyles } from "@/renderer/design/foundation/styles/style-sets";
import { drawGlare } from "./draw-glare";
import styles from "./glare-card.module.css";

/** Something is being made: dots that twinkle, catch the light, and swell under the pointer. */
export function GlareCard({ size = 192 }: Readonly<{ size?: number }>) {
  // State and not a ref, so that the tilt hook and the effect get the element once it is mounted.
  const [tile, setTile] = useState<HTMLSpanElement | null>(null);
  const wobbling = useRef<HTMLSpanElement>(null);
  const canvas = useRef<HTMLCanvasElement>(null);
  // A ref, so that the drawing reads the newest tilt without a render or a restart.
  const tilt = useRef({ x: 0, y: 0 });
  const firstSeen = useRef<number | undefined>(undefined);
  const isStill = useReducedMotion();
  usePointerTilt(tile, (x, y) => (tilt.current = { x, y }));

  useEffect(() => {
    const context = canvas.current?.getContext("2d");
    if (!tile || !wobbling.current || !canvas.current || !context) return;
    const card = { wobbling: wobbling.current, tile, canvas: canvas.current, context };
    // The returned function is the effect's cleanup: the old drawing stops before a new one uses
    // the same canvas.
    return drawGlare(card, { size, moves: !isStill, tilt, firstSeen });
  }, [tile, size, isStill]);

  return (
    <span ref={wobbling} className={styles.card}>
      <span ref={setTile} aria-hidden className={classNames(glareCardStyles.card, styles.tile)}>
        <canvas ref={canvas} className={styles.canvas} style={{ width: size, height: size }} />
      </span>
    </span>
  );
}
