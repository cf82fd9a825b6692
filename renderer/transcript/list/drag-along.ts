/** `end` is the greatest `top`. */
export type ScrollPosition = Readonly<{ top: number; end: number }>;

/**
 * Where a list goes when a scroll bar of another length moves to `top`. Both cover the same share of what is left
 * in that direction, so the list never leaps, and they reach an end together.
 */
export function dragAlong(bar: ScrollPosition, top: number, list: ScrollPosition): number {
  if (top === bar.top) return list.top;
  if (top < bar.top) return (list.top * top) / bar.top;
  // The browser rounds the position, but not the length.
  if (top >= bar.end - 1) return list.end;
  return list.end - ((list.end - list.top) * (bar.end - top)) / (bar.end - bar.top);
}
