/*
 * Paints the pictures of what crosses the desert, one frame per call, each on a new pen that goes
 * back to the caller. A painter either fills shapes and draws lines, or sets rows of letters whose
 * colours stand in a small palette beside them. Nothing is kept between calls, so the same frame
 * gives the same picture, and critters.ts can paint each one once and pack it into its atlas. The
 * frame numbers are a contract with critter.ts, which picks them by age and time. Height counts
 * upward from the ground at 0.
 */
import { type Colour, OUTLINE } from "@/renderer/rooms/frontier/sprites/colours";
import { makePen, type PixelPen } from "@/renderer/rooms/frontier/sprites/pixel-pen";
import {
  endsAbove,
  insideAny,
  insideEllipse,
  nearSegment,
  type Point,
} from "@/renderer/rooms/frontier/sprites/shapes";

/** The frame in which a roadrunner stands. */
export const RESTING_FRAME = 4;

const ROADRUNNER = {
  dark: 0x40343c,
  speckle: 0xcdb89a,
  breast: 0xe4d2b4,
  beak: 0x6e6264,
  eye: 0xf4f0e6,
  leg: 0x6a5a5c,
};
/** Where its feet are, by frame. */
const ROADRUNNER_FEET: readonly (readonly Point[])[] = [
  [
    [3, 0],
    [-3, 1],
  ],
  [
    [1, 0],
    [-1, 1],
  ],
  [
    [-3, 0],
    [2, 1],
  ],
  [
    [-1, 1],
    [1, 0],
  ],
  [
    [1, 0],
    [-1, 0],
  ],
];

/**
 * Frames 0 to 3 run, and RESTING_FRAME looks up: head, neck, beak and eye rise by 0.8 together,
 * and the crest by a whole pixel. A frame without feet in the table gets no legs, but does not
 * fail.
 */
export function paintRoadrunner(frame: number): PixelPen {
  const pen = makePen(19, 13, 9, 1);
  const isResting = frame === RESTING_FRAME;
  const raised = isResting ? 0.8 : 0;
  const crest = isResting ? 8 : 7;
  const { dark, speckle, breast, beak, eye, leg } = ROADRUNNER;
  // Running, the tail is nearly level, 0.8 up over 4.5 back. At rest it is cocked, 4.4 up over 2.8
  // back.
  const [tailX, tailY] = isResting ? [-5.3, 9.2] : [-7, 5.6];
  pen.capsule(-2.5, 4.8, tailX, tailY, 0.7, dark);
  pen.dot(tailX, tailY, speckle);
  for (const [x, y] of ROADRUNNER_FEET[frame] ?? []) pen.line(0, 2.8, x, y, leg);
  const inside = insideAny(
    insideEllipse(0, 4.2, 3, 1.7),
    insideEllipse(3.3, 6 + raised, 1.4, 1.3),
    nearSegment(1.8, 4.8, 3.1, 5.6 + raised, 1),
  );
  // The box has to hold the whole bird, also with its head raised, which then reaches up to 6.8 +
  // 1.3 = 8.1.
  pen.fill(-4, 2, 5, 9, inside, (x, y) => {
    if (y < 3.5 && x > -2) return breast;
    // Two of seven remainders give a speckle: (3, 4) has 29 % 7 = 1 and gets one, (2, 4) has 26 %
    // 7 = 5 and stays dark. Steps of 3 and 5 keep two speckles from touching in a row or column.
    return (3 * x + 5 * y) % 7 < 2 ? speckle : dark;
  });
  for (const [x, y] of [
    [2, crest],
    [3, crest],
    [1, crest - 1],
  ] as const) {
    pen.dot(x, y, OUTLINE);
  }
  pen.line(4, 6 + raised, 6, 5.5 + raised, beak);
  // After the fill, which would otherwise paint over the eye.
  pen.dot(3, 6 + raised, eye);
  pen.outline(OUTLINE);
  return pen;
}

/**
 * The keys are the letters of the rows below; the dot has no colour.
 */
const HARE = { f: 0xa88464, l: 0xd0aa84, d: 0x6e5048, b: 0xe6d4b8, e: 0x2e2026, w: 0xf4ecdc };

/** Sitting, taking off, stretched out in the air, and landing. */
const HARE_FRAMES = [
  [
    "........e.e.....",
    "........d.ll....",
    "........ddll....",
    ".........dll....",
    ".........dlll...",
    "...llll..flfef..",
    "..lffffllffffff.",
    ".lfffffffffffb..",
    "wffddfffffffb...",
    "wfddddfffffb....",
    ".fdddddffbff....",
    "..ddddddb.fff...",
  ],
  [
    ".......e.e......",
    ".......dd.ll....",
    "........dd.ll...",
    ".........ddlll..",
    "..........flfef.",
    ".....lllllffffff",
    "...llffffffffb..",
    ".wlffffffffffb..",
    ".wfffffffbbfff..",
    "..dddffbb...ff..",
    ".ddd............",
    "ddd.............",
  ],
  [
    "....edddd.......",
    ".....ellldll....",
    "........lllfef..",
    "...lllllffffffff",
    ".wlffffffffffff.",
    ".wfffffffffbb...",
    ".dddffbbbbbffff.",
    "ddd..........fff",
    "................",
  ],
  [
    ".......ed.......",
    ".......eddll....",
    ".........ddlll..",
    "....lllll.flfef.",
    "..wlffffffffffff",
    "..wfffffffffffb.",
    "...fddfffffbfff.",
    "...dddddbb..fff.",
    "....ddddd....ff.",
    ".............ff.",
  ],
] as const;

