/** A version by the rules of Semantic Versioning, without its build suffix, which says nothing of what is newer. */
export type SemanticVersion = Readonly<{
  text: string;
  numbers: readonly number[];
  /** Empty for a release. */
  preRelease: readonly string[];
}>;

const NUMBER = "(?:0|[1-9]\\d*)";
const PRE_RELEASE_PART = `(?:${NUMBER}|\\d*[A-Za-z-][\\dA-Za-z-]*)`;
const VERSION = new RegExp(
  `^((${NUMBER}\\.${NUMBER}\\.${NUMBER})(?:-(${PRE_RELEASE_PART}(?:\\.${PRE_RELEASE_PART})*))?)(?:\\+[\\dA-Za-z-]+(?:\\.[\\dA-Za-z-]+)*)?$`,
);

export function parseVersion(version: string): SemanticVersion | undefined {
  const [, text, numbers, preRelease] = VERSION.exec(version) ?? [];
  if (text === undefined || numbers === undefined) return undefined;
  return { text, numbers: numbers.split(".").map(Number), preRelease: preRelease?.split(".") ?? [] };
}

export function isNewer(version: SemanticVersion, other: SemanticVersion): boolean {
  for (const [place, number] of version.numbers.entries()) {
    const difference = number - (other.numbers[place] ?? 0);
    if (difference !== 0) return difference > 0;
  }
  // A release follows all its pre-releases.
  if (version.preRelease.length === 0 || other.preRelease.length === 0) {
    return version.preRelease.length < other.preRelease.length;
  }
  for (const [place, part] of version.preRelease.entries()) {
    const otherPart = other.preRelease[place];
    if (otherPart === undefined) return true;
    if (part !== otherPart) return isLaterPart(part, otherPart);
  }
  return false;
}

/** Numbers go by their value and come before words. */
function isLaterPart(part: string, other: string): boolean {
  const [isNumber, isOtherNumber] = [/^\d+$/.test(part), /^\d+$/.test(other)];
  if (isNumber && isOtherNumber) return Number(part) > Number(other);
  return isNumber === isOtherNumber ? part > other : isOtherNumber;
}
