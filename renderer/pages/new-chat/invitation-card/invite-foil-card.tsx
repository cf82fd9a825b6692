import { useState } from "react";
import { Avatar } from "@/renderer/design/foundation/avatars/avatar";
import type { Person } from "@/renderer/platform/people/person";
import { CardCanvas } from "./card-canvas";
import { plusSquarePainter, SQUARE_CARD_RADIUS, ticketPainter } from "./card-painters";
import { randomFoilVariant } from "./foil";
import styles from "./invite-foil-card.module.css";

const CARD_SIDE = 150;

/** The picture over an invitation: a person's own in front of a foil card, or a foil ticket for no one in particular. */
export function InviteFoilCard({ person }: Readonly<{ person?: Person }>) {
  return person ? <PersonFoilCard person={person} /> : <TicketFoilCard />;
}

function PersonFoilCard({ person }: Readonly<{ person: Person }>) {
  const [paint] = useState(() => plusSquarePainter(randomFoilVariant()));
  return (
    <div className={styles.pair}>
      <CardCanvas paint={paint} side={CARD_SIDE} className={styles.card} />
      <Avatar
        src={person.avatarUrl}
        name={person.displayName || person.username}
        seed={person.id}
        size={CARD_SIDE}
        className={styles.picture}
        style={{ borderRadius: CARD_SIDE * SQUARE_CARD_RADIUS }}
      />
    </div>
  );
}

function TicketFoilCard() {
  const [paint] = useState(() => ticketPainter(randomFoilVariant()));
  return (
    <div className={styles.single}>
      <CardCanvas paint={paint} side={CARD_SIDE} className={styles.card} />
    </div>
  );
}
