import { useQueries } from "@tanstack/react-query";
import { useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { connectProvider } from "@/renderer/connectors/connect-provider";
import { connectorAccountsQuery } from "@/renderer/connectors/connector-queries";
import { connectorServices } from "@/renderer/connectors/connector-services";
import { useFocusAfterRemoval } from "@/renderer/design/composites/fields/use-focus-after-removal";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import {
  isShareableConnector,
  type SetupConnector,
  SHAREABLE_CONNECTOR_KEYS,
  type ShareableConnectorKey,
} from "@/renderer/pages/workspaces/setup/setup-catalogue";
import type { AccountSharingSwitch } from "@/renderer/pages/workspaces/setup/setup-category-list";
import { useWorkspaceChange } from "@/renderer/pages/workspaces/use-workspace-change";
import type { HostSharing } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace, WorkspaceConnectorShare } from "@/renderer/platform/workspaces/workspace";
import { sharedAccountRows } from "./shared-account-rows";
import { updateWorkspaceConnectors } from "./update-workspace-connectors";

type Needs = Readonly<{
  session: AccountSession;
  workspace: Workspace;
  /** The workspace's assistant chat: only accounts that it may use can be shared. */
  threadId: string | undefined;
  reservePresenter?: HostSharing["reservePresenter"];
  onChanged(workspace: Workspace): unknown;
  /** Where the person connects what can't be connected here. */
  onOpenConnectors(): void;
}>;

type SharingChange = Readonly<{
  app: SetupConnector;
  isOn: boolean;
  /** Nothing when the person gave it up. */
  run(): Promise<Workspace | undefined>;
}>;

/**
 * Shares members' accounts with a workspace, one change at a time. `list` goes to the element around the switches, and
 * `confirmation` stands beside them.
 */
export function useWorkspaceAccountSharing(needs: Needs) {
  const { session, workspace, threadId, reservePresenter, onChanged, onOpenConnectors } = needs;
  const { id, name, isAdmin, connectors } = workspace;
  const viewerId = session.account.profileId;
  const { accounts, attempts } = connectorServices(session);
  const lists = useQueries({
    queries: SHAREABLE_CONNECTOR_KEYS.map((provider) => ({
      ...connectorAccountsQuery(accounts, provider, threadId),
      enabled: threadId !== undefined,
    })),
  });
  /** The app of which the person has several accounts to choose from. */
  const [choosing, setChoosing] = useState<string>();
  const [stopping, setStopping] = useState<SetupConnector>();
  const shownStopping = useLastDefined(stopping);
  const { list: switches, remember } = useFocusAfterRemoval<HTMLDivElement>();
  const { mutate, isPending, isError, variables } = useWorkspaceChange({
    change: ({ run }: SharingChange) => run(),
    onSuccess: (changed) => changed && onChanged(changed),
    failure: failureOf,
  });

  function change(app: SetupConnector, isOn: boolean, run: SharingChange["run"]): void {
    if (!isPending) mutate({ app, isOn, run });
  }

  function addShare({ key }: SetupConnector, handle: string): Promise<Workspace> {
    return updateWorkspaceConnectors(session, id, { add: [{ ownerId: viewerId, source: key, handle }] });
  }

  function share(app: SetupConnector, handle: string): void {
    change(app, true, () => addShare(app, handle));
  }

  function stop(app: SetupConnector, remove: (share: WorkspaceConnectorShare) => boolean): void {
    change(app, false, () => updateWorkspaceConnectors(session, id, { remove }));
  }

  function connectAndShare(app: SetupConnector, provider: ShareableConnectorKey, thread: string): void {
    if (isPending) return;
    if (!reservePresenter || !attempts.providers.includes(provider)) {
      onOpenConnectors();
      return;
    }
    attempts.cancel();
    // While the click still counts.
    const presenter = reservePresenter();
    change(app, true, async () => {
      const { signal } = session;
      const outcome = await connectProvider(session, { provider, threadId: thread, presenter, signal });
      return outcome.kind === "connected" ? addShare(app, outcome.account.handle) : undefined;
    });
  }

  function switchFor(app: SetupConnector): AccountSharingSwitch | undefined {
    const { key } = app;
    if (!isShareableConnector(key)) return undefined;
    const list = lists[SHAREABLE_CONNECTOR_KEYS.indexOf(key)];
    const own = list?.data?.filter(({ status }) => status === "connected") ?? [];
    const shares = connectors.filter(({ source }) => source === key);
    const checked = shares.length > 0;
    const isLast = variables?.app.key === key;
    const isChoosing = choosing === key;

    function turnOn(): void {
      if (list?.isLoadingError) void list.refetch();
      if (!threadId || !list?.data) return;
      const [first, second] = own;
      if (second) setChoosing(key);
      else if (first) share(app, first.handle);
      else connectAndShare(app, key as ShareableConnectorKey, threadId);
    }

    function turnOff(): void {
      setChoosing(undefined);
      if (shares.some(({ ownerId }) => ownerId !== viewerId)) setStopping(app);
      else stop(app, ({ source, ownerId }) => source === key && ownerId === viewerId);
    }

    function statusOf(): string {
      if (list?.isLoadingError) return rendererCopy["workspace.connections.load_failed"]({ app: app.title });
      if (isLast && isError) return failureOf(variables);
      if (isChoosing && !checked) return rendererCopy["workspace.connections.choose"];
      const text = isAdmin ? "workspace.settings.share_admin" : "workspace.settings.share_member";
      return rendererCopy[text]({ app: app.title, name });
    }

    return {
      checked,
      busy: (isLast && isPending) || list?.isLoading === true,
      disabled: (!threadId && !checked) || (isPending && !isLast),
      status: statusOf(),
      onCheckedChange: (isOn) => (isOn ? turnOn() : turnOff()),
      accounts: sharedAccountRows({
        ...{ app, shares, own, workspace, viewerId, isChoosing },
        isLocked: isPending,
        onPress: remember,
        onShare: (handle) => share(app, handle),
        onStop: (remove) => stop(app, remove),
      }),
    };
  }

  return {
    list: switches,
    switchFor,
    confirmation: shownStopping && (
      <ConfirmDialog
        open={stopping !== undefined}
        onOpenChange={() => setStopping(undefined)}
        title={rendererCopy["workspace.connections.stop_all_title"]({ app: shownStopping.title })}
        description={rendererCopy["workspace.connections.stop_all_description"]({
          app: shownStopping.title,
          name,
        })}
        confirmLabel={rendererCopy["workspace.connections.stop_all"]}
        onConfirm={() => stop(shownStopping, ({ source }) => source === shownStopping.key)}
      />
    ),
  };
}

function failureOf({ app, isOn }: SharingChange): string {
  const text = isOn ? "workspace.connections.share_failed" : "workspace.connections.stop_failed";
  return rendererCopy[text]({ app: app.title });
}
