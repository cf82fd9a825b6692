/*
 * Gives connector cards the person's accounts, the state of their connection attempts, and a way
 * to tell the chat that an account was registered. One attempt store is made for each call of
 * `connectorCardServicesOf`, and `useAttempt`, `connect` and `noteConnectionRequested` share it,
 * so cards that should see the same attempts need the same services object. `isFor` ties a send or
 * message to a registration, both for showing its delivery and for choosing between a retry and a
 * new send.
 */
import { useQueries } from "@tanstack/react-query";
import { useMemo, useSyncExternalStore } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { SourceAccess } from "@/renderer/cards/access/source-access";
import type { ConnectorCardServices } from "@/renderer/cards/connections/connector-card-services";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import type { ConnectorRegistration } from "@/renderer/chat/model/receipts";
import { createCardConnectStore } from "@/renderer/connectors/card-connects";
import { connectorAccountsQuery } from "@/renderer/connectors/connector-queries";
import { connectorServices } from "@/renderer/connectors/connector-services";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { windowEvents } from "@/renderer/platform/page-events";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { useAnswer } from "@/renderer/transcript/tools/use-answer";
import type { CardHost } from "./build-workspace-pane-services";

/** Connects and shares the person's accounts from the assistant's cards. */
export function connectorCardServicesOf(
  { session, reservePresenter, openConnectors }: CardHost,
  sourceAccess: SourceAccess,
): ConnectorCardServices {
  const { accounts } = connectorServices(session);
  const connects = createCardConnectStore(session, reservePresenter, windowEvents("focus"));
  const conversation = (threadId: string) => session.chat.conversation(threadId);

  return {
    // Lists come back in the order of `providers`. An undefined entry is not known yet, and an
    // empty one has no accounts or could not be read. Data already held wins over a later error.
    useAccountLists(providers, threadId) {
      const scope = useThreadInScope(session, threadId);
      const lists = useQueries({
        queries: providers.map((provider) => ({
          ...connectorAccountsQuery(accounts, provider, scope.threadId),
          enabled: scope.ready,
        })),
      });
      // A provider that can't be asked has nothing to offer.
      return lists.map(({ data, isError }) => data ?? (isError ? [] : undefined));
    },
    useAttempt: (toolCallId) => useSyncExternalStore(connects.subscribe, () => connects.get(toolCallId)),
    connect: connects.connect,
    noteConnectionRequested: connects.noteConnectionRequested,
    openConnectors,
    sourceAccess,
    // Undefined means that no answer was found. A send of this device reports its own
    // `deliveryState`; a message without that field has reached the chat and counts as delivered.
    useRegistration(threadId, registration) {
      const { profileId } = session.account;
      const message = useAnswer(conversation(threadId), profileId, (each) => isFor(registration, each));
      return message && ("deliveryState" in message ? message.deliveryState : "delivered");
    },
    // A registration that is still among the sends is retried under its `clientId`, so a second
    // press does not post a second message.
    async register(threadId, text, registration) {
      const { getSnapshot, retry, send } = conversation(threadId);
      const pending = getSnapshot().sends.find((each) => isFor(registration, each));
      if (pending) await retry(pending.clientId);
      else await send({ ...EMPTY_DRAFT, text, connectorRegistration: registration }, { keepsDraft: true });
    },
  };
}

function isFor(
  { provider, tool_call_id }: ConnectorRegistration,
  { connectorRegistration: carried }: Readonly<{ connectorRegistration?: ConnectorRegistration }>,
): boolean {
  // Without a carried registration the first comparison already fails. Both fields must match, so
  // two providers under one tool call stay apart.
  return carried?.provider === provider && carried.tool_call_id === tool_call_id;
}

/** The thread whose accounts count. Without workspaces, a chat outside of them has all of the person's. */
function useThreadInScope({ chat }: AccountSession, threadId: string) {
  const { enabled, settled } = useWorkspaceScope();
  const row = useMemo(() => chat.threads.row(threadId), [chat, threadId]);
  const thread = useStorePart(row, (held) => held.thread);
  const isScoped = enabled || thread?.workspaceId !== undefined;
  // With workspaces off and settled, a loaded thread without a `workspaceId` gives no thread id
  // and is ready. The same thread before it has loaded is not ready, since it might still turn out
  // to belong to a workspace.
  return { threadId: isScoped ? threadId : undefined, ready: isScoped || (settled && thread !== undefined) };
}
