import { clampToUnit } from "@/renderer/mark/mark-easings";
import { easeInOut } from "./ease-in-out";
import { createIntroSpring, INTRO_SPRINGS } from "./intro-spring";

export type Point = Readonly<{ x: number; y: number }>;

export type LensStage = Readonly<{
  width: number;
  height: number;
  /** Where the lens's centre rests. */
  restingY: number;
}>;

/** The light around a lens that is close to the bottom edge, as a ring that is flattened toward the lens's top. */
export type LensGlow = Readonly<{ startRadius: number; endRadius: number; scaleY: number; opacity: number }>;

export type IntroLens = ReturnType<typeof createIntroLens>;

const RESTING_RADIUS = 44;
const PARKED_RADIUS = 240;
const SMALLEST_RADIUS = 32;

/** How far the content follows the lens down. */
const CONTENT_WAY = 280;
/** The lens is on its way, and nobody sees the buttons return behind it. */
const CONTENT_DELAY_S = 0.6;

/** A throw keeps 0.998 of its speed in a millisecond, and so covers its speed times this. */
const THROW_MS = 499;

/** Springs that take longer steps overshoot. */
const LONGEST_STEP_S = 1 / 240;

/** The lens of the intro: it rests above the heading, or is parked on the bottom edge, half out of sight. */
export function createIntroLens() {
  const x = createIntroSpring(0);
  const y = createIntroSpring(0);
  const content = createIntroSpring(1);
  let stage: LensStage | undefined;
  let isOpen = true;
  let particlesActive = true;
  let drag: Readonly<{ origin: Point; start: Point }> | undefined;
  let contentDelay: number | undefined;

  /** How far the lens is above the bottom edge. */
  const above = () => (stage ? stage.height - y.value : 0);
  /** 1 at rest, 0 on the bottom edge. */
  const progress = () => (stage ? above() / (stage.height - stage.restingY) : 1);
  const radius = () => {
    const shrunk = (PARKED_RADIUS - RESTING_RADIUS) * rubberBand(progress(), [0, 1], 0.55);
    return Math.max(SMALLEST_RADIUS, PARKED_RADIUS - shrunk);
  };
  const placeOf = ({ width, height, restingY }: LensStage) => ({
    x: width / 2,
    y: isOpen ? restingY : height,
  });

  function standStill(): void {
    drag = undefined;
    contentDelay = undefined;
    content.reset(isOpen ? 1 : 0);
    if (!stage) return;
    const place = placeOf(stage);
    x.reset(place.x);
    y.reset(place.y);
  }

  function settle(open: boolean): void {
    if (!stage) return;
    isOpen = open;
    particlesActive = open;
    drag = undefined;
    contentDelay = open ? CONTENT_DELAY_S : undefined;
    const place = placeOf(stage);
    x.move(place.x, INTRO_SPRINGS.released);
    y.move(place.y, INTRO_SPRINGS.released);
    if (!open) content.move(0, INTRO_SPRINGS.dragging);
  }

  function dragEnded(velocity: Point): void {
    if (!stage || !drag) return;
    const landing = y.value + (velocity.y / 1000) * THROW_MS;
    settle(Math.abs(landing - stage.restingY) < Math.abs(landing - stage.height));
  }

  function step(seconds: number): void {
    if (contentDelay !== undefined) {
      contentDelay -= seconds;
      if (contentDelay <= 1e-6) {
        contentDelay = undefined;
        content.move(1, INTRO_SPRINGS.released);
      }
    }
    for (const spring of [x, y, content]) spring.advance(seconds);
  }

  return {
    get center(): Point {
      return { x: x.value, y: y.value };
    },
    get radius(): number {
      return radius();
    },
    get contentOpacity(): number {
      return content.value;
    },
    get contentOffset(): number {
      return rubberBand((1 - progress()) * CONTENT_WAY, [0, CONTENT_WAY], 50);
    },
    get isContentInteractive(): boolean {
      return !drag && content.value > 0.98;
    },
    /** 1 while the lens is up, and 0 once what shows for a parked lens stands in its place. */
    get dismissalProgress(): number {
      return stage ? easeInOut(clampToUnit(above() / 140)) : Number(isOpen);
    },
    get plusOpacity(): number {
      return clampToUnit((progress() - 0.85) / 0.15);
    },
    get shadowOpacity(): number {
      return 0.16 * clampToUnit(above() / 100);
    },
    get glow(): LensGlow {
      return {
        startRadius: Math.min(200, Math.max(0, above())),
        endRadius: 0.9 * radius(),
        scaleY: 0.2 + 0.8 * clampToUnit(above() / 200),
        opacity: easeInOut(clampToUnit(Math.min((above() - 10) / 90, (200 - above()) / 100))),
      };
    },
    get particlesActive(): boolean {
      return particlesActive;
    },
    get isAnimating(): boolean {
      return contentDelay !== undefined || [x, y, content].some(({ isRunning }) => isRunning);
    },
    configure(next: LensStage): void {
      if (next.width <= 1 || next.height <= 1) return;
      const isSame =
        next.width === stage?.width && next.height === stage.height && next.restingY === stage.restingY;
      if (isSame) return;
      stage = next;
      standStill();
    },
    /** `offset` is the pointer's, from where it went down. */
    dragChanged(offset: Point): void {
      if (!stage) return;
      drag ??= { origin: { x: x.value, y: y.value }, start: offset };
      particlesActive = false;
      contentDelay = undefined;
      x.move(drag.origin.x + offset.x - drag.start.x, INTRO_SPRINGS.dragging);
      y.move(drag.origin.y + offset.y - drag.start.y, INTRO_SPRINGS.dragging);
      if (y.target <= stage.restingY + 1 || content.target === 0) return;
      content.reset(content.value);
      content.move(0, INTRO_SPRINGS.dragging);
    },
    /** The velocity is in pixels a second. */
    dragEnded,
    dragCancelled: () => dragEnded({ x: 0, y: 0 }),
    /** Anywhere on the page. */
    tapped(): void {
      if (progress() <= 0.999 && !drag) settle(true);
    },
    advance(seconds: number): void {
      for (let left = seconds; left > 0; left -= LONGEST_STEP_S) step(Math.min(left, LONGEST_STEP_S));
    },
    /** Back to rest, at once. */
    restore(): void {
      isOpen = true;
      particlesActive = true;
      standStill();
    },
  };
}

/** Gives way outside the range, but never further than the limit. */
function rubberBand(value: number, [low, high]: readonly [number, number], limit: number): number {
  const nearest = Math.min(high, Math.max(low, value));
  const pulled = (value - nearest) * 0.55;
  return nearest + pulled / (1 + Math.abs(pulled) / limit);
}
