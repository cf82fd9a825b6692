import type { Account } from "@/stand-ins/service/accounts";

/** Where an account's owner can be mailed a code. */
export const MAILBOXES = ["sign_in_email", "backup_email"] as const;
export type Mailbox = (typeof MAILBOXES)[number];

export function hintAt(account: Account, mailbox: Mailbox): string | null {
  const address = mailbox === "sign_in_email" ? account.email : account.backup_email;
  return address && maskAddress(address);
}

/** "robin@example.com" gives "r•••@example.com". */
export function maskAddress(address: string): string {
  return address.replace(/(?<=^.)[^@]*/, "•••");
}
