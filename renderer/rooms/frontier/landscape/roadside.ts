import type { Scene } from "three";
import { DEPTHS, depthOf, depthSpeed, type Terrain } from "@/renderer/rooms/frontier/layout";
import type { PixelPen } from "@/renderer/rooms/frontier/sprites/pixel-pen";
import { mulberry32 } from "@/renderer/rooms/frontier/sprites/random";
import { SpriteAtlasPacker, type SpriteCell } from "@/renderer/rooms/frontier/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/frontier/sprites/sprite-batch";
import { AFTER_NIGHTFALL } from "./nightfall";
import {
  paintBarrelCactus,
  paintCampfire,
  paintFarSaguaro,
  paintFarShrub,
  paintFlames,
  paintGrass,
  paintPebble,
  paintPricklyPear,
  paintRock,
  paintSage,
  paintSaguaro,
  paintSkull,
  paintWindpump,
} from "./prop-pictures";
import { paintSandMark, SAND_MARKS, type SandMark } from "./sand-marks";

/** All that stands and lies along the way, and passes with the ground. */
export type Roadside = Readonly<{
  frame(time: number, dt: number, groundPace: number, terrain: Terrain): void;
  dispose(): void;
}>;

type Standing = keyof typeof PROP_PICTURES;
type PropKind = Standing | SandMark;

type Band = Readonly<{
  /** The range of depths, and of the gaps from one prop to the next. */
  depths: readonly [from: number, to: number];
  gaps: readonly [min: number, max: number];
  /** How often each kind comes beside the others. */
  kinds: Partial<Record<PropKind, number>>;
  /** Marks in the sand, which lies in the light or in the evening's shade. */
  marks?: "lit" | "shaded";
}>;

type Prop = Readonly<{
  cells: readonly SpriteCell[];
  depth: number;
  /** Its column on the ground. */
  at: number;
  isFlat: boolean;
  /** Frames a second. */
  rate: number;
  /** Whether flames belong to it. */
  burns: boolean;
}>;

/** The pictures of a kind, all of its frames. */
const PROP_PICTURES = {
  saguaroLarge: () => [
    paintSaguaro(30, [
      [-1, 12, 9],
      [1, 17, 7],
    ]),
  ],
  saguaroTall: () => [paintSaguaro(24, [[1, 10, 8]])],
  saguaroSmall: () => [paintSaguaro(13, [[-1, 6, 4]])],
  pricklyPear: () => [paintPricklyPear()],
  barrel: () => [paintBarrelCactus()],
  sage: () => [paintSage("small")],
  sageBig: () => [paintSage("big")],
  grass: () => [paintGrass()],
  rock: () => [paintRock(8, 5)],
  rockBig: () => [paintRock(15, 8, true)],
  stone: () => [paintRock(4, 2)],
  pebble: () => [paintPebble(2)],
  pebbleWide: () => [paintPebble(3)],
  skull: () => [paintSkull()],
  farSaguaro: () => [paintFarSaguaro()],
  farShrub: () => [paintFarShrub()],
  windpump: () => [0, 1, 2, 3].map(paintWindpump),
  campfire: () => [0, 1, 2, 3].map(paintCampfire),
} as const satisfies Record<string, () => readonly PixelPen[]>;

const FRAME_RATES: Partial<Record<PropKind, number>> = { windpump: 6, campfire: 4 };

const SAND_MIX = { ripples: 3, ridge: 3, cracks: 2, tracks: 2, scatter: 2, hollow: 2 };
const ROADSIDE_MIX = {
  rockBig: 2,
  rock: 3,
  sage: 3,
  sageBig: 2,
  pricklyPear: 2,
  barrel: 1,
  grass: 3,
  skull: 0.25,
  stone: 2,
};

/** Between them run the riders' lanes and the companion's path. */
const PROP_BANDS: readonly Band[] = [
  { depths: [10, 46], gaps: [6, 20], kinds: SAND_MIX, marks: "lit" },
  { depths: [49, 72], gaps: [8, 24], kinds: SAND_MIX, marks: "shaded" },
  { depths: [2, 12], gaps: [16, 54], kinds: { farSaguaro: 3, farShrub: 5, campfire: 0.4 } },
  {
    depths: [14, 19],
    gaps: [30, 80],
    kinds: {
      windpump: 0.6,
      saguaroLarge: 2,
      saguaroTall: 3,
      saguaroSmall: 2,
      pricklyPear: 2,
      barrel: 1,
      sage: 3,
      sageBig: 2,
      rock: 2,
      grass: 2,
    },
  },
  { depths: [21, 48], gaps: [6, 22], kinds: { pebble: 6, pebbleWide: 3, stone: 2, grass: 1 } },
  { depths: [50, 54], gaps: [18, 52], kinds: ROADSIDE_MIX },
  { depths: [68, 80], gaps: [14, 46], kinds: ROADSIDE_MIX },
];

