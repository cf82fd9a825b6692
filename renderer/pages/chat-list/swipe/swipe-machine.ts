import {
  armedSide,
  LEADING,
  OPEN_WIDTH,
  type Pull,
  pulledOffset,
  restingSide,
  type Side,
  sideOf,
  springAt,
  TRAILING,
} from "./swipe-rules";

export type SwipeMachine = Readonly<{
  /** Answers whether the step is the swipe's. Otherwise the list may scroll by it. */
  move(step: GestureStep): boolean;
  endGesture(): void;
  /** Commits the side toward which the row is displaced. */
  act(side: Side): void;
  setBusy(isBusy: boolean): void;
  /** Closes the row, unless it is on its way out. */
  cancel(): void;
  isTracking(): boolean;
  /** Puts the row back at once. An action that was committed still runs. */
  dispose(): void;
}>;

/** What the fingers did. The horizontal values are logical, and the velocity is in pixels a second. */
type GestureStep = Readonly<{
  isStart: boolean;
  isMomentum: boolean;
  dx: number;
  dy: number;
  velocity: number;
}>;

export type SwipeStatus = Readonly<{
  /** The side on which the row rests open, or is about to. */
  open: Side | 0;
  /** From when the fingers take hold of the row until it is closed and at rest. */
  isDisplaced: boolean;
}>;

export const AT_REST: SwipeStatus = { open: 0, isDisplaced: false };

type SwipeView = Readonly<{
  slotWidth(): number;
  isMotionReduced(): boolean;
  paint(offset: number, armed: Side | 0): void;
}>;

/** In milliseconds. `onNextFrame` and `after` return what calls them off. */
export type SwipeClock = Readonly<{
  now(): number;
  onNextFrame(run: () => void): () => void;
  after(ms: number, run: () => void): () => void;
}>;

type Needs = Readonly<{
  /** A side without an action can't be pulled open. */
  actionOf(side: Side): (() => void) | undefined;
  onStatus(status: SwipeStatus): void;
  view: SwipeView;
  clock: SwipeClock;
}>;

const DECIDE_DISTANCE = 8;
const MAX_PX_PER_SECOND = 4000;
const LEAVE_SNAP_DISTANCE = 1;
/** How long a row stays out for an action that shows no sign of running. */
const HOLD_MS = 600;

