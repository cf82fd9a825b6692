/*
 * Checks that a row which holds itself through `useHeldRow` stays in the document, as the same
 * element, while 200 later messages take the list far away from it, and that it goes once the hold
 * ends.
 */
import { expect, test } from "vitest";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { sampleToolUse } from "@/renderer/transcript/rows/testing/sample-messages";
import type { ToolRow } from "@/renderer/transcript/rows/transcript-row";
import type { ToolCardContext } from "@/renderer/transcript/tools/tool-card";
import { createToolCardRegistry } from "@/renderer/transcript/tools/tool-card-registry";
import { numberedRows, textRow } from "./testing/sample-rows";
import { showTranscript } from "./testing/show-transcript";
import { useHeldRow } from "./use-held-row";

test("a card with something open stays as it is however far the chat has gone on, until that closes", async () => {
  const isOpen = createObservableValue(true);
  const registry = createToolCardRegistry([
    {
      toolNames: ["card"],
      // The input is uncontrolled, so what is typed exists only in its element and would be lost
      // if the row were drawn anew.
      Card() {
        useHeldRow(useStore(isOpen));
        return <input aria-label="Subject" />;
      },
    },
  ]);
  const context: ToolCardContext = { viewerId: "me", threadId: "t", canSend: true, send: async () => true };
  const invocation = {
    messageId: "c",
    use: sampleToolUse("u", { name: "card" }),
    phase: "succeeded",
  } as const;
  const card: ToolRow = { ...textRow("c"), kind: "tool", invocation, isInLatestMessage: true };
  const list = await showTranscript({ rows: [card], actions: { toolCards: { registry, context } } });
  const field = list.row("c").querySelector("input") as HTMLInputElement;
  field.value = "Thank you for Saturday";

  list.edit((rows) => [...rows, ...numberedRows(0, 200)]);
  await list.rest();
  // An ordinary row beside the card is gone, so it is the hold that keeps the card.
  expect(list.drawnKeys()).not.toContain("m0");
  expect(list.row("c").querySelector("input")).toBe(field);

  isOpen.set(false);
  list.edit((rows) => [...rows, ...numberedRows(200, 201)]);
  // Polled, since the row needn't go in the same render that ends the hold.
  await expect.poll(list.drawnKeys).not.toContain("c");
});
