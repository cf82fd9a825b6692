import styles from "./engraving.module.css";
import { engravingPath } from "./engraving-path";

type Props = Readonly<{
  /** For a card in a chat, where it stands still and reaches over the card's content. */
  card?: boolean;
}>;

/** The engraved ground of whatever shows the vault. It lies behind the content of a container that isolates it. */
export function Engraving({ card = false }: Props) {
  return (
    <span aria-hidden data-card={card || undefined} className={styles.engraving}>
      <Rings />
      <Rings />
    </span>
  );
}

function Rings() {
  return (
    <svg aria-hidden="true" viewBox="-600 -600 1200 1200" className={styles.rings}>
      <path d={engravingPath()} />
    </svg>
  );
}
