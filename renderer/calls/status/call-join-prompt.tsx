import { type MouseEvent, useEffect, useRef, useState } from "react";
import { flushSync } from "react-dom";
import { answerOf, callButton, RINGING_CALL_KEY } from "@/renderer/calls/buttons-in-reach";
import { CallLivePulse } from "@/renderer/calls/controls/call-live-pulse";
import { peopleCountText } from "@/renderer/calls/texts/call-status-texts";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { useDebouncedValue } from "@/renderer/design/foundation/hooks/use-debounced-value";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { AnswerCallIcon, CallIcon, HangUpIcon } from "@/renderer/design/foundation/icons/icons";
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
  const isOpen = useUnlessSending(offer !== undefined);
  const isDeclinable = ringing?.isDirect === true;
  return (
    <Reveal inline together open={useKeptPlace(isOpen)}>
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
            className={styles.join}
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
        <Reveal inline open={useKeptPlace(isDeclinable)} gap={8}>
          <IconButton
            variant="glass"
            size="large"
            disabled={!isDeclinable}
            label={GROUP_CALL_COPY.decline}
            className={styles.decline}
            // Whoever writes goes on writing.
            onMouseDown={(event) => event.preventDefault()}
            onClick={track("call_decline", () => onDecline?.())}
          >
            <HangUpIcon size={18} />
          </IconButton>
        </Reveal>
      </div>
    </Reveal>
  );
}

/** By then, whoever was about to press a button has pressed or seen that it is gone. */
const KEPT_MS = 400;

/** What goes by itself keeps its place for a moment: a hand on its way there would meet what slides into it. */
function useKeptPlace(isThere: boolean): boolean {
  return useDebouncedValue(isThere, KEPT_MS) || isThere;
}

/** Nobody sees that a call has come, and is there with the pointer, within it. */
const NOTICE_MS = 1000;

/**
 * It can come under a pointer that rests where Send was, or that is on its way there. Who has written something by then
 * means to send that, unless they have moved the pointer here and seen what it is.
 */
function usePointedPresses(isOpen: boolean) {
  const isPointedAt = useRef(false);
  const openedAt = useRef(0);
  useEffect(() => {
    if (isOpen) openedAt.current = Date.now();
    else isPointedAt.current = false;
  }, [isOpen]);
  return {
    onPointerMove() {
      isPointedAt.current = true;
    },
    onClickCapture(event: MouseEvent) {
      const { pointerType } = event.nativeEvent as PointerEvent;
      const isMeant = isPointedAt.current && Date.now() - openedAt.current > NOTICE_MS;
      const isForSend = !isMeant && document.querySelector("form [type=submit]:enabled");
      if (pointerType === "mouse" && isForSend) event.stopPropagation();
    },
  };
}

const LOOK_EVERY_MS = 250;

/**
 * The prompt comes where Send was, and waits while a message is about to be sent there. Any other button can have a
 * pointer that nobody moves: whoever has just asked for a call has left it on the microphone, which took Send's place.
 */
function useUnlessSending(isOffered: boolean): boolean {
  const [isOpen, setOpen] = useState(isOffered);
  if (isOpen && !isOffered) setOpen(false);
  const isWaiting = isOffered && !isOpen;
  useEffect(() => {
    if (!isWaiting) return;
    const look = () => document.querySelector("form [type=submit]:enabled:hover") ?? setOpen(true);
    look();
    // Send also falls asleep under a pointer that rests.
    const timer = setInterval(look, LOOK_EVERY_MS);
    // The key is about to look for the button.
    const onKey = ({ key }: KeyboardEvent) => key === RINGING_CALL_KEY && flushSync(() => setOpen(true));
    addEventListener("keydown", onKey, { capture: true });
    return () => {
      clearInterval(timer);
      removeEventListener("keydown", onKey, { capture: true });
    };
  }, [isWaiting]);
  return isOpen;
}

function offerOf(state: ThreadCallState, ringing: RingingThreadCall | undefined) {
  if (ringing) return { line: ringing.line, isRinging: true };
  return state.kind === "join" ? { line: peopleCountText(state.count), isRinging: false } : undefined;
}
