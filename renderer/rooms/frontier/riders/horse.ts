import {
  type Colour,
  HIGHLIGHT,
  mixColour,
  OUTLINE,
  shadeColour,
} from "@/renderer/rooms/frontier/sprites/colours";
import { makePen, type PixelPen } from "@/renderer/rooms/frontier/sprites/pixel-pen";
import {
  endsAbove,
  endsSunward,
  insideAny,
  insideEllipse,
  nearSegment,
  type Point,
  type Shape,
} from "@/renderer/rooms/frontier/sprites/shapes";
import type { SpriteAtlasPacker, SpriteCell } from "@/renderer/rooms/frontier/sprites/sprite-atlas";

export type MovingGait = "walk" | "trot";
export type Gait = MovingGait | "stand";

export type Coat = Readonly<{
  body: Colour;
  mane: Colour;
  hoof: Colour;
  /** Below the knee, where it isn't the body's colour. */
  legs?: Colour;
  socks?: readonly LegName[];
  hasBlaze?: boolean;
  hasDapples?: boolean;
  hasPatches?: boolean;
}>;

export type SaddleCloth = Readonly<{ ground: Colour; stripe: Colour }>;

export type HorseSet = Readonly<{
  walk: readonly SpriteCell[];
  trot: readonly SpriteCell[];
  stand: SpriteCell;
  standing: PixelPen;
}>;

export const HORSE_COATS: readonly Coat[] = [
  { body: 0x8e4a2a, mane: 0x26181e, legs: 0x2c1c20, hoof: 0x2a1e22 },
  { body: 0xa85a30, mane: 0xd69a5e, hoof: 0x4a3430, socks: ["nearHind"], hasBlaze: true },
  { body: 0xd8a45c, mane: 0xf4e6c6, hoof: 0x5a4434, hasBlaze: true },
  { body: 0x3a2e40, mane: 0x1c1622, hoof: 0x1e1820 },
  { body: 0xaca6b6, mane: 0x5e5868, hoof: 0x3e3842, hasDapples: true },
  { body: 0x8c4c2e, mane: 0x2a1a1e, hoof: 0x3a2c2a, socks: ["nearFront", "farHind"], hasPatches: true },
  { body: 0xc9985c, mane: 0x2a1c1e, legs: 0x30222a, hoof: 0x2a1e22 },
];

export const GAIT_FRAMES = 8;

/** How far the ground passes in one cycle of the legs. */
export const STRIDES: Readonly<Record<MovingGait, number>> = { walk: 18, trot: 27 };

/** By frame, how far the barrel is raised. The rider in the saddle moves with it. */
export const BODY_BOBS: Readonly<Record<Gait, readonly number[]>> = {
  walk: [0, 0, 1, 1, 0, 0, 1, 1],
  trot: [0, -1, 0, 1, 0, -1, 0, 1],
  stand: [0],
};

const HEAD_BOBS: typeof BODY_BOBS = {
  walk: [0, -1, -1, 0, 0, -1, -1, 0],
  trot: [0, 0, 1, 1, 0, 0, 1, 1],
  stand: [0],
};

type LegName = "nearFront" | "nearHind" | "farFront" | "farHind";

type Leg = Readonly<{ name: LegName; hip: Point; isFront: boolean; isNear: boolean }>;

const FAR_LEGS: readonly Leg[] = [
  { name: "farFront", hip: [5.5, 12.25], isFront: true, isNear: false },
  { name: "farHind", hip: [-8.75, 12.75], isFront: false, isNear: false },
];
const NEAR_LEGS: readonly Leg[] = [
  { name: "nearFront", hip: [7.5, 12], isFront: true, isNear: true },
  { name: "nearHind", hip: [-6.75, 12.25], isFront: false, isNear: true },
];

/** `stance` is the part of a cycle for which a hoof stays on the ground, and `starts` is when it lands. */
const STEPS: Readonly<
  Record<MovingGait, Readonly<{ stance: number; lift: number; starts: Readonly<Record<LegName, number>> }>>
> = {
  walk: { stance: 0.64, lift: 2.6, starts: { nearFront: 0.25, nearHind: 0, farFront: 0.75, farHind: 0.5 } },
  trot: { stance: 0.44, lift: 4, starts: { nearFront: 0.5, nearHind: 0, farFront: 0, farHind: 0.5 } },
};

/** By frame, where hooves land. */
export const HOOF_FALLS: Readonly<Record<MovingGait, readonly (readonly number[])[]>> = {
  walk: hoofFalls("walk"),
  trot: hoofFalls("trot"),
};

