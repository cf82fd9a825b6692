/*
 * Renders a strip of three documents in a real browser and checks that both the shown message and
 * the arrow keys scroll it, by looking at what is painted at a point of each message.
 */
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { attachment } from "@/renderer/transcript/media/testing/sample-media";
import { DocumentStrip } from "./document-strip";
import { attachmentsRow, showRows } from "./testing/show-rows";

test("a strip moves sideways to the message that is shown, and by arrow keys", async () => {
  // The title is also the key and the message id, so one word identifies a document in all the
  // checks.
  const members = ["Plan", "Budget", "Packing"].map((title) => {
    const document = { format: "vesk-markdown-v1", title, tags: [], readerUrl: "/page" } as const;
    return attachmentsRow([attachment(`${title}.md`, { mimeType: "text/markdown", document })], {
      key: title,
      messageId: title,
    });
  });
  const strip = (
    <div style={{ width: 500 }}>
      <DocumentStrip row={members[0] ?? attachmentsRow([])} members={members} actions={{}} />
    </div>
  );
  await showRows({ rows: [], after: strip, shown: { messageId: "Packing", rowKey: "Plan", at: 0 } });
  const messages = () => [...document.querySelectorAll<HTMLElement>("[data-message-row]")];
  // A message is in view if the point in its middle, 10 pixels below its top, hits it. One that is
  // clipped by the strip isn't hit there.
  const inView = () =>
    messages().flatMap((message) => {
      const { x, right, y } = message.getBoundingClientRect();
      return message.contains(document.elementFromPoint((x + right) / 2, y + 10)) ? message.textContent : [];
    });
  await expect.poll(inView).toEqual(["Packing"]);

  messages()[2]?.focus();
  // From the third message two presses reach the first. The third press has nowhere to go and must
  // leave the focus there.
  await userEvent.keyboard("{ArrowLeft}{ArrowLeft}{ArrowLeft}");
  expect(document.activeElement).toBe(messages()[0]);
  await expect.poll(inView).toEqual(["Plan"]);
});
