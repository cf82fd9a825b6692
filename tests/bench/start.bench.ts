import type { Figure } from "./figure";
import { median } from "./median";
import { withStarts } from "./starts";

const RUNS = 11;

/** From the start of the process to the sign-in page, or to the signed-in window, beside an empty window. */
export function measure(folder: string): Promise<Figure[]> {
  return withStarts(folder, async (starts) => {
    const empty: number[] = [];
    const signedOut: number[] = [];
    const signedIn: number[] = [];
    // Taking turns spreads the machine's moods.
    for (let run = 0; run < RUNS; run++) {
      empty.push((await starts.emptyWindow()).ms);
      signedOut.push((await starts.signedOut()).ms);
      signedIn.push((await starts.signedIn()).ms);
    }
    return [
      { name: "start", unit: "ms", value: median(signedOut), baseline: median(empty) },
      { name: "start-signed-in", unit: "ms", value: median(signedIn), baseline: median(empty) },
    ];
  });
}