const WHITE = 0xeee4d2;
const DAPPLE = 0xe4dee6;
const LEATHER = { base: 0x7c4428, dark: 0x4c281c, light: 0xb87240, stitching: 0xe2b47a, concho: 0xeeeaf6 };
const [UPPER_BONE, LOWER_BONE] = [6.2, 6.5];

export function paintHorseSet(packer: SpriteAtlasPacker, coat: Coat, cloth: SaddleCloth): HorseSet {
  const paint = (gait: MovingGait) =>
    Array.from({ length: GAIT_FRAMES }, (_, frame) => packer.addPen(paintHorse(coat, cloth, gait, frame)));
  const [walk, trot] = [paint("walk"), paint("trot")];
  const standing = paintHorse(coat, cloth, "stand", 0);
  return { walk, trot, stand: packer.addPen(standing), standing };
}

/** Its origin is the ground under its middle. */
function paintHorse(coat: Coat, cloth: SaddleCloth, gait: Gait, frame: number): PixelPen {
  const pen = horsePen();
  const phase = frame / GAIT_FRAMES;
  const body = BODY_BOBS[gait][frame] ?? 0;
  const head = body + (HEAD_BOBS[gait][frame] ?? 0);
  const drawLegs = (legs: readonly Leg[]) => {
    for (const leg of legs) drawLeg(pen, coat, leg, body, footOf(leg, gait, phase));
  };
  drawLegs(FAR_LEGS);
  drawTail(pen, coat, gait, phase, body);
  drawBody(pen, coat, body, head);
  drawHead(pen, coat, body, head);
  drawSaddle(pen, cloth, body);
  drawBridle(pen, body, head);
  drawLegs(NEAR_LEGS);
  pen.outline(OUTLINE);
  return pen;
}

/** Where a hoof is, from under its hip. */
function footOf({ name, isFront }: Leg, gait: Gait, phase: number): Point {
  const under = isFront ? 0.4 : -1.1;
  // A standing horse rests one hind leg on the tip of its hoof.
  if (gait === "stand") return name === "nearHind" ? [under + 1.1, 1.6] : [under, 1];
  const { stance, lift, starts } = STEPS[gait];
  const since = (phase - starts[name] + 1) % 1;
  const length = STRIDES[gait] * stance;
  if (since < stance) return [under + length * (0.5 - since / stance), 1];
  const swing = (since - stance) / (1 - stance);
  return [
    under + length * (swing ** 2 * (3 - 2 * swing) - 0.5),
    1 + lift * Math.sin(Math.PI * swing ** 0.75),
  ];
}

function drawLeg(pen: PixelPen, coat: Coat, leg: Leg, bob: number, [footX, footY]: Point): void {
  const { isFront, isNear } = leg;
  const [hipX, hipY] = [leg.hip[0], leg.hip[1] + bob];
  const [awayX, awayY] = [footX, footY - hipY];
  const reach = Math.min(Math.hypot(awayX, awayY), UPPER_BONE + LOWER_BONE - 0.01);
  const bend = Math.acos(
    Math.min(1, Math.max(-1, (UPPER_BONE ** 2 + reach ** 2 - LOWER_BONE ** 2) / (2 * UPPER_BONE * reach))),
  );
  // Knees bend forward, hocks back.
  const angle = Math.atan2(awayY, awayX) + (isFront ? bend : -bend);
  const [kneeX, kneeY] = [hipX + UPPER_BONE * Math.cos(angle), hipY + UPPER_BONE * Math.sin(angle)];
  const down = Math.atan2(footY - kneeY, hipX + footX - kneeX);
  const [endX, endY] = [kneeX + LOWER_BONE * Math.cos(down), kneeY + LOWER_BONE * Math.sin(down)];

  const isSock = coat.socks?.includes(leg.name) ?? false;
  const far = (colour: Colour, part = 0.4) => (isNear ? colour : shadeColour(colour, part));
  const bone = (
    x: number,
    y: number,
    toX: number,
    toY: number,
    radius: number,
    colour: Colour,
    lit: number,
  ) => {
    const inside = nearSegment(x, y, toX, toY, radius);
    const rim = mixColour(colour, HIGHLIGHT, lit);
    pen.capsule(x, y, toX, toY, radius, (px, py) => (endsSunward(inside, px, py) ? rim : colour));
  };
  bone(hipX, hipY, kneeX, kneeY, isFront ? 1.25 : 1.5, far(coat.body), isNear ? 0.42 : 0);
  const lower = isSock ? WHITE : far(coat.legs ?? coat.body);
  bone(kneeX, kneeY, endX, endY, 0.85, lower, isNear && !isSock ? 0.3 : 0);

  const hoof = far(coat.hoof, 0.3);
  const [hoofX, hoofY] = [Math.round(endX - 0.5), Math.round(endY - 1)];
  pen.dot(hoofX, hoofY, hoof);
  pen.dot(hoofX - 1, hoofY, hoof);
  pen.dot(hoofX, hoofY + 1, isSock ? WHITE : hoof);
}

