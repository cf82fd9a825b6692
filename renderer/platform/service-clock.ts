/** What the service's clock showed, beside the page's two. */
let seen: Readonly<{ time: number; at: number; localTime: number }> | undefined;

/** `time` is the service's present one, in epoch milliseconds. */
export function noteServiceTime(time: number): void {
  seen = { time, at: performance.now(), localTime: Date.now() };
}

/**
 * When a moment that the service names comes by this computer's clock, which may be wrong. For what ends or began within
 * hours: dates that people read keep the service's time.
 */
export function localTimeOf(serviceTime: number): number {
  return serviceTime - aheadMs();
}

/** The other way round, for a moment that the service is told. */
export function serviceTimeOf(localTime: number): number {
  return localTime + aheadMs();
}

/** In whole seconds, as the service tells the time. Finer ones would differ at each look. */
function aheadMs(): number {
  if (!seen) return 0;
  const localTime = Date.now();
  // On a Mac the page's own clock stands still while the computer sleeps, and the computer's may have been set back. One
  // that was set forward looks like a sleep, until the service's time is noted again.
  const passedMs = Math.max(performance.now() - seen.at, localTime - seen.localTime);
  return Math.round((seen.time + passedMs - localTime) / 1000) * 1000;
}
