/*
 * Shows the first people of a call as a row of avatars, followed by the number of those who don't
 * fit.
 */
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import styles from "./call-faces-row.module.css";

/** What fits beside each other in the card, with the count of the others. */
const MOST_FACES = 7;

export function CallFacesRow({ people }: Readonly<{ people: readonly CallParticipant[] }>) {
  // With 9 people, seven faces and `+2` show. With 7 or fewer this is zero or negative, and the
  // number is left out.
  const more = people.length - MOST_FACES;
  return (
    <div aria-hidden="true" className={styles.faces}>
      {people.slice(0, MOST_FACES).map(({ id, userId = id, name, avatarUrl, isSpeaking }) => (
        <span key={id} data-speaking={isSpeaking || undefined} className={styles.face}>
          <Avatar src={avatarUrl} name={name} seed={userId} size={28} hasShadow={false} />
        </span>
      ))}
      {more > 0 && <span className={styles.more}>+{more}</span>}
    </div>
  );
}
