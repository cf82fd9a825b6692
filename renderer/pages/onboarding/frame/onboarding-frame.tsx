// The look and the behaviour of every flow that leads a new or joining person step by step.
import {
  type ComponentProps,
  type CSSProperties,
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
} from "react";
import { focusElement } from "@/renderer/design/composites/dialogs/focus";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { useKeysStay } from "@/renderer/design/composites/dialogs/use-keys-stay";
import { SectionLevelContext } from "@/renderer/design/composites/fields/section-heading";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { ButtonRow } from "@/renderer/design/foundation/buttons/button-row";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { SharedTransition } from "@/renderer/design/foundation/motion/shared-transition";
import { SwapTransition } from "@/renderer/design/foundation/motion/swap-transition";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { VISUALLY_HIDDEN_STYLE, WINDOW_TOP_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { SPACING } from "@/renderer/design/foundation/tokens/tokens";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./onboarding-frame.module.css";
import { OnboardingStageContext } from "./onboarding-stage";

/** What analytics call the steps. */
const ONBOARDING_STEP_SCREENS: Readonly<Partial<Record<string, string>>> = {
  phone: "phone_link",
  connections: "gmail_connect",
  email_connectors: "gmail_connect",
  passkey: "passkey",
  name: "name",
  avatar: "avatar",
  assistant_import: "assistant_import",
  connectors: "connectors",
  notifications: "notifications",
};

/** Whether a frame around already draws the page and its header. */
const OnboardingFrameContext = createContext(false);

type FrameProps = Readonly<{
  /** From 0 to 1. Without it there is no bar. */
  progress?: number;
  /** At the end of the header. */
  action?: ReactNode;
  children: ReactNode;
}>;

export function OnboardingPageFrame({ progress, action, children }: FrameProps) {
  return (
    <Page progress={progress} action={action} isArriving>
      <OnboardingFrameContext value={true}>{children}</OnboardingFrameContext>
    </Page>
  );
}

type StepProps = Readonly<{
  /** Names the step. With another one, the column makes way for the next. */
  step: string;
  /** Drawn only where no frame does it. */
  progress?: number;
  wide?: boolean | "grid";
  align?: "center" | "start";
  screen?: string;
  children: ReactNode;
}>;

/** The column of one step. */
export function OnboardingStepLayout({
  step,
  progress,
  wide = false,
  align = "center",
  screen = "Onboarding",
  children,
}: StepProps) {
  const isFramed = useContext(OnboardingFrameContext);
  const stepId = screen === "Onboarding" ? ONBOARDING_STEP_SCREENS[step] : step;
  const column = useRef<HTMLDivElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the last step may have been left at its end.
  useLayoutEffect(() => {
    const own = column.current;
    own?.closest(`.${styles.page}`)?.scrollIntoView();
    return () => {
      // A dialog would take back a focus that went with the step, but a frame late: from what has it by then.
      if (own?.contains(document.activeElement)) focusElement(own.parentElement?.closest("[tabindex]"));
    };
  }, [step]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each step takes over from the one before.
  useEffect(() => {
    // The focus went with the button that was pressed, and fell to the body or to the dialog around. From here it
    // reaches the new step's first control.
    if (document.activeElement?.contains(column.current)) column.current?.focus({ preventScroll: true });
  }, [step]);

  const content = (
    <SwapTransition key={step} swap="step">
      <div
        ref={column}
        tabIndex={-1}
        className={styles.column}
        data-wide={wide || undefined}
        data-align={align}
      >
        <SectionLevelContext value={2}>{children}</SectionLevelContext>
      </div>
    </SwapTransition>
  );
  return (
    <AnalyticsScreen name={screen} properties={stepId ? { step_id: stepId } : undefined}>
      {isFramed ? content : <Page progress={progress}>{content}</Page>}
    </AnalyticsScreen>
  );
}

type FooterProps = Readonly<{
  error?: string;
  /** Beside the primary action. */
  secondary?: ReactNode;
  fullWidth?: boolean;
  /** The primary action. */
  children?: ReactNode;
}>;

/** The last part of a step's form. It stays in view while a long step scrolls. */
export function OnboardingFooter({ error, secondary, fullWidth = false, children }: FooterProps) {
  const shownError = useLastDefined(error || undefined);
  return (
    <div className={styles.footer} data-full-width={fullWidth || undefined}>
      <Reveal open={!!error} gap={SPACING.sm} className={styles.error}>
        <ValidationMessage>{shownError}</ValidationMessage>
      </Reveal>
      <ButtonRow fill primary={children && <div className={styles.button}>{children}</div>}>
        {secondary && (
          <SharedTransition name="onboarding-secondary-action" part="accessory">
            <div className={styles.button}>{secondary}</div>
          </SharedTransition>
        )}
      </ButtonRow>
    </div>
  );
}

type SkipContinueProps = Readonly<{ error?: string; saving: boolean; onSkip?(): void }>;

export function SkipContinueFooter({ error, saving, onSkip }: SkipContinueProps) {
  return (
    <OnboardingFooter
      fullWidth
      error={error}
      secondary={onSkip && <OnboardingSkipButton disabled={saving} onSkip={onSkip} />}
    >
      <Button type="submit" size="large" loading={saving}>
        {rendererCopy["common.action.continue"]}
      </Button>
    </OnboardingFooter>
  );
}

type SkipButtonProps = Pick<SecondaryButtonProps, "loading" | "disabled"> & Readonly<{ onSkip(): void }>;

export function OnboardingSkipButton({ onSkip, ...button }: SkipButtonProps) {
  const track = useTrackAction();
  return (
    <OnboardingSecondaryButton
      {...button}
      label={rendererCopy["onboarding.connections.skip"]}
      onClick={track("skip", () => onSkip())}
    />
  );
}

type SecondaryButtonProps = Pick<ComponentProps<typeof Button>, "loading" | "disabled" | "onClick"> &
  Readonly<{ label: string }>;

export function OnboardingSecondaryButton({ label, ...button }: SecondaryButtonProps) {
  return (
    <Button {...button} focusableWhenDisabled variant="secondary" size="large">
      {label}
    </Button>
  );
}

function Page({
  progress,
  action,
  isArriving = false,
  children,
}: FrameProps & Readonly<{ isArriving?: boolean }>) {
  const Element = useContext(OnboardingStageContext) ? "section" : "main";
  return (
    <Element
      className={classNames(styles.page, WINDOW_TOP_STYLE)}
      data-arriving={isArriving || undefined}
      {...useKeysStay()}
    >
      <header className={styles.header}>
        {progress !== undefined && <OnboardingProgressBar progress={progress} />}
        {action && <div className={styles.action}>{action}</div>}
      </header>
      {children}
    </Element>
  );
}

function OnboardingProgressBar({ progress }: Readonly<{ progress: number }>) {
  const share = Math.min(1, Math.max(0, progress));
  return (
    <div className={styles.track}>
      <progress
        max={100}
        value={Math.round(share * 100)}
        aria-label={rendererCopy["onboarding.progress"]}
        className={VISUALLY_HIDDEN_STYLE}
      />
      <div aria-hidden className={styles.fill} style={{ "--share": share } as CSSProperties} />
    </div>
  );
}
