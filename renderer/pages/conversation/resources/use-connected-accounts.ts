import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import { type ConnectorAccount, needsReconnect } from "@/renderer/connectors/connector-account";
import type { ConnectorProvider } from "@/renderer/connectors/connector-providers";
import type { ThreadResources } from "./thread-resources";

/** The accounts of which a picker shows one at a time: the first, until the person chooses another. */
export function useConnectedAccounts(resources: ThreadResources, provider: ConnectorProvider) {
  const { data, isPending, refetch } = useQuery(resources.accountsQuery(provider));
  const [chosen, choose] = useState<string>();
  const accounts = data?.filter((account) => !needsReconnect(account)) ?? [];
  const account: ConnectorAccount | undefined =
    accounts.find(({ handle }) => handle === chosen) ?? accounts[0];
  return {
    accounts,
    account,
    choose,
    isPending,
    hasFailed: !isPending && !data,
    retry: () => void refetch(),
  };
}
