import type { Figure } from "./figure";
import { median } from "./median";
import { withStarts } from "./starts";

const RUNS = 9;
const LANGUAGES = { russian: { LC_ALL: "ru_RU.UTF-8" }, bengali: { LC_ALL: "bn_BD.UTF-8" } };

/** From the start of the process to the signed-in window in another language, beside English. */
export function measure(folder: string): Promise<Figure[]> {
  return withStarts(folder, async ({ signedIn }) => {
    const english: number[] = [];
    const others = Object.entries(LANGUAGES).map(([name, environment]) => ({
      name,
      environment,
      times: [] as number[],
    }));
    // A first start in a language leaves its compiled texts.
    for (const { environment } of others) await signedIn(environment);
    for (let run = 0; run < RUNS; run++) {
      english.push((await signedIn()).ms);
      for (const { environment, times } of others) times.push((await signedIn(environment)).ms);
    }
    return others.map(({ name, times }) => ({
      name: `start-${name}`,
      unit: "ms",
      value: median(times),
      baseline: median(english),
    }));
  });
}
