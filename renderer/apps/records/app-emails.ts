/** An e-mail that an app wants to send from the person's mailbox, as the service describes it. */
export type AppEmail = Readonly<{
  from: string;
  to: readonly string[];
  cc: readonly string[];
  bcc: readonly string[];
  subject: string;
  body: string;
  attachments: readonly Readonly<{ name: string }>[];
  isReply: boolean;
}>;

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
