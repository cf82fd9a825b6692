import { Vector3 } from "three";
import type { CameraDirector } from "./camera-director";

type Needs = Readonly<{
  canvas: HTMLCanvasElement;
  director: Pick<CameraDirector, "zoomBy" | "pan" | "home" | "nearest">;
  /** The point of the ground under a CSS pixel of the canvas. */
  groundAt(x: number, y: number, out: Vector3): Vector3;
}>;

/** How far a wheel turns for a step of the zoom, in pixels of scrolling. */
const WHEEL_STEP = 100;
/** The same for a trackpad's pinch, which arrives as a turn with the control key. */
const PINCH_STEP = 24;
/** After a pause this long a wheel starts afresh. */
const WHEEL_GAP_MS = 250;
const WHEEL_LINE = 40;
/** A press that moves less than this, in CSS pixels, is no drag. */
const DRAG_SLOP = 4;

/** Lets the person move the city: drag it, zoom with the wheel or a pinch, and double-click closer or home. */
export function attachCityPointer({ canvas, director, groundAt }: Needs): { dispose(): void } {
  const detached = new AbortController();
  const from = new Vector3();
  const to = new Vector3();
  let press: { id: number; x: number; y: number; isDragging: boolean } | undefined;
  let turned = 0;
  let lastTurnMs = Number.NEGATIVE_INFINITY;

  const listen = <Name extends keyof HTMLElementEventMap>(
    name: Name,
    listener: (event: HTMLElementEventMap[Name]) => void,
  ) => canvas.addEventListener(name, listener, { signal: detached.signal, passive: false });

  function groundUnder({ clientX, clientY }: Readonly<{ clientX: number; clientY: number }>, out: Vector3) {
    const { left, top } = canvas.getBoundingClientRect();
    return groundAt(clientX - left, clientY - top, out);
  }

  function letGo(): void {
    if (press && canvas.hasPointerCapture(press.id)) canvas.releasePointerCapture(press.id);
    press = undefined;
  }

  function endPress(event: PointerEvent): void {
    if (event.pointerId !== press?.id) return;
    letGo();
    canvas.style.cursor = "grab";
  }

  canvas.style.cursor = "grab";
  listen("wheel", (event) => {
    event.preventDefault();
    if (event.timeStamp - lastTurnMs > WHEEL_GAP_MS) turned = 0;
    lastTurnMs = event.timeStamp;
    turned += event.deltaY * (event.deltaMode === WheelEvent.DOM_DELTA_LINE ? WHEEL_LINE : 1);
    if (Math.abs(turned) < (event.ctrlKey ? PINCH_STEP : WHEEL_STEP)) return;
    director.zoomBy(turned < 0 ? 1 : -1, groundUnder(event, to));
    turned = 0;
  });
  listen("pointerdown", (event) => {
    if (event.button !== 0 || press) return;
    press = { id: event.pointerId, x: event.clientX, y: event.clientY, isDragging: false };
    canvas.setPointerCapture(event.pointerId);
  });
  listen("pointermove", (event) => {
    if (event.pointerId !== press?.id) return;
    if (!press.isDragging) {
      if (Math.hypot(event.clientX - press.x, event.clientY - press.y) < DRAG_SLOP) return;
      press.isDragging = true;
      canvas.style.cursor = "grabbing";
    }
    groundUnder({ clientX: press.x, clientY: press.y }, from).sub(groundUnder(event, to));
    director.pan(from.x, from.z);
    press.x = event.clientX;
    press.y = event.clientY;
  });
  listen("pointerup", endPress);
  listen("pointercancel", endPress);
  listen("dblclick", (event) => {
    if (director.nearest) director.home();
    else director.zoomBy(1, groundUnder(event, to));
  });

  return {
    dispose() {
      letGo();
      canvas.style.cursor = "";
      detached.abort();
    },
  };
}
