import { BUTTONS, drop } from "./guard-presses";

/**
 * For a list that moves by itself, as chats and messages do: what it brings under a resting hand takes no press until it could
 * be seen, which takes `seenAfterMs`. What the hand itself has brought there, by the wheel or the keys, takes them at once.
 * Returns the end of it.
 */
export function loseHastyPresses(list: HTMLElement, seenAfterMs: number): () => void {
  const listening = new AbortController();
  const listen = <Type extends keyof HTMLElementEventMap>(
    types: readonly Type[],
    hear: (event: HTMLElementEventMap[Type]) => void,
    passive = true,
  ) => {
    const options = { capture: true, passive, signal: listening.signal };
    for (const type of types) list.addEventListener(type, hear, options);
  };
  let pointer: Readonly<{ on: Element | null; x: number; y: number }> | undefined;
  let cameAt = Number.NEGATIVE_INFINITY;
  let isMovedByHand = false;
  let isHasty = false;

  // The browser also tells what comes under a pointer that rests: after the wheel only when it has run out, or with the press.
  listen(["pointerover", "pointermove"], ({ target, clientX: x, clientY: y, timeStamp }) => {
    const on = (target as Element).closest(BUTTONS);
    const rests = pointer?.x === x && pointer.y === y;
    if (!rests) isMovedByHand = false;
    if (on !== pointer?.on) cameAt = rests && !isMovedByHand ? timeStamp : Number.NEGATIVE_INFINITY;
    pointer = { on, x, y };
  });
  listen(["wheel", "keydown"], () => {
    isMovedByHand = true;
    isHasty = false;
  });
  listen(["pointerdown"], ({ timeStamp }) => {
    isHasty = timeStamp - cameAt < seenAfterMs;
  });
  const check = (event: MouseEvent) => {
    // Scripts click without a count.
    if (isHasty && (event.detail > 0 || event.type === "contextmenu")) drop(event);
  };
  listen(["mousedown", "click", "contextmenu"], check, false);
  return () => listening.abort();
}
