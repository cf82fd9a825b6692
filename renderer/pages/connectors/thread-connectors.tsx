/*
 * Gathers what the connector lists of one thread need and hands it to ConnectorsSection as
 * accounts, setups and servers, each with its rows and the calls that act on them. Queries supply
 * the rows, and a spinner stands in until the first answers are there. New connections are made
 * for threadId, while inventoryThreadId, where given, narrows what is listed. With personal set,
 * the phone's sources, the location, the desktop sources and the sign-in e-mail join in; without
 * it they are neither fetched nor passed on.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { type ReactNode, useEffect } from "react";
import { type AccountAuth, accountAuth } from "@/renderer/account/account-auth";
import type { AccountSession } from "@/renderer/account/account-session";
import { connectProvider } from "@/renderer/connectors/connect-provider";
import { CONNECTOR_PROVIDERS } from "@/renderer/connectors/connector-providers";
import {
  connectorAccountsQuery,
  connectorServersQuery,
  connectorSetupsQuery,
  phoneSourcesQuery,
} from "@/renderer/connectors/connector-queries";
import { connectorServices } from "@/renderer/connectors/connector-services";
import { useProviderInventories } from "@/renderer/connectors/provider-inventories";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { disconnectEverywhere } from "@/renderer/pages/workspaces/sharing/disconnect-everywhere";
import { sameConnectorShare } from "@/renderer/pages/workspaces/sharing/update-workspace-connectors";
import type { HostSharing } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { authQueryKeys } from "@/renderer/platform/query/query-keys";
import { useFirstAnswers } from "@/renderer/platform/query/use-first-answers";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import { workspacesQuery } from "@/renderer/platform/workspaces/workspace-queries";
import { ConnectorsSection } from "./connectors-section";
import type { PrimaryEmailChoice } from "./providers/account-families";

export type ConnectorsProps = Readonly<{
  session: AccountSession;
  sharing: Pick<HostSharing, "reservePresenter" | "reservePage">;
}>;

type Props = ConnectorsProps &
  Readonly<{
    /** Its assistant gets what is connected. */
    threadId: string;
    /** Narrows the lists to what that thread's assistant may use. */
    inventoryThreadId?: string;
    /** Also shows what belongs to the person alone: their devices, and the e-mail that signs them in. */
    personal: boolean;
    /**
     * This and the intro are not read here. They travel in the rest props to the section.
     */
    untitled?: boolean;
    intro?: string;
    /** Stands below them. */
    children?: ReactNode;
  }>;

/**
 * Shared empty values keep the same identity from one render to the next, which a fresh [] or Set
 * would not.
 */
const NONE: readonly never[] = [];
const NOTHING_ON: ReadonlySet<string> = new Set();

/** The connectors of one thread. */
export function ThreadConnectors({
  session,
  sharing,
  threadId,
  inventoryThreadId,
  personal,
  children,
  ...heading
}: Props) {
  const { queryClient } = session;
  const ownerId = session.account.profileId;
  const { accounts, attempts, setups, server, phoneSources } = connectorServices(session);
  const providers = useProviderInventories(session, CONNECTOR_PROVIDERS, inventoryThreadId);
  const setupsQuery = connectorSetupsQuery(setups, inventoryThreadId);
  const serversQuery = connectorServersQuery(server, inventoryThreadId);
  const setupList = useQuery(setupsQuery);
  const serverList = useQuery(serversQuery);
  // A disabled query doesn't count as loading, so without personal this one can't hold the lists
  // back.
  const phone = useQuery({ ...phoneSourcesQuery(phoneSources), enabled: personal });
  const primaryEmail = usePrimaryEmailChoice(session, personal);
  // Not among the answers waited for below. Until it arrives, sharedWith finds no workspaces.
  const workspaces = useQuery(workspacesQuery(session.workspaces));
  // The hook runs on every render, as hooks must, and gets no store where the device is not to be
  // shown.
  const device = useOptionalStore(personal ? session.device : undefined);

  useEffect(() => {
    // The page may not have rested yet. Without the services there are no rows, and the next opening tries again.
    if (personal) session.device?.load().catch(() => {});
  }, [personal, session]);

  // Each of these brings rows, or moves them to what is connected.
  const isReady = useFirstAnswers(
    [setupList, serverList, phone].some(({ isLoading }) => isLoading) ||
      providers.some(({ inventory }) => inventory.kind === "checking"),
  );
  // No hook may follow this early return. A query that failed is no longer loading either, and its
  // list then falls back to NONE.
  if (!isReady) return <Spinner label={rendererCopy["common.status.checking"]} />;

  return (
    <>
      <ConnectorsSection
        {...heading}
        accounts={{
          threadId,
          providers,
          // Attempts under way are cancelled before a presenter is reserved for the next one.
          reservePresenter() {
            attempts.cancel();
            return sharing.reservePresenter();
          },
          connect: (provider, presenter, signal) =>
            connectProvider(session, { provider, threadId, presenter, signal }),
          // Unlike connect, this names no thread, only the source and the handle.
          disconnect: (source, handle) => disconnectEverywhere(session, { source, handle }),
          // Names the workspaces that hold this very share, compared by owner, source and handle.
          // With two workspaces of which only "Work" has a matching share, the result is ["Work"];
          // with no match it is an empty list.
          sharedWith: (source, handle) =>
            (workspaces.data ?? NONE)
              .filter(({ connectors }) =>
                connectors.some((share) => sameConnectorShare(share, { ownerId, source, handle })),
              )
              .map(({ name }) => name),
          // Asks again for one provider's accounts only, with the same narrowing that the
          // inventories were asked for.
          onRetry: (provider) =>
            void queryClient.refetchQueries(connectorAccountsQuery(accounts, provider, inventoryThreadId)),
        }}
        setups={{
          connectors: setupList.data ?? NONE,
          api: setups,
          threadId,
          refresh: () => void setupList.refetch(),
        }}
        servers={{
          connectors: serverList.data ?? NONE,
          api: server,
          threadId,
          reservePage: sharing.reservePage,
          refresh: () => void serverList.refetch(),
        }}
        {...(personal && {
          phoneOn: phone.data ?? NOTHING_ON,
          location: session.location,
          desktopSources: device?.sources,
          primaryEmail,
        })}
      />
      {children}
    </>
  );
}

/**
 * Reads the sign-in e-mail and pairs it with the call that changes it. The result is undefined
 * while the query is off or unanswered, and also when the answer is null, so the section then gets
 * no choice to offer.
 */
function usePrimaryEmailChoice(session: AccountSession, enabled: boolean): PrimaryEmailChoice | undefined {
  const { primaryEmail } = accountAuth(session);
  const { data: state, refetch } = useQuery({ ...primaryEmailQuery(primaryEmail), enabled });
  if (!state) return undefined;
  return {
    state,
    // The revision tells the service which state the choice was made from. A refusal still reaches
    // the caller, as finally doesn't swallow it, but only after the refetch has settled, so the
    // new state is there by then. Once the session has ended nothing is fetched any more.
    async choose(handle, revision) {
      try {
        await primaryEmail.choose(handle, revision, session.signal);
      } finally {
        // Also after a refusal, which mostly means that the choice was made from an old state.
        if (!session.signal.aborted) await refetch();
      }
    },
  };
}

function primaryEmailQuery(primaryEmail: AccountAuth["primaryEmail"]) {
  return queryOptions({
    queryKey: authQueryKeys.primaryEmail(),
    // React Query treats undefined as a failed fetch, so an absent answer becomes null.
    queryFn: async ({ signal }) => (await primaryEmail.read(signal)) ?? null,
  });
}
