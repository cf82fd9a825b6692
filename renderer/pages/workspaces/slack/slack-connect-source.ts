import { useQuery } from "@tanstack/react-query";
import type { AccountSession } from "@/renderer/account/account-session";
import { connectorAccountsQuery } from "@/renderer/connectors/connector-queries";
import { connectorServices } from "@/renderer/connectors/connector-services";
import type { HostSharing } from "@/renderer/platform/host/host";
import { useMainAgentThreadId } from "@/renderer/threads/use-main-agent-thread-id";

/** With what a person connects their Slack. */
export type SlackConnectSource = Readonly<{
  session: AccountSession;
  reservePresenter: HostSharing["reservePresenter"];
}>;

export type SlackConnectionState = ReturnType<typeof useSlackConnectionState>;

/** The person's Slack accounts that the assistant of a workspace may use. */
export function useSlackConnectionState(session: AccountSession, workspaceId: string) {
  const main = useMainAgentThreadId(session.chat.threads, workspaceId);
  const accounts = useSlackAccounts(session, main.threadId);
  const connected = accounts.data?.filter(({ status }) => status === "connected") ?? [];
  return { main, accounts, connected };
}

export function useSlackAccounts(session: AccountSession, threadId: string | undefined) {
  return useQuery({
    ...connectorAccountsQuery(connectorServices(session).accounts, "slack", threadId),
    enabled: threadId !== undefined,
  });
}