function drawTail(pen: PixelPen, { mane }: Coat, gait: Gait, phase: number, bob: number): void {
  const raised = gait === "trot" ? 1.5 : 0;
  const sway = gait === "stand" ? 0 : Math.round(Math.sin(2 * Math.PI * phase));
  const streak = mixColour(mane, HIGHLIGHT, 0.25);
  const hair = (x: number, y: number) => ((x + 2 * y) % 5 === 0 ? streak : mane);
  pen.capsule(-13.9, 20.25 + bob, -15.75, 17.25 + bob + raised, 1.45, hair);
  pen.capsule(-15.75, 17.25 + bob + raised, -16.1 + sway / 2, 12.75 + bob + raised, 1.2, hair);
  pen.capsule(-16.1 + sway / 2, 12.75 + bob + raised, -15.4 + sway, 8.25 + raised, 0.95, hair);
}

function drawBody(pen: PixelPen, coat: Coat, body: number, head: number): void {
  const inside = bodyShape(body, head);
  const isWhite: Shape = coat.hasPatches
    ? insideAny(
        insideEllipse(-3.75, 13.5 + body, 4.5, 3.75),
        insideEllipse(-10.5, 18 + body, 3, 3.4),
        insideEllipse(5.25, 20.25 + body, 2.6, 2.25),
        insideEllipse(18.75, 23.25 + head, 2, 3),
      )
    : () => false;
  const belly = 13.2 + body;
  const underside = shadeColour(coat.body, 0.62);
  const colour = (x: number, y: number): Colour => {
    const middle = y + 0.5;
    const isPatch = isWhite(x + 0.5, middle);
    const base = isPatch ? WHITE : coat.body;
    if (endsAbove(inside, x, y) || (middle > belly + 1.5 && endsSunward(inside, x, y))) {
      return mixColour(base, HIGHLIGHT, isPatch ? 0.2 : 0.42);
    }
    const isDapple = coat.hasDapples && !isPatch && (7 * x + 13 * (y - body)) % 11 < 2;
    const hair = isDapple ? mixColour(base, DAPPLE, 0.5) : base;
    const isBelly = middle < belly - 1 || (middle < belly && (x + y) % 2 === 0);
    if (!isBelly) return hair;
    return x < 6 && !inside(x + 0.5, y - 0.5) ? underside : shadeColour(hair, 0.4);
  };
  pen.fill(-16, 6 + Math.min(body, head), 24, 32 + Math.max(body, head), inside, colour);

  const jaw = shadeColour(coat.body, 0.4);
  pen.fill(16.5, 18 + head, 22.5, 21.75 + head, inside, (x, y) =>
    inside(x + 0.5, y - 0.5) ? undefined : jaw,
  );
}

function bodyShape(body: number, head: number): Shape {
  const form = horsePen();
  for (const [x, y, radiusX, radiusY] of [
    [3, 15.15, 6, 4.95],
    [-2.25, 16.05, 8.6, 4.35],
    [-9, 16.95, 5.1, 4.8],
    [-7.9, 13.5, 4.2, 4.7],
    [7.5, 15.75, 4.35, 4.8],
    [5.25, 18.45, 4.35, 4.2],
  ] as const) {
    form.ellipse(x, y + body, radiusX, radiusY, OUTLINE);
  }
  form.polygon(
    [
      [2.25, 20.6 + body],
      [11.6, 13.9 + body],
      [17.6, 22.9 + head],
      [16.5, 27.4 + head],
      [13.9, 28.9 + head],
      [6.75, 23.25 + body],
    ],
    OUTLINE,
  );
  form.polygon(
    [
      [13.9, 29.1 + head],
      [16.9, 28.5 + head],
      [21.4, 23.25 + head],
      [22.9, 21.15 + head],
      [22.5, 19.35 + head],
      [19.9, 18.75 + head],
      [17.25, 21.4 + head],
      [15.75, 24 + head],
    ],
    OUTLINE,
  );
  return form.covers;
}

