type Place = Readonly<{ clientX: number; clientY: number }>;

/** Also a hand that rests moves the mouse by so much. */
const STILL_PX = 4;

/** Whether a hand that was at the one place and is at the other has rested. */
export function isStill(from: Place, to: Place): boolean {
  return Math.hypot(to.clientX - from.clientX, to.clientY - from.clientY) <= STILL_PX;
}
