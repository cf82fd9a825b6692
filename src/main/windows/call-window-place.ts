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

/** Whether the pointer is on the part of a window that takes clicks, which the page tells in its own pixels. */
export function takesClickAt(
  pointer: Point,
  content: Rectangle,
  clickArea: Rectangle | null,
  zoom: number,
): boolean {
  if (!clickArea) return true;
  const left = content.x + clickArea.x * zoom;
  const top = content.y + clickArea.y * zoom;
  return (
    pointer.x >= left &&
    pointer.x < left + clickArea.width * zoom &&
    pointer.y >= top &&
    pointer.y < top + clickArea.height * zoom
  );
}
