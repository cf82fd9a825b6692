import { motionTimingOf } from "@/renderer/design/foundation/motion/motion-timing-of";
import { EASINGS } from "@/renderer/design/foundation/tokens/tokens";

/** In the window. */
export type Place = Readonly<{ left: number; top: number; width: number; height: number }>;

export type MeasuredTile = Readonly<{ element: HTMLElement; place: Place; parts: readonly MeasuredPart[] }>;
type MeasuredPart = Readonly<{ element: HTMLElement; mode: PartMode; place: Place }>;

const PART_MODES = ["fit", "cover", "pin"] as const;
type PartMode = (typeof PART_MODES)[number];
const PARTS = PART_MODES.map((mode) => `[data-regroup="${mode}"]`).join();

export function measureTile(element: HTMLElement): MeasuredTile {
  const parts = element.querySelectorAll<HTMLElement>(PARTS);
  return {
    element,
    place: element.getBoundingClientRect(),
    parts: Array.from(parts, (part) => ({
      element: part,
      mode: part.dataset.regroup as PartMode,
      place: part.getBoundingClientRect(),
    })),
  };
}

/** As if it had been measured that much further to the right and below. */
export function shifted({ element, place, parts }: MeasuredTile, dx: number, dy: number): MeasuredTile {
  const shift = ({ left, top, width, height }: Place) => ({ left: left + dx, top: top + dy, width, height });
  return {
    element,
    place: shift(place),
    parts: parts.map((part) => ({ ...part, place: shift(part.place) })),
  };
}

type Planned = Readonly<{ element: HTMLElement; keyframes: Keyframe[]; timing: KeyframeAnimationOptions }>;

const REGROUP = "regroup";
const STAGGER_MS = 12;

/** Everything is planned before anything starts: an animation that runs would move what is measured next. */
export function playRegroup(planned: readonly Planned[]): void {
  for (const { element, keyframes, timing } of planned)
    element.animate(keyframes, { ...timing, id: REGROUP });
}

export function runningRegroups(container: HTMLElement): Animation[] {
  return container.getAnimations({ subtree: true }).filter(({ id }) => id === REGROUP);
}

export function planEntry({ element }: MeasuredTile, index: number): Planned[] {
  const timing = timingOf(element, index);
  return timing ? [{ element, keyframes: [{ opacity: 0, scale: 0.8 }, {}], timing }] : [];
}

/** Fades what has left. Returns a way to end it early, without the callback. */
export function playRegroupExit(element: HTMLElement, duration: number, onEnd: () => void): () => void {
  const animation = element.animate([{}, { opacity: 0, scale: 0.8 }], {
    duration,
    easing: EASINGS.settle,
    fill: "forwards",
  });
  animation.onfinish = onEnd;
  return () => animation.cancel();
}

/** Draws the tile where it was, and lets go. Only transforms change, so nothing is laid out on the way. */
export function planMove(from: MeasuredTile, to: MeasuredTile, index: number): Planned[] {
  const dx = from.place.left - to.place.left;
  const dy = from.place.top - to.place.top;
  const sx = from.place.width / Math.max(to.place.width, 1);
  const sy = from.place.height / Math.max(to.place.height, 1);
  const hasMoved = Math.abs(dx) >= 0.5 || Math.abs(dy) >= 0.5;
  const hasStretched = Math.abs(sx - 1) >= 0.005 || Math.abs(sy - 1) >= 0.005;
  const timing = timingOf(to.element, index);
  if (!timing || !(hasMoved || hasStretched)) return [];

  /** The tile at a moment of the move. */
  const at = (progress: number): TileTransform => ({
    x: dx * (1 - progress),
    y: dy * (1 - progress),
    scaleX: sx + (1 - sx) * progress,
    scaleY: sy + (1 - sy) * progress,
  });
  const tile = {
    element: to.element,
    keyframes: [
      { transformOrigin: "0 0", translate: `${dx}px ${dy}px`, scale: `${sx} ${sy}` },
      { transformOrigin: "0 0", translate: "0 0", scale: "1 1" },
    ],
    timing,
  };
  const parts = to.parts.map((part, order) => {
    const before = from.parts[order]?.place;
    const keyframeAt =
      before && part.mode !== "cover" ? ownPath(part, before, to.place) : counterScale(part.mode);
    const keyframes = MOMENTS.map((progress) => keyframeAt(at(progress), progress));
    return { element: part.element, keyframes, timing };
  });
  return [tile, ...parts];
}

type TileTransform = Readonly<{ x: number; y: number; scaleX: number; scaleY: number }>;
type PartMotion = (tile: TileTransform, progress: number) => Keyframe;

/** The scale that undoes a tile's isn't linear, so that a part's motion takes more than its two ends. */
const MOMENTS = Array.from({ length: 9 }, (_, moment) => moment / 8);

/** The part travels in a straight line and grows evenly, whatever the tile around it does. */
function ownPath({ element, mode, place }: MeasuredPart, before: Place, tilePlace: Place): PartMotion {
  const [originX = 0, originY = 0] = getComputedStyle(element)
    .transformOrigin.split(" ")
    .map((length) => Number.parseFloat(length) || 0);
  const shareX = place.width ? originX / place.width : 0.5;
  const shareY = place.height ? originY / place.height : 0.5;
  const start = { x: before.left + shareX * before.width, y: before.top + shareY * before.height };
  const end = { x: place.left + shareX * place.width, y: place.top + shareY * place.height };
  const startScale = mode === "fit" && place.width > 0 ? before.width / place.width : 1;

  return (tile, progress) => {
    const x = start.x + (end.x - start.x) * progress - tilePlace.left;
    const y = start.y + (end.y - start.y) * progress - tilePlace.top;
    const scale = startScale + (1 - startScale) * progress;
    const left = (x - tile.x) / tile.scaleX - (end.x - tilePlace.left);
    const top = (y - tile.y) / tile.scaleY - (end.y - tilePlace.top);
    return { translate: `${left}px ${top}px`, scale: `${scale / tile.scaleX} ${scale / tile.scaleY}` };
  };
}

/** The part stays where it is in the tile, and only its own size or proportions are kept. */
function counterScale(mode: PartMode): PartMotion {
  return ({ scaleX, scaleY }) => {
    const wanted = { pin: 1, fit: Math.min(scaleX, scaleY), cover: Math.max(scaleX, scaleY) }[mode];
    return { scale: `${wanted / scaleX} ${wanted / scaleY}` };
  };
}

/** None under reduced motion. A tile holds its old place until its turn comes. */
function timingOf(element: HTMLElement, index: number): KeyframeAnimationOptions | undefined {
  const timing = motionTimingOf(element);
  return timing.duration > 0 ? { ...timing, delay: index * STAGGER_MS, fill: "backwards" } : undefined;
}
