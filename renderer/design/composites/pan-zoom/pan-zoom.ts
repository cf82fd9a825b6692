export type Point = Readonly<{ x: number; y: number }>;

type Size = Readonly<{ width: number; height: number }>;

/** `x` and `y` lead from the viewport's top left corner to that of the scaled content, in viewport pixels. */
export type PanZoomView = Readonly<{ scale: number; x: number; y: number }>;

export type PanZoomBounds = Readonly<{ viewport: Size; content: Size; minScale: number; maxScale: number }>;

/** The nearest view in which the content covers the viewport, or is centred where it is too small for that. */
export function clampPanZoom(bounds: PanZoomBounds, view: PanZoomView): PanZoomView {
  const scale = clampScale(bounds, view.scale);
  return {
    scale,
    x: clampOffset(view.x, bounds.viewport.width - bounds.content.width * scale),
    y: clampOffset(view.y, bounds.viewport.height - bounds.content.height * scale),
  };
}

/** Zooms so that what lies under `point` stays there, as far as the bounds allow. */
export function zoomPanZoomAt(
  bounds: PanZoomBounds,
  view: PanZoomView,
  scale: number,
  point: Point = { x: bounds.viewport.width / 2, y: bounds.viewport.height / 2 },
): PanZoomView {
  const target = clampScale(bounds, scale);
  const ratio = target / view.scale;
  return clampPanZoom(bounds, {
    scale: target,
    x: point.x - (point.x - view.x) * ratio,
    y: point.y - (point.y - view.y) * ratio,
  });
}

export function wheelZoomFactor({ deltaY, ctrlKey }: Pick<WheelEvent, "deltaY" | "ctrlKey">): number {
  // A pinch on a trackpad arrives as a wheel event with the control key, in much smaller steps.
  return Math.exp(-deltaY * (ctrlKey ? 0.01 : 0.002));
}

function clampScale({ minScale, maxScale }: PanZoomBounds, scale: number): number {
  return Math.min(maxScale, Math.max(minScale, scale));
}

function clampOffset(offset: number, spareRoom: number): number {
  return spareRoom >= 0 ? spareRoom / 2 : Math.min(0, Math.max(spareRoom, offset));
}
