/*
 * Draws the small figures as rows of letters, with a legend that gives each letter its colour. The
 * tables of clothes, skins, costumes and bicycles are multiplied out into one record of sprites
 * when the module loads. Its keys carry the indices of those tables, and the walker cast puts the
 * same keys together to find a sprite, so order and length of the tables matter beyond this
 * module.
 */
import type { PixelSprite, SpriteLegend } from "@/renderer/rooms/city/sprites/sprite-atlas";

export const WALKER_CLOTHES = [
  0xd8483c, 0x3f74b8, 0xe8b83c, 0x4f9a5a, 0xf0ece0, 0x8a62b0, 0x3a3f4e, 0xe88a4a, 0x58b0b8, 0xd878a0,
] as const;
export const WALKER_SKINS = [0xf1c9a5, 0xd9a072, 0xa8714a, 0x6f4630] as const;
/**
 * Goes by the index of the skin, so both lists need the same order.
 */
const HAIR = [0x4a3226, 0x2e2420, 0x241c1c, 0x1c1618] as const;

/** What runners dress up as: the rows over their legs, the second pair while they step. */
type Costume = Readonly<{ main: number; second: number; body: readonly string[] }>;

/**
 * The index is part of the sprite's name, and the runners ask for number 1 as the caterpillar's
 * link, so add new costumes at the end. In the rows m is the main colour, n the second, s the skin
 * and w a fixed pale tone.
 */
export const COSTUMES: readonly Costume[] = [
  // A banana.
  { main: 0xf4d03a, second: 0x6a4a20, body: ["..n..", "..mm.", ".msm.", ".mmm.", ".mm.."] },
  // A caterpillar's link. Nine of them run behind each other.
  { main: 0x58b83c, second: 0xf08a24, body: ["n...n", ".mmm.", ".msm.", "nmmmn", "mmmmm"] },
  // A flamingo.
  { main: 0xf47aa8, second: 0x2e2a2e, body: ["..mm.", "..msn", "..m..", "mmmm.", ".mmm."] },
  // A bee.
  { main: 0xf0b828, second: 0x2a2630, body: ["n...n", ".nsn.", "wmmmw", "wnnnw", ".mmm."] },
  // A hero with a cape.
  { main: 0x2f62c8, second: 0xe03a30, body: ["..nn.", "..ss.", "nnmm.", "nnmmm", "n.nn."] },
  // A wizard.
  { main: 0x6a48b0, second: 0xf0d860, body: ["..m..", ".mnm.", "..s..", ".mmm.", "mmnmm"] },
  // A dancer in a tutu.
  { main: 0xf8f4f0, second: 0xe8508c, body: ["..n..", "..s..", ".smms", "..m..", "nnnnn"] },
  // A shark.
  { main: 0x6c8ca8, second: 0xf4f4f0, body: ["..m..", ".mmm.", ".nsn.", "mmnm.", ".mnmm"] },
];

type Frame = 0 | 1;
/**
 * Any number fits the type, even one without a sprite. That's why the walker cast checks what it
 * looks up.
 */
export type WalkerSpriteName =
  | `walk-${number}-${number}-${Frame}`
  | `costume-${number}-${Frame}`
  | `salmon-${Frame}`
  | `dog-${Frame}`
  | `dog-white-${Frame}`
  | `bike-${number}`;

/**
 * Taken in turn by the index of the clothes: even ones get the first, odd ones the second.
 */
const TROUSERS = [0x34405c, 0x4a4038] as const;
const SALMON = 0xf4876a;

/**
 * The walker cast picks from its own count of 6. With fewer entries here it would throw, and
 * further ones would never be picked.
 */
const BIKES = [
  { shirt: 0xe03a30, frame: 0x2a2c34 },
  { shirt: 0xf4d03a, frame: 0x2f62c8 },
  { shirt: 0x3ab0c0, frame: 0xd8483c },
  { shirt: 0xf08a24, frame: 0x3a8a4a },
  { shirt: 0xf4f0e6, frame: 0xe8508c },
  { shirt: 0x7ac838, frame: 0x5a3a8c },
] as const;

/** People on foot and on bicycles, and their dogs. All look to the right. */
export const WALKER_SPRITES = Object.fromEntries<PixelSprite>([
  ...WALKER_CLOTHES.flatMap((clothes, dress) =>
    WALKER_SKINS.flatMap((skin, tone) =>
      steps(`walk-${dress}-${tone}`, [".h.", ".s.", "ccc", "ccc"], {
        h: HAIR[tone] ?? HAIR[0],
        s: skin,
        c: clothes,
        t: TROUSERS[dress % 2] ?? TROUSERS[0],
      }),
    ),
  ),
  ...COSTUMES.flatMap(({ main, second, body }, index) => {
    // Skins repeat after four: costume 5 gets skin 1.
    const skin = WALKER_SKINS[index % WALKER_SKINS.length] ?? 0xf1c9a5;
    return steps(`costume-${index}`, body, { m: main, n: second, s: skin, w: 0xe8f0f8, t: second });
  }),
  ...steps("salmon", ["..c..", ".ccc.", ".ccc.", "ccccc", ".ccc."], { c: SALMON, t: SALMON }),
  ...dog("dog", 0x8a5a34, 0x5a3820),
  ...dog("dog-white", 0xf4f0e8, 0xb8a890),
  ...BIKES.map(({ shirt, frame }, index): [WalkerSpriteName, PixelSprite] => [
    `bike-${index}`,
    {
      rows: ["...h....", "...s....", "..cca...", "..cc.f..", ".k.t..k.", "k.ktfk.k", ".k....k."],
      legend: {
        h: frame,
        s: WALKER_SKINS[index % WALKER_SKINS.length] ?? WALKER_SKINS[0],
        a: WALKER_SKINS[index % WALKER_SKINS.length] ?? WALKER_SKINS[0],
        c: shirt,
        t: 0x34405c,
        f: frame,
        k: 0x464a56,
      },
      foot: [4, 6],
    },
  ]),
]) as Readonly<Record<WalkerSpriteName, PixelSprite>>;

/** Both frames of a step, on the same legs. */
function steps(
  name: "salmon" | `walk-${number}-${number}` | `costume-${number}`,
  body: readonly string[],
  legend: SpriteLegend,
): [WalkerSpriteName, PixelSprite][] {
  // Legs come three or five pixels wide, so a body's rows should have one of these widths to line
  // up with them.
  const isWide = body.some((row) => row.length > 3);
  const [standing, stepping] = isWide
    ? [
        [".t.t.", ".t.t."],
        ["..tt.", ".t..t"],
      ]
    : [
        [".t.", ".t."],
        [".t.", "t.t"],
      ];
  // Column and row of the middle of the lowest row. Four rows of body and two of legs make the
  // last row number 5, which is 4 + 1.
  const foot = [isWide ? 2 : 1, body.length + 1] as const;
  // Both frames share the foot, so a figure stays in place while they alternate.
  return [
    [`${name}-0`, { rows: [...body, ...standing], legend, foot }],
    [`${name}-1`, { rows: [...body, ...stepping], legend, foot }],
  ];
}

/**
 * Both frames are five wide and three high, which puts the foot in the middle of the bottom row.
 */
function dog(name: "dog" | "dog-white", coat: number, shade: number): [WalkerSpriteName, PixelSprite][] {
  const legend = { d: coat, e: shade };
  return [
    [`${name}-0`, { rows: ["d..de", "dddd.", ".d.d."], legend, foot: [2, 2] }],
    [`${name}-1`, { rows: ["...de", "ddddd", "d...d"], legend, foot: [2, 2] }],
  ];
}
