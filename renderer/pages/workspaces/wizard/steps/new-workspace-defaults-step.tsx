/*
 * Holds a draft of the workspace's base defaults until the person saves or skips. Submitting sends
 * the draft through setBaseDefaults, and the record that comes back goes to onDone. A failed save
 * leaves the draft as it is and shows the message in the footer, so the same form can be sent
 * again.
 */
import { useState } from "react";
import { WorkspaceDefaultsEditor } from "@/renderer/access/workspace-defaults/workspace-defaults-editor";
import type { AccountSession } from "@/renderer/account/account-session";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { Text } from "@/renderer/design/foundation/typography/text";
import { OnboardingStepLayout, SkipContinueFooter } from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { useWorkspaceChange } from "@/renderer/pages/workspaces/use-workspace-change";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";

type Props = Readonly<{
  session: Pick<AccountSession, "api">;
  workspace: Workspace;
  /** Without a record the person has skipped it. */
  onDone(workspace?: Workspace): void;
}>;

export function NewWorkspaceDefaultsStep({ session, workspace, onDone }: Props) {
  const { id, name, baseDefaults } = workspace;
  // The workspace's defaults only seed the draft on the first render. A newer workspace prop
  // doesn't replace what the person has edited since.
  const [draft, setDraft] = useState(baseDefaults);
  const track = useTrackAction();
  const failure = rendererCopy["workspace.setup.defaults_step.save_failed"];
  const saving = useWorkspaceChange({
    failure,
    // The whole draft is sent, not the differences, and it is sent even when nothing was changed.
    change: () => clientFor(session.api, createWorkspacesApi).setBaseDefaults(id, draft),
    // The caller tells the two ways out apart by this argument: a save passes the updated record,
    // a skip passes nothing.
    onSuccess: (saved) => onDone(saved),
  });

  return (
    <OnboardingStepLayout screen="NewWorkspace" step="defaults" wide align="start">
      <FormStack onSubmit={track("continue", () => saving.mutate())}>
        <Stack gap="sm">
          <Heading>{rendererCopy["workspace.setup.defaults_step.title"]}</Heading>
          <Text>{rendererCopy["workspace.setup.defaults_step.detail"]({ name })}</Text>
        </Stack>
        <WorkspaceDefaultsEditor value={draft} onChange={setDraft} disabled={saving.isPending} />
        <SkipContinueFooter
          saving={saving.isPending}
          error={saving.isError ? failure : undefined}
          onSkip={() => onDone()}
        />
      </FormStack>
    </OnboardingStepLayout>
  );
}
