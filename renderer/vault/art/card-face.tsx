import { useState } from "react";
import { usePointerTilt } from "@/renderer/design/foundation/motion/use-pointer-tilt";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { glareCardStyles } from "@/renderer/design/foundation/styles/style-sets";
import { cardArtFor } from "@/renderer/vault/cards/card-art";
import type { CardMetadata } from "@/renderer/vault/cards/card-metadata";
import styles from "./card-face.module.css";
import { CARD_ART_PICTURES } from "./card-pictures";

type Props = Readonly<{
  card: CardMetadata;
  width: number;
  /** Toward the pointer. */
  tilts?: boolean;
}>;

/** What a payment card looks like. Decoration: the text beside it names the card. */
export function CardFace({ card, width, tilts = false }: Props) {
  const [face, setFace] = useState<HTMLSpanElement | null>(null);
  usePointerTilt(tilts ? face : null);
  const { base, overlay } = cardArtFor(card);
  return (
    <span
      ref={setFace}
      aria-hidden
      className={classNames(styles.face, tilts && glareCardStyles.card)}
      style={{ inlineSize: width }}
    >
      <img alt="" src={CARD_ART_PICTURES[base]} draggable={false} className={styles.picture} />
      {overlay && (
        <img alt="" src={CARD_ART_PICTURES[overlay]} draggable={false} className={styles.picture} />
      )}
      {tilts && (
        <span
          className={classNames(glareCardStyles.glare, styles.glare)}
          style={{ maskImage: `url("${CARD_ART_PICTURES[base]}")` }}
        />
      )}
    </span>
  );
}
