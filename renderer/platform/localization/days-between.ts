/** How many midnights of this computer's calendar lie between two moments. */
export function daysBetween(earlier: Date | number, later: Date | number): number {
  return dayNumberOf(new Date(later)) - dayNumberOf(new Date(earlier));
}

/** Counted in UTC, where no day has 23 or 25 hours. */
function dayNumberOf(date: Date): number {
  return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / 86_400_000;
}
