import { fullNameOf } from "@/renderer/chat/model/person-names";
import type { ConnectorAccount } from "@/renderer/connectors/connector-account";
import { Button } from "@/renderer/design/foundation/buttons/button";
import type { SetupConnector } from "@/renderer/pages/workspaces/setup/setup-catalogue";
import type { SharedAccountRow } from "@/renderer/pages/workspaces/setup/setup-category-list";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace, WorkspaceConnectorShare } from "@/renderer/platform/workspaces/workspace";
import { sameConnectorShare } from "./update-workspace-connectors";

type Needs = Readonly<{
  app: SetupConnector;
  /** Those of the app. */
  shares: readonly WorkspaceConnectorShare[];
  /** The viewer's accounts of the app. Absent until they are known. */
  accounts: readonly ConnectorAccount[] | undefined;
  workspace: Workspace;
  viewerId: string;
  isChoosing: boolean;
  isLocked: boolean;
  onShare(handle: string): void;
  onStop(remove: (share: WorkspaceConnectorShare) => boolean): void;
  onDisconnect(account: ConnectorAccount): void;
}>;

/** The accounts under an app's switch: the shared ones, then those that the viewer could share too. */
export function sharedAccountRows(needs: Needs): readonly SharedAccountRow[] {
  const { app, shares, accounts, workspace, viewerId, isChoosing, isLocked } = needs;
  const { onShare, onStop, onDisconnect } = needs;
  const button = (label: string, act: () => void) => (
    <Button variant="secondary" size="small" disabled={isLocked} focusableWhenDisabled onClick={act}>
      {label}
    </Button>
  );
  const action = (...needs: Parameters<typeof button>) => workspace.isAdmin && button(...needs);

  const shared = shares.map((share): SharedAccountRow => {
    const key = `shared:${share.ownerId}:${share.handle}`;
    const stop = action(rendererCopy["workspace.connections.stop_sharing"], () =>
      onStop((each) => sameConnectorShare(each, share)),
    );
    if (share.ownerId !== viewerId)
      return {
        key,
        title: ownerNameOf(share, workspace),
        detail: rendererCopy["workspace.connections.shared_by_member"]({ app: app.title }),
        action: stop,
      };
    const account = accounts?.find(({ handle }) => handle === share.handle);
    return {
      key,
      title: account?.label ?? rendererCopy["workspace.connections.own_account"]({ app: app.title }),
      // The share outlives the connection, but nobody can read through it.
      detail:
        accounts && !account
          ? rendererCopy["chat.tool.connection.disconnected"]({ provider: app.title })
          : rendererCopy["workspace.connections.shared_by_you"],
      // Whoever shared it as an admin may be none any more, and only admins change what is shared.
      action:
        stop ||
        (account && button(rendererCopy["gmail.accounts.action.disconnect"], () => onDisconnect(account))),
    };
  });
  if (!isChoosing && shares.length === 0) return [];

  const isFree = ({ handle }: ConnectorAccount) =>
    !shares.some((share) => share.ownerId === viewerId && share.handle === handle);
  const free = connectedOf(accounts)
    .filter(isFree)
    .map(
      ({ handle, label, email }): SharedAccountRow => ({
        key: `mine:${handle}`,
        title: label,
        detail: email,
        action: action(rendererCopy["common.action.share"], () => onShare(handle)),
      }),
    );
  return [...shared, ...free];
}

export function connectedOf(accounts: readonly ConnectorAccount[] = []): readonly ConnectorAccount[] {
  return accounts.filter(({ status }) => status === "connected");
}

/** Whoever has left the workspace may have left a share behind. */
export function ownerNameOf({ ownerId }: WorkspaceConnectorShare, { members }: Workspace): string {
  const owner = members.find(({ id }) => id === ownerId);
  return owner ? fullNameOf(owner, members) : rendererCopy["workspace.former_member"];
}
