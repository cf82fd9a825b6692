/*
 * Shows a call as a card: name and status on top, then the featured person's video, a row of other
 * faces and the controls. The call's state feeds the status line, the choice of whom to feature
 * and the list of faces, so they change together. The person's own camera appears just as an inset
 * of the featured video, so without anyone featured it isn't shown. The controls follow the call
 * on their own.
 */
import { CallNameLines } from "@/renderer/calls/controls/call-name-lines";
import type { AudioDeviceChoices } from "@/renderer/calls/devices/use-audio-device-choices";
import { CallStatusText } from "@/renderer/calls/status/call-status-text";
import { useCallStatusLine } from "@/renderer/calls/status/use-call-status-line";
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { ReturnToCallIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import { CallFacesRow } from "./call-faces-row";
import { FeaturedVideo } from "./featured-video";
import styles from "./floating-call-card.module.css";
import { FloatingCallControls, type FloatingControlsProps } from "./floating-call-controls";
import { useFeaturedPerson } from "./use-featured-person";

type Props = FloatingControlsProps &
  Readonly<{
    /** Of the call's thread. */
    title: string;
    /**
     * Handed on to the controls for their menu. It is undefined until the devices have been
     * listed.
     */
    audioDevices: AudioDeviceChoices | undefined;
  }>;

export function FloatingCallCard({ call, title, audioDevices, onExpand, onShareScreen }: Props) {
  const state = useStore(call);
  // The text names the section for screen readers, and the rest draws the visible status.
  const { text, ...line } = useCallStatusLine(state);
  const featured = useFeaturedPerson(state);
  const track = useTrackAction();
  const name = title || GROUP_CALL_COPY.title;
  // Leaves out whoever shows elsewhere on the card. With the person, an assistant, somebody
  // featured and three more in the call, the row gets those three. If nobody is featured, the last
  // condition excludes no one.
  const others = state.participants.filter(
    ({ id, isLocal, isAssistant }) => !isLocal && !isAssistant && id !== featured?.person.id,
  );
  return (
    <section
      aria-label={rendererCopy["group_call.floating_label"]({ title: name, status: text })}
      className={styles.card}
    >
      <div aria-hidden="true" className={styles.grip} />
      <div className={styles.header}>
        <CallNameLines name={name} status={<CallStatusText {...line} />} />
        <IconButton
          label={GROUP_CALL_COPY.returnToCall}
          onClick={track("call_restore", () => onExpand(), { look: "card" })}
        >
          <ReturnToCallIcon size={18} />
        </IconButton>
      </div>
      {featured && (
        <FeaturedVideo featured={featured} own={state.participants.find(({ isLocal }) => isLocal)?.video} />
      )}
      {others.length > 0 && <CallFacesRow people={others} />}
      <div className={styles.divider} />
      <FloatingCallControls
        call={call}
        look="card"
        audioDevices={audioDevices}
        onExpand={onExpand}
        onShareScreen={onShareScreen}
      />
    </section>
  );
}
