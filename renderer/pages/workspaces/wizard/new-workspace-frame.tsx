/*
 * Puts a page of the set-up into the onboarding frame, with a button to cancel it. Without a
 * workspace name the button closes the dialog at once; with one it opens a confirmation, and only
 * confirming calls onStop. The button is disabled while the surrounding dialog can't be dismissed.
 */
import { type ReactNode, use, useState } from "react";
import { DialogFrameContext } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { CloseIcon } from "@/renderer/design/foundation/icons/icons";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { OnboardingPageFrame } from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{
  /**
   * The share of steps reached, such as 3/7. Left out while a saved workspace is still loading.
   */
  progress?: number;
  /** That of the workspace, once there is one. It stays, so the person is asked before they stop. */
  name?: string;
  /**
   * Runs only after the confirmation, so it needs a name as well. Closing without a name skips it,
   * which is why somebody who cancels while a saved workspace loads keeps their progress.
   */
  onStop?(): void;
  children: ReactNode;
}>;

export function NewWorkspaceFrame({ progress, name, onStop, children }: Props) {
  const { dismissible, close } = use(DialogFrameContext);
  // Matters only with a name, since the confirmation isn't rendered without one.
  const [isAsking, setAsking] = useState(false);
  const track = useTrackAction();
  return (
    <OnboardingPageFrame
      progress={progress}
      action={
        <IconButton
          label={rendererCopy["workspace.setup.cancel"]}
          tooltipSide="bottom"
          disabled={!dismissible}
          onClick={track("cancel_setup", () => (name === undefined ? close() : setAsking(true)))}
        >
          <CloseIcon size={18} />
        </IconButton>
      }
    >
      {children}
      {name !== undefined && (
        <ConfirmDialog
          open={isAsking}
          onOpenChange={setAsking}
          destructive={false}
          title={rendererCopy["workspace.setup.stop.title"]({ name })}
          description={rendererCopy["workspace.setup.stop.description"]({ name })}
          confirmLabel={rendererCopy["workspace.setup.stop.confirm"]}
          cancelLabel={rendererCopy["workspace.setup.stop.cancel"]}
          onConfirm={() => onStop?.()}
        />
      )}
    </OnboardingPageFrame>
  );
}
