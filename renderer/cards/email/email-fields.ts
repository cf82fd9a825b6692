import type { EmailEdit } from "./email-request";

/** A row of recipients: those that are complete, and what is still being typed. */
export type AddressRow = Readonly<{ addresses: readonly string[]; typing: string }>;

/** What the form holds. */
export type EmailFields = Readonly<{
  to: AddressRow;
  cc: AddressRow;
  bcc: AddressRow;
  subject: string;
  body: string;
}>;

export function fieldsOf({ to, cc, bcc, subject, body }: EmailEdit): EmailFields {
  return { to: rowOf(to), cc: rowOf(cc), bcc: rowOf(bcc), subject, body };
}

/** What is typed counts as a recipient, since the form shows it in their row. */
export function emailOf({ to, cc, bcc, subject, body }: EmailFields): EmailEdit {
  return { to: recipientsOf(to), cc: recipientsOf(cc), bcc: recipientsOf(bcc), subject, body };
}

const EMAIL_PARTS = ["to", "cc", "bcc", "subject", "body"] as const;

type EmailPart = (typeof EMAIL_PARTS)[number];

export function isSameEmail(one: EmailEdit, other: EmailEdit): boolean {
  return EMAIL_PARTS.every((part) => isSamePart(part, one, other));
}

/** The service may tidy the line breaks of what it saves, and the white space around it. */
export function isSamePart(
  part: EmailPart,
  one: Partial<EmailEdit> | undefined,
  other: Partial<EmailEdit> | undefined,
): boolean {
  const [first, second] = [one?.[part], other?.[part]].map((value) =>
    typeof value === "string" ? value.replace(/\r\n?/g, "\n").trim() : value,
  );
  return JSON.stringify(first) === JSON.stringify(second);
}

/** Those of its parts that it has and that are wanted. */
export function partsOf<Email extends Partial<EmailEdit> | Partial<EmailFields>>(
  email: Email,
  isWanted: (part: EmailPart) => boolean,
): Partial<Pick<Email, EmailPart & keyof Email>> {
  const parts = EMAIL_PARTS.filter((part) => part in email && isWanted(part));
  return Object.fromEntries(parts.map((part) => [part, email[part]])) as Partial<Email>;
}

export function canBeSent({ to, cc, bcc }: EmailEdit): boolean {
  const recipients = [...to, ...cc, ...bcc];
  return recipients.length > 0 && recipients.every(isEmailAddress);
}

/** Whoever is still being typed may become right. */
export function hasWrongAddress({ to, cc, bcc }: EmailFields): boolean {
  return [to, cc, bcc].some(({ addresses }) => !addresses.every(isEmailAddress));
}

export function commitRecipients({ to, cc, bcc, ...text }: EmailFields): EmailFields {
  return { to: commitTyping(to), cc: commitTyping(cc), bcc: commitTyping(bcc), ...text };
}

/** Takes “ada@example.com” as well as “Ada <ada@example.com>”. */
export function isEmailAddress(address: string): boolean {
  return /^[^\s@<>,;]+@[^\s@<>,;]+\.[^\s@<>,;.]+$/.test(mailboxOf(address));
}

/** A comma or a semicolon ends an address, unless it stands in a quoted name. */
export function typeInto({ addresses }: AddressRow, text: string): AddressRow {
  const complete = splitAddresses(text);
  const rest = complete.pop() ?? "";
  if (complete.length === 0) return { addresses, typing: rest };
  return { addresses: [...addresses, ...trimmed(complete)], typing: rest.trimStart() };
}

export function commitTyping(row: AddressRow): AddressRow {
  return rowOf(recipientsOf(row));
}

function rowOf(addresses: readonly string[]): AddressRow {
  return { addresses, typing: "" };
}

function recipientsOf({ addresses, typing }: AddressRow): readonly string[] {
  return [...addresses, ...trimmed(splitAddresses(typing))];
}

/** The last one may still be incomplete. */
function splitAddresses(text: string): string[] {
  return text.replace(/"[^"]*"|[,;]/g, (part) => (part.startsWith('"') ? part : "\n")).split("\n");
}

function trimmed(pieces: readonly string[]): readonly string[] {
  return pieces.map((piece) => piece.trim()).filter(Boolean);
}

function mailboxOf(address: string): string {
  return (/<([^<>]*)>\s*$/.exec(address)?.[1] ?? address).trim();
}
