/*
 * Lets a person choose a conversation hue as one step of a setup flow, with a preview, and saves
 * it only when they continue. The choice lives in local state until the form is submitted. Then
 * finish either saves it or, if it is the hue the workspace already has, goes straight on. Both
 * ways end in onDone, which gets the workspace for the next step.
 */
import { useState } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { OptionGroup } from "@/renderer/design/composites/fields/option-group";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { Text } from "@/renderer/design/foundation/typography/text";
import { OnboardingFooter, OnboardingStepLayout } from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { clientFor } from "@/renderer/platform/api/client-for";
import type { ThemeHue } from "@/renderer/platform/chat-colors";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import { createWorkspacesApi } from "@/renderer/platform/workspaces/workspaces-api";
import { ThemeHuePicker } from "@/renderer/transcript/bubbles/theme-hue-picker";
import { ThemePreview } from "@/renderer/transcript/bubbles/theme-preview";

type Props = Readonly<{
  session: Pick<AccountSession, "api">;
  workspace: Workspace;
  /** The flow's name in analytics. */
  screen: string;
  /**
   * Gets the workspace as saved, or the one passed in if there was nothing to save or the service
   * has no colours.
   */
  onDone(workspace: Workspace): void;
}>;

/** Of a flow that sets a workspace up: the colour in which its conversations start. */
export function WorkspaceColorStep({ session, workspace, screen, onDone }: Props) {
  const { api } = session;
  const track = useTrackAction();
  // The workspace's hue is only the starting value. A pick changes this state and the preview, but
  // sends nothing.
  const [hue, setHue] = useState(workspace.chatHue);
  // If the request fails, onDone isn't called: the step stays with the chosen hue, the footer
  // shows the error, and continuing again sends the same choice.
  const saving = useSingleMutation({
    run: async (chosen: ThemeHue) =>
      // A service without colours leaves the workspace as it is.
      (await clientFor(api, createWorkspacesApi).setChatHue(workspace.id, chosen)) ?? workspace,
    onSuccess: onDone,
  });

  function finish() {
    // The form can be submitted again while a save is running. Without this check, a second submit
    // could save twice or move the flow on twice.
    if (saving.isRunning()) return;
    // Continuing with the hue untouched, or changed and then changed back, needs no request.
    if (hue === workspace.chatHue) onDone(workspace);
    else saving.mutate(hue);
  }

  return (
    <OnboardingStepLayout step="color" screen={screen}>
      <FormStack onSubmit={track("continue", () => finish())}>
        <Stack gap="sm" align="center">
          <Heading>{rendererCopy["workspace.color.title"]}</Heading>
          <Text>{rendererCopy["workspace.color.detail"]({ name: workspace.name })}</Text>
        </Stack>
        <ThemePreview appearance={{ hue, finish: "flat" }} />
        <OptionGroup isChoice label={rendererCopy["workspace.color.label"]}>
          <ThemeHuePicker
            finish="flat"
            value={hue}
            disabled={saving.isPending}
            onValueChange={track("workspace_chat_color", setHue)}
          />
        </OptionGroup>
        <OnboardingFooter
          fullWidth
          error={saving.isError ? rendererCopy["workspace.color.save_failed"] : undefined}
        >
          <Button type="submit" size="large" loading={saving.isPending}>
            {rendererCopy["common.action.continue"]}
          </Button>
        </OnboardingFooter>
      </FormStack>
    </OnboardingStepLayout>
  );
}
