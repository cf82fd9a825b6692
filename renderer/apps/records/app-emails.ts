import type { EmailDraft } from "@/renderer/chat/model/email-draft";

/** An e-mail that an app wants to send from the person's mailbox. */
export type AppEmail = EmailDraft & Readonly<{ isReply: boolean }>;

export type SentAppEmail = Readonly<{
  message_id: string;
  thread_id: string;
  to: readonly string[];
  cc: readonly string[];
  subject: string;
}>;

/** The service issues the token for one e-mail, and takes it once. */
export type AppEmails = Readonly<{
  reviewEmail(appId: string, confirmationToken: string, signal: AbortSignal): Promise<AppEmail>;
  sendEmail(appId: string, confirmationToken: string): Promise<SentAppEmail>;
}>;
