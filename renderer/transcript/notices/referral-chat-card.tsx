import { createLogger } from "@/packages/log/logger";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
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
  const { mutate, isPending, isError } = useSingleMutation({
    run: async () => onOpen?.(messageId),
    onError: (error) => log.warning("Could not open the chat of an introduction", { error }),
  });
  const isUnavailable = state === "unavailable";

  return (
    <Button
      variant="tertiary"
      size="small"
      leading={!isUnavailable && !isError && <span aria-hidden>👋</span>}
      disabled={isUnavailable || !onOpen}
      loading={isPending}
      onClick={track("open_referral_chat", () => mutate())}
    >
      {isUnavailable
        ? rendererCopy["chat.referral.unavailable"]
        : isError
          ? rendererCopy["common.action.retry"]
          : rendererCopy["chat.referral.say_hello"]}
    </Button>
  );
}
