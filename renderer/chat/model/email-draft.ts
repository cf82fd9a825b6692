/** An e-mail that goes out on somebody's word, whether the assistant or an app wrote it. */
export type EmailDraft = Readonly<{
  from: string;
  to: readonly string[];
  cc: readonly string[];
  bcc: readonly string[];
  subject: string;
  /** With its line breaks. */
  body: string;
  attachments: readonly Readonly<{ name: string }>[];
}>;
