import { useRef } from "react";
import { Dialog } from "@/renderer/design/composites/dialogs/dialog";
import { OnboardingStage } from "@/renderer/pages/onboarding/frame/onboarding-stage";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { NewWorkspaceFlowProps } from "./new-workspace-flow";
import { NewWorkspaceResume } from "./new-workspace-resume";

type Props = NewWorkspaceFlowProps & Readonly<{ open: boolean }>;

/** Creates a workspace and leads through its set-up. Whoever leaves in between goes on there the next time. */
export function NewWorkspaceDialog({ open, ...flow }: Props) {
  // The first control is the one that cancels.
  const stage = useRef<HTMLDivElement>(null);
  return (
    <Dialog
      open={open}
      onOpenChange={flow.onOpenChange}
      size="window"
      title={rendererCopy["workspace.new.title"]}
      initialFocus={stage}
    >
      <OnboardingStage ref={stage}>
        <NewWorkspaceResume {...flow} />
      </OnboardingStage>
    </Dialog>
  );
}
