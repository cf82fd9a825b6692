/*
 * Finds the Slack accounts that go with a workspace's main agent thread. Both exported hooks first
 * get the thread's id and then pass it to the same accounts query, which waits until there is one.
 * One hook returns the state of the thread along with the accounts, the other just the query.
 */
import { useQuery } from "@tanstack/react-query";
import type { AccountSession } from "@/renderer/account/account-session";
import { findMainAgentThread } from "@/renderer/chat/model/thread-order";
import { connectorAccountsQuery } from "@/renderer/connectors/connector-queries";
import { connectorServices } from "@/renderer/connectors/connector-services";
import type { HostSharing } from "@/renderer/platform/host/host";
import { useStorePart } from "@/renderer/platform/state/use-store";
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
  // Accounts with any other status are left out, and the list is empty while nothing has loaded.
  const connected = accounts.data?.filter(({ status }) => status === "connected") ?? [];
  return { main, accounts, connected };
}

/**
 * A disabled query without data still reports pending, so callers must check the thread id before
 * they take pending for loading.
 */
function useSlackAccounts(session: AccountSession, threadId: string | undefined) {
  return useQuery({
    ...connectorAccountsQuery(connectorServices(session).accounts, "slack", threadId),
    enabled: threadId !== undefined,
  });
}

/** As `useSlackAccounts`, for the workspace's assistant chat. Whoever can't invite has nothing to ask for. */
export function useWorkspaceSlackAccounts(session: AccountSession, workspaceId: string, canInvite = true) {
  const threadId = useStorePart(
    session.chat.threads,
    ({ threads }) => findMainAgentThread(threads, workspaceId)?.id,
  );
  // Hooks can't be called conditionally, so someone who can't invite gets the query with no thread
  // id, which keeps it from being sent.
  return useSlackAccounts(session, canInvite ? threadId : undefined);
}
