/*
 * Keeps the scale and offset of one shared screen and writes them as inline styles on a layer
 * element, outside React's rendering. Buttons, keys, wheel and pointer end in a new view that
 * passes through take() and is written by apply(). Pans, pinches and resizes go through show(),
 * which waits for the next animation frame, while stepped zooms use glide(), which writes at once
 * and animates from the old look. Wheel, presses and keys are ignored until enable(), and the
 * limits and the layer's size are computed from the box that resize() stores.
 */
import type { KeyboardEvent, MouseEvent, PointerEvent } from "react";
import {
  clampPanZoom,
  type PanZoomBounds,
  type PanZoomView,
  type Point,
  wheelZoomFactor,
  zoomPanZoomAt,
} from "@/renderer/design/composites/pan-zoom/pan-zoom";
import { motionTimingOf } from "@/renderer/design/foundation/motion/motion-timing-of";
import { createEmitter } from "@/renderer/platform/state/emitter";

/** Zooms and moves one shared screen in its tile. It writes the styles itself: a drag renders nothing. */
export type ScreenZoom = Readonly<{
  /** Hears of changes of the scale. */
  subscribe(listener: () => void): () => void;
  /** 1 while the whole screen shows. */
  scale(): number;
  zoomIn(): void;
  zoomOut(): void;
  fit(): void;
  /** The element that is scaled and moved. */
  setLayer(element: HTMLElement | null): void;
  enable(): void;
  disable(): void;
  /** The tile has this size, and the whole screen fills it. */
  resize(width: number, height: number): void;
  onWheel(event: WheelEvent): void;
  handlers: Readonly<{
    onPointerDown(event: PointerEvent<HTMLElement>): void;
    onPointerMove(event: PointerEvent<HTMLElement>): void;
    onPointerUp(event: PointerEvent<HTMLElement>): void;
    onPointerCancel(event: PointerEvent<HTMLElement>): void;
    onClickCapture(event: MouseEvent): void;
    onDoubleClick(event: MouseEvent): void;
  }>;
  onKeyDown(event: KeyboardEvent): void;
}>;

export const MAXIMUM_SCREEN_ZOOM = 4;

const STEPS = [1, 1.5, 2, 3, MAXIMUM_SCREEN_ZOOM];
/** A scale that a pinch has left close to a step counts as that step. */
const STEP_TOLERANCE = 0.01;
const FITTED: PanZoomView = { scale: 1, x: 0, y: 0 };
const DRAG_THRESHOLD_PX = 4;
const WHEEL_LINE_PX = 16;
const KEY_STEP_PX = 64;
/**
 * The layer moves against the arrow: ArrowRight shifts it 64 px to the left, which brings what
 * lies further right into view.
 */
const KEY_MOVES: Readonly<Record<string, Point>> = {
  ArrowLeft: { x: KEY_STEP_PX, y: 0 },
  ArrowRight: { x: -KEY_STEP_PX, y: 0 },
  ArrowUp: { x: 0, y: KEY_STEP_PX },
  ArrowDown: { x: 0, y: -KEY_STEP_PX },
};

type Drag = { pointerId: number; x: number; y: number; isMoving: boolean };

