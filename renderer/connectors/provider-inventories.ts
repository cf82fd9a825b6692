import { type UseQueryResult, useQueries } from "@tanstack/react-query";
import { useCallback } from "react";
import type { ConnectorAccount } from "./connector-account";
import { type ConnectorProvider, isProviderNotConfigured } from "./connector-providers";
import { connectorAccountsQuery } from "./connector-queries";
import { type ConnectorSession, connectorServices } from "./connector-services";

/** What is known of a person's accounts of one provider. */
export type ConnectorInventory = Readonly<
  { kind: "checking" | "unavailable" } | { kind: "known"; accounts: readonly ConnectorAccount[] }
>;

export type ProviderInventory = Readonly<{
  provider: ConnectorProvider;
  inventory: ConnectorInventory;
  /** This client can take the answer of the provider's consent page. */
  canConnect: boolean;
}>;

export function accountsIn(inventory: ConnectorInventory): readonly ConnectorAccount[] {
  return inventory.kind === "known" ? inventory.accounts : [];
}

type AccountsResult = UseQueryResult<readonly ConnectorAccount[]>;

/** The person's accounts of each provider that the service has, or those that a thread's assistant may use. */
export function useProviderInventories(
  session: ConnectorSession,
  providers: readonly ConnectorProvider[],
  threadId?: string,
): readonly ProviderInventory[] {
  const { accounts, attempts } = connectorServices(session);
  // The same function each time, so that the rows stay the same while nothing in them changes.
  const combine = useCallback(
    (results: readonly AccountsResult[]) =>
      providers.flatMap((provider, index) => {
        const result = results[index];
        if (!result || isProviderNotConfigured(result.error, provider)) return [];
        const canConnect = attempts.providers.includes(provider);
        return { provider, inventory: inventoryOf(result), canConnect };
      }),
    [providers, attempts],
  );
  return useQueries({
    queries: providers.map((provider) => connectorAccountsQuery(accounts, provider, threadId)),
    combine,
  });
}

function inventoryOf({ data, isError }: AccountsResult): ConnectorInventory {
  if (data) return { kind: "known", accounts: data };
  return { kind: isError ? "unavailable" : "checking" };
}
