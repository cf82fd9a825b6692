/*
 * Keeps track of which workspace dialog is open beside the account controls: the settings of one
 * workspace, or the setup of a new one. The controls only set `target` or `isCreating`.
 * `useOpenedDialog` turns each of these into the loaded dialog module, and a dialog is rendered
 * once its module is there. Both dialogs can then change the workspace selected in the window
 * through `select`.
 */
import { type ComponentProps, useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import { useOpenedDialog } from "@/renderer/pages/window-context/use-opened-dialog";
import type { HostSharing } from "@/renderer/platform/host/host";
import { onDemand } from "@/renderer/platform/on-demand";
import type { NewWorkspaceProgress } from "@/renderer/platform/settings/preferences";
import type { ObservableValue } from "@/renderer/platform/state/observable";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { AccountControls } from "./account-controls";
import type { WorkspaceSection } from "./settings/workspace-section";
import { savedProgressOfAccount } from "./wizard/saved-progress";

/**
 * Dynamic imports keep the code of both dialogs out of what this menu imports directly.
 */
const workspaceDialog = onDemand(() => import("./settings/workspace-dialog"));
const newWorkspaceDialog = onDemand(() => import("./wizard/new-workspace-dialog"));

/**
 * The two omitted props are supplied here: `session` is declared again below, and
 * `workspaceActions` is built in the render. The rest passes through as `controls`.
 */
type Props = Omit<ComponentProps<typeof AccountControls>, "session" | "workspaceActions"> &
  Readonly<{
    session: AccountSession;
    sharing: HostSharing;
    newWorkspaceProgress: ObservableValue<NewWorkspaceProgress | null>;
    onReviewWorkspace(workspaceId: string): void;
    /** The open chat may have gone with the workspace. */
    onLeaveWorkspace(): unknown;
  }>;

/**
 * Workspace and section are set together, and no target means that the settings are closed. The
 * workspace is the object handed over at the click.
 */
type SettingsTarget = Readonly<{ workspace: Workspace; section: WorkspaceSection }>;

/** The foot of the sidebar, with the dialogs about workspaces that it opens. */
export function AccountMenu(props: Props) {
  const { session, sharing, newWorkspaceProgress, onReviewWorkspace, onLeaveWorkspace, ...controls } = props;
  const { emails, select } = useWorkspaceScope();
  const [target, setTarget] = useState<SettingsTarget>();
  // Closing clears `target`, but the dialog still needs a workspace and a section to render while
  // its `open` is false.
  const shownTarget = useLastDefined(target);
  // Whoever was setting a workspace up goes on with it.
  const [isCreating, setCreating] = useState(
    () => savedProgressOfAccount(session, newWorkspaceProgress) !== undefined,
  );
  // The hook reports only open or closed and can't name a workspace, so opening keeps the present
  // target and closing drops it.
  const settings = useOpenedDialog(workspaceDialog, target !== undefined, (open) =>
    setTarget(open ? target : undefined),
  );
  const creation = useOpenedDialog(newWorkspaceDialog, isCreating, setCreating);

  return (
    <>
      <AccountControls
        {...controls}
        session={session}
        workspaceActions={{
          onNew: () => setCreating(true),
          onEdit: (workspace, section = "general") => setTarget({ workspace, section }),
          onReview: onReviewWorkspace,
        }}
      />
      {settings && shownTarget && (
        <settings.WorkspaceDialog
          session={session}
          open={target !== undefined}
          onOpenChange={() => setTarget(undefined)}
          workspace={shownTarget.workspace}
          initialSection={shownTarget.section}
          reservePresenter={sharing.reservePresenter}
          onLeaveWorkspace={onLeaveWorkspace}
          onOpenConnectors={() => {
            // Settings may be showing for a workspace that isn't the selected one, so it is
            // selected before the connectors open.
            setTarget(undefined);
            select(shownTarget.workspace.id);
            controls.onOpenConnectors();
          }}
        />
      )}
      {creation && (
        <creation.NewWorkspaceDialog
          {...{ session, emails }}
          open={isCreating}
          onOpenChange={setCreating}
          slack={{ session, reservePresenter: sharing.reservePresenter }}
          progress={newWorkspaceProgress}
          onOpenThread={controls.onOpenThread}
          onCreated={(workspaceId, openConnectors) => {
            // The new workspace is selected whether or not the person asked for its connectors.
            select(workspaceId);
            if (openConnectors) controls.onOpenConnectors();
          }}
        />
      )}
    </>
  );
}