/** Moves one row with the gestures over it: it takes only those that are clearly horizontal. */
export function createSwipeMachine({ actionOf, onStatus, view, clock }: Needs): SwipeMachine {
  let motion: "idle" | "tracking" | "moving" | "leaving" | "held" = "idle";
  let phase: "deciding" | "swiping" | "spent" | "passing" = "passing";
  let status = AT_REST;
  let offset = 0;
  let pull: Pull = { slotWidth: 0, startOffset: 0, rawOffset: 0 };
  let armed: Side | 0 = 0;
  let undecided = { x: 0, y: 0 };
  let isBusy = false;
  /** Of the spring's next frame or of the hold, which never run together. */
  let stopWaiting: (() => void) | undefined;

  return {
    move(step) {
      if (step.isStart) {
        phase = step.isMomentum || isBusy || isOnItsWayOut() ? "passing" : "deciding";
        undecided = { x: 0, y: 0 };
      }
      if (phase === "deciding") decide(step);
      else if (phase === "swiping" && step.isMomentum) release(step.velocity);
      else if (phase === "swiping") track(step.dx);
      return phase !== "passing";
    },
    endGesture() {
      if (phase === "swiping") release(0);
      phase = "passing";
    },
    act(side) {
      if ((motion !== "idle" && motion !== "moving") || sideOf(offset) !== side) return;
      spendGesture();
      commit(side, 0);
    },
    setBusy(next) {
      if (next === isBusy) return;
      isBusy = next;
      if (motion === "held" && isBusy) stopWaiting?.();
      else if (motion === "held") close();
      else if (isBusy) cancel();
    },
    cancel,
    isTracking: () => motion === "tracking",
    dispose() {
      const owesAction = motion === "leaving";
      stopWaiting?.();
      spendGesture();
      motion = "idle";
      armed = 0;
      moveTo(0);
      report(AT_REST);
      if (owesAction) actionOf(TRAILING)?.();
    },
  };

  function decide({ isStart, isMomentum, dx, dy }: GestureStep): void {
    undecided = { x: undecided.x + dx, y: undecided.y + dy };
    const { x, y } = undecided;
    const isFarEnough = Math.hypot(x, y) >= DECIDE_DISTANCE;
    const isVertical = isFarEnough ? Math.abs(y) >= Math.abs(x) : isStart && Math.abs(y) > Math.abs(x);
    if (isMomentum || isVertical || (offset === 0 && pointsToNoAction(dx))) {
      phase = "passing";
      if (!isMomentum) cancel();
    } else if (isFarEnough) {
      phase = "swiping";
      stopWaiting?.();
      motion = "tracking";
      pull = { slotWidth: view.slotWidth(), startOffset: offset, rawOffset: offset };
      report({ open: 0, isDisplaced: true });
      track(x);
    }
  }

  function track(dx: number): void {
    const rawOffset = pull.rawOffset + dx;
    pull = { ...pull, rawOffset: pointsToNoAction(rawOffset) ? 0 : rawOffset };
    armed = armedSide(pull);
    moveTo(pulledOffset(pull));
  }

  function release(fingerVelocity: number): void {
    phase = "spent";
    const velocity = Math.min(Math.max(fingerVelocity, -MAX_PX_PER_SECOND), MAX_PX_PER_SECOND);
    const side = restingSide(pull, velocity);
    if (armed !== 0) commit(armed, velocity);
    else if (side === 0) close(velocity);
    else open(side, velocity);
  }

  function open(side: Side, velocity: number): void {
    motion = "moving";
    report({ open: side, isDisplaced: true });
    springTo(side * OPEN_WIDTH, velocity, () => {
      motion = "idle";
    });
  }

  function commit(side: Side, velocity: number): void {
    if (side === LEADING) {
      close(velocity);
      actionOf(LEADING)?.();
      return;
    }
    motion = "leaving";
    report({ open: 0, isDisplaced: true });
    const out = -view.slotWidth();
    springTo(out, Math.min(0, velocity), hold, (position) => position <= out + LEAVE_SNAP_DISTANCE);
  }

  function hold(): void {
    motion = "held";
    if (!isBusy) stopWaiting = clock.after(HOLD_MS, () => close());
    actionOf(TRAILING)?.();
  }

  function cancel(): void {
    if (isOnItsWayOut()) return;
    spendGesture();
    const isClosing = motion === "moving" && status.open === 0;
    if (status.isDisplaced && !isClosing) close();
  }

  function close(velocity = 0): void {
    const from = sideOf(offset);
    motion = "moving";
    armed = 0;
    report({ open: 0, isDisplaced: true });
    const rest = () => {
      motion = "idle";
      report(AT_REST);
    };
    // A hard fling would carry the row past closed, and uncover the other side.
    springTo(0, velocity, rest, (position) => position * from <= 0);
  }

  function springTo(
    target: number,
    velocity: number,
    onArrival: () => void,
    endsEarly?: (position: number) => boolean,
  ): void {
    stopWaiting?.();
    const start = offset;
    const startedAt = clock.now();
    const arrive = () => {
      moveTo(target);
      onArrival();
    };
    const step = () => {
      const { position, isAtRest } = springAt(start, target, velocity, (clock.now() - startedAt) / 1000);
      if (isAtRest || endsEarly?.(position)) return arrive();
      moveTo(position);
      stopWaiting = clock.onNextFrame(step);
    };
    if (view.isMotionReduced()) arrive();
    else stopWaiting = clock.onNextFrame(step);
  }

  function moveTo(next: number): void {
    offset = next;
    view.paint(offset, armed);
  }

  function report(next: SwipeStatus): void {
    if (next.open === status.open && next.isDisplaced === status.isDisplaced) return;
    status = next;
    onStatus(status);
  }

  function spendGesture(): void {
    if (phase !== "passing") phase = "spent";
  }

  function isOnItsWayOut(): boolean {
    return motion === "leaving" || motion === "held";
  }

  function pointsToNoAction(distance: number): boolean {
    const side = sideOf(distance);
    return side !== 0 && !actionOf(side);
  }
}
