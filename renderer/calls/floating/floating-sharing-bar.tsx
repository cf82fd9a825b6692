/*
 * Reminds a person that they are sharing their screen, and keeps the call's controls at hand. The
 * call's state is read from its store, boiled down to one note at most, and handed to the row
 * twice: as plain text in the label and as styled text in the status. The controls get the call
 * itself and act on it directly.
 */
import { callNotice, raisedHandsText } from "@/renderer/calls/status/call-status";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { useMinutesLeft } from "@/renderer/calls/texts/use-minutes-left";
import { AnimatedText } from "@/renderer/design/foundation/content/animated-text";
import { ScreenShareIcon } from "@/renderer/design/foundation/icons/icons";
import { useOwnerWindow } from "@/renderer/design/foundation/overlays/portal-container";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import { FloatingCallControls, type FloatingControlsProps } from "./floating-call-controls";
import { FloatingRow } from "./floating-row";
import styles from "./floating-sharing-bar.module.css";

type Props = Pick<FloatingControlsProps, "call" | "onExpand"> &
  Readonly<{
    /** Of the call's thread. */
    title: string;
  }>;

/** Stays in sight while others see this person's screen. */
export function FloatingSharingBar({ call, title, onExpand }: Props) {
  const state = useStore(call);
  const notice = callNotice(state, useMinutesLeft(state.endsAt, useOwnerWindow()));
  // As while the shared window is minimized. Only the others see that their picture stands still.
  const isPaused = state.participants.some(({ isLocal, screen }) => isLocal && screen?.isPaused);
  // The first that exists wins: a notice about the call, then raised hands, then the pause. When
  // Maya raises a hand during a pause and there is no notice, the bar names her and leaves out
  // "Paused".
  const note = notice ?? raisedHandsText(state) ?? (isPaused ? GROUP_CALL_COPY.screenPaused : undefined);
  // An empty title falls back too, which ?? would let through.
  const name = title || GROUP_CALL_COPY.title;
  const line = GROUP_CALL_COPY.sharingYourScreen;
  // The sharing line takes the place of the name, and the call's title moves down into the status.
  // The label holds both, as in "Lisbon weekend call, Sharing your screen · Paused".
  return (
    <FloatingRow
      label={rendererCopy["group_call.floating_label"]({
        title: name,
        status: note ? `${line} · ${note}` : line,
      })}
      picture={
        <span aria-hidden="true" className={styles.tile}>
          <ScreenShareIcon size={18} />
        </span>
      }
      name={line}
      status={
        <span className={styles.status}>
          <span className={textLineStyles.line}>{name}</span>
          {note && (
            <span className={classNames(textLineStyles.line, styles.note)}>
              {" · "}
              <AnimatedText shimmer={note.endsWith("…")}>{note}</AnimatedText>
            </span>
          )}
        </span>
      }
    >
      <FloatingCallControls call={call} look="sharing" onExpand={onExpand} />
    </FloatingRow>
  );
}
