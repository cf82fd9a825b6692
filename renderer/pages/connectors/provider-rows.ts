/*
 * Splits a "mail" row by the mailbox of its accounts and passes other rows through, so that later
 * code can treat a mailbox as a provider. The filter runs after the split and so judges a mailbox
 * row by its own accounts.
 */
import type { Mailbox } from "@/renderer/connectors/connector-account";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import {
  accountsIn,
  type ConnectorInventory,
  type ProviderInventory,
} from "@/renderer/connectors/provider-inventories";
import type { ProviderKey } from "./connector-catalogue";

export type ProviderRow<Provider extends ProviderKey = ProviderKey> = Omit<ProviderInventory, "provider"> &
  Readonly<{ provider: Provider }>;

const MAILBOXES: readonly Mailbox[] = ["icloud", "outlook"];

/** Gives each kind of mailbox a row of its own, and drops what could neither be used nor connected here. */
export function splitMailRows(rows: readonly ProviderRow<ConnectorProvider>[]): readonly ProviderRow[] {
  return rows
    .flatMap((row) => (row.provider === "mail" ? mailRows(row) : row))
    .filter(({ canConnect, inventory }) => canConnect || accountsIn(inventory).length > 0);
}

function mailRows(row: ProviderRow): readonly ProviderRow[] {
  const { inventory } = row;
  // An inventory that isn't known has no accounts to divide, so the mailbox rows all carry the
  // same state.
  const withAccountsOf = (mailbox: Mailbox | undefined): ConnectorInventory =>
    inventory.kind === "known"
      ? { kind: "known", accounts: inventory.accounts.filter((account) => account.mailbox === mailbox) }
      : inventory;
  const other = { ...row, inventory: withAccountsOf(undefined) };
  // One "icloud" account and one without a mailbox give icloud with one, outlook with none and
  // mail with one.
  return [
    ...MAILBOXES.map((provider) => ({ ...row, provider, inventory: withAccountsOf(provider) })),
    ...(accountsIn(other.inventory).length > 0 ? [other] : []),
  ];
}
