const AFTER_QUIET_S = 40;
const YAWN_S = 2.4;

/** Both arms go up when nothing has happened for long. Returns how far, from 0 to 1. */
export function createYawns(reducedMotion: boolean) {
  let next: number | undefined;
  let start: number | undefined;
  return (time: number, quiet: number, isResting: boolean): number => {
    if (quiet <= AFTER_QUIET_S) next = undefined;
    else if (isResting && !reducedMotion && start === undefined) {
      if (next === undefined) next = time + 22 * Math.random();
      else if (time > next) start = time;
    }
    if (start === undefined) return 0;
    const way = (time - start) / YAWN_S;
    if (way < 1) return Math.sin(Math.PI * way);
    start = undefined;
    next = time + 7 + 15 * Math.random();
    return 0;
  };
}
