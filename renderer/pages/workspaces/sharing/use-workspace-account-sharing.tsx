/*
 * Gives each shareable app's switch its state, its status line and the rows beneath it, and turns
 * clicks into changes of the workspace's list of shares. Every change, whether sharing, stopping,
 * disconnecting or connecting first, is a `SharingChange` that runs through one mutation, so all
 * switches share its pending and failed state. Changes that need consent first pass through
 * `asked`, which feeds the dialog. A workspace that comes back from a change goes to `onChanged`,
 * and the switches follow once the caller passes it in again.
 */
import { useQueries } from "@tanstack/react-query";
import { useRef, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { connectUnlessReplaced } from "@/renderer/connectors/connect-provider";
import type { ConnectorAccount } from "@/renderer/connectors/connector-account";
import { connectorAccountsQuery } from "@/renderer/connectors/connector-queries";
import { connectorServices } from "@/renderer/connectors/connector-services";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { ConfirmDialog, type ConfirmDialogProps } from "@/renderer/design/foundation/overlays/confirm-dialog";
import {
  isShareableConnector,
  type SetupConnector,
  SHAREABLE_CONNECTOR_KEYS,
  type ShareableConnectorKey,
} from "@/renderer/pages/workspaces/setup/setup-catalogue";
import type {
  AccountSharingSwitch,
  SharedAccountRow,
} from "@/renderer/pages/workspaces/setup/setup-category-list";
import { useWorkspaceChange } from "@/renderer/pages/workspaces/use-workspace-change";
import { withSignals } from "@/renderer/platform/async/abort";
import type { HostSharing } from "@/renderer/platform/host/host";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import type { Workspace, WorkspaceConnectorShare } from "@/renderer/platform/workspaces/workspace";
import { disconnectEverywhere } from "./disconnect-everywhere";
import { connectedOf, sharedAccountRows } from "./shared-account-rows";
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

/**
 * `isForAdmins` tells which role the question was put to, so that it can be dropped when the role
 * changes.
 */
type Question = Pick<ConfirmDialogProps, "title" | "description" | "confirmLabel" | "onConfirm"> &
  Readonly<{ isForAdmins: boolean }>;

/**
 * `app` and `isOn` outlive the run as the mutation's variables: they tell which switch is busy or
 * failed, and which failure text fits.
 */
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
  // One query for each key, with results in the order of `SHAREABLE_CONNECTOR_KEYS`. `switchFor`
  // finds an app's list by that index.
  const lists = useQueries({
    queries: SHAREABLE_CONNECTOR_KEYS.map((provider) => ({
      ...connectorAccountsQuery(accounts, provider, threadId),
      enabled: threadId !== undefined,
    })),
  });
  /** The app of which the person has several accounts to choose from. */
  const [choosing, setChoosing] = useState<string>();
  /** While an account is connected, to be shared: nobody tells when the person closes the provider's page. */
  const [giveUpConnect, setGiveUpConnect] = useState<() => void>();
  const [asked, setAsked] = useState<Question>();
  // An admin who becomes a plain member must not confirm a stop for everybody, nor a new admin a
  // question meant for members. Set while rendering, it makes React render again at once, and the
  // cleared state ends the loop.
  if (asked && asked.isForAdmins !== isAdmin) setAsked(undefined);
  // Keeps the texts in the dialog while it closes, when `asked` is already empty.
  const shownQuestion = useLastDefined(asked);
  const switches = useRef<HTMLDivElement>(null);
  useFocusSuccessor(switches, "button:enabled");
  const { mutate, isPending, isRunning, isError, variables } = useWorkspaceChange({
    change: ({ run }: SharingChange) => run(),
    // A connection given up and a disconnected account both yield nothing, and then the caller's
    // workspace stays as it is.
    onSuccess: (changed) => changed && onChanged(changed),
    failure: failureOf,
  });

  function change(wish: SharingChange): void {
    // A wish made during another change is dropped, not queued.
    if (!isPending) mutate(wish);
  }

  function addShare({ key }: SetupConnector, handle: string): Promise<Workspace> {
    // Sharing an account that is already in the list is harmless: nothing is written, and the
    // workspace comes back as read.
    return updateWorkspaceConnectors(session, id, { add: [{ ownerId: viewerId, source: key, handle }] });
  }

  function share(app: SetupConnector, handle: string): void {
    change({ app, isOn: true, run: () => addShare(app, handle) });
  }

  function stop(app: SetupConnector, remove: (share: WorkspaceConnectorShare) => boolean): void {
    change({ app, isOn: false, run: () => updateWorkspaceConnectors(session, id, { remove }) });
  }

  function askToStopAll(app: SetupConnector, shares: typeof connectors): void {
    setAsked({
      isForAdmins: true,
      title: rendererCopy["workspace.connections.stop_all_title"]({ app: app.title }),
      description: rendererCopy["workspace.connections.stop_all_description"]({ app: app.title, name }),
      confirmLabel: rendererCopy["workspace.connections.stop_all"],
      // Ends just the shares that were listed when the question was asked. If it was about priya's
      // and robin's accounts and another admin adds a third before the answer, the third stays
      // shared.
      onConfirm: () => stop(app, isAmong(shares)),
    });
  }

  function askToDisconnect(
    app: SetupConnector,
    provider: ShareableConnectorKey,
    { handle, label }: ConnectorAccount,
  ): void {
    // Resolves to nothing, as it has no changed workspace to hand on.
    const disconnect = () =>
      disconnectEverywhere(session, { source: provider, handle }).then(() => undefined);
    setAsked({
      isForAdmins: false,
      title: rendererCopy["connected_accounts.dialog.disconnect_title"]({ provider: app.title }),
      description: rendererCopy["connected_accounts.dialog.disconnect_message"]({ account: label }),
      confirmLabel: rendererCopy["gmail.accounts.action.disconnect"],
      onConfirm: () => change({ app, isOn: false, run: disconnect }),
    });
  }

  function connectAndShare(app: SetupConnector, provider: ShareableConnectorKey, thread: string): void {
    // `change` would drop a second wish too, but only after the lines below had cancelled the
    // running attempt and reserved another presenter.
    if (isRunning()) return;
    // Without a presenter, or for a provider that can't be connected from here, the person is sent
    // elsewhere and nothing is shared.
    if (!reservePresenter || !attempts.providers.includes(provider)) {
      onOpenConnectors();
      return;
    }
    attempts.cancel();
    // While the click still counts.
    const presenter = reservePresenter();
    const own = new AbortController();
    // React calls a function given to a state setter, so the outer arrow is what it calls and the
    // inner one is what it stores.
    setGiveUpConnect(() => () => own.abort());
    change({
      app,
      isOn: true,
      run: () =>
        withSignals([session.signal, own.signal], async (signal) => {
          const request = { provider, threadId: thread, presenter, signal };
          // Cancel is offered only while connecting. Once that has settled either way, the row
          // goes, and the write of the share can't be given up.
          const outcome = await connectUnlessReplaced(session, request).finally(() =>
            setGiveUpConnect(undefined),
          );
          // The person may have cancelled just as the connection came through: then the account
          // must not be shared.
          signal.throwIfAborted();
          return outcome.kind === "connected" ? addShare(app, outcome.account.handle) : undefined;
        }).catch((error: unknown) => {
          // Giving up is no failure, so no error is shown. An abort by the session, or a real
          // error, is still thrown.
          if (own.signal.aborted) return undefined;
          throw error;
        }),
    });
  }

  // Yields nothing for an app whose accounts can't be shared. `checked` counts anybody's share,
  // not just the viewer's.
  function switchFor(app: SetupConnector): AccountSharingSwitch | undefined {
    const { key } = app;
    if (!isShareableConnector(key)) return undefined;
    const list = lists[SHAREABLE_CONNECTOR_KEYS.indexOf(key)];
    const shares = connectors.filter(({ source }) => source === key);
    const checked = shares.length > 0;
    // Stays true after the change has ended, which keeps its error at the right switch until the
    // next change.
    const isLast = variables?.app.key === key;
    const isChoosing = choosing === key;
    // There is one `giveUpConnect` for all apps, so only the app whose change is running may show
    // it.
    const giveUp = isLast && isPending ? giveUpConnect : undefined;

    function turnOn(): void {
      // After a failed load, the click only loads the list again: there is no data yet, so the
      // next line returns.
      if (list?.isLoadingError) void list.refetch();
      if (!threadId || !list?.data) return;
      // Two are enough to decide. With fern and oak the person chooses, with fern alone it is
      // shared at once, and with none connected an account is connected first.
      const [first, second] = connectedOf(list.data);
      // Remains set after one account is shared, so the others are still offered until the app is
      // switched off.
      if (second) setChoosing(key);
      else if (first) share(app, first.handle);
      else connectAndShare(app, key as ShareableConnectorKey, threadId);
    }

    function turnOff(): void {
      setChoosing(undefined);
      // Shares of other people are ended only after a question. The viewer's own are matched by
      // app and owner, so one that was added elsewhere in the meantime ends too.
      if (shares.some(({ ownerId }) => ownerId !== viewerId)) askToStopAll(app, shares);
      else stop(app, ({ source, ownerId }) => source === key && ownerId === viewerId);
    }

    function statusOf(): string {
      // The order decides what is told: a list that failed to load comes before a failed change,
      // and that before the hint to choose, which goes once something is shared.
      if (list?.isLoadingError) return rendererCopy["workspace.connections.load_failed"]({ app: app.title });
      if (isLast && isError) return failureOf(variables);
      if (isChoosing && !checked) return rendererCopy["workspace.connections.choose"];
      const text = isAdmin ? "workspace.settings.share_admin" : "workspace.settings.share_member";
      return rendererCopy[text]({ app: app.title, name });
    }

    // Busy while its own change runs or its accounts load for the first time, and disabled while
    // another app's change runs. Without a chat nothing can be shared, but what is shared can
    // still be switched off.
    return {
      checked,
      busy: (isLast && isPending) || list?.isLoading === true,
      disabled: (!threadId && !checked) || (isPending && !isLast),
      status: statusOf(),
      onCheckedChange: (isOn) => (isOn ? turnOn() : turnOff()),
      accounts: giveUp
        ? [connectingRow(app, giveUp)]
        : sharedAccountRows({
            ...{ app, shares, accounts: list?.data, workspace, viewerId, isChoosing },
            isLocked: isPending,
            onShare: (handle) => share(app, handle),
            onStop: (remove) => stop(app, remove),
            onDisconnect: (account) => askToDisconnect(app, key, account),
          }),
    };
  }

  return {
    list: switches,
    switchFor,
    confirmation: shownQuestion && (
      <ConfirmDialog {...shownQuestion} open={asked !== undefined} onOpenChange={() => setAsked(undefined)} />
    ),
  };
}

function isAmong(shares: readonly WorkspaceConnectorShare[]) {
  // Compares by content, because the list is read from the service again before the write and
  // holds other objects.
  return (share: WorkspaceConnectorShare) => shares.some((each) => haveSameMembers(each, share));
}

function failureOf({ app, isOn }: SharingChange): string {
  const text = isOn ? "workspace.connections.share_failed" : "workspace.connections.stop_failed";
  return rendererCopy[text]({ app: app.title });
}

/**
 * Takes the place of all account rows while connecting. Its button stays enabled although a change
 * is pending, as it is the way out of the wait.
 */
function connectingRow({ title }: SetupConnector, giveUp: () => void): SharedAccountRow {
  return {
    key: "connecting",
    title: rendererCopy["connectors.connect.waiting"]({ provider: title }),
    action: (
      <Button variant="secondary" size="small" onClick={giveUp}>
        {rendererCopy["common.action.cancel"]}
      </Button>
    ),
  };
}
