/*
 * Connects the shared confirmation dialog to one account: the waiting confirmations, the sending
 * of codes and the optional passkey check come from that account's session.
 */
import { ConfirmationDialog } from "@/renderer/security/confirmation-dialog";
import { accountAuth } from "./account-auth";
import type { AccountSession } from "./account-session";

export function SessionConfirmationDialog({ session }: Readonly<{ session: AccountSession }>) {
  const { confirmations, security, passkeys } = accountAuth(session);
  return (
    <ConfirmationDialog
      confirmations={confirmations}
      sendCode={security.sendConfirmationCode}
      confirmWithPasskey={passkeys?.confirm}
    />
  );
}
