import type { Figure } from "./figure";
import { usedHeap } from "./used-heap";
import { callWith, withCallableGroup } from "./with-group-call";

const CALLS = 10;
const PEOPLE = 3;

/** The page's heap after ten calls, each with three cameras, beside that after the first of them. */
export function measure(folder: string): Promise<Figure[]> {
  return withCallableGroup(folder, async (page, service) => {
    const heaps: number[] = [];
    for (let number = 1; number <= CALLS; number++) {
      await callWith(PEOPLE, page, service);
      await page.locator("main").getByRole("button", { name: "Leave call", exact: true }).click();
      service.calls.end();
      await page.locator("main video").first().waitFor({ state: "detached" });
      heaps.push(await usedHeap(page));
    }
    const [baseline = Number.NaN] = heaps;
    return [{ name: "call-memory", unit: "MB", value: heaps.at(-1) ?? Number.NaN, baseline }];
  });
}
