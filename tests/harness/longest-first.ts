import { BaseSequencer, type TestSpecification } from "vitest/node";

/** They take longer than the length of their files tells, the longest first. */
const LONG = ["gallery/gallery.test.tsx", "list/reading-position.test.tsx"];

/** Whatever starts last decides when a run ends, so whole clients come first and modules last. */
export class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const sorted = await super.sort(files);
    return sorted.toSorted((one, other) => rank(one) - rank(other));
  }
}

function rank({ project, moduleId }: TestSpecification): number {
  if (project.name === "modules") return 1;
  return LONG.some((file) => moduleId.endsWith(file)) ? -1 : 0;
}
