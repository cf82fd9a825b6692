import { useRef, useState } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { PRODUCT_GLASS_SCENE } from "@/renderer/glass/hero/scenes/brand-scenes";
import { completionErrorText } from "@/renderer/pages/onboarding/completion-error-text";
import {
  OnboardingFooter,
  OnboardingSecondaryButton,
  OnboardingStepLayout,
} from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { StepHero } from "@/renderer/pages/onboarding/frame/step-hero";
import type { CompleteStep } from "@/renderer/pages/onboarding/onboarding-host";
import type { NotificationAccess } from "@/renderer/platform/host/notifications";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { StepHeading } from "./step-parts";

type Props = Readonly<{
  permission: Pick<NotificationAccess, "access"> | undefined;
  allowsSkip: boolean;
  complete: CompleteStep;
}>;

export function NotificationsStep({ permission, allowsSkip, complete }: Props) {
  const track = useTrackAction();
  const [phase, setPhase] = useState<"asking" | "skipping">();
  const [error, setError] = useState<string>();
  const hasAsked = useRef(false);

  async function run(next: "asking" | "skipping"): Promise<void> {
    if (phase) return;
    setPhase(next);
    setError(undefined);
    if (next === "asking" && !hasAsked.current) {
      hasAsked.current = true;
      // Whatever the system or the person answers, if ever, the step is done. The settings have the rest.
      permission?.access(true).catch(() => {});
    }
    const outcome = await complete();
    setPhase(undefined);
    setError(completionErrorText(outcome));
  }

  return (
    <OnboardingStepLayout step="notifications" wide>
      <StepHero scene={PRODUCT_GLASS_SCENE} />
      <StepHeading title={rendererCopy["onboarding.notifications.title"]}>
        {rendererCopy["onboarding.notifications.description"]}
      </StepHeading>
      <OnboardingFooter
        fullWidth
        error={error}
        secondary={
          allowsSkip && (
            <OnboardingSecondaryButton
              label={rendererCopy["onboarding.connections.skip"]}
              disabled={phase !== undefined}
              onClick={track("skip", () => run("skipping"))}
            />
          )
        }
      >
        <Button
          size="large"
          morph
          loading={phase === "asking"}
          disabled={phase === "skipping"}
          onClick={track("continue", () => run("asking"))}
        >
          {rendererCopy["onboarding.notifications.turn_on"]}
        </Button>
      </OnboardingFooter>
    </OnboardingStepLayout>
  );
}
