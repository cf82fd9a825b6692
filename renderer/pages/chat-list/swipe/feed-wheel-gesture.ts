import { type WheelEventState, WheelGestures } from "wheel-gestures";

export type GestureListener = (state: WheelEventState) => void;

/** Is asked at a gesture's start, and answers with who hears all of that gesture. */
type GestureClaim = (first: WheelEventState) => GestureListener | undefined;

let recogniser: ReturnType<typeof WheelGestures> | undefined;
let latestClaim: GestureClaim | undefined;
let listener: GestureListener | undefined;

/**
 * All rows feed one recogniser, because rows move under fingers that haven't stopped. To a recogniser of its own, the
 * row that takes an archived one's place would see the rest of that swipe as a new one, and be archived too.
 */
export function feedWheelGesture(event: WheelEvent, claim: GestureClaim): void {
  if (!recogniser) {
    recogniser = WheelGestures({ preventWheelAction: false });
    recogniser.on("wheel", deliver);
  }
  latestClaim = claim;
  recogniser.feedWheel(event);
  latestClaim = undefined;
}

function deliver(state: WheelEventState): void {
  if (state.isStart) listener = latestClaim?.(state);
  listener?.(state);
  if (state.isEnding) listener = undefined;
}