/** Enough for the widest displays. */
const MAX_PROPS = 1000;
const MAX_FIRES = 16;
/** Props come and go out of sight. */
const [LEFT_EDGE, BEYOND] = [-40, 24];

/** `shiftAt` is how far the ground has passed at a depth. */
export function createRoadside(
  scene: Scene,
  reducedMotion: boolean,
  shiftAt: (depth: number) => number,
): Roadside {
  const { atlas, cellsOf, flames } = paintPictures();
  const figures = new SpriteBatch(atlas, MAX_PROPS);
  const fires = new SpriteBatch(atlas, MAX_FIRES);
  fires.mesh.renderOrder = AFTER_NIGHTFALL;
  scene.add(figures.mesh, fires.mesh);

  const draw = mulberry32(73);
  const bands = PROP_BANDS.map((band) => ({ ...band, cursor: -BEYOND }));
  const props: Prop[] = [];

  function place({ depths, kinds, marks }: Band, x: number): void {
    const [from, to] = depths;
    const depth = from + Math.floor(draw() * (to - from + 1));
    const kind = pickWeighted(kinds, draw());
    props.push({
      cells: cellsOf(kind, marks === "shaded"),
      depth,
      at: x + shiftAt(depth),
      isFlat: marks !== undefined,
      rate: FRAME_RATES[kind] ?? 0,
      burns: kind === "campfire",
    });
  }

  function removePassed(): void {
    let left = 0;
    for (const prop of props) if (prop.at - shiftAt(prop.depth) >= LEFT_EDGE) props[left++] = prop;
    props.length = left;
  }

  return {
    frame(time, dt, groundPace, { columns, horizon, stretch }) {
      for (const band of bands) {
        const { depths, gaps } = band;
        band.cursor -= dt * groundPace * depthSpeed((depths[0] + depths[1]) / 2);
        while (band.cursor < columns + BEYOND && props.length < MAX_PROPS) {
          place(band, Math.round(band.cursor));
          band.cursor += gaps[0] + draw() * (gaps[1] - gaps[0]);
        }
      }
      removePassed();
      let slot = 0;
      let fire = 0;
      for (let index = props.length - 1; index >= 0; index--) {
        const { cells, depth, at, isFlat, rate, burns } = props[index] as Prop;
        const row = horizon - 1 - depth * stretch;
        const frame = reducedMotion ? 0 : Math.floor(time * rate) % cells.length;
        const z = isFlat ? DEPTHS.marks : depthOf(row);
        const x = at - shiftAt(depth);
        figures.draw(slot++, cells[frame] as SpriteCell, x, row, z);
        if (burns && fire < MAX_FIRES) fires.draw(fire++, flames[frame] as SpriteCell, x, row, z + 0.01);
      }
      figures.count = slot;
      fires.count = fire;
    },
    dispose() {
      figures.dispose();
      fires.dispose();
      atlas.dispose();
    },
  };
}

function pickWeighted(kinds: Band["kinds"], drawn: number): PropKind {
  const entries = Object.entries(kinds) as [PropKind, number][];
  let left = drawn * entries.reduce((total, [, weight]) => total + weight, 0);
  const picked = entries.find(([, weight]) => {
    left -= weight;
    return left <= 0;
  });
  return (picked ?? (entries[0] as (typeof entries)[number]))[0];
}

function paintPictures() {
  const packer = new SpriteAtlasPacker(512);
  const cells = new Map<string, readonly SpriteCell[]>();
  for (const [kind, paint] of Object.entries(PROP_PICTURES)) {
    cells.set(
      kind,
      paint().map((pen) => packer.addPen(pen)),
    );
  }
  for (const mark of SAND_MARKS) {
    cells.set(mark, [packer.addPen(paintSandMark(mark, false))]);
    cells.set(`${mark} shaded`, [packer.addPen(paintSandMark(mark, true))]);
  }
  const flames = [0, 1, 2, 3].map((frame) => packer.addPen(paintFlames(frame)));
  return {
    flames,
    atlas: packer.build(),
    cellsOf: (kind: PropKind, isShaded: boolean) =>
      cells.get(isShaded ? `${kind} shaded` : kind) as readonly SpriteCell[],
  };
}
