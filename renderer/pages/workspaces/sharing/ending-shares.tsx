import { sharedAppTitle } from "@/renderer/pages/workspaces/setup/setup-catalogue";
import { listFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace, WorkspaceConnectorShare } from "@/renderer/platform/workspaces/workspace";

type Props = Readonly<{ ownerId: string; workspace: Workspace }>;

/** A line that says what somebody shares until they go, for the question before it. */
export function EndingShares({ ownerId, workspace: { connectors, isAdmin } }: Props) {
  const shares = connectors.filter((share) => share.ownerId === ownerId);
  const accounts = [...new Set(shares.map(accountName))];
  if (accounts.length === 0) return null;
  const disconnected = rendererCopy["connected_accounts.dialog.disconnect_message"];
  return (
    <>
      <br />
      {isAdmin
        ? rendererCopy["workspace.people.shares_end"]({ apps: listFormat().format(accounts) })
        : accounts.map((account) => disconnected({ account })).join(" ")}
    </>
  );
}

/** Somebody may have several mailboxes. Other handles say nothing to a person. */
function accountName({ source, handle }: WorkspaceConnectorShare): string {
  const app = sharedAppTitle(source);
  return handle.includes("@") ? `${app} (${handle})` : app;
}
