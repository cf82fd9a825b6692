/** What the service's clock showed, beside one that nobody sets. */
let seen: Readonly<{ time: number; at: number }> | undefined;

/** `time` is the service's present one, in epoch milliseconds. */
export function noteServiceTime(time: number): void {
  seen = { time, at: performance.now() };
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
  return Math.round((seen.time + performance.now() - seen.at - Date.now()) / 1000) * 1000;
}
