/*
 * Gathers what the access views of one chat need: the viewer's grant and a way to save it, the
 * people, and the accounts that the grant can cover. The grant is read first, and its
 * `accountSources` then decide which providers are shown and reloaded. It lives in the query cache
 * under the chat's id, so views mounted together share it and see each other's saves.
 */
import { useQuery, useQueryClient } from "@tanstack/react-query";
import { useEffect, useMemo } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { connectUnlessReplaced } from "@/renderer/connectors/connect-provider";
import { connectorAccountsQuery } from "@/renderer/connectors/connector-queries";
import { type ConnectorSession, connectorServices } from "@/renderer/connectors/connector-services";
import { useProviderInventories } from "@/renderer/connectors/provider-inventories";
import type { DeviceSourcesSnapshot } from "@/renderer/device/device-sources";
import { createClientConfigApi } from "@/renderer/platform/account/client-config";
import { clientFor } from "@/renderer/platform/api/client-for";
import type { HostSharing } from "@/renderer/platform/host/host";
import { isWindowFocused, subscribeWindowFocus } from "@/renderer/platform/page-attention";
import type { Person } from "@/renderer/platform/people/person";
import type { Observable } from "@/renderer/platform/state/observable";
import { grantSourceOf } from "./access-grant";
import type { AccessPanelProps } from "./access-panel";
import { accessPeopleIn } from "./access-people";
import { createChatAccessApi } from "./chat-access-api";
import { chatAccessGrantsQuery, updateChatAccess } from "./chat-access-queries";

export type ThreadAccess = Readonly<{
  session: ConnectorSession &
    Readonly<{
      account: Readonly<{ profileId: string }>;
      device?: Observable<Readonly<{ sources: Observable<DeviceSourcesSnapshot> }> | undefined>;
    }>;
  sharing: Pick<HostSharing, "reservePresenter">;
  thread: Thread;
  members: ReadonlyMap<string, Person>;
  /** Each chat has accounts of its own, and not all of the person's. */
  scopesAccounts: boolean;
}>;

/** The viewer's grant in a chat, as the pill, the dialog and the details all show it. */
export function useThreadAccessController(access: ThreadAccess): AccessPanelProps {
  const { session, sharing, thread, members, scopesAccounts } = access;
  // Saves run on the session's signal, so unmounting a view doesn't abort one that is under way.
  const { api, signal, account } = session;
  const queryClient = useQueryClient();
  const chatAccess = clientFor(api, createChatAccessApi);
  const clientConfig = clientFor(api, createClientConfigApi);
  const grant = useQuery(chatAccessGrantsQuery(chatAccess, thread.id));
  // Taken out because it stays the same function while the query's result object changes;
  // otherwise the effect would subscribe anew with each change.
  const { refetch } = grant;
  // No event tells of another device's changes, so whoever comes back from there has them read.
  useEffect(
    () => subscribeWindowFocus(() => void (isWindowFocused() && refetch({ cancelRefetch: false }))),
    [refetch],
  );

  const { accounts, attempts } = connectorServices(session);
  const sources = grant.data?.accountSources;
  // Empty until the grant has arrived. With the sources `gmail` and `slack`, just the providers
  // that `grantSourceOf` maps to those two remain, in the order of `attempts.providers`.
  const covered = useMemo(
    () => attempts.providers.filter((provider) => sources?.includes(grantSourceOf(provider))),
    [attempts, sources],
  );
  // Goes to the inventories and to `reloadProviders` alike, so that both mean the same accounts.
  // Undefined where accounts aren't kept per chat.
  const inventoryThreadId = scopesAccounts ? thread.id : undefined;
  return {
    access: grant.data,
    // While it is read again, a notice that stayed would look as if the press had done nothing.
    loadFailed: grant.isLoadingError && !grant.isFetching,
    reload: () => void grant.refetch(),
    // The revision that is sent is that of `current`, so it has to be the grant the change was
    // made from.
    save: (current, desired) =>
      updateChatAccess({ chatAccess, clientConfig, queryClient, signal }, thread.id, current, desired),
    people: accessPeopleIn(account.profileId, thread, members),

    providers: useProviderInventories(session, covered, inventoryThreadId),
    reloadProviders() {
      // None of these is awaited, so a slow provider doesn't hold up the others.
      for (const provider of covered)
        void queryClient.refetchQueries(connectorAccountsQuery(accounts, provider, inventoryThreadId));
    },
    async connect(provider, cancelling) {
      attempts.cancel();
      // Has to stay ahead of the first await, while the call is still part of the person's click.
      const presenter = sharing.reservePresenter();
      await connectUnlessReplaced(session, { provider, threadId: thread.id, presenter, signal: cancelling });
    },
  };
}
