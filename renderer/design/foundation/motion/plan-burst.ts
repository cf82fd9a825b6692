import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { readDurationMs } from "./read-duration-ms";
import { prefersReducedMotion } from "./reduced-motion";

/** Milliseconds, or a token such as `DURATIONS.pop`. */
type Time = number | string;

export type BurstOptions = Readonly<{
  /** In degrees: 0 points right, -90 up. */
  spread: readonly [from: number, to: number];
  /** In pixels, at the peak. */
  reach: readonly [x: number, y: number];
  /** As a share of the duration. */
  peak: number;
  /** How much further a piece gets after the peak, as a share of its reach. */
  drift?: number;
  /** How many pixels it has sunk by the end. */
  fall?: number;
  scale: readonly [start: number, peak: number, end: number];
  opacity: readonly [start: number, peak: number];
  /** In degrees. Neighbours turn opposite ways. */
  spin?: readonly [peak: number, end: number];
  duration: Time;
  delay?: Time;
  /** Milliseconds from one piece to the next. */
  stagger?: number;
  /** Of the way out to the peak. */
  easing: string;
  /** `angle` in degrees, `delay` in milliseconds, the others as shares. */
  jitter?: Readonly<Partial<Record<"angle" | "delay" | "reach" | "size" | "spin" | "duration", number>>>;
  /** The same seed repeats a burst. */
  seed?: number;
}>;

/** Throws the elements outwards from where they stand, and leaves them invisible. Nothing under reduced motion. */
export function planBurst(elements: Iterable<Element>, options: BurstOptions): Animation[] {
  if (prefersReducedMotion()) return [];
  const {
    spread,
    reach,
    peak,
    drift = 0,
    fall = 0,
    scale,
    opacity,
    spin = [0, 0],
    stagger = 0,
    jitter = {},
  } = options;
  const random = options.seed === undefined ? Math.random : seededRandom(options.seed);
  const vary = (amount = 0) => (random() * 2 - 1) * amount;

  // Times are read for all before any starts: a read after a start would have the styles computed again.
  const pieces = Array.from(elements, (element) => ({
    element,
    duration: inMs(element, options.duration),
    delay: inMs(element, options.delay ?? 0),
  }));

  return pieces.map(({ element, duration, delay }, index) => {
    const radians = ((angleOf(index, pieces.length, spread) + vary(jitter.angle)) * Math.PI) / 180;
    const distance = 1 + vary(jitter.reach);
    const x = Math.cos(radians) * reach[0] * distance;
    const y = Math.sin(radians) * reach[1] * distance;
    const size = 1 + vary(jitter.size);
    const turn = (index % 2 === 0 ? 1 : -1) * (1 + vary(jitter.spin));
    const pose = (out: number, sunk: number, degrees: number, factor: number) =>
      `translate(${x * out}px, ${y * out + sunk}px) rotate(${degrees * turn}deg) scale(${factor * size})`;

    return element.animate(
      [
        { transform: pose(0, 0, 0, scale[0]), opacity: opacity[0], easing: options.easing },
        { transform: pose(1, 0, spin[0], scale[1]), opacity: opacity[1], offset: peak, easing: "ease-in" },
        { transform: pose(1 + drift, fall, spin[1], scale[2]), opacity: 0 },
      ],
      {
        duration: duration * (1 + vary(jitter.duration)),
        delay: delay + index * stagger + random() * (jitter.delay ?? 0),
        fill: "both",
      },
    );
  });
}

function inMs(element: Element, time: Time): number {
  return typeof time === "number" ? time : readDurationMs(element, time);
}

function angleOf(index: number, count: number, [from, to]: BurstOptions["spread"]): number {
  // The two ends of a full circle are one direction.
  const steps = Math.abs(to - from) >= 360 ? count : count - 1;
  return from + (to - from) * (steps === 0 ? 0.5 : index / steps);
}
