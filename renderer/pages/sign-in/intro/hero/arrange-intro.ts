import type { IntroLens, LensStage, Point } from "./intro-lens";
import type { OrbField } from "./orb-emitter";

/** What the scene reads and moves. */
export type IntroParts = Readonly<{
  page: HTMLElement;
  /** The heading and what stands below it, which follow the lens down. */
  content: HTMLElement;
  heading: HTMLElement;
  methods: HTMLElement;
  /** Has everything else of the intro. */
  hero: HTMLElement;
  /** Takes the drawing. */
  picture: HTMLElement;
  /** Lifts a parked lens. */
  reveal: HTMLElement;
}>;

export type IntroLayout = LensStage & Readonly<{ field: OrbField; refractionScale: Point }>;

/** Of a lens at rest. */
const LENS_RADIUS = 44;
const GAP_BELOW_LENS = 24;
const LEAST_BELOW_MIDDLE = -26;
const WIDEST_FIELD = 560;

/** The lens stands above the heading, and the orbs' field on its lower edge. */
export function layoutIntro({ page, heading }: Pick<IntroParts, "page" | "heading">): IntroLayout {
  const { clientWidth: width, clientHeight: height } = page;
  const restingY = Math.max(
    LENS_RADIUS,
    Math.min(height / 2 + LEAST_BELOW_MIDDLE, heading.offsetTop - LENS_RADIUS - GAP_BELOW_LENS),
  );
  const size = Math.min(width, WIDEST_FIELD);
  return {
    width,
    height,
    restingY,
    field: { size, left: (width - size) / 2, top: restingY + LENS_RADIUS - size },
    refractionScale: { x: size, y: height },
  };
}

/** Lets the page follow the lens. The styles of `IntroHero` make the rest of these numbers. */
export function arrangeIntro({ content, hero, reveal }: IntroParts, lens: IntroLens): void {
  const { center, dismissalProgress } = lens;
  content.style.translate = `0 ${lens.contentOffset}px`;
  content.style.opacity = String(lens.contentOpacity);
  content.inert = !lens.isContentInteractive;
  reveal.inert = dismissalProgress >= 0.02;
  const values = {
    "--lens-x": `${center.x}px`,
    "--lens-y": `${center.y}px`,
    "--lens-radius": `${lens.radius}px`,
    "--lift": dismissalProgress,
    "--plus-opacity": lens.plusOpacity,
    "--shadow-opacity": lens.shadowOpacity,
  };
  for (const [name, value] of Object.entries(values)) hero.style.setProperty(name, String(value));
}
