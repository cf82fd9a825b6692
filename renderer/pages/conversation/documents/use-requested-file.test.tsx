/*
 * Checks that a requested file stays closed if its reader leaves while the message is still being
 * fetched.
 */
import { expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { Message } from "@/renderer/chat/model/message";
import { ToastProvider } from "@/renderer/design/foundation/notices/toast-provider";
import type { MessagePins } from "@/renderer/transcript/pins/message-pins";
import { useRequestedFile } from "./use-requested-file";

test("a file from Home doesn't wait for a person who left its chat before it could open", async () => {
  const requested = { threadId: "t", messageId: "m", cardId: "attachment:f" };
  // Held open by hand, so that leaving can come before the answer.
  const reading = Promise.withResolvers<Message>();
  const conversation = { threadId: "t", getMessage: () => reading.promise } as Partial<Conversation>;
  const pins = { requested, handled: vi.fn() } as Partial<MessagePins>;
  // Made outside the rendered callback, so that a new render wouldn't start the effect again.
  const open = vi.fn();
  const { unmount } = await renderHook(
    () => useRequestedFile(pins as MessagePins, conversation as Conversation, open),
    { wrapper: ToastProvider },
  );
  await unmount();
  // The file matches the requested card and is a PDF, which would open for someone still there.
  // Only having left can keep it closed.
  reading.resolve({
    attachments: [{ id: "f", filename: "Plan.pdf", mimeType: "application/pdf", sizeBytes: 1 }],
  } as Partial<Message> as Message);
  await expect.poll(() => pins.handled).toHaveBeenCalledExactlyOnceWith(requested);
  expect(open).not.toHaveBeenCalled();
});
