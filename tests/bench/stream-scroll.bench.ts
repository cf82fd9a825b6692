import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { longestAnswerFrame } from "./longest-answer-frame";
import { type LongChat, openWholeChat, withLongAndShortChat } from "./with-long-chat";

const WHEEL_PX = 120;

/**
 * The longest frame from the first word of a long answer, at 200 deltas a second, until it has settled, with 20,000
 * messages loaded, beside the same with 50: the median run's. In `stream-scroll` the wheel goes up into the history and
 * back all the while; in `stream-follow` the reader stays at the end.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withLongAndShortChat(folder, async (large, small) => {
    for (const chat of [large, small]) await openWholeChat(chat);
    const run = async (chat: LongChat) => ({
      "stream-scroll": await longestAnswerFrame(chat, WHEEL_PX),
      "stream-follow": await longestAnswerFrame(chat, 0),
    });
    return compareInTurns({ large, small, unit: "ms", warmUps: 0, runs: 3, run });
  });
}
