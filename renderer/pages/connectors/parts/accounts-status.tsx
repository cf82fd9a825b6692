/*
 * Sums up a connector's accounts in one line: a needed reconnect comes first, then a single name,
 * then a count.
 */
import {
  accountDisplayName,
  type ConnectorAccount,
  needsReconnect,
} from "@/renderer/connectors/connector-account";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { ConnectorStatus } from "./connector-cell";

/** The status of a connector with accounts. */
export function AccountsStatus({ accounts }: Readonly<{ accounts: readonly ConnectorAccount[] }>) {
  // One such account outweighs the rest: with three accounts, the warning replaces the count of 3.
  if (accounts.some(needsReconnect))
    return (
      <ConnectorStatus tone="warning">{rendererCopy["connectors.status.reconnect_required"]}</ConnectorStatus>
    );
  const [account, ...others] = accounts;
  if (!account) return null;
  return (
    <ConnectorStatus>
      {others.length === 0
        ? accountDisplayName(account)
        : rendererCopy["connectors.status.account_count"]({ count: accounts.length })}
    </ConnectorStatus>
  );
}
