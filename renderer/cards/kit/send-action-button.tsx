/*
 * Turns a send phase into either a button or a status pill. The caller owns the phase and moves it
 * on after `onSend`; nothing here tracks the sending. Phases with a tone are outcomes and show as
 * a pill, while "send" and "sending" share one button, so it stays in place as its icon and label
 * change.
 */
import type { ReactNode } from "react";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { FadeSwap } from "@/renderer/design/foundation/content/fade-swap";
import {
  AlertIcon,
  CheckIcon,
  ClockIcon,
  InfoIcon,
  SendIcon,
} from "@/renderer/design/foundation/icons/icons";
import { ARRIVAL_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { StatusPill, type StatusTone } from "./status-pill";

/** "unknown" when nobody could learn whether it went out. */
export type SendPhase = "send" | "sending" | "sent" | "failed" | "unknown";

type Props = Readonly<{
  phase: SendPhase;
  onSend(): void;
  disabled?: boolean;
  /** The person has opened what it stands in, and may know the text already. */
  isAskedFor?: boolean;
  /** In place of the usual words. */
  labels?: Partial<Record<SendPhase, string>>;
}>;

const ICON = { size: 14 };

/**
 * The tone also decides the shape: giving one to "send" would replace the button with a pill that
 * can't be pressed. The labels are read once, when the module loads.
 */
const PHASES: Record<SendPhase, Readonly<{ icon: ReactNode; label: string; tone?: StatusTone }>> = {
  send: { icon: <SendIcon {...ICON} />, label: rendererCopy["common.action.send"] },
  sending: { icon: <ClockIcon {...ICON} />, label: rendererCopy["chat.tool.send.sending"] },
  sent: { icon: <CheckIcon {...ICON} />, label: rendererCopy["chat.tool.send.sent"], tone: "success" },
  failed: { icon: <AlertIcon {...ICON} />, label: rendererCopy["chat.tool.send.failed"], tone: "failure" },
  unknown: { icon: <InfoIcon {...ICON} />, label: rendererCopy["chat.tool.send.unknown"], tone: "caution" },
};

/** Sends what a card has prepared, and says what became of it. */
export function SendActionButton({ phase, onSend, disabled = false, isAskedFor = false, labels }: Props) {
  const { icon, label: usualLabel, tone } = PHASES[phase];
  // Falls back phase by phase: with labels of { sent: "Booked" }, "failed" keeps its usual words.
  const label = labels?.[phase] ?? usualLabel;
  if (tone) {
    return (
      <output>
        <StatusPill icon={icon} tone={tone}>
          {label}
        </StatusPill>
      </output>
    );
  }
  // While sending, the button is disabled yet focusable, so keyboard focus isn't lost midway. The
  // handler is dropped as well, so a second press can't send twice.
  const isSending = phase === "sending";
  return (
    <Button
      size="small"
      className={isAskedFor ? ARRIVAL_STYLES.seen : ARRIVAL_STYLES.read}
      disabled={disabled || isSending}
      focusableWhenDisabled={isSending}
      aria-busy={isSending}
      onClick={isSending ? undefined : onSend}
      leading={<FadeSwap id={phase}>{icon}</FadeSwap>}
    >
      <AnimatedText>{label}</AnimatedText>
    </Button>
  );
}
