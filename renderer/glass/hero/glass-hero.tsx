import { type CSSProperties, useState } from "react";
import styles from "./glass-hero.module.css";
import { DEFAULT_GLASS_FRAME, GLASS_BLEED, type GlassFrame, type GlassScene } from "./glass-scene";
import { GlassStillTile } from "./glass-still-tile";
import { useBackdropAppearance } from "./use-backdrop-appearance";

type Props = Readonly<{ scene: GlassScene; alternate?: boolean }>;

/** The illustration at the top of a screen. */
export function GlassHero({ scene, alternate = false }: Props) {
  const { label, rest } = (alternate && scene.alternate) || scene;
  const [figure, setFigure] = useState<HTMLElement | null>(null);
  const appearance = useBackdropAppearance(figure);
  return (
    <figure ref={setFigure} aria-label={label} className={styles.hero} style={sizeOf(scene.frame)}>
      <div aria-hidden className={styles.tiles}>
        {appearance &&
          scene.catalog.map((card, index) => (
            <GlassStillTile key={card.name} card={card} pose={rest[index]} dark={appearance.dark} />
          ))}
      </div>
    </figure>
  );
}

/** Keeps a hero's room while its scene isn't ready. */
export function GlassHeroPlaceholder({ frame }: Readonly<{ frame?: GlassFrame }>) {
  return <figure aria-hidden className={styles.hero} style={sizeOf(frame)} />;
}

function sizeOf({ width, height }: GlassFrame = DEFAULT_GLASS_FRAME): CSSProperties {
  return { "--width": width, "--height": height, "--bleed": GLASS_BLEED } as CSSProperties;
}
