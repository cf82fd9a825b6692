/*
 * Gathers the short notices about a call in a polite live region, so that screen readers announce
 * them without interrupting. Each text comes from the call's state or from the props, and a line
 * is open just as long as its text is defined.
 */
import { type GroupCallState, isInGroupCall } from "@/renderer/calls/records/group-call-state";
import {
  callStatusText,
  cameraErrorText,
  controlFailureText,
  endsInMinutesText,
} from "@/renderer/calls/texts/call-status-texts";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { useMinutesLeft } from "@/renderer/calls/texts/use-minutes-left";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import styles from "./group-call.module.css";

type Props = Readonly<{ state: GroupCallState; sharing: string | undefined; hasRoomFailed: boolean }>;

/** What a person needs to know besides what they see. */
export function CallStatusLines({ state, sharing, hasRoomFailed }: Props) {
  const { phase, endsAt, mutedByRoom, controlFailure, cameraError } = state;
  const minutes = useMinutesLeft(isInGroupCall(state) ? endsAt : undefined);
  const isSettled = phase === "connected" || phase === "connecting";
  const status = isSettled ? undefined : callStatusText(state);
  // A status takes the place of the countdown, as both share the first line. Comparing with
  // undefined lets 0 minutes still give a countdown.
  const countdown = !status && minutes !== undefined ? endsInMinutesText(minutes) : undefined;
  // Other camera errors get no line here, and a control failure goes before this one.
  const unavailableCamera = cameraError === "unavailable" ? cameraErrorText(cameraError) : undefined;
  return (
    <div aria-live="polite" className={styles.lines}>
      <StatusLine text={status ?? countdown} warns={countdown !== undefined} />
      <StatusLine text={mutedByRoom ? GROUP_CALL_COPY.mutedByRoom : undefined} />
      <StatusLine text={sharing} />
      <StatusLine text={hasRoomFailed ? GROUP_CALL_COPY.roomUnavailable : undefined} />
      <StatusLine text={controlFailureText(controlFailure) ?? unavailableCamera} warns />
    </div>
  );
}

type LineProps = Readonly<{ text: string | undefined; warns?: boolean }>;

function StatusLine({ text, warns = false }: LineProps) {
  // When a line closes, `text` is already undefined, so the last defined one is drawn instead of
  // an empty paragraph.
  const shown = useLastDefined(text);
  return (
    <Reveal open={text !== undefined}>
      <p data-warns={warns || undefined} className={styles.line}>
        <AnimatedText shimmer={!warns && shown?.endsWith("…") === true}>{shown ?? ""}</AnimatedText>
      </p>
    </Reveal>
  );
}
