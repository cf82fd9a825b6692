import tgpu, { d, std } from "typegpu";
import { denser, Groove, radialGroove } from "./groove";

/** One or two families of grooves, which cross. */
const Pattern = d.struct({
  a: Groove,
  b: Groove,
  /** How deep the second family is, or 0 where there is none. */
  secondWeight: d.f32,
});

/** `index` names one of the four engravings. */
export const patternAt = tgpu.fn(
  [d.vec2f, d.f32],
  Pattern,
)((p, index) => {
  "use gpu";
  if (index === 2) return rounded(p);
  if (index === 8) return linkedLoops(p);
  if (index > 8) return waves(p);
  return scallops(p);
});

/** How much of a pattern's unit the card spans. */
export const patternScale = tgpu.fn(
  [d.f32],
  d.f32,
)((index) => {
  "use gpu";
  if (index === 8) return 2.7;
  if (index === 9) return 4.05;
  return 1.8;
});

/** Between the centres of two rows, when the centres in a row are 1 apart. */
const SCALE_ROW = 0.74;
const SCALE_REACH = 0.73;

/** Fish scales in staggered rows. Each lies over those of the rows above it. */
const scallops = tgpu.fn(
  [d.vec2f],
  Pattern,
)((p) => {
  "use gpu";
  const grid = p.mul(5).add(d.vec2f(0.27, 0.18));
  const front = std.floor(grid.y / SCALE_ROW) + 1;
  let offset = fromScale(grid, front);
  if (std.length(offset) > SCALE_REACH) offset = fromScale(grid, front - 1);
  if (std.length(offset) > SCALE_REACH) offset = fromScale(grid, front - 2);
  if (std.length(offset) > SCALE_REACH) offset = fromScale(grid, std.floor(grid.y / SCALE_ROW + 0.5));
  return Pattern({ a: radialGroove(offset.div(5), 128, 0), b: Groove(), secondWeight: 0 });
});

/** The way from the nearest centre of a row. */
const fromScale = tgpu.fn(
  [d.vec2f, d.f32],
  d.vec2f,
)((grid, row) => {
  "use gpu";
  const stagger = std.fract(0.5 * row);
  const column = std.floor(grid.x - stagger + 0.5);
  return grid.sub(d.vec2f(column + stagger, SCALE_ROW * row));
});

/** Stones that lie on one another, each with rings around a point beside its middle. */
const rounded = tgpu.fn(
  [d.vec2f],
  Pattern,
)((p) => {
  "use gpu";
  const base = p.mul(6.4).add(d.vec2f(0.23, 0.31));
  const bendX = 1.65 * base.y + 0.28 * base.x;
  const bendY = 1.9 * base.x - 0.2 * base.y;
  const grid = base.add(d.vec2f(0.1 * std.sin(bendX), 0.075 * std.sin(bendY)));

  let nearest = d.f32(4);
  let topLayer = d.f32(-100);
  let nearestRings = d.vec2f();
  let topRings = d.vec2f();
  for (let y = -1; y <= 1; y++) {
    for (let x = -1; x <= 1; x++) {
      const cell = std.floor(grid).add(d.vec2f(x, y));
      const random = foilHash(cell);
      const offset = grid.sub(cell.add(0.5).add(random.sub(0.5).mul(0.34)));
      const reach = std.length(offset);
      const aside = d.vec2f(random.y - 0.5, 0.5 - random.x);
      const rings = offset.sub(aside.mul((0.22 + 0.18 * random.x) / std.max(std.length(aside), 0.01)));
      if (reach < nearest) {
        nearest = reach;
        nearestRings = d.vec2f(rings);
      }
      const layer = 0.22 * cell.y + random.x;
      if (reach < 0.64 + 0.12 * random.y && layer > topLayer) {
        topLayer = layer;
        topRings = d.vec2f(rings);
      }
    }
  }

  const rings = std.select(topRings, nearestRings, topLayer < -99);
  const groove = radialGroove(rings.div(6.4), 140, 0);
  // The rings lie on the bent grid, and their gradient is needed on the straight pattern.
  const g = groove.gradient;
  const bentX = 0.1 * g.x * std.cos(bendX);
  const bentY = 0.075 * g.y * std.cos(bendY);
  const gradient = d.vec2f(g.x + 0.28 * bentX + 1.9 * bentY, g.y + 1.65 * bentX - 0.2 * bentY);
  return Pattern({ a: Groove({ phase: groove.phase, gradient }), b: Groove(), secondWeight: 0 });
});

/** A random point of the unit square for each point. */
const foilHash = tgpu.fn(
  [d.vec2f],
  d.vec2f,
)((q) => {
  "use gpu";
  const angles = d.vec2f(std.dot(q, d.vec2f(127.1, 311.7)), std.dot(q, d.vec2f(269.5, 183.3)));
  return std.fract(std.sin(angles).mul(43758.5453));
});

/** Two lattices of rings, each ring linked with those of the other lattice. */
const linkedLoops = tgpu.fn(
  [d.vec2f],
  Pattern,
)((p) => {
  "use gpu";
  const grid = p.mul(11).add(d.vec2f(0.13, 0.21));
  return Pattern({ a: loopAround(grid.add(0.5)), b: loopAround(grid), secondWeight: 0.85 });
});

/** The one ring of a cell, and nothing inside and outside of it. */
const loopAround = tgpu.fn(
  [d.vec2f],
  Groove,
)((grid) => {
  "use gpu";
  const groove = radialGroove(std.fract(grid).sub(0.5).div(11), 26.4, -1.032);
  if (std.abs(groove.phase) > 0.45) return Groove({ phase: 0.45, gradient: d.vec2f() });
  return groove;
});

const LINES_PER_UNIT = 76;
const BENDS_PER_UNIT = 2.35;
const BEND = 0.052;

/** Two braided families of diagonal lines. */
const waves = tgpu.fn(
  [d.vec2f],
  Pattern,
)((p) => {
  "use gpu";
  const along = d.vec2f(Math.SQRT1_2, Math.SQRT1_2);
  const across = d.vec2f(-Math.SQRT1_2, Math.SQRT1_2);
  const place = std.dot(p, across);
  const bendPhase = 2 * Math.PI * BENDS_PER_UNIT * std.dot(p, along);
  const bend = BEND * std.sin(bendPhase);
  const bendGradient = along.mul(BEND * 2 * Math.PI * BENDS_PER_UNIT * std.cos(bendPhase));
  const a = Groove({
    phase: LINES_PER_UNIT * (place + bend),
    gradient: across.add(bendGradient).mul(LINES_PER_UNIT),
  });
  const b = Groove({
    phase: LINES_PER_UNIT * (place - bend) + 0.35,
    gradient: across.sub(bendGradient).mul(LINES_PER_UNIT),
  });
  return Pattern({ a: denser(a, 0.82), b: denser(b, 0.82), secondWeight: 0.65 });
});
