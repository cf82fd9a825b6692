import { BaseSequencer, type TestSpecification } from "vitest/node";

/** They take longer than the length of their files tells, the longest first. */
const LONG = [
  "gallery/gallery.test.tsx",
  "list/reading-position.test.tsx",
  "tests/calls.test.ts",
  "tests/recovery.test.ts",
  "tests/languages.test.ts",
  "tests/account-security.test.ts",
  "tests/rooms.test.ts",
  "tests/drawings.test.ts",
  "tests/hands.test.ts",
  "chat/random-use.test.ts",
  "water/boats.test.ts",
];

/** Whatever starts last decides when a run ends. */
export class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const sorted = await super.sort(files);
    return sorted.toSorted((one, other) => rank(one) - rank(other));
  }
}

function rank({ moduleId }: TestSpecification): number {
  const index = LONG.findIndex((file) => moduleId.endsWith(file));
  return index < 0 ? LONG.length : index;
}
