/*
 * Turns `workspace.connectors` into rows on every render, each with a button that stops that
 * share. A click hands the whole share to one mutation, which removes it through
 * `updateWorkspaceConnectors` and puts the workspace it gets back into the query cache. The
 * component keeps no copy of the list, so a row goes only when a workspace without that share
 * comes in as a prop.
 */
import { useRef } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Row } from "@/renderer/design/composites/fields/row";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useFocusSuccessor } from "@/renderer/design/composites/fields/use-focus-successor";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { isShareableConnector, sharedAppTitle } from "@/renderer/pages/workspaces/setup/setup-catalogue";
import { useWorkspaceChange } from "@/renderer/pages/workspaces/use-workspace-change";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace, WorkspaceConnectorShare } from "@/renderer/platform/workspaces/workspace";
import { updateCachedWorkspace } from "@/renderer/platform/workspaces/workspace-page-queries";
import { ownerNameOf } from "./shared-account-rows";
import { sameConnectorShare, updateWorkspaceConnectors } from "./update-workspace-connectors";

type Props = Readonly<{ session: AccountSession; workspace: Workspace }>;

/** For admins: the shared accounts that no switch in the workspace's settings stands for. */
export function WorkspaceSharedAccountList({ session, workspace }: Props) {
  // Refers to the container rather than a row, since a row takes its button along when its share
  // is gone. `tabIndex={-1}` lets scripts focus the container without making it a tab stop.
  const list = useRef<HTMLDivElement>(null);
  useFocusSuccessor(list);
  // One mutation serves all rows: while one share is being stopped every button is disabled, and a
  // failure shows one message below the list.
  const { mutate, isPending, isError } = useWorkspaceChange({
    change: (stopped: WorkspaceConnectorShare) =>
      updateWorkspaceConnectors(session, workspace.id, {
        remove: (share) => sameConnectorShare(share, stopped),
      }),
    onSuccess: (changed) => updateCachedWorkspace(session.queryClient, changed),
    failure: rendererCopy["workspace.settings.shared_accounts_failed"],
  });
  const shares = workspace.connectors.filter(({ source }) => !isShareableConnector(source));
  // Comes after the hooks, because React needs the same hooks to run in every render, including
  // those that show nothing.
  if (!workspace.isAdmin || shares.length === 0) return null;

  // The key is a JSON array so that its parts can't run together: "a" with "b c" and "a b" with
  // "c" would look the same if joined by spaces.
  return (
    <Stack ref={list} tabIndex={-1} gap="xs">
      <OptionGroup
        title={rendererCopy["workspace.shared.title"]}
        description={rendererCopy["workspace.settings.shared_accounts_admin"]({ name: workspace.name })}
      >
        {shares.map((share) => (
          <Row
            key={JSON.stringify([share.ownerId, share.source, share.handle])}
            title={sharedAppTitle(share.source)}
            detail={`${ownerNameOf(share, workspace)} · ${share.handle}`}
            action={
              <Button
                variant="secondary"
                size="small"
                disabled={isPending}
                focusableWhenDisabled
                onClick={() => mutate(share)}
              >
                {rendererCopy["workspace.connections.stop_sharing"]}
              </Button>
            }
          />
        ))}
      </OptionGroup>
      {isError && (
        <ValidationMessage>{rendererCopy["workspace.settings.shared_accounts_failed"]}</ValidationMessage>
      )}
    </Stack>
  );
}
