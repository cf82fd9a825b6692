import tgpu, { d, std } from "typegpu";
import { seededRandom } from "./bubble-records";
import { Lens } from "./lens";

/** How long a bubble takes to tear open and be gone, in seconds. */
export const BREAKUP_SECONDS = 0.105;

/** Where a bubble tears, and the droplets that it flings off: their centres and radii, in radii of the bubble. */
const Rupture = d.struct({ direction: d.vec2f, bead0: d.vec3f, bead1: d.vec3f });

/** What a tearing bubble has left at one point. */
const Breakup = d.struct({
  remaining: d.f32,
  /** Of the hole, bright. */
  lip: d.f32,
  /** A strip of film that flies off opposite the tear. */
  arc: d.f32,
  beads: d.f32,
});

export const prepareRupture = tgpu.fn(
  [d.f32, d.f32, d.vec2f],
  Rupture,
)((seed, popAge, axes) => {
  "use gpu";
  const rupture = Rupture();
  if (popAge < 0) return rupture;
  const angle = 2 * Math.PI * seededRandom(seed + 11);
  rupture.direction = d.vec2f(std.cos(angle), std.sin(angle));
  if (popAge > 0.025 && popAge < 0.075) {
    const beadCount = 1 + std.floor(1.999 * seededRandom(seed + 43));
    const radius = std.max(1, (axes.x + axes.y) / 2);
    rupture.bead0 = makeBead(seed, 0, beadCount, popAge, radius, angle);
    rupture.bead1 = makeBead(seed, 1, beadCount, popAge, radius, angle);
  }
  return rupture;
});

/** Without a radius before and after its short life. */
const makeBead = tgpu.fn(
  [d.f32, d.f32, d.f32, d.f32, d.f32, d.f32],
  d.vec3f,
)((seed, bead, beadCount, popAge, radius, ruptureAngle) => {
  "use gpu";
  const random = seededRandom(seed + 13 * bead + 61);
  const age = popAge - (0.025 + 0.012 * random);
  if (bead >= beadCount || age <= 0 || age >= 0.038) return d.vec3f();
  const spread = 0.6 * (bead - 0.5 * (beadCount - 1)) + 0.23 * (random - 0.5);
  const angle = ruptureAngle + Math.PI + spread;
  const direction = d.vec2f(std.cos(angle), std.sin(angle));
  const tangent = d.vec2f(-direction.y, direction.x);
  const centre = direction
    .mul(0.87 + age * (4.8 + 1.8 * random))
    .add(tangent.mul(1.5 * age * (random - 0.5)));
  const size = std.max(0.27 / radius, 0.02 + 0.012 * random);
  return d.vec3f(centre, size * (1 - std.smoothstep(0.018, 0.038, age)));
});

/** A hole spreads from the rupture over the whole bubble. */
export const breakupOf = tgpu.fn(
  [d.vec2f, Lens, d.f32, d.vec2f, d.vec3f, d.vec3f],
  Breakup,
)((point, lens, popAge, ruptureDirection, bead0, bead1) => {
  "use gpu";
  if (popAge < 0) return Breakup({ remaining: 1, lip: 0, arc: 0, beads: 0 });
  const edge = lens.antialias;
  const holeDistance = std.length(point.sub(ruptureDirection.mul(0.72)));
  const holeRadius = std.min(1.78, (1.78 * popAge) / 0.045);
  const lip = 1 - std.smoothstep(0.028, 0.028 + edge, std.abs(holeDistance - holeRadius));

  const arcRadius = 0.98 + 0.3 * std.saturate((popAge - 0.018) / 0.045);
  const arc = 1 - std.smoothstep(0.018, 0.018 + edge, std.abs(lens.radial - arcRadius));
  const arcSupport = std.smoothstep(0.62, 0.9, -std.dot(lens.direction, ruptureDirection));
  const arcLife = std.smoothstep(0.014, 0.024, popAge) * (1 - std.smoothstep(0.045, 0.065, popAge));
  return Breakup({
    remaining: std.smoothstep(holeRadius - edge, holeRadius + edge, holeDistance),
    lip: lens.mask * lip,
    arc: arc * arcSupport * arcLife,
    beads: std.max(beadCoverage(bead0, point, edge), beadCoverage(bead1, point, edge)),
  });
});

const beadCoverage = tgpu.fn(
  [d.vec3f, d.vec2f, d.f32],
  d.f32,
)((bead, point, edge) => {
  "use gpu";
  if (bead.z <= 0) return 0;
  return 1 - std.smoothstep(bead.z, bead.z + edge, std.length(point.sub(bead.xy)));
});
