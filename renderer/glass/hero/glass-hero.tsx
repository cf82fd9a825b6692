import { type CSSProperties, useRef, useState } from "react";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./glass-hero.module.css";
import { DEFAULT_GLASS_FRAME, GLASS_BLEED, type GlassFrame, type GlassScene } from "./glass-scene";
import { GlassStillTile } from "./glass-still-tile";
import { startGlassScene } from "./motion/start-glass-scene";
import { useBackdropAppearance } from "./use-backdrop-appearance";
import { useGlassScene } from "./use-glass-scene";

type Props = Readonly<{
  scene: GlassScene;
  /** Shows the scene's other arrangement, if it has one. */
  alternate?: boolean;
  /** Hears with every frame whether all has come to rest. */
  onSettled?(settled: boolean): void;
  /** The gallery holds the scene still. */
  startScene?: typeof startGlassScene;
}>;

/** The illustration at the top of a screen: tiles of glass that follow the pointer, or still ones where there is none. */
export function GlassHero({ scene, alternate = false, onSettled, startScene = startGlassScene }: Props) {
  const { catalog, frame, inlineBleed, drag } = scene;
  const { label, rest } = (alternate && scene.alternate) || scene;
  const [figure, setFigure] = useState<HTMLElement | null>(null);
  const appearance = useBackdropAppearance(figure);
  const glass = useRef<HTMLDivElement>(null);
  const tiles = useRef<HTMLDivElement>(null);
  const isStill = useGlassScene({ scene, alternate, glass, tiles, appearance, onSettled, startScene });

  return (
    <figure ref={setFigure} aria-label={label} className={styles.hero} style={sizeOf(frame)}>
      {!isStill && <div ref={glass} aria-hidden data-wide={inlineBleed} className={styles.glass} />}
      <div ref={tiles} aria-hidden={isStill} className={styles.tiles}>
        {isStill
          ? appearance &&
            catalog.map((card, index) => (
              <GlassStillTile key={card.name} card={card} pose={rest[index]} dark={appearance.dark} />
            ))
          : drag &&
            catalog.map(({ name, ...card }) => (
              <button
                key={name}
                type="button"
                tabIndex={-1}
                aria-label={rendererCopy["glass.move"]({ name })}
                data-shape={card.painted ? undefined : card.shape}
                className={styles.handle}
              />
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
