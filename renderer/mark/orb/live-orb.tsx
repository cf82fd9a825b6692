import { type CSSProperties, type ReactNode, useLayoutEffect, useRef } from "react";
import { useReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import type { ThemeHue } from "@/renderer/platform/chat-colors";
import styles from "./live-orb.module.css";
import { createLiveOrbCanvas, type LiveOrbCanvas } from "./live-orb-canvas";
import { ORB_REST_PICTURES } from "./rest-pictures";

type Props = Readonly<{
  size: number;
  hasShadow?: boolean;
  /** Without one, the assistant's own colours. */
  palette?: ThemeHue;
  isMoving?: boolean;
  /** Orange, as long as the assistant speaks. A palette keeps its colours. */
  isWarm?: boolean;
  /** Also while the window lacks the focus. */
  movesUnwatched?: boolean;
  /** Lies over the glass. */
  children?: ReactNode;
}>;

/** The assistant's orb: folds of light in a ball of glass, which flow while it is busy. Decoration. */
export function LiveOrb({
  size,
  hasShadow = false,
  palette,
  isMoving = false,
  isWarm = false,
  movesUnwatched = false,
  children,
}: Props) {
  const look = palette ?? "esfera";
  const canvas = useRef<HTMLCanvasElement>(null);
  const orb = useRef<LiveOrbCanvas>(undefined);
  const isReduced = useReducedMotion();

  useLayoutEffect(() => {
    if (!canvas.current) return;
    orb.current = createLiveOrbCanvas(canvas.current);
    return orb.current.dispose;
  }, []);
  useLayoutEffect(
    () => orb.current?.update({ look, size, isMoving, isWarm, movesUnwatched, isReduced }),
    [look, size, isMoving, isWarm, movesUnwatched, isReduced],
  );

  return (
    <span
      aria-hidden
      className={styles.orb}
      style={
        {
          inlineSize: size,
          blockSize: size,
          "--rest-picture": `url("${ORB_REST_PICTURES[look]}")`,
        } as CSSProperties
      }
    >
      {hasShadow && <span className={styles.shadow} />}
      <span data-warm={isWarm || undefined} className={styles.disc}>
        <canvas ref={canvas} className={styles.canvas} />
        <span className={styles.gloss} />
      </span>
      {children}
    </span>
  );
}
