import type { PointerEvent } from "react";
import type { WindowDrag } from "./use-window-drag";
import styles from "./window-edges.module.css";

/** Of the physical window: -1 is left or up. The corners lie over the sides. */
const EDGES = [
  { x: -1 },
  { x: 1 },
  { y: -1 },
  { y: 1 },
  { x: -1, y: -1 },
  { x: 1, y: -1 },
  { x: -1, y: 1 },
  { x: 1, y: 1 },
] as const satisfies readonly Readonly<{ x?: number; y?: number }>[];

/** Windows lets nobody resize a see-through window. These are held like its bar, and the host moves what is held. */
export function WindowEdges({ drag }: Readonly<{ drag: WindowDrag }>) {
  const { onPointerDown, ...others } = drag.handlers;
  function hold(event: PointerEvent<HTMLElement>) {
    // The pointer leaves so narrow an edge before it is heard to move.
    event.currentTarget.setPointerCapture(event.pointerId);
    onPointerDown(event);
  }
  return EDGES.map(({ x, y }: { x?: number; y?: number }) => (
    <div key={`${x} ${y}`} className={styles.edge} data-x={x} data-y={y} onPointerDown={hold} {...others} />
  ));
}
