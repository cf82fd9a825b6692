export type Pond = Readonly<{ x: number; z: number; rx: number; rz: number }>;

/** These two are close enough for reeds and lilies. */
export const NEAR_PONDS: readonly Pond[] = [
  { x: -8.5, z: -11.5, rx: 4.2, rz: 1.5 },
  { x: -5.4, z: -12.6, rx: 2.4, rz: 1.1 },
];

const GARDEN_PONDS: readonly Pond[] = [
  ...NEAR_PONDS,
  { x: 7.5, z: -19, rx: 6.5, rz: 2.1 },
  { x: -3, z: -38, rx: 13, rz: 3.6 },
  { x: 16, z: -62, rx: 18, rz: 4.5 },
  { x: -24, z: -90, rx: 26, rz: 6 },
];

/** Whether nothing grows there but reeds. */
export function isAtPond(x: number, z: number): boolean {
  return GARDEN_PONDS.some((pond) => Math.hypot((x - pond.x) / pond.rx, (z - pond.z) / pond.rz) < 1.15);
}

const glslPond = ({ x, z, rx, rz }: Pond) =>
  `vec4(${[x, z, rx, rz].map((part) => part.toFixed(2)).join(", ")})`;

/** `pondAt(at)` is positive in the water, in units from its edge. After `NOISE`. */
export const PONDS = /* glsl */ `
const vec4 PONDS[${GARDEN_PONDS.length}] = vec4[${GARDEN_PONDS.length}](${GARDEN_PONDS.map(glslPond).join(", ")});
float pondAt(vec2 at) {
  float inside = -1000.0;
  for (int index = 0; index < ${GARDEN_PONDS.length}; index++) {
    vec4 pond = PONDS[index];
    inside = max(inside, (1.0 - length((at - pond.xy) / pond.zw)) * min(pond.z, pond.w));
  }
  return inside + 0.35 * (noise(0.7 * at) - 0.5);
}
`;
