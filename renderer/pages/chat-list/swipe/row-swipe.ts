/*
 * Joins a swipe machine to one row's elements and to the page's events. Wheel states enter through
 * onGesture, which turns them into moves in the machine's own direction; the machine answers
 * through paint, which writes styles, and through onStatus, which the owner hears last. While the
 * row is displaced, a set of listeners on the slot, document and window can cancel it. The
 * direction sign and the last paint are shared by these paths.
 */
import type { WheelEventState } from "wheel-gestures";
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { DURATIONS, EASINGS, SPACING } from "@/renderer/design/foundation/tokens/tokens";
import type { GestureListener } from "./feed-wheel-gesture";
import { createSwipeMachine, type SwipeClock, type SwipeMachine, type SwipeStatus } from "./swipe-machine";
import { LEADING, OPEN_WIDTH, type Side, TRAILING } from "./swipe-rules";

export type RowSwipe = Pick<SwipeMachine, "act" | "setBusy" | "cancel" | "dispose"> &
  Readonly<{
    onGesture: GestureListener;
    /** For buttons that appeared after the last movement. */
    repaint(): void;
  }>;

type Needs = Readonly<{
  slot: HTMLElement;
  buttonOf(side: Side): HTMLElement | null;
  actionOf(side: Side): (() => void) | undefined;
  onStatus(status: SwipeStatus): void;
}>;

/** Puts a swipe machine on the page. It writes styles itself, so that a moving row doesn't render. */
export function createRowSwipe({ slot, buttonOf, actionOf, onStatus }: Needs): RowSwipe {
  const findRow = () => slot.querySelector<HTMLElement>("[data-thread-id]");
  // Applied on the way in and again on the way out. With -1, a wheel delta of 30 reaches the
  // machine as -30, and an offset of -30 is painted as 30px, so the row still follows the fingers.
  let directionSign = 1;
  // Kept for repaint, since buttons are mounted only once the row is displaced and have missed the
  // paint that displaced it.
  let painted: Readonly<{ offset: number; armed: Side | 0 }> = { offset: 0, armed: 0 };
  let stopDismissing: (() => void) | undefined;

  const machine = createSwipeMachine({
    actionOf,
    onStatus(status) {
      // The focus has to move before the owner hears the status, because the owner's next render
      // disables or removes the buttons.
      if (status.open === 0) takeFocusFromButtons();
      if (status.isDisplaced) {
        // Statuses can repeat while the row is out; the assignment keeps a single set of listeners
        // through all of them.
        stopDismissing ??= listenForDismissal(slot, findRow, machine);
      } else {
        stopDismissing?.();
        stopDismissing = undefined;
      }
      onStatus(status);
    },
    view: {
      slotWidth: () => slot.clientWidth,
      // A move duration that reads as zero on the slot counts as reduced motion.
      isMotionReduced: () => readDurationMs(slot, DURATIONS.move) === 0,
      paint,
    },
    clock: PAGE_CLOCK,
  });
  const { act, setBusy, cancel, dispose } = machine;
  return { act, setBusy, cancel, dispose, onGesture, repaint: () => paint(painted.offset, painted.armed) };

  function onGesture({
    isStart,
    isEnding,
    isMomentum,
    axisDelta,
    axisVelocity,
    event,
  }: WheelEventState): void {
    // The ending state only releases the gesture; its deltas are not passed on as a move.
    if (isEnding) {
      machine.endGesture();
      return;
    }
    // Read once per gesture, so that the sign can't flip under a swipe in progress.
    if (isStart) directionSign = inlineDirectionSign(slot);
    const isSwipe = machine.move({
      isStart,
      isMomentum,
      dx: axisDelta[0] * directionSign,
      dy: axisDelta[1],
      velocity: axisVelocity[0] * 1000 * directionSign,
    });
    // The list must not scroll along with a swipe, but gestures that the machine declines keep
    // their default scrolling.
    if (isSwipe && event.cancelable) event.preventDefault?.();
  }

  function paint(offset: number, armed: Side | 0): void {
    painted = { offset, armed };
    const row = findRow();
    if (row) row.style.translate = offset === 0 ? "" : `${directionSign * offset}px`;
    for (const side of [TRAILING, LEADING] as const) {
      const button = buttonOf(side);
      // Multiplying by the side makes its own direction positive: at an offset of -50 the trailing
      // button gets 50 and the leading one 0.
      if (button) paintButton(button, Math.max(0, side * offset), armed === side);
    }
  }

  /** A button that is disabled drops the focus to the page's body, and with it the person's place in the list. */
  function takeFocusFromButtons(): void {
    const focused = slot.ownerDocument.activeElement;
    if (focused === buttonOf(TRAILING) || focused === buttonOf(LEADING))
      findRow()?.focus({ preventScroll: true });
  }
}

