// What the pages of the phone flow are made of.
import type { ReactNode } from "react";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { FormStack } from "@/renderer/design/composites/fields/form-stack";
import { Stack } from "@/renderer/design/composites/fields/stack";
import { Button, type ButtonProps } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { BackIcon } from "@/renderer/design/foundation/icons/icons";
import { SPACING } from "@/renderer/design/foundation/tokens/tokens";
import { Heading } from "@/renderer/design/foundation/typography/heading";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { formatResendCountdown } from "@/renderer/platform/sign-in/sign-in-texts";
import styles from "./flow-parts.module.css";

/**
 * What a page of the flow can fill in. `art` and `intro` may be left out; without `art` not even
 * its wrapper is rendered.
 */
type FormProps = Readonly<{
  art?: ReactNode;
  title: string;
  intro?: ReactNode;
  onSubmit(): void;
  children: ReactNode;
}>;

export function FlowForm({ art, title, intro, onSubmit, children }: FormProps) {
  // The wrapper drops whatever the form passes along, so `onSubmit` is called with no arguments,
  // as its type says.
  return (
    <FormStack gap="sm" className={styles.form} onSubmit={() => onSubmit()}>
      {art && <div className={styles.art}>{art}</div>}
      <Stack className={styles.header}>
        <Heading>{title}</Heading>
        {intro}
      </Stack>
      {children}
    </FormStack>
  );
}

/**
 * Submits the `FlowForm` around it, so the action belongs in the form's `onSubmit`, which pressing
 * Enter reaches too. `type`, `size` and `morph` come after the spread, so a caller can't override
 * them.
 */
export function FlowSubmitButton(props: ButtonProps) {
  return <Button {...props} type="submit" size="large" morph />;
}

/** A way aside, under the main button. */
export function FlowMinorButton(props: ButtonProps) {
  // Here the class is set after the spread as well: a `className` from the caller is replaced, not
  // merged.
  return <Button {...props} size="large" variant="tertiary" className={styles.minor} />;
}

type BackProps = Readonly<{ label?: string; disabled: boolean; onClick(): void }>;

/**
 * Unless told otherwise, the button offers to change the number, as fits the page after the phone
 * number. A page that goes back to something else passes its own label.
 */
export function FlowBackButton({
  label = rendererCopy["auth.phone.code.change_number"],
  disabled,
  onClick,
}: BackProps) {
  return (
    <IconButton
      variant="glass"
      size="large"
      label={label}
      tooltipSide="inline-end"
      disabled={disabled}
      className={styles.back}
      onClick={() => onClick()}
    >
      <BackIcon size={20} />
    </IconButton>
  );
}

/**
 * Counts down a wait, and folds away when none is left.
 */
export function WaitCountdown({ seconds }: Readonly<{ seconds: number }>) {
  // At zero there is no new text, but the last one is kept while the row closes. From 2 to 1 to 0
  // seconds, the text for 1 stays in the closing row. Before any wait there is no last text, hence
  // the empty string below.
  const text = useLastDefined(seconds > 0 ? formatResendCountdown(seconds) : undefined);
  return (
    <Reveal open={seconds > 0} gap={SPACING.sm}>
      <Text tone="tertiary" className={styles.countdown}>
        <AnimatedText variant="count">{text ?? ""}</AnimatedText>
      </Text>
    </Reveal>
  );
}

/**
 * Only an undefined message closes the row; an empty string would open it with nothing in it.
 */
export function FlowError({ message }: Readonly<{ message: string | undefined }>) {
  // Keeps the last message in place while the row closes, so that the text doesn't vanish before
  // its space does.
  const shown = useLastDefined(message);
  return (
    <Reveal open={message !== undefined} gap={SPACING.sm}>
      <ValidationMessage>{shown}</ValidationMessage>
    </Reveal>
  );
}
