import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { TextRow } from "@/renderer/transcript/rows/transcript-row";
import type { TranscriptActions } from "@/renderer/transcript/transcript-actions";
import styles from "./referral-chat-card.module.css";

const log = createLogger("conversation");

type Referral = NonNullable<TextRow["referral"]>;
type OnOpen = TranscriptActions["onOpenReferralChat"];

/** Someone whom the assistant introduces, and the way to a chat with them. */
export function ReferralChatCard({
  action,
  text,
  onOpen,
}: Readonly<{ action: Referral; text: string; onOpen?: OnOpen }>) {
  const { displayName, referralId, avatarUrl } = action;
  return (
    <div className={styles.card}>
      <div className={styles.person}>
        <Avatar src={avatarUrl} name={displayName} seed={referralId} size={56} />
        <p dir="auto" className={styles.text}>
          {text}
        </p>
      </div>
      <ReferralHelloButton action={action} onOpen={onOpen} />
    </div>
  );
}

function ReferralHelloButton({
  action: { messageId, state },
  onOpen,
}: Readonly<{ action: Referral; onOpen?: OnOpen }>) {
  const track = useTrackAction();
  const [phase, setPhase] = useState<"ready" | "busy" | "failed">("ready");
  const isUnavailable = state === "unavailable";

  async function open() {
    setPhase("busy");
    try {
      await onOpen?.(messageId);
      setPhase("ready");
    } catch (error) {
      log.warning("Could not open the chat of an introduction", { error });
      setPhase("failed");
    }
  }

  return (
    <Button
      variant="tertiary"
      size="small"
      leading={!isUnavailable && phase !== "failed" && <span aria-hidden>👋</span>}
      disabled={isUnavailable || !onOpen}
      loading={phase === "busy"}
      onClick={track("open_referral_chat", open)}
    >
      {isUnavailable
        ? rendererCopy["chat.referral.unavailable"]
        : phase === "failed"
          ? rendererCopy["common.action.retry"]
          : rendererCopy["chat.referral.say_hello"]}
    </Button>
  );
}