const PAGE_CLOCK: SwipeClock = {
  // A monotonic clock, so a change of the system time can't make an animation jump.
  now: () => performance.now(),
  onNextFrame(run) {
    const request = requestAnimationFrame(run);
    return () => cancelAnimationFrame(request);
  },
  after(ms, run) {
    const timer = setTimeout(run, ms);
    return () => clearTimeout(timer);
  },
};

function listenForDismissal(
  slot: HTMLElement,
  findRow: () => HTMLElement | null,
  { cancel, isTracking }: SwipeMachine,
): () => void {
  // One signal serves all the listeners, so a single abort removes the whole set.
  const listening = new AbortController();
  const { signal } = listening;
  const first = { signal, capture: true };
  const cancelIfOutside = (event: Event) => {
    if (!event.composedPath().includes(slot)) cancel();
  };
  // A click on the displaced row closes it. It is caught in the capture phase and stopped there,
  // before handlers inside the row can open the chat. Clicks elsewhere in the slot pass through.
  const closeInsteadOfOpening = (event: Event) => {
    if (!(event.target instanceof Node && findRow()?.contains(event.target))) return;
    event.preventDefault();
    event.stopPropagation();
    cancel();
  };

  slot.addEventListener("click", closeInsteadOfOpening, first);
  slot.addEventListener("contextmenu", cancel, { signal });
  slot.addEventListener("pointerleave", () => isTracking() && cancel(), { signal });
  document.addEventListener("pointerdown", cancelIfOutside, first);
  document.addEventListener("wheel", cancelIfOutside, { ...first, passive: true });
  document.addEventListener("keydown", (event) => event.key === "Escape" && cancel(), first);
  window.addEventListener("blur", cancel, { signal });
  return () => listening.abort();
}

const ARMING_PULSE: Keyframe[] = [
  { transform: "scale(1)", easing: EASINGS.settle },
  { transform: "scale(1.2)", easing: EASINGS.rebound, offset: 0.35 },
  { transform: "scale(1)" },
];

function paintButton(button: HTMLElement, uncoveredWidth: number, isArmed: boolean): void {
  const icon = button.firstElementChild as HTMLElement;
  // Half of OPEN_WIDTH gives 0.5, hence half opacity and a scale of 0.8; from the full width on,
  // both stay at 1.
  const shown = Math.min(1, uncoveredWidth / OPEN_WIDTH);
  button.style.width = `${Math.max(0, uncoveredWidth - SPACING.xs)}px`;
  icon.style.opacity = `${shown}`;
  icon.style.scale = `${0.6 + 0.4 * shown}`;

  // Painting repeats with each movement, so the attribute remembers the last state and the pulse
  // plays only on the change to armed.
  if (isArmed === button.hasAttribute("data-armed")) return;
  button.toggleAttribute("data-armed", isArmed);
  if (isArmed) icon.animate(ARMING_PULSE, readDurationMs(icon, DURATIONS.raise));
}