export function createScreenZoom(): ScreenZoom {
  const scaleChanges = createEmitter();
  let isEnabled = false;
  let layer: HTMLElement | null = null;
  let box = { width: 0, height: 0 };
  let view = FITTED;
  let drag: Drag | undefined;
  let wasDragged = false;
  let frame: number | undefined;
  let animation: Animation | undefined;

  return {
    subscribe: scaleChanges.subscribe,
    scale: () => view.scale,
    zoomIn,
    zoomOut,
    fit: showAll,
    // A running animation belongs to the old element, so it ends first. The new element gets the
    // current view at once, without waiting for the next change.
    setLayer(element) {
      animation?.cancel();
      layer = element;
      apply();
    },
    enable() {
      isEnabled = true;
    },
    disable() {
      isEnabled = false;
      drag = undefined;
      show(FITTED);
      // show() has only asked for a frame. This writes the fitted look now and cancels that frame.
      apply();
    },
    resize,
    onWheel,
    handlers: {
      onPointerDown,
      onPointerMove,
      onPointerUp: endDrag,
      onPointerCancel: endDrag,
      onClickCapture(event) {
        // Stopped in the capture phase, the click doesn't reach what lies inside. wasDragged also
        // covers a drag during which the screen was fitted again, when isZoomed() is already
        // false.
        if (isZoomed() || wasDragged) event.stopPropagation();
        wasDragged = false;
      },
      onDoubleClick: () => isZoomed() && showAll(),
    },
    onKeyDown,
  };

  function isZoomed(): boolean {
    return view.scale > 1;
  }

  function bounds(): PanZoomBounds {
    // Viewport and content are the same box, so at scale 1 the screen fits exactly and there is
    // nothing to pan.
    return { viewport: box, content: box, minScale: 1, maxScale: MAXIMUM_SCREEN_ZOOM };
  }

  function show(next: PanZoomView): void {
    take(next);
    // The view changes at once, the styles once per frame: further calls before the frame find one
    // pending, and apply() then writes the latest view.
    frame ??= requestAnimationFrame(apply);
  }

  /** So that the jump is seen as a zoom. */
  function glide(next: PanZoomView): void {
    const before = view;
    take(next);
    apply();
    const timing = layer && motionTimingOf(layer);
    if (!timing?.duration) return;
    // The layer already has its new size here, so the old look is expressed relative to it: from
    // scale 1 to 2 the animation starts at scale(0.5) and the old offset.
    const from = `${translation(before)} scale(${before.scale / next.scale})`;
    animation = layer?.animate({ transform: [from, translation(next)] }, timing);
  }

  function take(next: PanZoomView): void {
    const { scale } = view;
    view = next;
    // A running animation would override the inline transform that apply() writes.
    animation?.cancel();
    if (next.scale !== scale) scaleChanges.emit();
  }

  function apply(): void {
    if (frame !== undefined) cancelAnimationFrame(frame);
    frame = undefined;
    if (!layer) return;
    // Scale 1 clears the inline styles and leaves the layout to the stylesheet. Otherwise a box
    // 800 px wide at scale 1.5 gives a layer of 1200px.
    const { scale } = view;
    // The browser scales the video to the layer's size, which is sharper than a scaled layer.
    layer.style.width = isZoomed() ? `${box.width * scale}px` : "";
    layer.style.height = isZoomed() ? `${box.height * scale}px` : "";
    layer.style.transform = isZoomed() ? translation(view) : "";
  }

  function pan({ x, y }: Point): void {
    show(clampPanZoom(bounds(), { ...view, x: view.x + x, y: view.y + y }));
  }

  function zoomTo(scale: number): void {
    glide(zoomPanZoomAt(bounds(), view, scale));
  }

  function zoomIn(): void {
    // From 1.6 this goes to 2. From 1.995 it goes to 3, since 2 isn't above 2.005 and the step
    // would hardly be seen.
    zoomTo(STEPS.find((step) => step > view.scale + STEP_TOLERANCE) ?? MAXIMUM_SCREEN_ZOOM);
  }

  function zoomOut(): void {
    zoomTo(STEPS.findLast((step) => step < view.scale - STEP_TOLERANCE) ?? 1);
  }

  function showAll(): void {
    glide(FITTED);
  }

  function resize(width: number, height: number): void {
    const before = box;
    box = { width, height };
    if (!isEnabled || !isZoomed()) return;
    const { scale, x, y } = view;
    // Offsets grow with the box: x = -100 in a width of 400 becomes -200 in 800. A former side of
    // 0 can't be divided by, so the same scale is then applied to the fitted view instead.
    const isKnown = before.width > 0 && before.height > 0;
    show(
      isKnown
        ? clampPanZoom(bounds(), {
            scale,
            x: (x * width) / before.width,
            y: (y * height) / before.height,
          })
        : zoomPanZoomAt(bounds(), FITTED, scale),
    );
  }

  function onWheel(event: WheelEvent): void {
    const { currentTarget, ctrlKey, metaKey, deltaX, deltaY, deltaMode } = event;
    if (!isEnabled || !(currentTarget instanceof Element)) return;
    // Browsers report a trackpad pinch as a wheel event with ctrlKey set. Without preventDefault()
    // the whole page would zoom too.
    if (ctrlKey || metaKey) {
      event.preventDefault();
      const { left, top } = currentTarget.getBoundingClientRect();
      const ratio = boxRatio(currentTarget);
      const point = { x: (event.clientX - left) * ratio.x, y: (event.clientY - top) * ratio.y };
      show(zoomPanZoomAt(bounds(), view, view.scale * wheelZoomFactor(event), point));
    } else if (isZoomed()) {
      event.preventDefault();
      // Some mice report lines instead of pixels: a deltaY of 3 lines moves the screen by 48 px.
      const unit = deltaMode === WheelEvent.DOM_DELTA_LINE ? WHEEL_LINE_PX : 1;
      pan({ x: -deltaX * unit, y: -deltaY * unit });
    }
  }

  /** While the tile still grows into its place, a pixel on the screen is more than one of the box. */
  function boxRatio(element: Element): Point {
    const { width, height } = element.getBoundingClientRect();
    // A box of 800 px drawn 400 px wide gives 2, so a pointer move of 10 px counts as 20. An
    // element without size gives 1 rather than a division by zero.
    return { x: width ? box.width / width : 1, y: height ? box.height / height : 1 };
  }

  function onPointerDown({ currentTarget, button, pointerId, clientX, clientY }: PointerEvent<HTMLElement>) {
    wasDragged = false;
    if (!isEnabled || !isZoomed() || button !== 0 || drag) return;
    currentTarget.setPointerCapture(pointerId);
    drag = { pointerId, x: clientX, y: clientY, isMoving: false };
  }

  function onPointerMove({ currentTarget, pointerId, clientX, clientY }: PointerEvent<HTMLElement>) {
    if (drag?.pointerId !== pointerId) return;
    const moved = { x: clientX - drag.x, y: clientY - drag.y };
    // Below the threshold the start point stays, so slow moves add up: (2, 3) is about 3.6 px and
    // waits, (3, 3) is about 4.2 px and starts the drag with its whole distance.
    if (!drag.isMoving && Math.hypot(moved.x, moved.y) < DRAG_THRESHOLD_PX) return;
    drag = { pointerId, x: clientX, y: clientY, isMoving: true };
    wasDragged = true;
    currentTarget.dataset.dragging = "";
    const ratio = boxRatio(currentTarget);
    pan({ x: moved.x * ratio.x, y: moved.y * ratio.y });
  }

  function endDrag({ currentTarget, pointerId }: PointerEvent<HTMLElement>): void {
    // Another pointer's release doesn't end the drag. With no drag left, as after disable() in the
    // middle of one, the attribute is still removed.
    if (drag && drag.pointerId !== pointerId) return;
    delete currentTarget.dataset.dragging;
    drag = undefined;
  }

  function onKeyDown(event: KeyboardEvent): void {
    if (!isEnabled || event.metaKey || event.ctrlKey || event.altKey) return;
    const move = KEY_MOVES[event.key];
    if (event.key === "+" || event.key === "=") zoomIn();
    // One too many isn't for the chat.
    else if (event.key === "-" || event.key === "_") zoomOut();
    else if (event.key === "0") showAll();
    else if (move && isZoomed()) pan(move);
    else return;
    event.preventDefault();
  }
}

function translation({ x, y }: PanZoomView): string {
  return `translate3d(${x}px, ${y}px, 0)`;
}
