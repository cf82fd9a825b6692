import { BUTTONS, drop, isStill, liesAt, type Place } from "./guard-presses";

type Hand = Place & Readonly<{ on: Element | null; slidAt: number }>;

/**
 * For what changes places by itself, as a list of chats does: a button that comes under a hand that rests on another takes no
 * press until it could be seen, which takes `seenAfterMs`. What somebody scrolls there takes presses at once. Returns the end
 * of it.
 */
export function loseHastyPresses(list: HTMLElement, seenAfterMs: number): () => void {
  const listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  let hand: Hand | undefined;
  let isHasty = false;

  // The browser also tells what comes under a hand that rests, at the latest with its press.
  function follow({ target, clientX, clientY, timeStamp }: MouseEvent) {
    const place = { clientX, clientY };
    const on = (target as Element).closest(BUTTONS);
    if (!hand || !isStill(hand, place)) hand = { ...place, on, slidAt: Number.NEGATIVE_INFINITY };
    else if (on !== hand.on) {
      const hasSlid = hand.on && !liesAt(hand.on, hand);
      hand = { ...place, on, slidAt: hasSlid ? timeStamp : hand.slidAt };
    }
  }
  function forget({ target }: Event) {
    if ((target as Node).contains(list)) hand = undefined;
  }
  function check(event: MouseEvent) {
    if (event.type !== "click") isHasty = !!hand && event.timeStamp - hand.slidAt < seenAfterMs;
    // Keys and scripts click without a count.
    if (isHasty && (event.detail > 0 || event.type === "contextmenu")) drop(event);
  }

  for (const type of ["pointerover", "pointermove"] as const) list.addEventListener(type, follow, options);
  for (const type of ["pointerleave", "scroll"]) list.ownerDocument.addEventListener(type, forget, options);
  for (const type of ["mousedown", "click", "contextmenu"] as const)
    list.addEventListener(type, check, options);
  return () => listening.abort();
}
