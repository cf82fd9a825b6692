import { messagesRecipientSchema } from "@/packages/desktop-contract/messages";
import { normalizeContactPhone } from "@/renderer/platform/people/phone-numbers";

/** One phone number or e-mail address, as Messages takes it. A number without its country is one of `region`. */
export function parseMessagesRecipient(text: string, region?: string): string | undefined {
  const typed = text.trim();
  const recipient = typed.includes("@") ? typed.toLowerCase() : normalizeContactPhone(typed, region);
  return messagesRecipientSchema.safeParse(recipient).data;
}
