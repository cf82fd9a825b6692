import { transcript } from "@/tests/harness/conversation";
import { until } from "@/tests/harness/until";
import { watchFrames } from "./watch-frames";
import { checkHoldsAll, type LongChat } from "./with-long-chat";

const SECONDS = 8;
const TURNS_A_WAY = 25;

/**
 * In ms, from the first word of a long answer, at 200 deltas a second, until it has settled. The wheel goes up into the
 * history and back all the while, or with no pixels a turn the reader stays at the end.
 */
export async function longestAnswerFrame(chat: LongChat, wheelPx: number): Promise<number> {
  const { page, service, threadId } = chat;
  const thread = { thread: threadId };
  await transcript(page).press("End");
  await transcript(page).hover();
  await page.waitForTimeout(1000);
  const before = service.chat.messages(thread).length;
  const answer = () => service.chat.messages(thread)[before];

  const seen = await transcript(page).evaluateHandle(watchTranscript);
  const frames = await page.evaluateHandle(watchFrames, 0);
  service.chat.streamLongAnswer({ ...thread, seconds: SECONDS });
  let turn = 0;
  for (; answer()?.status !== "completed"; turn++) {
    if (wheelPx > 0)
      await page.mouse.wheel(0, Math.floor(turn / TURNS_A_WAY) % 2 === 0 ? -wheelPx : 2 * wheelPx);
    await page.waitForTimeout(16);
  }
  await page.waitForTimeout(500);
  const longest = await frames.evaluate(({ longestMs }) => longestMs);

  // A transcript that didn't move, showed the answer only at its end, or had stopped listening would be fast too.
  const { upPx, changes } = await seen.evaluate(({ stop }) => stop());
  // A busy machine gets through few turns, and the last of them may still be on its way.
  if (upPx < (wheelPx * Math.min(turn, TURNS_A_WAY)) / 2)
    throw new Error(`The wheel went up only ${upPx} px`);
  if (changes < SECONDS) throw new Error(`The answer grew only ${changes} times`);
  await checkHoldsAll(chat);
  const text = `Still there at ${Date.now()}`;
  service.chat.write({ ...thread, by: "maya", text });
  await until(async () => {
    await transcript(page).press("End");
    return transcript(page).getByText(text).isVisible();
  });
  return longest;
}

/** Runs in the page. Adds up the way that the wheel scrolls upwards, and counts the changes of a streaming text. */
function watchTranscript(scroller: HTMLElement) {
  const seen = { upPx: 0, changes: 0 };
  let top = scroller.scrollTop;
  const onScroll = () => {
    seen.upPx += Math.max(0, top - scroller.scrollTop);
    top = scroller.scrollTop;
  };
  const observer = new MutationObserver((records) => {
    if (records.some(({ target }) => target.parentElement?.closest("[aria-busy=true] [data-message-text]")))
      seen.changes++;
  });
  scroller.addEventListener("scroll", onScroll);
  observer.observe(scroller, { childList: true, subtree: true });
  return {
    stop() {
      scroller.removeEventListener("scroll", onScroll);
      observer.disconnect();
      return seen;
    },
  };
}
