import type { Rectangle, Screen } from "electron";

/**
 * The frame, moved and where need be shrunk into the display that it lies on. Nothing when it lies on none:
 * that display is gone, or it became smaller.
 */
export function placeOnDisplay(
  frame: Rectangle,
  screen: Pick<Screen, "getDisplayMatching">,
): Rectangle | undefined {
  const { workArea } = screen.getDisplayMatching(frame);
  return overlap(frame, workArea) ? fitInto(frame, workArea) : undefined;
}

/** The frame, moved and where need be shrunk to lie wholly in the area. */
export function fitInto(frame: Rectangle, area: Rectangle): Rectangle {
  const width = Math.min(frame.width, area.width);
  const height = Math.min(frame.height, area.height);
  return {
    x: Math.max(area.x, Math.min(frame.x, area.x + area.width - width)),
    y: Math.max(area.y, Math.min(frame.y, area.y + area.height - height)),
    width,
    height,
  };
}

function overlap(one: Rectangle, other: Rectangle): boolean {
  return (
    one.x < other.x + other.width &&
    other.x < one.x + one.width &&
    one.y < other.y + other.height &&
    other.y < one.y + one.height
  );
}
