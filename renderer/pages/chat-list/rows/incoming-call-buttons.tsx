/*
 * Offers to answer or decline a ringing call from its row in the chat list. What is shown follows
 * a lingering copy of the call's directness and not the call itself, so the buttons can outlast
 * the ringing for as long as they fade. Each click is tracked and then handed to the row's own
 * action.
 */
import { answerOf, callButton, RINGING_CALL_KEY } from "@/renderer/calls/buttons-in-reach";
import { incomingCallActionLabels } from "@/renderer/calls/texts/incoming-call-texts";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { AnswerCallIcon, CloseIcon, HangUpIcon } from "@/renderer/design/foundation/icons/icons";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { ARRIVAL_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import type { ThreadRowCall } from "@/renderer/pages/chat-list/model/chat-list-row";
import styles from "./incoming-call-buttons.module.css";
import { useLingering } from "./use-lingering";

type Props = Readonly<{
  threadId: string;
  /** The chat's. */
  title: string;
  /**
   * It may be of another kind; just a ringing one brings up the buttons.
   */
  call: ThreadRowCall | undefined;
  /** There is room for both buttons. */
  full: boolean;
  /**
   * Without it there is no answer button, however much room there is.
   */
  onAnswer?(): void;
  /**
   * The decline button needs both this and `full`.
   */
  onDecline?(): void;
}>;

/** They fade out when the ringing ends. */
export function IncomingCallButtons({ threadId, title, call, full, onAnswer, onDecline }: Props) {
  const track = useTrackAction();
  // The hook is given a boolean while the call rings and undefined at other times, so the end of
  // the ringing is the change to undefined.
  const ringing = useLingering(call?.kind === "ringing" ? call.isDirect : undefined);
  const isDirect = ringing.shown;
  // False is a ringing call too, one that isn't direct, so the test is for undefined and not for
  // falsiness.
  if (isDirect === undefined) return null;

  // Taken from the lingering value, so the wording holds through the fade, when `call` may be
  // gone.
  const labels = incomingCallActionLabels(isDirect);
  return (
    // biome-ignore lint/a11y/useSemanticElements: A fieldset can't be laid out like this.
    <div
      role="group"
      aria-label={title}
      className={classNames(ARRIVAL_STYLES.seen, styles.buttons)}
      inert={ringing.isLeaving}
      onAnimationEnd={ringing.onAnimationEnd}
    >
      {full && onDecline && (
        <IconButton
          label={labels.decline}
          variant={isDirect ? "inverse" : "tint"}
          size="compact"
          data-destructive={isDirect || undefined}
          // Whoever writes goes on writing.
          onMouseDown={(event) => event.preventDefault()}
          onClick={track("call_decline", () => onDecline())}
        >
          {isDirect ? <HangUpIcon size={14} /> : <CloseIcon size={14} />}
        </IconButton>
      )}
      {onAnswer && (
        <IconButton
          // Without its name and the other button, it is no place to decide.
          {...(full && callButton(answerOf(threadId)))}
          label={labels.answer}
          aria-keyshortcuts={RINGING_CALL_KEY}
          shortcut={RINGING_CALL_KEY}
          variant="inverse"
          size="compact"
          className={styles.answer}
          onClick={track("call_answer", () => onAnswer())}
        >
          <AnswerCallIcon size={14} />
        </IconButton>
      )}
    </div>
  );
}
