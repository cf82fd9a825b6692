export type Blinking = Readonly<{
  /** Blinks from time to time, from now on. */
  start(): void;
  /** Opens the eyes at once. */
  stop(): void;
  /** How far the eyes are open, and whether they move. */
  advance(seconds: number): Readonly<{ eyeOpen: number; isMoving: boolean }>;
}>;

const CLOSING_MS = 80;
const BLINK_MS = 220;
const CLOSED = 0.12;

/** Tells through `onBlink` when the eyes begin to move. */
export function createBlinking(onBlink: () => void): Blinking {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let elapsedMs: number | undefined;

  function start(): void {
    if (timer !== undefined || elapsedMs !== undefined) return;
    timer = setTimeout(
      () => {
        timer = undefined;
        elapsedMs = 0;
        onBlink();
      },
      6000 + Math.random() * 4000,
    );
  }

  return {
    start,
    stop() {
      clearTimeout(timer);
      timer = undefined;
      elapsedMs = undefined;
    },
    advance(seconds) {
      if (elapsedMs !== undefined && elapsedMs >= BLINK_MS) {
        elapsedMs = undefined;
        start();
      }
      if (elapsedMs === undefined) return { eyeOpen: 1, isMoving: false };
      const eyeOpen = opennessAt(elapsedMs);
      // However slow the page, one frame shows the eyes closed.
      const until = elapsedMs < CLOSING_MS ? CLOSING_MS : BLINK_MS;
      elapsedMs = Math.min(elapsedMs + seconds * 1000, until);
      return { eyeOpen, isMoving: true };
    },
  };
}

function opennessAt(ms: number): number {
  const isClosing = ms < CLOSING_MS;
  const progress = isClosing ? ms / CLOSING_MS : (ms - CLOSING_MS) / (BLINK_MS - CLOSING_MS);
  const eased = 1 - (1 - progress) ** 3;
  return isClosing ? 1 - (1 - CLOSED) * eased : CLOSED + (1 - CLOSED) * eased;
}
