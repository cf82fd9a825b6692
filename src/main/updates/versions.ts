/** A version without its pre-release or build suffix. */
export function baseVersion(version: string): string {
  return version.replace(/[-+].*/s, "");
}

export function isBelow(version: string, minimum: string): boolean {
  const parts = baseVersion(version).split(".").map(Number);
  const least = minimum.split(".").map(Number);
  for (let place = 0; place < Math.max(parts.length, least.length); place++) {
    // Places compare as numbers and a missing one counts as 0: 1.9.3 is below 1.10 because 9 - 10
    // is negative, while 1.2 equals 1.2.0.
    const difference = (parts[place] ?? 0) - (least[place] ?? 0);
    if (difference !== 0) return difference < 0;
  }
  return false;
}
