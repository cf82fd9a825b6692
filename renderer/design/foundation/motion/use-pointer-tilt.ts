/*
 * Turns mouse positions over an element into a smoothed tilt, written to custom properties on the
 * element and reported to the caller. Pointer events only set a target; animation frames move the
 * current point toward it and stop once it has arrived. Reduced motion, a missing element or
 * unmounting leaves nothing listening, and the cleanup puts the tilt back to zero without easing.
 */
import { useEffect } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { DURATIONS } from "@/renderer/design/foundation/tokens/tokens";
import { readDurationMs } from "./read-duration-ms";
import { useReducedMotion } from "./reduced-motion";

/** From -1 at the element's start to 1 at its end on both axes; `glare` is 1 while the pointer is there. */
type TiltPoint = Readonly<{ x: number; y: number; glare: number }>;

/**
 * Compared by identity in `step`, so leaving must aim at this very object to get the slower way
 * back.
 */
const REST: TiltPoint = { x: 0, y: 0, glare: 0 };
const SETTLED = 0.002;
const FRAME_MS = 16;

/** Lets an element with `glareCardStyles` lean toward the mouse, and back when that has left. */
export function usePointerTilt(
  element: HTMLElement | null,
  onChange: (x: number, y: number) => void = () => {},
): void {
  const isStill = useReducedMotion();
  // The effect depends on this function. An inline `onChange` used directly would restart the
  // tracking on every render.
  const report = useStableCallback(onChange);
  useEffect(() => {
    if (element && !isStill) return followPointer(element, report);
  }, [element, isStill, report]);
}

function followPointer(element: HTMLElement, report: (x: number, y: number) => void): () => void {
  const view = element.ownerDocument.defaultView ?? window;
  // A third of the duration is the time constant: after the full duration e^-3, about 5% of the
  // way, is left. At 150 ms it is 50 ms, so a 16 ms frame keeps exp(-0.32), about 73% of the
  // distance.
  const towards = readDurationMs(element, DURATIONS.fast) / 3;
  const back = readDurationMs(element, DURATIONS.spring) / 3;
  const listening = new AbortController();
  const { signal } = listening;
  let target = REST;
  let current = REST;
  let last: number | undefined;
  let request: number | undefined;

  element.addEventListener(
    "pointermove",
    ({ pointerType, clientX, clientY }) => {
      if (pointerType !== "mouse") return;
      const { left, top, width, height } = element.getBoundingClientRect();
      aimAt({ x: pointerAxis(clientX, left, width), y: pointerAxis(clientY, top, height), glare: 1 });
    },
    { signal },
  );
  element.addEventListener("pointerleave", () => aimAt(REST), { signal });

  return () => {
    listening.abort();
    if (request !== undefined) view.cancelAnimationFrame(request);
    for (const property of ["--pointer-x", "--pointer-y", "--glare"]) element.style.removeProperty(property);
    report(0, 0);
  };

  function aimAt(point: TiltPoint): void {
    target = point;
    // A pending frame reads the newest target when it runs, so several moves between frames cost
    // one step.
    request ??= view.requestAnimationFrame(step);
  }

  function step(now: number): void {
    // The first step after a rest has no predecessor and counts as one 16 ms frame. Later steps
    // use real elapsed time, so the speed doesn't depend on the refresh rate.
    const elapsed = now - (last ?? now - FRAME_MS);
    const kept = Math.exp(-elapsed / (target === REST ? back : towards));
    const ease = (to: number, from: number) => to + (from - to) * kept;
    const { x, y, glare } = target;
    current = { x: ease(x, current.x), y: ease(y, current.y), glare: ease(glare, current.glare) };
    const distance = Math.abs(x - current.x) + Math.abs(y - current.y) + Math.abs(glare - current.glare);
    // Easing only ever nears its target. Taking over the target object itself makes the identity
    // check below end the loop.
    if (distance < SETTLED) current = target;
    write(current);
    const goesOn = current !== target;
    // Forgotten at rest, or the next movement would count the whole pause as elapsed and jump.
    last = goesOn ? now : undefined;
    request = goesOn ? view.requestAnimationFrame(step) : undefined;
  }

  function write({ x, y, glare }: TiltPoint): void {
    element.style.setProperty("--pointer-x", x.toFixed(4));
    element.style.setProperty("--pointer-y", y.toFixed(4));
    element.style.setProperty("--glare", glare.toFixed(4));
    report(x, y);
  }
}

/**
 * With start 100 and length 200, 150 gives 2 * 50 / 200 - 1 = -0.5, and 320 gives 1.2, clamped to
 * 1.
 */
function pointerAxis(at: number, start: number, length: number): number {
  return Math.min(Math.max((2 * (at - start)) / length - 1, -1), 1);
}
