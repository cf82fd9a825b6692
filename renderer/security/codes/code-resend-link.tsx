/*
 * Shows one line that holds either the time left or a button, chosen by whether resendIn is above
 * 0. It keeps no time itself: the parent must pass a smaller number for the count to go on.
 */
import { TextButton } from "@/renderer/design/foundation/buttons/text-button";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import { Text } from "@/renderer/design/foundation/typography/text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { formatResendCountdown } from "@/renderer/platform/sign-in/sign-in-texts";
import styles from "./code-resend-link.module.css";
import { pressResend } from "./press-resend";

/**
 * disabled affects the button only, and the countdown shows regardless.
 */
type Props = Readonly<{ resendIn: number; disabled?: boolean; onResend(): void }>;

/** Counts down until another code may be sent, and then offers it. */
export function CodeResendLink({ resendIn, disabled, onResend }: Props) {
  // The swap's id has just two values, so it stays the same while the number counts down and
  // changes once, when the button takes over.
  return (
    <Text tone="tertiary" className={styles.line}>
      {rendererCopy["auth.phone.code.resend.prefix"]}{" "}
      <FadeSwap id={resendIn > 0 ? "waiting" : "ready"} className={styles.offer}>
        {resendIn > 0 ? (
          <AnimatedText variant="count">{formatResendCountdown(resendIn)}</AnimatedText>
        ) : (
          <TextButton disabled={disabled} onClick={pressResend(onResend)}>
            {rendererCopy["auth.phone.code.resend.ready"]}
          </TextButton>
        )}
      </FadeSwap>
    </Text>
  );
}
