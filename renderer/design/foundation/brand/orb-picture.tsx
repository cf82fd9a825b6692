import { type CSSProperties, useMemo, useState } from "react";
import { useFailedPicture } from "@/renderer/design/foundation/hooks/use-failed-picture";
import { COLORS } from "@/renderer/design/foundation/tokens/tokens";
import styles from "./orb-picture.module.css";

type Props = Readonly<{
  src?: string;
  tint?: string;
  /** Pixels, or any CSS length. */
  size: number | string;
  hasShadow?: boolean;
  /** The picture is still being made. Light gathers in the orb until it has loaded. */
  isForming?: boolean;
}>;

const MOTES = Array.from({ length: 10 }, (_, index) => index);

/** The browser has these at hand. Whoever comes back to a chat sees its cover at once, and no plain ball before. */
const loadedBefore = new Set<string>();

/** A picture, or only a tint, as a ball of glass. Decoration. */
export function OrbPicture({
  src,
  tint = COLORS.untinted,
  size,
  hasShadow = true,
  isForming = false,
}: Props) {
  const shownSrc = isForming ? undefined : src;
  const [loadedSrc, setLoadedSrc] = useState<string>();
  const [hasFailed, fail] = useFailedPicture(shownSrc);
  const isKnown = useMemo(() => shownSrc !== undefined && loadedBefore.has(shownSrc), [shownSrc]);
  const isLoaded = isKnown || (shownSrc !== undefined && loadedSrc === shownSrc);
  const { isGathering, settle } = useOrbGathering(isForming, shownSrc);
  const phase = orbPicturePhase(isGathering, isLoaded);

  return (
    <span
      aria-hidden
      data-phase={phase}
      className={styles.orb}
      style={{ inlineSize: size, blockSize: size, "--tint": tint } as CSSProperties}
    >
      {hasShadow && (
        <span className={styles.shadow}>
          {isLoaded && <img alt="" src={shownSrc} className={styles.picture} data-known={isKnown} />}
        </span>
      )}
      <span className={styles.disc}>
        {isGathering && <OrbGathering />}
        {shownSrc && !hasFailed && (
          <img
            key={shownSrc}
            alt=""
            src={shownSrc}
            hidden={!isLoaded}
            decoding={isKnown ? "sync" : "auto"}
            className={styles.picture}
            data-known={isKnown}
            onLoad={() => {
              loadedBefore.add(shownSrc);
              setLoadedSrc(shownSrc);
            }}
            onError={() => {
              fail();
              settle();
            }}
          />
        )}
        {phase === "revealing" && <span className={styles.flash} onAnimationEnd={settle} />}
        <span className={styles.gloss} />
      </span>
    </span>
  );
}

/** The gathering outlasts the forming, until the picture has been revealed or turns out not to come. */
function useOrbGathering(isForming: boolean, shownSrc: string | undefined) {
  const [isGathering, setGathering] = useState(isForming);
  if (isForming !== isGathering && !shownSrc) setGathering(isForming);
  return { isGathering, settle: () => setGathering(isForming) };
}

function orbPicturePhase(isGathering: boolean, isLoaded: boolean) {
  if (!isGathering) return "none";
  return isLoaded ? "revealing" : "gathering";
}

function OrbGathering() {
  return (
    <span className={styles.gathering}>
      <span className={styles.wisp} />
      <span className={styles.highlight} />
      <span className={styles.streak} />
      <span className={styles.core} />
      {MOTES.map((index) => (
        <span key={index} className={styles.mote} style={{ "--index": index } as CSSProperties} />
      ))}
    </span>
  );
}
