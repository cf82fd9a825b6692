// An offset is in pixels and logical: below 0 the row has moved toward the inline start.

/** A side is named by the sign of the offsets that uncover it. */
export type Side = typeof TRAILING | typeof LEADING;
export const TRAILING = -1;
export const LEADING = 1;

export const OPEN_WIDTH = 72;

const SWIPE_COMMIT_MAX = 120;
const COMMIT_FRACTION = 0.4;
const BACK_OFF_DISTANCE = 8;
const OPEN_FLING_DISTANCE = OPEN_WIDTH / 2;
const FLING_PX_PER_SECOND = 300;
const SPRING_RADIANS_PER_SECOND = 26;

/** What the fingers have done to a row since they took hold of it. */
export type Pull = Readonly<{
  slotWidth: number;
  startOffset: number;
  /** Where the row would be if it followed them all the way. */
  rawOffset: number;
}>;

export function sideOf(offset: number): Side | 0 {
  if (offset === 0) return 0;
  return offset < 0 ? TRAILING : LEADING;
}

/** The side whose action runs if the fingers let go now. */
export function armedSide({ slotWidth, rawOffset }: Pull): Side | 0 {
  return Math.abs(rawOffset) >= commitDistance(slotWidth) ? sideOf(rawOffset) : 0;
}

/** Past the commit distance the row follows more and more slowly, and never leaves its slot. */
export function pulledOffset({ slotWidth, rawOffset }: Pull): number {
  const commit = commitDistance(slotWidth);
  const over = Math.abs(rawOffset) - commit;
  if (over <= 0) return rawOffset;
  const room = Math.max(1, slotWidth - commit);
  return sideOf(rawOffset) * (commit + (room * over) / (over + room));
}

/** The side on which a row stays open when it is let go short of the commit distance. */
export function restingSide({ startOffset, rawOffset }: Pull, velocity: number): Side | 0 {
  const side = sideOf(rawOffset);
  const outward = side * velocity;
  const hasBackedOff = sideOf(startOffset) === side && side * (startOffset - rawOffset) > BACK_OFF_DISTANCE;
  const isFlungShut = outward <= -FLING_PX_PER_SECOND;
  const isHalfHearted = Math.abs(rawOffset) < OPEN_FLING_DISTANCE && outward < FLING_PX_PER_SECOND;
  return hasBackedOff || isFlungShut || isHalfHearted ? 0 : side;
}

/** A critically damped spring, so that it takes up the fingers' speed and doesn't swing. */
export function springAt(start: number, target: number, velocity: number, seconds: number) {
  const drift = velocity + SPRING_RADIANS_PER_SECOND * (start - target);
  const decay = Math.exp(-SPRING_RADIANS_PER_SECOND * seconds);
  const distance = (start - target + drift * seconds) * decay;
  const speed = drift * decay - SPRING_RADIANS_PER_SECOND * distance;
  return { position: target + distance, isAtRest: Math.abs(distance) < 0.5 && Math.abs(speed) < 15 };
}

function commitDistance(slotWidth: number): number {
  return Math.min(SWIPE_COMMIT_MAX, COMMIT_FRACTION * slotWidth);
}
