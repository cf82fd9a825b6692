import { Vector3 } from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";

/** Where the clouds are seen from. `spread` is half the view's width for each unit of depth. */
export type CloudView = Readonly<{ position: Vector3; forward: Vector3; right: Vector3; spread: number }>;

/** A cloud on an upright card. It slides back along its lane and comes in again at the other end. */
export type CloudCard = Readonly<{
  /** The middle of its foot. */
  centre: Vector3;
  width: number;
  height: number;
  /** Its part of the sheet: left, foot, width and height. */
  rect: readonly [number, number, number, number];
  loop: LoopBounds;
  haze: number;
  opacity: number;
  depth: number;
}>;

type LoopBounds = Readonly<{ start: number; length: number }>;
type Painting = keyof typeof CLOUD_SHEET;
type Range = readonly [from: number, to: number];

/** Their places in the picture, and how much wider than high they are. */
const CLOUD_SHEET = {
  tower: { rect: [0, 0.429, 0.4785, 0.571], ratio: 1.117 },
  wide: { rect: [0, 0.2357, 0.5176, 0.1908], ratio: 3.618 },
  bank: { rect: [0, 0.0918, 0.5176, 0.1413], ratio: 4.885 },
  puff0: { rect: [0.4805, 0.7676, 0.3027, 0.2324], ratio: 1.737 },
  puff1: { rect: [0.5195, 0.0951, 0.2051, 0.138], ratio: 1.981 },
  puff2: { rect: [0.5195, 0.2793, 0.2051, 0.1471], ratio: 1.858 },
  puff3: { rect: [0.7266, 0.0951, 0.2051, 0.138], ratio: 1.981 },
} as const;

const PUFFS: readonly Painting[] = ["puff0", "puff1", "puff2", "puff3"];

type Layer = Readonly<{
  count: number;
  paintings: readonly Painting[];
  z: Range;
  base: Range;
  height: Range;
  opacity: number;
}>;

/** From the far distance to just in front of the camera. */
const CLOUD_LAYERS: readonly Layer[] = [
  {
    count: 5,
    paintings: ["tower", "tower", "wide"],
    z: [-1900, -1100],
    base: [-170, -110],
    height: [260, 460],
    opacity: 1,
  },
  {
    count: 4,
    paintings: ["bank", "wide"],
    z: [-1600, -900],
    base: [-190, -150],
    height: [60, 110],
    opacity: 0.9,
  },
  {
    count: 5,
    paintings: ["wide", "puff0", "tower", "puff2"],
    z: [-700, -280],
    base: [-60, 10],
    height: [45, 110],
    opacity: 1,
  },
  { count: 9, paintings: PUFFS, z: [-420, -40], base: [-125, -95], height: [9, 22], opacity: 1 },
  { count: 3, paintings: PUFFS, z: [-110, -45], base: [-22, 4], height: [6, 13], opacity: 0.95 },
  { count: 2, paintings: PUFFS, z: [16, 22], base: [-6.5, -5], height: [2.4, 3.8], opacity: 0.7 },
];

const HAZE_HALF = 2400;
const SEED = 7;

/** From far to near, and the same at every opening. */
export function layOutClouds(view: CloudView): CloudCard[] {
  const random = seededRandom(SEED);
  const within = ([from, to]: Range) => from + (to - from) * random();
  const cards = CLOUD_LAYERS.flatMap((layer) =>
    Array.from({ length: layer.count }, (_, index): CloudCard => {
      const painting = layer.paintings[Math.floor(random() * layer.paintings.length)] ?? "wide";
      const { rect, ratio } = CLOUD_SHEET[painting];
      const height = within(layer.height);
      const width = height * ratio;
      const base = within(layer.base);
      const z = within(layer.z);
      const loop = loopBounds(view, base + height / 2, z, 0.6 * width);
      const x = loop.start + (loop.length * (index + 0.15 + 0.7 * random())) / layer.count;
      const centre = new Vector3(x, base, z);
      const depth = centre.clone().sub(view.position).dot(view.forward);
      const haze = 1 - 2 ** (-Math.max(0, depth) / HAZE_HALF);
      return { centre, width, height, rect, loop, haze, opacity: layer.opacity, depth };
    }),
  );
  return cards.sort((one, other) => other.depth - one.depth);
}

/** The lane along x on which something at this height and depth comes into view, crosses it and leaves it, by a margin. */
function loopBounds(
  { position, forward, right, spread }: CloudView,
  y: number,
  z: number,
  margin: number,
): LoopBounds {
  const offset = new Vector3(0, y, z).sub(position);
  const [aside, depth] = [offset.dot(right), offset.dot(forward)];
  const ends = [-1, 1].flatMap((edge) => {
    const slope = right.x - edge * spread * forward.x;
    if (Math.abs(slope) <= 0.000001) return [];
    return [(edge * (depth * spread + margin) - aside) / slope];
  });
  const start = Math.min(...ends);
  return { start, length: Math.max(Math.max(...ends) - start, 2 * margin) };
}
