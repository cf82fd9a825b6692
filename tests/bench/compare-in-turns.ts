import type { Figure } from "./figure";
import { median } from "./median";

type Comparison<Case> = Readonly<{
  large: Case;
  small: Case;
  unit: string;
  /** These come first and don't count. */
  warmUps: number;
  runs: number;
  /** Gives a value for each figure's name. */
  run(which: Case): Promise<Readonly<Record<string, number>>>;
}>;

/** The medians of a large case beside those of a small one. Taking turns spreads the machine's moods. */
export async function compareInTurns<Case>(comparison: Comparison<Case>): Promise<Figure[]> {
  const { large, small, unit, warmUps, runs, run } = comparison;
  const turns = [];
  for (let turn = 0; turn < warmUps + runs; turn++)
    turns.push({ large: await run(large), small: await run(small) });
  const counted = turns.slice(warmUps);
  const medianOf = (which: "large" | "small", name: string) =>
    median(counted.map((turn) => turn[which][name] ?? Number.NaN));
  return Object.keys(counted[0]?.large ?? {}).map((name) => ({
    name,
    unit,
    value: medianOf("large", name),
    baseline: medianOf("small", name),
  }));
}
