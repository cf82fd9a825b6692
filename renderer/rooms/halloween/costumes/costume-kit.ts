import { type BufferGeometry, Group, LatheGeometry, type Object3D, Vector2 } from "three";
import type { InkKit, Triple } from "@/renderer/rooms/halloween/ink-kit";
import type { InkPaint } from "@/renderer/rooms/halloween/ink-paint";

export type CostumeContext = Readonly<{ ink: InkKit; reducedMotion: boolean }>;

/** Of one step. All but the times lie between 0 and 1. */
type CostumeFrame = Readonly<{
  time: number;
  dt: number;
  speaking: number;
  level: number;
  fright: number;
}>;

/** Stands on the ground between its feet, and looks along +z. */
export type Costume = Readonly<{
  body: Group;
  head: Group;
  /** Hang from the shoulders, the one at -x first. The other is raised with a hand. */
  arms: readonly [Group, Group];
  /** From the shoulder. */
  hand: number;
  /** How wide its shadow is. */
  footprint: number;
  /** How high it floats, and how much higher as it speaks. */
  hover: number;
  rise?: number;
  /** How far the arms stand out, and how far they reach: forward below 0. */
  rest: number;
  reach?: number;
  /** Its own motion, after the one that all have. */
  animate(frame: CostumeFrame): void;
}>;

export type CostumeMaker = (context: CostumeContext, outfit: string) => Costume;

export const SIDES = [-1, 1] as const;

export function costumeSkeleton(
  shoulderHalfWidth: number,
  shoulderHeight: number,
  headHeight: number,
): Pick<Costume, "body" | "head" | "arms"> {
  const body = new Group();
  return {
    body,
    head: joint(body, [0, headHeight, 0]),
    arms: [
      joint(body, [-shoulderHalfWidth, shoulderHeight, 0]),
      joint(body, [shoulderHalfWidth, shoulderHeight, 0]),
    ],
  };
}

/** What hangs here moves by itself. */
export function joint(parent: Object3D, at: Triple, turn: Triple = [0, 0, 0]): Group {
  const group = new Group();
  group.position.set(...at);
  group.rotation.set(...turn);
  parent.add(group);
  return group;
}

/** However the arm that it hangs on is turned. */
export function holdUpright(held: Object3D, arm: Object3D): void {
  held.quaternion.copy(arm.quaternion).invert();
}

/** Swings smoothly between -1 and 1, and never quite repeats. */
export function wobble(time: number, rate: number, phase: number, reduced: boolean): number {
  if (reduced) return 0;
  return 0.6 * Math.sin(time * rate + phase) + 0.4 * Math.sin(2.3 * time * rate + 1.7 * phase);
}

export function flareGlow(paint: InkPaint, base: number, amount: number): void {
  paint.uniforms.glow.value = base * (1 + 1.4 * amount);
}

/** Also claws, straw and twigs. */
export function addFingers(
  { pieces, part }: InkKit,
  parent: Object3D,
  paint: InkPaint,
  [x, y, z]: Triple,
  {
    count = 4,
    length = 0.17,
    thick = 0.016,
    spread = 0.55,
  }: Readonly<{ count?: number; length?: number; thick?: number; spread?: number }>,
): void {
  for (let finger = 0; finger < count; finger++) {
    const fan = ((finger - (count - 1) / 2) / Math.max(1, count - 1)) * spread;
    part(parent, pieces.cone, paint, {
      at: [x + 0.03 * Math.sin(fan), y, z + 0.015 * Math.cos(3 * fan)],
      size: [thick, length * (1 - 0.18 * Math.abs(fan)), thick],
      turn: [Math.PI - 0.25, 0, fan],
    });
  }
}

type Eyes = Readonly<{
  at: Triple;
  size: readonly [x: number, y: number];
  colour: string;
  glow?: number;
  /** Raises the outer corners, which looks fierce. */
  slant?: number;
  /** The dark around an eye, and how many times as large it is. */
  socket?: InkPaint;
  hollow?: number;
  /** Only the one at +x. */
  one?: boolean;
}>;

/** Thin glowing lenses on the face. Returns what has them flare up. */
export function addEyes(
  { pieces, part, paint }: InkKit,
  head: Object3D,
  { at: [x, y, z], size, colour, glow = 1.1, slant = 0, socket, hollow = 1.7, one = false }: Eyes,
): (amount: number) => void {
  const [width, height] = size;
  const eye = paint(colour, glow);
  for (const side of one ? ([1] as const) : SIDES) {
    const turn: Triple = [0, 0, side * slant];
    if (socket) {
      const dark = [width * hollow, height * hollow, 0.02] as const;
      part(head, pieces.ball, socket, { at: [side * x, y, z - 0.012], size: dark, turn }, false);
    }
    part(head, pieces.ball, eye, { at: [side * x, y, z], size: [width, height, 0.014], turn }, false);
  }
  return (amount) => flareGlow(eye, glow, amount);
}

/** A robe, sheet or coat around the y axis, from its hem up. The hem hangs down in points, each as deep as it likes. */
export function robeGeometry(
  profile: readonly (readonly [radius: number, height: number])[],
  tongues: number,
  depth: number,
  segments = 48,
): BufferGeometry {
  const foot = profile[0]?.[1] ?? 0;
  const top = profile.at(-1)?.[1] ?? 0;
  const points = [[0, foot] as const, ...profile, [0, top] as const].map(([x, y]) => new Vector2(x, y));
  const robe = new LatheGeometry(points, segments);
  const zone = (profile[2]?.[1] ?? foot + 0.3) - foot;
  const position = robe.getAttribute("position");
  for (let index = 0; index < position.count; index++) {
    const [x, y, z] = [position.getX(index), position.getY(index), position.getZ(index)];
    const isOnAxis = Math.hypot(x, z) < 1e-6;
    if (isOnAxis || y > foot + zone) continue;
    const place = (Math.atan2(x, z) / (2 * Math.PI)) * tongues;
    const tongue = Math.floor(place);
    const inward = Math.max(0, 1 - 2 * Math.abs(place - tongue - 0.5));
    const own = 0.55 + 0.45 * Math.abs(Math.sin(12.9898 * tongue));
    position.setY(index, y - depth * inward ** 1.6 * own * (1 - (y - foot) / zone));
  }
  robe.computeVertexNormals();
  return robe;
}
