import type { OutgoingSend } from "@/renderer/chat/model/draft";
import type { Message } from "@/renderer/chat/model/message";
import { writtenTextOf } from "@/renderer/transcript/rows/editable-message";

/** What a person said, unless it was refused or deleted since, and so asks for nothing. */
export function saidIn(message: OutgoingSend | Message): string | undefined {
  if ("deliveryState" in message) return message.deliveryState === "failed" ? undefined : message.text;
  return message.deletedAt ? undefined : writtenTextOf(message);
}
