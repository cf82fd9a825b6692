import { useState } from "react";
import { plusSquarePainter, SQUARE_CARD_RADIUS, ticketPainter } from "@/renderer/foil/foil-cards";
import { randomFoilVariant } from "@/renderer/foil/foil-variant";
import type { Person } from "@/renderer/platform/people/person";
import { CardCanvas } from "./card-canvas";
import styles from "./invite-foil-card.module.css";
import { usePersonPicture } from "./use-person-picture";

const CARD_SIDE = 150;

/** The picture over an invitation: a person's own in front of a foil card, or a foil ticket for no one in particular. */
export function InviteFoilCard({ person }: Readonly<{ person?: Person }>) {
  return person ? <PersonFoilCard person={person} /> : <TicketFoilCard />;
}

function PersonFoilCard({ person }: Readonly<{ person: Person }>) {
  const [card] = useState(() => plusSquarePainter(randomFoilVariant()));
  const picture = usePersonPicture(person);
  return (
    <div className={styles.pair} data-waiting={picture ? undefined : ""}>
      <CardCanvas card={card} side={CARD_SIDE} className={styles.card} />
      <img
        src={picture}
        alt=""
        width={CARD_SIDE}
        height={CARD_SIDE}
        className={styles.picture}
        style={{ borderRadius: CARD_SIDE * SQUARE_CARD_RADIUS }}
      />
    </div>
  );
}

function TicketFoilCard() {
  const [card] = useState(() => ticketPainter(randomFoilVariant()));
  return (
    <div className={styles.single}>
      <CardCanvas card={card} side={CARD_SIDE} className={styles.card} />
    </div>
  );
}
