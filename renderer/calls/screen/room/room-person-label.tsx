/*
 * Draws a person's short name with a coloured dot, and signs for a muted microphone, a raised hand
 * or a reaction. It sets no position of its own: it puts its element into the map it shares with
 * the room, which moves it. The dot's colour comes from the same key that toRoomPerson gives the
 * room, so label and figure match, and two devices of one user look alike.
 */
import { useLayoutEffect, useRef } from "react";
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import { shortCallName } from "@/renderer/calls/screen/people/call-people";
import { HandIcon, MicrophoneOffIcon } from "@/renderer/design/foundation/icons/icons";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { outfitColor } from "@/renderer/rooms/engine/outfits";
import styles from "./room-person-label.module.css";
import { toRoomPerson } from "./to-room-person";

type Props = Readonly<{
  person: CallParticipant;
  /** Has the label's element while there is one. The room moves it. */
  labels: Map<string, HTMLElement>;
}>;

const ICON_PX = 12;

/** Who somebody in a drawn room is, and what they say without a word. */
export function RoomPersonLabel({ person, labels }: Props) {
  const { id, name, isLocal, isMuted, isHandRaised, reaction } = person;
  const element = useRef<HTMLDivElement>(null);
  // A layout effect, because DrawnRoom passes the map on in an ordinary effect, which runs later.
  // With an ordinary one here too, a change of order could leave the room without an element for
  // somebody.
  useLayoutEffect(() => {
    const label = element.current;
    if (!label) return;
    labels.set(id, label);
    // Runs when the label goes or its id changes, so the room isn't left with an element that has
    // been removed. `void` drops the boolean that delete returns, as a cleanup returns nothing.
    return () => void labels.delete(id);
  }, [labels, id]);

  const shortName = shortCallName(person);
  return (
    // The room shows it once it has found its place.
    <div ref={element} className={styles.anchor} style={{ opacity: 0 }}>
      <div className={styles.pill}>
        <span className={styles.dot} style={{ backgroundColor: outfitColor(toRoomPerson(person).key) }} />
        <span dir="auto" className={styles.name}>
          {isLocal ? rendererCopy["group_call.room.label_you"]({ name: shortName }) : shortName}
        </span>
        {isMuted && (
          <span role="img" aria-label={rendererCopy["group_call.tile.muted"]} className={styles.muted}>
            <MicrophoneOffIcon size={ICON_PX} />
          </span>
        )}
        {isHandRaised && (
          <span role="img" aria-label={rendererCopy["group_call.tile.hand_raised"]} className={styles.hand}>
            <HandIcon size={ICON_PX} />
          </span>
        )}
        {reaction && (
          <span
            key={reaction.id}
            role="img"
            aria-label={`${name}: ${reaction.emoji}`}
            className={styles.reaction}
          >
            {reaction.emoji}
          </span>
        )}
      </div>
    </div>
  );
}
