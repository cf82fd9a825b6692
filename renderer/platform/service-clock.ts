/** What the service's clock showed, beside one that nobody sets. */
let seen: Readonly<{ time: number; at: number }> | undefined;

/** `time` is the service's present one, in epoch milliseconds. */
export function noteServiceTime(time: number): void {
  seen = { time, at: performance.now() };
}

/**
 * When a moment that the service names comes by this computer's clock, which may be wrong. For what ends within minutes:
 * what people read keeps the service's time.
 */
export function localTimeOf(serviceTime: number): number {
  if (!seen) return serviceTime;
  const ahead = seen.time + performance.now() - seen.at - Date.now();
  return serviceTime - ahead;
}
