import { BUTTONS, drop, STILL_PX } from "./guard-presses";

/**
 * For what moves by itself, as a list of chats does: a button that it brings under a resting hand takes no press until that could
 * be seen, which takes `seenAfterMs`. What the hand itself has brought there, by the wheel or the keys, takes them at once.
 * Returns the end of it.
 */
export function loseHastyPresses(list: HTMLElement, seenAfterMs: number, buttons = BUTTONS): () => void {
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  let pointed: Element | null = null;
  let came: PointerEvent | undefined;
  let isMovedByHand = false;
  let isHasty = false;

  // The browser also tells what comes under a pointer that rests: after the wheel only when it has run out, or with the press.
  const noteArrival = (event: PointerEvent) => {
    const on = (event.target as Element).closest(buttons);
    if (on === pointed) return;
    pointed = on;
    // A menu that has closed over it has moved nothing.
    const hasMoved = !isMovedByHand && list.contains(event.relatedTarget as Node | null);
    came = on && hasMoved ? event : undefined;
  };
  const noteMove = ({ clientX, clientY, timeStamp }: PointerEvent) => {
    isMovedByHand = false;
    // A move is told right after what it leads to.
    const hasLed = timeStamp === came?.timeStamp;
    if (came && (hasLed || Math.hypot(clientX - came.clientX, clientY - came.clientY) > STILL_PX))
      came = undefined;
  };
  const expectMove = () => {
    isMovedByHand = true;
    came = undefined;
    isHasty = false;
  };
  const notePress = ({ timeStamp }: PointerEvent) => {
    isHasty = came !== undefined && timeStamp - came.timeStamp < seenAfterMs;
  };
  const check = (event: MouseEvent) => {
    // Scripts click without a count.
    if (isHasty && (event.detail > 0 || event.type === "contextmenu")) drop(event);
  };
  list.addEventListener("pointerover", noteArrival, options);
  list.addEventListener("pointermove", noteMove, options);
  list.addEventListener("wheel", expectMove, { ...options, passive: true });
  list.addEventListener("keydown", expectMove, options);
  list.addEventListener("pointerdown", notePress, options);
  for (const type of ["mousedown", "click", "contextmenu"] as const)
    list.addEventListener(type, check, options);
  return () => listening.abort();
}
