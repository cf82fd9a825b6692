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
  /** The viewer's connected accounts. */
  own: readonly ConnectorAccount[];
  workspace: Workspace;
  viewerId: string;
  isChoosing: boolean;
  isLocked: boolean;
  onShare(handle: string): void;
  onStop(remove: (share: WorkspaceConnectorShare) => boolean): void;
}>;

/** The accounts under an app's switch: the shared ones, then those that the viewer could share too. */
export function sharedAccountRows(needs: Needs): readonly SharedAccountRow[] {
  const { app, shares, own, workspace, viewerId, isChoosing, isLocked, onShare, onStop } = needs;
  const action = (label: string, act: () => void) =>
    workspace.isAdmin && (
      <Button variant="secondary" size="small" disabled={isLocked} focusableWhenDisabled onClick={act}>
        {label}
      </Button>
    );

  const shared = shares.map((share): SharedAccountRow => {
    const account = own.find(({ handle }) => handle === share.handle);
    const words =
      share.ownerId === viewerId
        ? {
            title: account?.label ?? rendererCopy["workspace.connections.own_account"]({ app: app.title }),
            detail: rendererCopy["workspace.connections.shared_by_you"],
          }
        : {
            title: ownerNameOf(share, workspace),
            detail: rendererCopy["workspace.connections.shared_by_member"]({ app: app.title }),
          };
    const stop = () => onStop((each) => sameConnectorShare(each, share));
    return {
      ...words,
      key: `shared:${share.ownerId}:${share.handle}`,
      action: action(rendererCopy["workspace.connections.stop_sharing"], stop),
    };
  });
  if (!isChoosing && shares.length === 0) return [];

  const isFree = ({ handle }: ConnectorAccount) =>
    !shares.some((share) => share.ownerId === viewerId && share.handle === handle);
  const free = own.filter(isFree).map(
    ({ handle, label, email }): SharedAccountRow => ({
      key: `mine:${handle}`,
      title: label,
      detail: email,
      action: action(rendererCopy["common.action.share"], () => onShare(handle)),
    }),
  );
  return [...shared, ...free];
}

/** Whoever has left the workspace may have left a share behind. */
export function ownerNameOf({ ownerId }: WorkspaceConnectorShare, { members }: Workspace): string {
  const owner = members.find(({ id }) => id === ownerId);
  return owner ? fullNameOf(owner, members) : rendererCopy["workspace.former_member"];
}
