/*
 * Renders the onboarding step in which a person copies a prompt for another assistant and then
 * moves on. `useAssistantImport` supplies the state of the import and the copy action, while a
 * separate mutation runs `complete` for both Continue and Skip. The `copied` flag switches the
 * whole screen at once: hero, heading, main button and secondary button. Before a copy the footer
 * offers copying and, where allowed, skipping; afterwards it offers continuing and copying again.
 */
import { useMutation } from "@tanstack/react-query";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { unlessDoubleClick } from "@/renderer/design/foundation/buttons/unless-double-click";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ASSISTANTS_GLASS_SCENE } from "@/renderer/glass/hero/scenes/assistants-glass-scene";
import { completionErrorText } from "@/renderer/pages/onboarding/completion-error-text";
import {
  OnboardingFooter,
  OnboardingSkipButton,
  OnboardingStepLayout,
} from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { StepHero } from "@/renderer/pages/onboarding/frame/step-hero";
import type { CompleteStep } from "@/renderer/pages/onboarding/onboarding-host";
import { StepHeading } from "@/renderer/pages/onboarding/steps/step-parts";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import { clientFor } from "@/renderer/platform/api/client-for";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./assistant-import.module.css";
import { type AssistantImport, createAssistantImportsApi } from "./assistant-imports-api";
import { CopyAgainButton, CopyGlyph } from "./copy-again-button";
import { useAssistantImport } from "./use-assistant-import";

type Props = Readonly<{ api: ApiClient; allowsSkip: boolean; complete: CompleteStep }>;

/** Lets a person bring what another assistant knows about them. */
export function AssistantImportStep({ api, allowsSkip, complete }: Props) {
  const track = useTrackAction();
  const { status, copied, recopied, recopies, failed, copy } = useAssistantImport(
    clientFor(api, createAssistantImportsApi),
  );
  // The step reads its result from `completion.data`, so `complete` has to report a problem
  // through the value it resolves with. A rejection leaves `data` undefined.
  const completion = useMutation({ mutationFn: complete });
  const finish = () => completion.mutate();
  const isBusy = completion.isPending;
  // A problem with completing the step hides one with the import, because the right side counts
  // only when `completionErrorText` gives null or undefined.
  const error =
    completionErrorText(completion.data) ??
    (failed ? rendererCopy["assistant_import.error.unavailable"] : undefined);

  // Both main buttons are a `Button` in the same place, so React keeps one instance and changes
  // its props when `copied` flips. Continue thus appears under the pointer that has just pressed
  // copy, hence `unlessDoubleClick` on it. The heading does the opposite: its key changes, so a
  // new one is mounted.
  return (
    <OnboardingStepLayout step="assistant_import">
      <StepHero scene={ASSISTANTS_GLASS_SCENE} alternate={copied} />
      <StepHeading
        key={copied ? "copied" : "open"}
        title={
          <span aria-live="polite" className={styles.title}>
            {rendererCopy[copied ? "assistant_import.confirmation.title" : "assistant_import.title"]}
            {copied && <CopyGlyph size={24} checked />}
          </span>
        }
      >
        {rendererCopy[copied ? "assistant_import.confirmation.description" : "assistant_import.description"]}
      </StepHeading>
      <ImportStatusLine status={status} />
      <OnboardingFooter error={error} secondary={secondary()}>
        {copied ? (
          <Button size="large" morph loading={isBusy} onClick={unlessDoubleClick(track("continue", finish))}>
            {rendererCopy["assistant_import.action.continue"]}
          </Button>
        ) : (
          <Button
            size="large"
            morph
            leading={<CopyGlyph size={22} />}
            disabled={isBusy}
            onClick={track("copy_prompt", copy)}
          >
            {rendererCopy["assistant_import.action.copy_prompt"]}
          </Button>
        )}
      </OnboardingFooter>
    </OnboardingStepLayout>
  );

  // Once the prompt is copied, Skip is gone even where skipping is allowed. Without a copy and
  // without `allowsSkip` the result is `false`.
  function secondary() {
    if (copied) {
      return (
        <CopyAgainButton
          recopied={recopied}
          recopies={recopies}
          disabled={isBusy}
          onCopy={track("copy_prompt", copy)}
        />
      );
    }
    return allowsSkip && <OnboardingSkipButton disabled={isBusy} onSkip={finish} />;
  }
}

/**
 * Stays silent until there is news: no record yet and "open" both show nothing. "expired" and
 * "revoked" share one text, and a status unknown to the schema arrives here as "expired" too.
 */
function ImportStatusLine({ status }: Readonly<{ status: AssistantImport["status"] | undefined }>) {
  if (!status || status === "open") return null;
  const isReceived = status === "submitted";
  return (
    <Text tone="tertiary" role="status" className={isReceived ? styles.received : undefined}>
      {rendererCopy[isReceived ? "assistant_import.status.received" : "assistant_import.status.expired"]}
    </Text>
  );
}
