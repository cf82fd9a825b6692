import type { Point, Rectangle } from "electron";
import { MIN_SIZE } from "./window-sizes";

/** Which sides of a window the pointer holds: -1 for the left or upper one, 1 for the other, 0 for neither. */
export type HeldEdges = Point;

/** As wide as the page draws them (`window-edges.module.css`). */
const EDGE = 6;
const CORNER = 12;

export function edgesAt({ x, y, width, height }: Rectangle, pointer: Point): HeldEdges | undefined {
  const held = (reach: number): HeldEdges => ({
    x: sideAt(pointer.x - x, width, reach),
    y: sideAt(pointer.y - y, height, reach),
  });
  const edge = held(EDGE);
  if (edge.x === 0 && edge.y === 0) return undefined;
  return held(CORNER);
}

/** The window after the pointer has taken its edges along. The others stay where they are. */
export function pullEdges(bounds: Rectangle, held: HeldEdges, travel: Point): Rectangle {
  const width = Math.max(MIN_SIZE, Math.round(bounds.width + held.x * travel.x));
  const height = Math.max(MIN_SIZE, Math.round(bounds.height + held.y * travel.y));
  return {
    x: held.x < 0 ? bounds.x + bounds.width - width : bounds.x,
    y: held.y < 0 ? bounds.y + bounds.height - height : bounds.y,
    width,
    height,
  };
}

function sideAt(offset: number, length: number, reach: number): number {
  if (offset < reach) return -1;
  return offset >= length - reach ? 1 : 0;
}
