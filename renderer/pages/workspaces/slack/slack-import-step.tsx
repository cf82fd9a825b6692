// What the steps of the import are made of, in the settings and in the set-up of a new workspace.
import { createContext, type ReactNode, use, useLayoutEffect, useRef } from "react";
import { DialogFrameContext } from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { focusElement, isFocusLost } from "@/renderer/design/composites/dialogs/focus";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { Row } from "@/renderer/design/composites/fields/row";
import { Spinner } from "@/renderer/design/composites/fields/spinner";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { PageHeader } from "@/renderer/design/foundation/typography/page-header";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import {
  OnboardingFooter,
  OnboardingSecondaryButton,
} from "@/renderer/pages/onboarding/frame/onboarding-frame";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./slack-import-step.module.css";

/** Whether the import is a page of the workspace's settings, and not a step on the way to a new workspace. */
export const SlackImportStandaloneContext = createContext(false);

type StepProps = Readonly<{ title: string; detail: string; onSubmit?(): void; children: ReactNode }>;

export function SlackImportStep({ title, detail, onSubmit, children }: StepProps) {
  const step = useRef<HTMLFormElement>(null);
  // The last step may have been left at its end.
  useLayoutEffect(() => {
    step.current?.scrollIntoView();
  }, []);
  useLayoutEffect(() => {
    // It went with the button that was pressed, here or in the last step.
    if (isFocusLost(document)) focusElement(step.current);
  });

  return (
    <FormStack
      ref={step}
      tabIndex={-1}
      aria-label={title}
      className={styles.step}
      onSubmit={() => onSubmit?.()}
    >
      <SlackImportStepHeader title={title} detail={detail} />
      {children}
    </FormStack>
  );
}

function SlackImportStepHeader({ title, detail }: Pick<StepProps, "title" | "detail">) {
  if (use(SlackImportStandaloneContext)) return <PageHeader intro={detail}>{title}</PageHeader>;
  return (
    <Stack gap="sm">
      <Heading>{title}</Heading>
      <Text>{detail}</Text>
    </Stack>
  );
}

type StepAction = Readonly<{ label: string; disabled?: boolean; loading?: boolean; onClick?(): void }>;

type FooterProps = Readonly<{
  error?: string;
  secondary?: StepAction;
  /** Submits the step unless it has its own `onClick`. */
  primary?: StepAction;
}>;

export function SlackImportStepFooter({ error, secondary, primary }: FooterProps) {
  const isStandalone = use(SlackImportStandaloneContext);
  const primaryButton = primary && (
    <Button
      {...buttonProps(primary)}
      type={primary.onClick ? "button" : "submit"}
      size={isStandalone ? "regular" : "large"}
    />
  );
  if (isStandalone) {
    return (
      <Stack gap="sm">
        <ValidationMessage>{error}</ValidationMessage>
        <ButtonRow primary={primaryButton}>
          {secondary && <Button {...buttonProps(secondary)} variant="secondary" />}
        </ButtonRow>
      </Stack>
    );
  }
  return (
    <OnboardingFooter
      fullWidth
      error={error}
      secondary={secondary && <OnboardingSecondaryButton {...secondary} />}
    >
      {primaryButton}
    </OnboardingFooter>
  );
}

const buttonProps = ({ label, ...button }: StepAction) => ({ ...button, children: label });

/** Leaves the import. What the service has of it waits there. */
export function useSkipAction(onDone: () => void): StepAction {
  const isStandalone = use(SlackImportStandaloneContext);
  const { request } = use(DialogFrameContext);
  const track = useTrackAction();
  return {
    label: rendererCopy[isStandalone ? "common.action.cancel" : "common.action.skip"],
    onClick: track("skip_import", () => request(onDone)),
  };
}

export function LoadingRow({ children }: Readonly<{ children: string }>) {
  return <Row leading={<Spinner size={18} />} title={children} />;
}
