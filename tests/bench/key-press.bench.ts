import { composer } from "@/tests/harness/conversation";
import { compareInTurns } from "./compare-in-turns";
import type { Figure } from "./figure";
import { median } from "./median";
import { checkHoldsAll, type LongChat, openWholeChat, withLongAndShortChat } from "./with-long-chat";

/** Long enough to wrap, so that the composer grows on the way. */
const TEXT =
  "Shall we take the early tram to the castle, and have lunch by the river when the crowds have gone home again?";
/** No multiple of a frame, so that the keys fall on all of its moments. */
const KEY_EVERY_MS = 43;

/**
 * From a key in the composer to the end of the frame that shows it, with 20,000 messages loaded, beside the same with
 * 50: the median key and the slowest. Both include the wait for that frame, up to 17 ms.
 */
export function measure(folder: string): Promise<Figure[]> {
  return withLongAndShortChat(folder, async (large, small) => {
    for (const chat of [large, small]) await openWholeChat(chat);
    return compareInTurns({ large, small, unit: "ms", warmUps: 1, runs: 3, run: type });
  });
}

async function type(chat: LongChat) {
  const { page } = chat;
  const field = composer(page);
  await field.fill("");
  const watch = await field.evaluateHandle((element) => {
    const times: number[] = [];
    const stop = new AbortController();
    const onKey = ({ timeStamp }: Event) =>
      requestAnimationFrame(() => {
        // A message from a frame's callback is taken up as soon as that frame is painted.
        const { port1, port2 } = new MessageChannel();
        port1.onmessage = () => times.push(performance.now() - timeStamp);
        port2.postMessage(null);
      });
    element.addEventListener("keydown", onKey, { signal: stop.signal });
    return { times, stop };
  });
  await field.pressSequentially(TEXT, { delay: KEY_EVERY_MS });
  const times = await watch.evaluate(({ times, stop }) => {
    stop.abort();
    return times;
  });
  if ((await field.inputValue()) !== TEXT) throw new Error("The composer lost keys");
  await checkHoldsAll(chat);
  return { "key-press": median(times), "key-press-slowest": Math.max(...times) };
}
