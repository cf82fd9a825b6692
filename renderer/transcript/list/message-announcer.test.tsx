import { expect, test } from "vitest";
import type { Message } from "@/renderer/chat/model/message";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { sampleMessage, sampleRows } from "@/renderer/transcript/rows/testing/sample-messages";
import { MessageAnnouncer } from "./message-announcer";

const photo = { id: "p", filename: "IMG_1.png", mimeType: "image/png", sizeBytes: 1 };

test.for<[Partial<Message>, string]>([
  [{ attachments: [photo], status: "completed" }, "Vesk: 1 photo, Message 2"],
  [{ attachments: [photo, photo], status: "completed" }, "Vesk: 2 photos, Message 2"],
  [{ attachments: [photo], blocks: [], status: "completed" }, "Vesk sent an attachment"],
  [{ blocks: [] }, "Vesk: Didn’t work"],
  [{ blocks: [{ type: "text", text: "word ".repeat(100) }] }, "… Didn’t work"],
])("a screen reader hears all that an answer holds, and that it failed: %o", async ([answer, heard]) => {
  const asked = sampleMessage(1, { userId: "ada" });
  const answered = sampleMessage(2, { status: "failed", ...answer, createdAt: new Date() });
  const draw = (...messages: Message[]) => (
    <MessageAnnouncer rows={sampleRows({ messages })} isHistory={false} rowElement={() => undefined} />
  );
  const { container, rerender } = await renderScreen(draw(asked));
  await rerender(draw(asked, answered));
  await expect.poll(() => container.textContent).toContain(heard);
});
