// Timers stand still while the computer sleeps, and a call of before mustn't ring on when it wakes.
const LOOK_AGAIN_MS = 1000;

/** Runs `end` at a moment of this computer's clock, in epoch milliseconds. Returns what prevents that. */
export function ringUntil(time: number, end: () => void): () => void {
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => {
    timer = setTimeout(look, Math.min(time - Date.now(), LOOK_AGAIN_MS));
  };
  const look = () => (Date.now() < time ? wait() : end());
  wait();
  return () => clearTimeout(timer);
}
