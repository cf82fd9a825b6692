import type { ReactNode } from "react";
import type { CallWindowClickArea, CallWindowSize } from "@/packages/desktop-contract/call-window";
import { type RingingCall, RingingCard } from "@/renderer/calls/controls/ringing-card";
import type { AudioDeviceChoices } from "@/renderer/calls/devices/use-audio-device-choices";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { AnalyticsScreen } from "@/renderer/design/foundation/analytics/analytics-screen";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { ARRIVAL_STYLES, SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import styles from "./floating-call.module.css";
import { FloatingCallCapsule } from "./floating-call-capsule";
import { FloatingCallCard } from "./floating-call-card";
import { FloatingSharingBar } from "./floating-sharing-bar";
import { type FloatingKind, useFloatingCallShown } from "./use-floating-call-shown";
import { useFloatingFrame } from "./use-floating-frame";

type Props = BodyProps &
  Readonly<{
    /** Takes the size that the window should have. */
    onFit(size: CallWindowSize): void;
    /** Takes the part of the window that isn't see-through. */
    onClickArea(area: CallWindowClickArea): void;
    /** Those who ask to be let in. */
    guestRequests?: ReactNode;
    /** Shown in place of the call. */
    ringing?: (RingingCall & Readonly<{ threadId: string }>) | undefined;
  }>;

/** All that the floating call window shows. It tells the host how large that is, and changes shape with the call. */
export function FloatingCall({ onFit, onClickArea, guestRequests, ringing, ...body }: Props) {
  const { kind, threadId } = useFloatingCallShown(body.call, ringing);
  const { frame, surface, content } = useFloatingFrame({ kind, onFit, onClickArea });
  return (
    <AnalyticsScreen name="FloatingCall" properties={{ thread_id: threadId }} isReported={false}>
      <div ref={frame} className={styles.frame}>
        <div ref={surface} data-kind={kind} className={styles.surface}>
          <div key={kind} ref={content} className={classNames(ARRIVAL_STYLES.seen, styles.content)}>
            {ringing ? (
              <RingingCard key={ringing.threadId} ringing={ringing} />
            ) : (
              <>
                <div className={classNames(SCROLL_FADE_STYLES.vertical, styles.guests)}>{guestRequests}</div>
                <FloatingCallBody kind={kind} {...body} />
              </>
            )}
          </div>
        </div>
      </div>
    </AnalyticsScreen>
  );
}

type BodyProps = Readonly<{
  call: GroupCallController;
  /** Of the call's thread. */
  title: string;
  picture: ReactNode;
  audioDevices: AudioDeviceChoices | undefined;
  /** Opens the call's own screen in the application window. */
  onExpand(): void;
  /** Does so too, and asks there what to share. */
  onShareScreen(): void;
}>;

function FloatingCallBody({
  kind,
  picture,
  audioDevices,
  onShareScreen,
  ...shared
}: BodyProps & Readonly<{ kind: FloatingKind }>) {
  if (kind === "sharing") return <FloatingSharingBar {...shared} />;
  if (kind === "card")
    return <FloatingCallCard {...shared} audioDevices={audioDevices} onShareScreen={onShareScreen} />;
  return <FloatingCallCapsule {...shared} picture={picture} onShareScreen={onShareScreen} />;
}
