/*
 * Translates confirmation methods and proofs between the page's hyphenated names and the service's
 * underscored ones, in both directions.
 */
import type { ConfirmationMailbox, ConfirmationMethod, ConfirmationProof } from "./confirmation";

const METHODS = {
  passkey: "passkey",
  sign_in_email: "sign-in-email",
  backup_email: "backup-email",
} as const satisfies Record<string, ConfirmationMethod>;

const MAILBOXES = {
  "sign-in-email": "sign_in_email",
  "backup-email": "backup_email",
} as const satisfies Record<ConfirmationMailbox, keyof typeof METHODS>;

/** Nothing for a method that this build doesn't know. */
export function readMethod(method: string): ConfirmationMethod | undefined {
  // Compares own entries only, so a name such as "toString" gives undefined where a plain lookup
  // would find something inherited.
  return Object.entries(METHODS).find(([name]) => name === method)?.[1];
}

export function writeMailbox(mailbox: ConfirmationMailbox): string {
  return MAILBOXES[mailbox];
}

/** For the body of a guarded request. */
export function writeConfirmation(proof: ConfirmationProof | undefined) {
  // An empty object lets callers spread it into a body without adding a confirmation.
  if (!proof) return {};
  return { confirmation: "passkey" in proof ? proof : { via: writeMailbox(proof.via), code: proof.code } };
}