export function paintJackrabbit(frame: number): PixelPen {
  const pen = makePen(20, 15, 9, 1);
  pen.rows(-7, HARE_FRAMES[frame] ?? [], HARE);
  pen.outline(OUTLINE);
  return pen;
}

const LIZARD = { g: 0x4e8e7c, l: 0x7cb890, b: 0x2e5e52, h: 0xe4b85a, e: OUTLINE };

/** From above, with the legs of either side in front. */
const LIZARD_FRAMES = [
  [
    ".......gg....gg...",
    "........g....g....",
    "gg....llllllllghh.",
    ".ggggggbgbgbgghheh",
    "...gggggggggggghh.",
    "......g....g......",
    ".....gg...gg......",
  ],
  [
    ".....gg...gg......",
    "......g....g......",
    "......llllllllghh.",
    ".ggggggbgbgbgghheh",
    "gg.gggggggggggghh.",
    "........g....g....",
    "........gg...gg...",
  ],
] as const;

export function paintLizard(frame: number): PixelPen {
  const pen = makePen(20, 9, 10, 1);
  pen.rows(-9, LIZARD_FRAMES[frame] ?? [], LIZARD);
  pen.outline(OUTLINE);
  return pen;
}

const TWIGS = { light: 0xdcb074, dark: 0x8a6040, hollow: 0x4a302c };

/** A ball of bent twigs, which rolls in four frames. */
export function paintTumbleweed(frame: number): PixelPen {
  const pen = makePen(16, 16, 7, 1);
  const [middle, radius] = [6.5, 6.3];
  const ball = insideEllipse(0.5, middle, radius, radius);
  pen.fill(-6, 0, 7, 13, ball, (x, y) => {
    // The pixel's own middle counts, half a pixel further on. Across, the ball's middle is at 0.5
    // too, so the two halves cancel out.
    const [awayX, awayY] = [x, y + 0.5 - middle];
    const away = Math.hypot(awayX, awayY);
    // Along a spiral with three arms.
    const turn = (3 * Math.atan2(awayY, awayX)) / (2 * Math.PI) + 0.42 * away - 0.25 * frame;
    // A frame turns the arms by a quarter of their spacing, 30 degrees, counterclockwise as for a
    // ball rolling left. After four frames each arm is where the next one was, so the loop has no
    // jump. `Math.floor` keeps the part between 0 and 1 for negative turns too.
    const part = turn - Math.floor(turn);
    if (part < 0.34) return TWIGS.light;
    if (part < 0.62) return TWIGS.dark;
    // Beyond 0.7 * 6.3 = 4.4 pixels from the middle, every other hollow pixel stays open, which
    // frays the rim.
    return away > 0.7 * radius && (x + y + frame) % 2 === 0 ? undefined : TWIGS.hollow;
  });
  return pen;
}

const [HAWK, HAWK_SHADOW] = [0x2c2034, 0xa4605e];

/**
 * The wings are level in frame 0 and raised in the other: on the left the front edge then runs
 * from (-1, 1) to (-8, 3). Only the two dots for head and tail tell right from left.
 */
export function paintHawk(frame: number): PixelPen {
  const pen = makePen(20, 8, 10, 3);
  const tip = frame === 0 ? 1 : 3;
  pen.line(-2, 0, 2, 0, HAWK);
  for (const side of [-1, 1]) {
    pen.line(side, 1, 8 * side, tip, HAWK);
    pen.line(0, 1, 6 * side, tip - 0.5, HAWK);
  }
  pen.dot(3, 0, HAWK);
  pen.dot(-3, -1, HAWK);
  return pen;
}

export function paintHawkShadow(): PixelPen {
  const pen = makePen(18, 4, 9, 1);
  const inside = insideAny(insideEllipse(0, 0.5, 8, 1.4), insideEllipse(-2, 0.5, 2, 1.6));
  // A chequerboard, so that the ground shows through half of the shadow.
  pen.fill(-9, -1, 9, 2, inside, (x, y) => ((x + y) % 2 === 0 ? HAWK_SHADOW : undefined));
  return pen;
}

const DUST: Readonly<Record<"body" | "top", Colour>> = { body: 0xe8bc94, top: 0xfce4c2 };

/** Grows and thins out from frame to frame. */
export function paintDust(size: 1 | 2, frame: number): PixelPen {
  const pen = makePen(16, 10, 8, 1);
  const scale = size === 2 ? 1.3 : 0.9;
  // One of three overlapping balls, which drift apart, rise and widen. In frame 3 at size 2, the
  // first is 1.2 + 1.8 = 3 wide before scaling and 3.9 after it.
  const puff = (x: number, y: number, radius: number) =>
    insideEllipse(
      x * scale * (1 + 0.5 * frame),
      y + 0.4 * frame,
      (radius + 0.6 * frame) * scale,
      (radius + 0.45 * frame) * scale,
    );
  const inside = insideAny(puff(0, 1, 1.2), puff(-1.8, 1.1, 1), puff(-0.8, 2.2, 0.9));
  pen.fill(-7, 0, 6, 8, inside, (x, y) => {
    // Scattered by position and frame without chance, so a picture can be repeated. The added 16
    // and 4 keep the sum positive within the box. Frames 0 and 1 lose nothing, frame 2 about 30%
    // of its pixels and frame 3 about 60%: in frame 2, (1, 1) gives 2058 % 97 = 21, or 0.22, and
    // is left out.
    const speck = (((x + 16) * 73 + (y + 4) * 151 + 31 * frame) % 97) / 97;
    if (speck < 0.3 * (frame - 1)) return undefined;
    return endsAbove(inside, x, y) ? DUST.top : DUST.body;
  });
  return pen;
}