function horsePen(): PixelPen {
  return makePen(46, 37, 19, 1);
}

function drawHead(pen: PixelPen, { body: colour, mane, hasBlaze }: Coat, body: number, head: number): void {
  const streak = mixColour(mane, HIGHLIGHT, 0.3);
  pen.capsule(13.9, 28.5 + head, 3.75, 22.1 + body, 0.95, (x, y) => ((x + y) % 4 === 0 ? streak : mane));
  pen.dot(6, 21 + body, mane);
  pen.dot(9, 23 + head, mane);

  const rim = mixColour(colour, HIGHLIGHT, 0.42);
  pen.polygon(
    [
      [13.7, 28.8 + head],
      [14.1, 32 + head],
      [15.75, 29.25 + head],
    ],
    (_, y) => (y > 30 + head ? rim : colour),
  );
  pen.dot(15.5, 29 + head, mane);
  pen.dot(16.5, 25.5 + head, OUTLINE);
  pen.dot(21.5, 20 + head, shadeColour(colour, 0.62));
  if (hasBlaze) pen.line(17, 27 + head, 21, 22 + head, WHITE);
}

function drawSaddle(pen: PixelPen, { ground, stripe }: SaddleCloth, bob: number): void {
  const lowest = Math.floor(16.1 + bob);
  const rows: readonly ((x: number) => Colour)[] = [
    () => shadeColour(ground, 0.45),
    (x) => ((x + 64) % 4 < 2 ? stripe : shadeColour(ground, 0.2)),
    (x) => ((x + 65) % 4 === 0 ? stripe : ground),
    () => ground,
  ];
  const lit = mixColour(ground, HIGHLIGHT, 0.3);
  const inCloth: Shape = (x, y) => x > -6.4 && x < 4.1 && y > 16.1 + bob && y < 21.4 + bob;
  pen.fill(-6.4, 16.1 + bob, 4.1, 21.4 + bob, inCloth, (x, y) => rows[y - lowest]?.(x) ?? lit);

  const { base, dark, light, stitching, concho } = LEATHER;
  const raised = (points: readonly Point[]) => points.map(([x, y]): Point => [x, y + bob]);
  pen.polygon(
    raised([
      [-4.9, 21.4],
      [2.6, 21.4],
      [2.6, 18],
      [1.5, 17.25],
      [-3.75, 17.25],
      [-4.9, 18],
    ]),
    (x, y) => (y >= 20.25 + bob ? light : x < -3.75 ? dark : base),
  );
  pen.polygon(
    raised([
      [-5.25, 21.4],
      [3.75, 21.4],
      [2.6, 22.5],
      [-3.4, 22.1],
      [-4.5, 23.6],
      [-5.6, 23.25],
    ]),
    (_, y) => (y >= 21.75 + bob ? light : base),
  );
  pen.capsule(3.45, 22.1 + bob, 3.9, 24.15 + bob, 0.6, base);
  pen.dot(4, 24 + bob, light);
  for (let x = -4; x <= 2; x += 2) pen.dot(x, 18 + bob, stitching);
  pen.dot(-4, 20 + bob, concho);
  pen.polygon(
    raised([
      [-1.5, 18.75],
      [1.5, 18.75],
      [1.65, 14.6],
      [-1.35, 14.6],
    ]),
    (x) => (x < -0.4 ? dark : base),
  );
}

function drawBridle(pen: PixelPen, body: number, head: number): void {
  const { dark, concho } = LEATHER;
  pen.line(15.75, 27.75 + head, 17.25, 23.25 + head, dark);
  pen.line(20.25, 19.5 + head, 21, 21.75 + head, dark);
  pen.dot(17, 24 + head, concho);
  pen.line(21, 20.25 + head, 7, 23 + body, dark);
}

function hoofFalls(gait: MovingGait): readonly (readonly number[])[] {
  const { stance, starts } = STEPS[gait];
  return Array.from({ length: GAIT_FRAMES }, (_, frame) =>
    [...NEAR_LEGS, ...FAR_LEGS]
      .filter(({ name }) => Math.floor(starts[name] * GAIT_FRAMES) === frame)
      .map(({ hip, isFront }) => hip[0] + (isFront ? 0.5 : -1.5) + (STRIDES[gait] * stance) / 2),
  );
}
