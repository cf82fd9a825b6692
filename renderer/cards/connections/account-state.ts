/*
 * Ranks how well the person's accounts meet an offer and reports the first rung that holds:
 * connected, permissionsRequired, reconnectRequired, missing.
 */
import {
  accountDisplayName,
  type ConnectorAccount,
  needsReconnect,
} from "@/renderer/connectors/connector-account";
import type { ConnectionOffer } from "./connection-offer";

/** The person's accounts against the offer. `label` names the account that it is about. */
export type AccountState = Readonly<
  { kind: "connected" | "permissionsRequired" | "reconnectRequired"; label: string } | { kind: "missing" }
>;

export function accountStateFor(
  accounts: readonly ConnectorAccount[],
  { email, missingPermissions }: Pick<ConnectionOffer, "email" | "missingPermissions">,
): AccountState {
  const wanted = email?.toLowerCase();
  // Without a wanted address every account is a candidate.
  const candidates = accounts.filter((account) => !wanted || account.email.toLowerCase() === wanted);
  const usable = candidates.filter((account) => !needsReconnect(account));
  // One account must hold all the permissions by itself: of one with "read" and one with "write",
  // neither meets a need for both. With none missing, the first usable account will do.
  const sufficient = usable.find(({ permissions }) =>
    missingPermissions.every((permission) => permissions.includes(permission)),
  );
  if (sufficient) return { kind: "connected", label: accountDisplayName(sufficient) };
  if (usable[0]) return { kind: "permissionsRequired", label: accountDisplayName(usable[0]) };
  if (candidates[0]) return { kind: "reconnectRequired", label: accountDisplayName(candidates[0]) };
  return { kind: "missing" };
}
