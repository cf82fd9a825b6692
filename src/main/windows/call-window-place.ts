import type { Point, Rectangle, Screen, Size } from "electron";
import { fitInto, placeOnDisplay } from "./place-on-display";

/** How far from the edges of its display the window first opens. */
const INSET = 16;

/** Where the person last left the window, or the corner of the parent's display. */
export function openingBounds(
  saved: Rectangle | undefined,
  { width, height }: Size,
  parent: Rectangle,
  screen: Pick<Screen, "getDisplayMatching">,
): Rectangle {
  const place = saved && placeOnDisplay(saved, screen);
  if (place) return anchoredBounds(place, { width, height }, screen.getDisplayMatching(place).workArea);
  const { workArea } = screen.getDisplayMatching(parent);
  const x = workArea.x + workArea.width - width - INSET;
  return fitInto({ x, y: workArea.y + INSET, width, height }, workArea);
}

/** Another size for a window that keeps the corner which lies nearest to one of the area's. */
export function anchoredBounds(reference: Rectangle, { width, height }: Size, area: Rectangle): Rectangle {
  const isRight = reference.x + reference.width / 2 > area.x + area.width / 2;
  const isLow = reference.y + reference.height / 2 > area.y + area.height / 2;
  const x = isRight ? reference.x + reference.width - width : reference.x;
  const y = isLow ? reference.y + reference.height - height : reference.y;
  return fitInto({ x, y, width, height }, area);
}

/**
 * Whether the window takes a click: the pointer is on the part that does, which the page tells in its own pixels, or not in the
 * window at all. A finger has no pointer before it presses, and the window has to be ready for it.
 */
export function takesClickAt(
  pointer: Point,
  content: Rectangle,
  clickArea: Rectangle | null,
  zoom: number,
): boolean {
  if (!clickArea) return true;
  const { x, y, width, height } = clickArea;
  const area = {
    x: content.x + x * zoom,
    y: content.y + y * zoom,
    width: width * zoom,
    height: height * zoom,
  };
  return isIn(area, pointer) || !isIn(content, pointer);
}

const isIn = ({ x, y, width, height }: Rectangle, pointer: Point) =>
  pointer.x >= x && pointer.x < x + width && pointer.y >= y && pointer.y < y + height;
