/*
 * Renders the welcome picture and the reveal button, and ties a scene to their elements for as
 * long as the component is mounted. React fills the three refs made here before the effect runs;
 * the effect joins them with the caller's four, resolves them to elements and hands these to
 * `start`. What `start` returns is the effect's cleanup, so a change of `screen`, `start` or
 * either preference ends the scene and begins a new one.
 */
import { type RefObject, useEffect, useRef } from "react";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { useReducedTransparency } from "@/renderer/design/foundation/hooks/use-reduced-transparency";
import { useReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { IntroParts } from "./arrange-intro";
import styles from "./intro-hero.module.css";
import { INTRO_ORB_PICTURES } from "./orb-pictures";
import { startIntroScene } from "./start-intro-scene";

type Refs<Name extends keyof IntroParts> = Readonly<Record<Name, RefObject<HTMLElement | null>>>;

type Props = Readonly<{
  /**
   * The effect compares this object by identity, so the caller has to keep the same one between
   * renders. A new one each time would tear the scene down and start it again.
   */
  screen: Refs<"page" | "content" | "heading" | "methods">;
  /** The gallery holds the scene still. */
  start?: typeof startIntroScene;
}>;

/** Orbs that rise from behind a lens of glass. It lies over the screen's content, and moves it with the lens. */
export function IntroHero({ screen, start = startIntroScene }: Props) {
  const reduceMotion = useReducedMotion();
  const reduceTransparency = useReducedTransparency();
  const hero = useRef<HTMLDivElement>(null);
  const picture = useRef<HTMLDivElement>(null);
  const reveal = useRef<HTMLDivElement>(null);

  useEffect(() => {
    const parts = mountedParts({ ...screen, hero, picture, reveal });
    return start(parts, { orbUrls: INTRO_ORB_PICTURES, reduceMotion, reduceTransparency });
  }, [screen, start, reduceMotion, reduceTransparency]);

  return (
    <div ref={hero} className={styles.hero}>
      <div ref={picture} aria-hidden className={styles.picture}>
        <p className={styles.title}>{rendererCopy["onboarding.intro.welcome"]}</p>
        <div className={styles.lens} />
        <svg aria-hidden viewBox="0 0 72.34 72.34" className={styles.plus}>
          <path d="M36.17 5.57v61.2M5.57 36.17h61.2" />
        </svg>
      </div>
      <div ref={reveal} inert className={styles.reveal}>
        <Button size="large" variant="tertiary">
          <span className={styles.shimmer}>{rendererCopy["onboarding.intro.reveal"]}</span>
        </Button>
      </div>
    </div>
  );
}

/**
 * Reads `current` once, so the scene keeps the elements of that moment. A ref that is still null
 * throws here, by name of the cause, before `start` has set anything up.
 */
function mountedParts(refs: Refs<keyof IntroParts>): IntroParts {
  const entries = Object.entries(refs).map(([name, { current }]) => {
    if (!current) throw new Error("The intro scene started before its screen mounted.");
    return [name, current];
  });
  return Object.fromEntries(entries);
}
