/*
 * Settles on one address, either picked from the known ones or typed by hand, and hands it to
 * onDone on submit. Two states feed it, the picked address and the typed one, and the button, the
 * submit and the picker work from them.
 */
import { useState } from "react";
import { useHoldDialogUnsaved } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { Text } from "@/renderer/design/foundation/typography/text";
import { WorkEmailPicker } from "@/renderer/pages/links/join-flow/work-email-picker";
import { OnboardingFooter, OnboardingStepLayout } from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{ emails: readonly string[]; onDone(email: string): void }>;

export function NewWorkspaceEmailStep({ emails, onDone }: Props) {
  const track = useTrackAction();
  // The first known address is picked from the start. With no known addresses nothing is picked,
  // and the typed one counts.
  const [selected, setSelected] = useState(emails[0] ?? "");
  const [other, setOther] = useState("");
  // A picked address wins over typed text, so the typed one is used only while selected is empty.
  const email = selected || other.trim();
  // Picking from the list isn't held as unsaved, but typed text is, even while a picked address
  // wins.
  useHoldDialogUnsaved(other.trim() !== "");

  function submit() {
    // Keeps onDone from getting an empty address, whichever way the form is submitted.
    if (email) onDone(email);
  }

  return (
    <OnboardingStepLayout screen="NewWorkspace" step="email">
      <FormStack onSubmit={track("continue", submit)}>
        <Stack gap="sm" align="center">
          <Heading>{rendererCopy["workspace.new.email_title"]}</Heading>
          <Text>{rendererCopy["workspace.new.email_detail"]}</Text>
        </Stack>
        <WorkEmailPicker
          choices={{ emails: [...emails] }}
          selected={selected}
          other={other}
          onSelect={setSelected}
          onOther={setOther}
        />
        <OnboardingFooter fullWidth>
          <Button type="submit" size="large" disabled={!email}>
            {rendererCopy["common.action.continue"]}
          </Button>
        </OnboardingFooter>
      </FormStack>
    </OnboardingStepLayout>
  );
}
