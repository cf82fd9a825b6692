import type { CSSProperties, ReactNode } from "react";
import styles from "./glass-hero.module.css";

/** A small arrangement of glass tiles. */
export type GlassScene = Readonly<{
  /** Of its figure, in pixels. A low window shrinks it. */
  width: number;
  height: number;
  /** Names the picture for those who can't see it. */
  label: string;
  /** The same for its other arrangement, which follows when the person has done what the screen asks for. */
  alternateLabel?: string;
  /** From back to front. */
  tiles: readonly PlacedTile[];
}>;

export type GlassTile = Readonly<{
  name: string;
  art(size: number): ReactNode;
  /** The colour of the light that gathers at its edge. */
  tint: string;
}>;

export type PlacedTile = GlassTile & Readonly<{ side: number; pose: TilePose; alternatePose?: TilePose }>;

export type TilePose = Readonly<{
  /** Of the tile's middle, in pixels from the figure's, upwards. */
  x: number;
  y: number;
  /** Against the clock. */
  degrees: number;
  hidden?: boolean;
}>;

type Props = Readonly<{ scene: GlassScene; alternate?: boolean }>;

const ART_SHARE = 0.62;

/** The illustration at the top of a screen. */
export function GlassHero({ scene, alternate = false }: Props) {
  const { width, height, label, alternateLabel, tiles } = scene;
  return (
    <figure
      aria-label={(alternate && alternateLabel) || label}
      className={styles.hero}
      style={{ "--width": width, "--height": height } as CSSProperties}
    >
      <div aria-hidden className={styles.scene}>
        {tiles.map(({ name, art, tint, side, pose, alternatePose }) => {
          const { x, y, degrees, hidden } = (alternate && alternatePose) || pose;
          return (
            <div
              key={name}
              data-hidden={hidden || undefined}
              className={styles.tile}
              style={
                {
                  "--side": `${side}px`,
                  "--tint": tint,
                  translate: `${x - side / 2}px ${-y - side / 2}px`,
                  rotate: `${-degrees}deg`,
                } as CSSProperties
              }
            >
              {art(side * ART_SHARE)}
            </div>
          );
        })}
      </div>
    </figure>
  );
}
