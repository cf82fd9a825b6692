import type { Page } from "playwright-core";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { median } from "./median";
import { typeText } from "./type-text";
import { callWith, withCallableGroup } from "./with-group-call";

/**
 * From a key in the chat beside a call to the end of the frame that shows it, with eight cameras in the call, beside a
 * call with none: the median key and the slowest.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withChatBesideCall(folder, 8, (large) =>
    withChatBesideCall(folder, 0, (small) =>
      compareInTurns({ large, small, unit: "ms", warmUps: 1, runs: 3, run: type }),
    ),
  );
}

function withChatBesideCall<Result>(folder: string, cameras: number, use: (page: Page) => Promise<Result>) {
  return withCallableGroup(folder, async (page, service) => {
    await callWith(cameras, page, service);
    await page.getByRole("button", { name: "Show chat" }).click();
    return use(page);
  });
}

async function type(page: Page) {
  const times = await typeText(page);
  return { "call-key-press": median(times), "call-key-press-slowest": Math.max(...times) };
}
