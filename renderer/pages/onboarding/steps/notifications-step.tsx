/*
 * Offers to turn on notifications and completes the step without waiting for the system's answer.
 * Both buttons run one mutation: its variable tells which was pressed, and its result is the
 * completion's outcome, from which the footer takes its error.
 */
import { useRef } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { PRODUCT_GLASS_SCENE } from "@/renderer/glass/hero/scenes/brand-scenes";
import { completionErrorText } from "@/renderer/pages/onboarding/completion-error-text";
import {
  OnboardingFooter,
  OnboardingSkipButton,
  OnboardingStepLayout,
} from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { StepHero } from "@/renderer/pages/onboarding/frame/step-hero";
import type { CompleteStep } from "@/renderer/pages/onboarding/onboarding-host";
import type { NotificationAccess } from "@/renderer/platform/host/notifications";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import { StepHeading } from "./step-parts";

type Props = Readonly<{
  /**
   * May be `undefined`; the main button then completes the step without asking.
   */
  permission: Pick<NotificationAccess, "access"> | undefined;
  allowsSkip: boolean;
  complete: CompleteStep;
}>;

export function NotificationsStep({ permission, allowsSkip, complete }: Props) {
  const track = useTrackAction();
  // Outlives a failed completion, so pressing again only completes and does not ask a second time.
  const hasAsked = useRef(false);
  const { mutate, isPending, variables, data } = useSingleMutation({
    run(choice: "ask" | "skip") {
      if (choice === "ask" && !hasAsked.current) {
        // Set before the call, so it holds whether the request is granted, rejected or left open.
        hasAsked.current = true;
        // Whatever the system or the person answers, if ever, the step is done. The settings have the rest.
        permission?.access(true).catch(() => {});
      }
      return complete();
    },
  });

  // While the mutation runs, `variables` names the choice: "ask" shows the main button as loading,
  // and "skip" disables it. The skip button is disabled in both cases.
  return (
    <OnboardingStepLayout step="notifications" wide>
      <StepHero scene={PRODUCT_GLASS_SCENE} />
      <StepHeading title={rendererCopy["onboarding.notifications.title"]}>
        {rendererCopy["onboarding.notifications.description"]}
      </StepHeading>
      <OnboardingFooter
        fullWidth
        error={completionErrorText(data)}
        secondary={allowsSkip && <OnboardingSkipButton disabled={isPending} onSkip={() => mutate("skip")} />}
      >
        <Button
          size="large"
          morph
          loading={isPending && variables === "ask"}
          disabled={isPending && variables === "skip"}
          onClick={track("continue", () => mutate("ask"))}
        >
          {rendererCopy["onboarding.notifications.turn_on"]}
        </Button>
      </OnboardingFooter>
    </OnboardingStepLayout>
  );
}
