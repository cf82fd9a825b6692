import { clamp, type Pointer } from "./tilt";

type PointerTracking = Readonly<{ place(): Pointer; stop(): void }>;

const IN_THE_MIDDLE: Pointer = { x: 0, y: 0 };
const SMALLEST_MOVE = 0.004;

/** Follows the mouse over the whole window. When it leaves, the window's middle takes its place. */
export function trackPointer(onMove: () => void, onWindowLeft: () => void): PointerTracking {
  const listening = new AbortController();
  const { signal } = listening;
  let place = IN_THE_MIDDLE;

  const moveTo = (next: Pointer) => {
    if (Math.abs(next.x - place.x) < SMALLEST_MOVE && Math.abs(next.y - place.y) < SMALLEST_MOVE) return;
    place = next;
    onMove();
  };
  addEventListener(
    "pointermove",
    ({ pointerType, clientX, clientY }) => {
      if (pointerType === "touch") return;
      // What it drags, it may drag out of the window.
      moveTo({ x: shareOf(clientX, innerWidth), y: shareOf(clientY, innerHeight) });
    },
    { signal },
  );
  document.documentElement.addEventListener("pointerleave", () => moveTo(IN_THE_MIDDLE), { signal });
  addEventListener(
    "blur",
    () => {
      onWindowLeft();
      moveTo(IN_THE_MIDDLE);
    },
    { signal },
  );
  return { place: () => place, stop: () => listening.abort() };
}

function shareOf(place: number, length: number): number {
  return clamp((2 * place) / length - 1, -1, 1);
}
