import { type MouseEvent, type PointerEvent, useEffect, useRef } from "react";
import { answerOf, callButton } from "@/renderer/calls/buttons-in-reach";
import { CallLivePulse } from "@/renderer/calls/controls/call-live-pulse";
import { peopleCountText } from "@/renderer/calls/texts/call-status-texts";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { incomingCallActionLabels } from "@/renderer/calls/texts/incoming-call-texts";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { isStill } from "@/renderer/design/composites/events/is-still";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { AnswerCallIcon, CallIcon, CloseIcon, HangUpIcon } from "@/renderer/design/foundation/icons/icons";
import { Tooltip } from "@/renderer/design/foundation/overlays/tooltip";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { ARRIVAL_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./call-join-prompt.module.css";
import type { ThreadCallState } from "./thread-call-button";

type RingingThreadCall = Readonly<{
  line: string;
  /** Between two people. */
  isDirect: boolean;
}>;

type Props = Readonly<{
  threadId?: string | undefined;
  state: ThreadCallState;
  /** Joins the call, or answers it. */
  onJoin(): void;
  /** The thread's call while it rings here. */
  ringing?: RingingThreadCall | undefined;
  onDecline?: (() => void) | undefined;
}>;

/** Offers a thread's running or ringing call to whoever writes there. */
export function CallJoinPrompt({ threadId, state, onJoin, ringing, onDecline }: Props) {
  const track = useTrackAction();
  const offer = offerOf(state, ringing);
  const { line, isRinging } = useLastDefined(offer) ?? { line: "", isRinging: false };
  const isOpen = offer !== undefined;
  const isDeclinable = ringing !== undefined;
  const rang = useLastDefined(ringing);
  const { isDirect = true } = rang ?? {};
  return (
    <Reveal inline together open={isOpen}>
      <div
        inert={!isOpen}
        className={classNames(ARRIVAL_STYLES.seen, styles.prompt)}
        {...usePointedPresses(isOpen)}
      >
        <Tooltip label={line}>
          <Button
            {...callButton(answerOf(threadId))}
            variant="glass"
            aria-label={`${GROUP_CALL_COPY.join} · ${line}`}
            // As a group's call stops ringing, it slides to where “Ignore” was.
            className={classNames(styles.join, rang && !isDeclinable && ARRIVAL_STYLES.read)}
            leading={
              <span className={styles.icon}>
                {isRinging && <CallLivePulse />}
                {isRinging ? <AnswerCallIcon size={16} /> : <CallIcon size={16} />}
              </span>
            }
            onClick={track(isRinging ? "call_answer" : "call_join_composer", () => onJoin())}
          >
            {GROUP_CALL_COPY.join}
          </Button>
        </Tooltip>
        <Reveal inline open={isDeclinable} gap={8}>
          <IconButton
            variant="glass"
            size="large"
            disabled={!isDeclinable}
            label={incomingCallActionLabels(isDirect).decline}
            className={isDirect ? styles.decline : undefined}
            // Whoever writes goes on writing.
            onMouseDown={(event) => event.preventDefault()}
            onClick={track("call_decline", () => onDecline?.())}
          >
            {isDirect ? <HangUpIcon size={18} /> : <CloseIcon size={18} />}
          </IconButton>
        </Reveal>
      </div>
    </Reveal>
  );
}

/**
 * It comes where Send was, perhaps under a pointer that rests there. Whoever has written something by then means to send that,
 * until they have moved the pointer here.
 */
function usePointedPresses(isOpen: boolean) {
  const isPointedAt = useRef(false);
  const entry = useRef({ clientX: 0, clientY: 0 });
  useEffect(() => {
    if (!isOpen) isPointedAt.current = false;
  }, [isOpen]);
  return {
    onPointerEnter({ clientX, clientY }: PointerEvent) {
      entry.current = { clientX, clientY };
    },
    onPointerMove(event: PointerEvent) {
      if (!isStill(entry.current, event)) isPointedAt.current = true;
    },
    onClickCapture(event: MouseEvent) {
      const { pointerType } = event.nativeEvent as globalThis.PointerEvent;
      const isForSend = !isPointedAt.current && document.querySelector("form [type=submit]:enabled");
      if (pointerType === "mouse" && isForSend) event.stopPropagation();
    },
  };
}

function offerOf(state: ThreadCallState, ringing: RingingThreadCall | undefined) {
  if (ringing) return { line: ringing.line, isRinging: true };
  return state.kind === "join" ? { line: peopleCountText(state.count), isRinging: false } : undefined;
}
