// The pages around joining a workspace that only say something.
import { Stack } from "@/renderer/design/composites/fields/stack";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { CloseIcon } from "@/renderer/design/foundation/icons/icons";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { Text } from "@/renderer/design/foundation/typography/text";
import {
  OnboardingFooter,
  OnboardingPageFrame,
  OnboardingStepLayout,
} from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type ScreenProps = Readonly<{
  /** Names it in analytics, with `step`. */
  screen: string;
  step: string;
  title: string;
  /**
   * When this is left out, the heading stands alone.
   */
  detail?: string;
  action: string;
  onAction(): void;
  /**
   * Without it the frame has no cancel button, as in `JoinRequestSentScreen`.
   */
  onCancel?(): void;
}>;

/**
 * Sets a heading, an optional line and a single button into the onboarding frame. It keeps no
 * state: what happens next is up to the handlers. `onAction` is called through an arrow, so it
 * gets no click event as an argument.
 */
export function JoinStepScreen({ screen, step, title, detail, action, onAction, onCancel }: ScreenProps) {
  return (
    <OnboardingPageFrame action={onCancel && <JoinCancelButton onClick={onCancel} />}>
      <OnboardingStepLayout screen={screen} step={step}>
        <Stack gap="sm">
          <Heading>{title}</Heading>
          {detail && <Text>{detail}</Text>}
        </Stack>
        <OnboardingFooter>
          <Button size="large" onClick={() => onAction()}>
            {action}
          </Button>
        </OnboardingFooter>
      </OnboardingStepLayout>
    </OnboardingPageFrame>
  );
}

/**
 * Tells somebody that their request to join is on its way. It fixes the words and the analytics
 * names of `JoinStepScreen` and passes no `onCancel`, so the button is the only way on from here.
 */
export function JoinRequestSentScreen({ onDone }: Readonly<{ onDone(): void }>) {
  return (
    <JoinStepScreen
      screen="WorkspaceJoinLink"
      step="requested"
      title={rendererCopy["workspace.join.request_sent"]}
      detail={rendererCopy["workspace.link.request_detail"]}
      action={rendererCopy["common.action.done"]}
      onAction={onDone}
    />
  );
}

/**
 * Shows only an icon, so the label is what names the button to a screen reader. The handler is
 * called without the click event.
 */
export function JoinCancelButton({ disabled, onClick }: Readonly<{ disabled?: boolean; onClick(): void }>) {
  return (
    <IconButton label={rendererCopy["common.action.cancel"]} disabled={disabled} onClick={() => onClick()}>
      <CloseIcon size={18} />
    </IconButton>
  );
}
