/*
 * Shows one workspace's sections in a window and decides which copy of the workspace they get.
 * Once the list has loaded, its entry replaces the workspace passed in, so a rename made elsewhere
 * shows here. If neither the list nor useKeptWorkspace has it any more, a notice takes the place
 * of the sections.
 */
import { useQuery } from "@tanstack/react-query";
import { useRef } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { useDialogClose } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { TitleBlock } from "@/renderer/design/composites/dialogs/title-block";
import { NavPane } from "@/renderer/design/composites/layout/nav-pane";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useKeptWorkspace } from "@/renderer/pages/workspaces/use-kept-workspace";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { workspacesQuery } from "@/renderer/platform/workspaces/workspace-queries";
import { WorkspaceSections, type WorkspaceSectionsProps } from "./workspace-sections";

type Props = Omit<WorkspaceSectionsProps, "currentEntry" | "isShown" | "onGone"> &
  Readonly<{ open: boolean; onOpenChange(open: boolean): void }>;

/** Where the members of a workspace look after it. Whoever may not change something still sees it. */
export function WorkspaceDialog({ open, onOpenChange, workspace, ...sections }: Props) {
  // A leave that is under way asks this when it ends. By then the dialog may be closed or show
  // another workspace, so the answer has to follow the present props.
  const isShown = useStableCallback((workspaceId: string) => open && workspaceId === workspace.id);
  const currentEntry = useRef<HTMLButtonElement>(null);
  const list = useQuery({ ...workspacesQuery(sections.session.workspaces), enabled: open });
  // The workspace passed in serves only until the list is there. After that, a missing entry means
  // that the person is no longer in it, and there is no fallback.
  const listed = list.data ? list.data.find(({ id }) => id === workspace.id) : workspace;
  // During the person's own leave, the list may lack the workspace before the answer comes. It is
  // kept here meanwhile, so that they aren't told their membership is unavailable.
  const current = useKeptWorkspace(workspace.id, listed);
  // Whoever leaves sees the workspace until the dialog has faded out.
  const shown = useLastDefined(open ? { workspace: current } : undefined);
  // The wrapping object tells an open dialog without a workspace from a closed one: the first
  // shows the notice, the second keeps what was last shown. The key remakes the sections for
  // another workspace, so that no draft or open question passes from one to the next.
  return (
    <Dialog
      open={open}
      onOpenChange={onOpenChange}
      title={(shown?.workspace ?? workspace).name}
      size="window"
      initialFocus={currentEntry}
    >
      {shown?.workspace ? (
        <WorkspaceSections
          key={workspace.id}
          {...sections}
          workspace={shown.workspace}
          isShown={isShown}
          onGone={() => onOpenChange(false)}
          currentEntry={currentEntry}
        />
      ) : (
        <MembershipUnavailable />
      )}
    </Dialog>
  );
}

/**
 * Has a close button of its own, since the sections aren't rendered beside it.
 */
function MembershipUnavailable() {
  const close = useDialogClose();
  const track = useTrackAction();
  return (
    <NavPane>
      <TitleBlock
        level={1}
        title={rendererCopy["workspace.membership.unavailable"]}
        actions={
          <Button onClick={track("close_workspace", close)}>{rendererCopy["common.action.close"]}</Button>
        }
      >
        {rendererCopy["workspace.membership.unavailable_detail"]}
      </TitleBlock>
    </NavPane>
  );
}
