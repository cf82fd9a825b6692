import { BUTTONS, drop } from "./guard-presses";

/**
 * For what moves by itself, as a list of chats does: a button that it brings under a resting hand takes no press until that could
 * be seen, which takes `seenAfterMs`. What the hand itself has brought there, by the wheel or the keys, takes them at once.
 * Returns the end of it.
 */
export function loseHastyPresses(list: HTMLElement, seenAfterMs: number, buttons = BUTTONS): () => void {
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  let pointer: Readonly<{ on: Element | null; x: number; y: number }> | undefined;
  let cameAt = Number.NEGATIVE_INFINITY;
  let isMovedByHand = false;
  let isHasty = false;

  // The browser also tells what comes under a pointer that rests: after the wheel only when it has run out, or with the press.
  const follow = ({ target, clientX: x, clientY: y, timeStamp }: PointerEvent) => {
    const on = (target as Element).closest(buttons);
    const rests = pointer?.x === x && pointer.y === y;
    if (!rests) isMovedByHand = false;
    if (on !== pointer?.on) cameAt = rests && !isMovedByHand ? timeStamp : Number.NEGATIVE_INFINITY;
    pointer = { on, x, y };
  };
  const expectMove = () => {
    isMovedByHand = true;
    isHasty = false;
  };
  const check = (event: MouseEvent) => {
    // Scripts click without a count.
    if (isHasty && (event.detail > 0 || event.type === "contextmenu")) drop(event);
  };
  for (const type of ["pointerover", "pointermove"] as const) list.addEventListener(type, follow, options);
  for (const type of ["wheel", "keydown"])
    list.addEventListener(type, expectMove, { ...options, passive: true });
  list.addEventListener(
    "pointerdown",
    ({ timeStamp }) => {
      isHasty = pointer?.on != null && timeStamp - cameAt < seenAfterMs;
    },
    options,
  );
  for (const type of ["mousedown", "click", "contextmenu"] as const)
    list.addEventListener(type, check, options);
  return () => listening.abort();
}
