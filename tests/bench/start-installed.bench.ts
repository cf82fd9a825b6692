import type { Figure } from "./figure";
import { median } from "./median";
import { withStarts } from "./starts";

const RUNS = 11;

/**
 * From the start of the process to the signed-in window of an installed client, which also notifies, updates itself
 * and waits in the tray. Beside it, the same of a run from the source tree, which does none of that.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withStarts(folder, async (starts) => {
    const installed: number[] = [];
    const fromSource: number[] = [];
    // Taking turns spreads the machine's moods.
    for (let run = 0; run < RUNS; run++) {
      installed.push((await starts.signedIn()).ms);
      fromSource.push((await starts.fromSource()).ms);
    }
    return [{ name: "start-installed", unit: "ms", value: median(installed), baseline: median(fromSource) }];
  });
}
