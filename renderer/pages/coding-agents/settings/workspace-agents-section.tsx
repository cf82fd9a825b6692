/*
 * Joins the agents section to the account's API and query cache. The list lives in the cache under
 * one key: the inventory hook reads it, and revoke, retry and the note of awaited agents work on
 * that same entry. Starting to connect an agent records the time and the agents known by then,
 * which makes the hook poll every three seconds until a new id appears or ten minutes have passed.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import type { ConnectedAgent } from "@/renderer/pages/coding-agents/agent-records";
import { type ConnectedAgents, createConnectedAgents } from "@/renderer/pages/coding-agents/connected-agents";
import { clientFor } from "@/renderer/platform/api/client-for";
import { settleChange } from "@/renderer/platform/api/settle-change";
import type { HostContext } from "@/renderer/platform/host/host";
import { ALWAYS_STALE } from "@/renderer/platform/query/query-client";
import { codingAgentQueryKeys } from "@/renderer/platform/query/query-keys";
import { type AgentInventory, ConnectedAgentsSection } from "./connected-agents-section";

type Props = Readonly<{
  session: Pick<AccountSession, "api" | "queryClient">;
  install: HostContext["system"]["installAgent"];
}>;

/** The section of the account that is signed in. */
export function WorkspaceAgentsSection({ session, install }: Props) {
  const { api, queryClient } = session;
  const agents = clientFor(api, createConnectedAgents);
  const query = connectedAgentsQuery(agents);
  const [awaited, setAwaited] = useState<AwaitedAgent>();
  const inventory = useConnectedAgentsInventory(agents, awaited);

  async function revoke(id: string): Promise<void> {
    // Another device may have been faster.
    const findRevoked = async () => (await readAgain()).every((agent) => agent.id !== id) || undefined;
    // The second function finds out what became of a revoke whose answer was lost: it reads the
    // list again and gives true if the id is gone, undefined if it is still there.
    await settleChange(() => agents.revoke(id).then(() => true), findRevoked);
    // A read that began before the revoke could otherwise finish later and put the agent back into
    // the filtered list.
    await queryClient.cancelQueries(query);
    // With nothing cached the updater gives undefined, which leaves the cache as it is.
    queryClient.setQueryData(query.queryKey, (list) => list?.filter((agent) => agent.id !== id));
  }

  async function readAgain(): Promise<readonly ConnectedAgent[]> {
    // fetchQuery would join a read that is already under way, and that one may predate the revoke.
    await queryClient.cancelQueries(query);
    return queryClient.fetchQuery({ ...query, staleTime: ALWAYS_STALE });
  }

  return (
    <ConnectedAgentsSection
      {...{ inventory, install, revoke }}
      mcpUrl={agents.mcpUrl}
      retry={() => queryClient.refetchQueries(query)}
      awaitAgent={() => setAwaited({ since: Date.now(), before: queryClient.getQueryData(query.queryKey) })}
    />
  );
}

/** An agent signs in elsewhere, and another device may revoke one. */
const connectedAgentsQuery = (agents: ConnectedAgents) =>
  queryOptions({
    queryKey: codingAgentQueryKeys.connected(),
    // Handing on the signal lets cancelQueries abort the request itself.
    queryFn: ({ signal }) => agents.list(signal),
    staleTime: 0,
  });

/** The person has begun to connect one. */
type AwaitedAgent = Readonly<{ since: number; before: readonly ConnectedAgent[] | undefined }>;

const AWAITED_REFRESH_MS = 3000;
/** As long as an agent waits for its own sign-in. */
const AWAITED_MS = 10 * 60_000;

function useConnectedAgentsInventory(
  agents: ConnectedAgents,
  awaited: AwaitedAgent | undefined,
): AgentInventory | undefined {
  const { data, isError } = useQuery({
    ...connectedAgentsQuery(agents),
    refetchInterval: ({ state }) => isStillAwaited(awaited, state.data) && AWAITED_REFRESH_MS,
    // The person is in their browser or a terminal meanwhile.
    refetchIntervalInBackground: true,
  });
  // What is asked for once more after a failure reads as not known.
  return useLastDefined<AgentInventory>(
    data ? { kind: "known", agents: data } : isError ? { kind: "unavailable" } : undefined,
  );
}

function isStillAwaited(
  awaited: AwaitedAgent | undefined,
  agents: readonly ConnectedAgent[] | undefined,
): boolean {
  // The limit is 600,000 ms, and an agent still counts as awaited at exactly that age.
  if (!awaited || Date.now() - awaited.since > AWAITED_MS) return false;
  const before = awaited.before?.map(({ id }) => id);
  // Looks for an unknown id, not for a longer list: with a and b before, a list of b and c ends
  // the wait, while a alone doesn't. Without a list from before, no id can be told to be new, so
  // the polling lasts until the time is up.
  return !before || !agents?.some(({ id }) => !before.includes(id));
}
