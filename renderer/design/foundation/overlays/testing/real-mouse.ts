/// <reference types="@vitest/browser-playwright" />
import { cdp } from "vitest/browser";

export type Point = Readonly<{ x: number; y: number }>;
type MouseButton = "left" | "right" | "back" | "forward";

/** The browser's own mouse, step by step: made-up events can't capture the pointer and end in no click. */
export async function pressMouse(at: Point) {
  let last = at;
  await send("mouseMoved", at, "none");
  await send("mousePressed", at, "left");
  return {
    /** From where it was pressed. */
    async moveBy(x: number, y: number) {
      last = { x: at.x + x, y: at.y + y };
      await send("mouseMoved", last, "left");
      await new Promise(requestAnimationFrame);
    },
    release: () => send("mouseReleased", last, "left"),
  };
}

export const moveMouse = (to: Point) => send("mouseMoved", to, "none");

/** Presses and releases where the mouse rests, also one of the buttons at its side. `count` is 2 for a double click's second. */
export async function clickMouse(at: Point, button: MouseButton, count = 1) {
  await send("mousePressed", at, button, count);
  await send("mouseReleased", at, button, count);
}

/** The same with a finger, whose pointer belongs to what it touched first. */
export async function pressFinger(at: Point) {
  const send = (type: "touchStart" | "touchMove" | "touchEnd", ...touchPoints: Point[]) =>
    cdp().send("Input.dispatchTouchEvent", { type, touchPoints: touchPoints.map(onScreen) });
  await send("touchStart", at);
  return {
    async moveBy(x: number, y: number) {
      await send("touchMove", { x: at.x + x, y: at.y + y });
      await new Promise(requestAnimationFrame);
    },
    release: () => send("touchEnd"),
  };
}

/** One wheel event in pixels, as a trackpad sends it. The page has heard it when this resolves. */
export async function turnWheel(at: Point, deltaX: number, deltaY: number) {
  const heard = new Promise((resolve) => addEventListener("wheel", resolve, { once: true }));
  await cdp().send("Input.dispatchMouseEvent", { type: "mouseWheel", ...onScreen(at), deltaX, deltaY });
  await heard;
}

export function centreOf(element: Element): Point {
  const { left, top, width, height } = element.getBoundingClientRect();
  return { x: left + width / 2, y: top + height / 2 };
}

async function send(
  type: "mouseMoved" | "mousePressed" | "mouseReleased",
  at: Point,
  button: MouseButton | "none",
  clickCount = 1,
) {
  await cdp().send("Input.dispatchMouseEvent", { type, ...onScreen(at), button, clickCount });
}

/** A test runs in a frame, which the runner may have scaled to fit. */
function onScreen({ x, y }: Point): Point {
  const frame = window.frameElement?.getBoundingClientRect() ?? new DOMRect(0, 0, innerWidth, innerHeight);
  const scale = frame.width / innerWidth;
  return { x: frame.left + x * scale, y: frame.top + y * scale };
}
