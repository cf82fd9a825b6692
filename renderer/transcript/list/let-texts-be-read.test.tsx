/*
 * Checks in a real list when a card's button takes presses, by reading its computed
 * `pointer-events`. One card is drawn, removed and drawn again, before and after its waiting time
 * has run out, and then a second card joins it. The steps build on each other, since what counts
 * as read is remembered between them.
 */
import { expect, test } from "vitest";
import { ARRIVAL_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { sampleToolUse } from "@/renderer/transcript/rows/testing/sample-messages";
import type { ToolRow } from "@/renderer/transcript/rows/transcript-row";
import type { ToolCardContext } from "@/renderer/transcript/tools/tool-card";
import { createToolCardRegistry } from "@/renderer/transcript/tools/tool-card-registry";
import { textRow } from "./testing/sample-rows";
import { atNextPaint, showTranscript } from "./testing/show-transcript";

function SendCard() {
  return (
    <button type="button" className={ARRIVAL_STYLES.read}>
      Send
    </button>
  );
}

test("a card's button waits until the card could be read, and again only for what is new", async () => {
  const registry = createToolCardRegistry([
    {
      toolNames: ["card"],
      Card: SendCard,
    },
  ]);
  const context: ToolCardContext = { viewerId: "me", threadId: "t", canSend: true, send: async () => true };
  const cardRow = (key: string): ToolRow => ({
    ...{ ...textRow(key), kind: "tool", isInLatestMessage: true },
    invocation: { messageId: key, use: sampleToolUse("u", { name: "card" }), phase: "succeeded" },
  });
  const card = cardRow("a");
  const list = await showTranscript({ rows: [card], actions: { toolCards: { registry, context } } });
  const waits = async () => {
    // Lets a paint pass first, so that the animation's start has been handled before the styles
    // are read.
    await atNextPaint(() => {});
    return atNextPaint(() =>
      [...list.container.querySelectorAll(`.${ARRIVAL_STYLES.read}`)].map(
        (button) => getComputedStyle(button).pointerEvents === "none",
      ),
    );
  };
  // The text row in between takes the card out, so its button comes back as a new element whose
  // animation starts over.
  const drawAnew = (...rows: ToolRow[]) => {
    list.change({ rows: [textRow("Nothing to agree to")] });
    list.change({ rows });
  };
  expect(await waits()).toEqual([true]);
  // Drawn anew before the wait was over, the card doesn't count as read yet and waits again.
  drawAnew(card);
  expect(await waits()).toEqual([true]);
  await expect.poll(waits, { timeout: 5000 }).toEqual([false]);

  drawAnew(card);
  expect(await waits()).toEqual([false]);
  // The key is the same but the invocation is another object, so this is a new text. The first
  // `card` object still counts as read afterwards.
  drawAnew(cardRow("a"));
  expect(await waits()).toEqual([true]);
  drawAnew(card);
  expect(await waits()).toEqual([false]);
  // The new card makes the button of the one already read wait too, hence two times `true`.
  list.edit((rows) => [...rows, cardRow("b")]);
  await expect.poll(waits).toEqual([true, true]);
});
