import { sharedAppTitle } from "@/renderer/pages/workspaces/setup/setup-catalogue";
import { listFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";

type Props = Readonly<{ ownerId: string; workspace: Workspace }>;

/** A line that says what `endSharesOf` ends, for the question before it. */
export function EndingShares({ ownerId, workspace: { connectors, isAdmin } }: Props) {
  const shares = connectors.filter((share) => share.ownerId === ownerId);
  const apps = [...new Set(shares.map(({ source }) => sharedAppTitle(source)))];
  if (apps.length === 0) return null;
  const disconnected = rendererCopy["connected_accounts.dialog.disconnect_message"];
  return (
    <>
      <br />
      {isAdmin
        ? rendererCopy["workspace.people.shares_end"]({ apps: listFormat().format(apps) })
        : apps.map((account) => disconnected({ account })).join(" ")}
    </>
  );
}
