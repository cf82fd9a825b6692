import * as z from "zod/mini";
import type { EmailDraft } from "@/renderer/chat/model/email-draft";
import { emailDraftShape } from "@/renderer/chat/wire/email-schemas";
import { optionalPart } from "@/renderer/chat/wire/fields";
import { wireRecord } from "@/renderer/platform/api/wire-schemas";

/** What the person can change of an e-mail. The service takes it in this form. */
export type EmailEdit = Pick<EmailDraft, "to" | "cc" | "bcc" | "subject" | "body">;

/** An e-mail that the assistant would like to send. */
export type EmailRequest = Readonly<{
  owner_id: string;
  /** As the assistant wrote it. */
  draft: EmailDraft;
  /** What the service would send in its place, since somebody has edited it. */
  email?: Partial<EmailEdit>;
  /** The message that it answers. */
  original?: OriginalEmail;
  /** The record that it was read from. It is another one once the service has said anything new. */
  source: unknown;
}>;

export type OriginalEmail = Readonly<
  Partial<Record<"sender" | "subject" | "to" | "cc" | "body" | "snippet", string>>
>;

/**
 * Nothing when it doesn't read as a whole: the service sends what it holds, so an e-mail that only showed in part would
 * go out with what nobody has seen.
 */
export function readEmailRequest(content: unknown): EmailRequest | undefined {
  const request = z.safeParse(requestSchema, content).data;
  return request && { ...request, source: content };
}

const text = z.optional(z.string());
const addresses = z.optional(z.array(z.string()));

export const editSchema = wireRecord({
  to: addresses,
  cc: addresses,
  bcc: addresses,
  subject: text,
  body: text,
});

const requestSchema = wireRecord({
  owner_id: z.string(),
  draft: wireRecord(emailDraftShape),
  email: z.optional(editSchema),
  original: optionalPart(
    "email.original",
    wireRecord({ sender: text, subject: text, to: text, cc: text, body: text, snippet: text }),
  ),
});
