import { expect, test } from "vitest";
import type { Message } from "@/renderer/chat/model/message";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { sampleMessage, sampleRows } from "@/renderer/transcript/rows/testing/sample-messages";
import { MessageAnnouncer } from "./message-announcer";

test.for<[Partial<Message>, string]>([
  [{ blocks: [] }, "Vesk: Didn’t work"],
  [{ blocks: [{ type: "text", text: "word ".repeat(100) }] }, "… Didn’t work"],
])("a screen reader hears that an answer failed, after whatever it says: %o", async ([answer, heard]) => {
  const asked = sampleMessage(1, { userId: "ada" });
  const failed = sampleMessage(2, { ...answer, status: "failed", createdAt: new Date() });
  const draw = (...messages: Message[]) => (
    <MessageAnnouncer rows={sampleRows({ messages })} isHistory={false} rowElement={() => undefined} />
  );
  const { container, rerender } = await renderScreen(draw(asked));
  await rerender(draw(asked, failed));
  await expect.poll(() => container.textContent).toContain(heard);
});
