/*
 * Draws one tile with plain elements: a painted card as a canvas, a logo as an image in a box.
 * Both take their place from the same pose.
 */
import { GLASS_MATERIAL } from "@/renderer/glass/glass-material";
import type { GlassPose } from "@/renderer/glass/glass-pose";
import { CardCanvas } from "./card-canvas";
import type { GlassCard } from "./glass-scene";
import styles from "./glass-still-tile.module.css";
import { placeTile, TILE_PX } from "./place-tile";

type Props = Readonly<{ card: GlassCard; pose: GlassPose | undefined; dark: boolean }>;

/** What a logo takes of its tile, as it does in glass. */
const LOGO_SHARE = 0.625;
const STILL_SHARE = 0.66;

/** A tile where there is no glass. */
export function GlassStillTile({ card, pose, dark }: Props) {
  // A tile that an arrangement has faded out leaves no element behind.
  if (!pose || pose.opacity <= 0) return null;
  // CSS turns clockwise for positive angles, hence the minus.
  const place = { ...placeTile(pose), rotate: `${-pose.rz}rad` };
  if (card.painted) {
    return (
      <CardCanvas
        card={card.painted}
        side={TILE_PX}
        scale={place.scale}
        className={styles.card}
        style={place}
      />
    );
  }
  const { shape, art, darkArt, still, artworkScale = 1, scaleKey } = card;
  // A still picture ignores both scales. Otherwise an `artworkScale` of 0.8 gives 0.625 × 0.8 =
  // 0.5, half the tile's width.
  const share = still ? STILL_SHARE : LOGO_SHARE * artworkScale * (scaleKey ? GLASS_MATERIAL[scaleKey] : 1);
  return (
    <div data-shape={shape} className={styles.tile} style={place}>
      <img
        src={still ?? ((dark && darkArt) || art)}
        alt=""
        className={styles.logo}
        style={{ inlineSize: `${100 * share}%` }}
      />
    </div>
  );
}
