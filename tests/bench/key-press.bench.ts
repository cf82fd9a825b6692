import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { median } from "./median";
import { typeText } from "./type-text";
import { checkHoldsAll, type LongChat, openWholeChat, withLongAndShortChat } from "./with-long-chat";

/**
 * From a key in the composer to the end of the frame that shows it, with 20,000 messages loaded, beside the same with
 * 50: the median key and the slowest.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withLongAndShortChat(folder, async (large, small) => {
    for (const chat of [large, small]) await openWholeChat(chat);
    return compareInTurns({ large, small, unit: "ms", warmUps: 1, runs: 3, run: type });
  });
}

async function type(chat: LongChat) {
  const times = await typeText(chat.page);
  await checkHoldsAll(chat);
  return { "key-press": median(times), "key-press-slowest": Math.max(...times) };
}
