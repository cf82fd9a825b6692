import type { Page } from "playwright-core";
import { composer } from "@/tests/harness/conversation";

/** Long enough to wrap, so that the composer grows on the way. */
const TEXT =
  "Shall we take the early tram to the castle, and have lunch by the river when the crowds have gone home again?";
/** No multiple of a frame, so that the keys fall on all of its moments. */
const KEY_EVERY_MS = 43;
/** On a machine that does much else, a key can take a second. */
const LONGEST_MS = 180_000;

/**
 * Types into the open chat's composer. Returns what each key took, in milliseconds, to the end of the frame that shows
 * it. That includes the wait for the frame, up to 17 ms.
 */
export async function typeText(page: Page): Promise<number[]> {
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
  await field.pressSequentially(TEXT, { delay: KEY_EVERY_MS, timeout: LONGEST_MS });
  const times = await watch.evaluate(({ times, stop }) => {
    stop.abort();
    return times;
  });
  if ((await field.inputValue()) !== TEXT) throw new Error("The composer lost keys");
  return times;
}
