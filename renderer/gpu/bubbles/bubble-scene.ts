import tgpu, { d, std } from "typegpu";
import { BREAKUP_SECONDS, breakupOf, prepareRupture } from "./breakup";
import { type BubbleStateValue, type BubbleValue, grownRadius, rotate, sceneLayout } from "./bubble-records";
import { filmOptics, filmPhases, filmReflection } from "./film-reflection";
import { lensAt } from "./lens";

/** Of the square that is drawn for each bubble. */
export const CORNERS = 6;

/** Of a whole bubble, for all of its points. */
const ofBubble = {
  /** How visible it is, its age, and the time since its pop. */
  animation: d.interpolate("flat", d.vec3f),
  rotation: d.interpolate("flat", d.vec2f),
  optics: d.interpolate("flat", d.vec2f),
  filmPhase: d.interpolate("flat", d.vec4f),
  ruptureDirection: d.interpolate("flat", d.vec2f),
  bead0: d.interpolate("flat", d.vec3f),
  bead1: d.interpolate("flat", d.vec3f),
} as const;

/** Puts a square around a bubble where it is now, with room for what flies off as it pops. */
export const bubbleVertex = tgpu.vertexFn({
  in: { vertex: d.builtin.vertexIndex, instance: d.builtin.instanceIndex },
  out: { position: d.builtin.position, lens: d.vec2f, ...ofBubble },
})(({ vertex, instance }) => {
  "use gpu";
  const frame = sceneLayout.$.frame;
  const bubble = sceneLayout.$.bubbles[instance] as BubbleValue;
  const state = sceneLayout.$.states[instance] as BubbleStateValue;
  const seed = bubble.impulse.w;
  const age = std.max(0, frame.elapsed - bubble.impulse.z);
  const popAge = frame.elapsed - bubble.lifecycle.z;

  // The simulation leaves a popped bubble where it was, and it drifts on while it tears.
  const centre = state.motion.xy.add(state.motion.zw.mul(std.clamp(popAge, 0, BREAKUP_SECONDS)));
  const radius = grownRadius(bubble.placement, bubble.lifecycle.w, age);
  const stretch = 1 - std.clamp(state.deformation.x, -0.2, 0.23);
  const axes = d.vec2f(radius * stretch, radius / stretch);
  const rotation = d.vec2f(std.cos(state.deformation.z), std.sin(state.deformation.z));

  const visible = std.select(d.f32(0), d.f32(1), popAge < BREAKUP_SECONDS);
  const extent = std.mix(1.13, 1.8, std.smoothstep(0, 0.025, popAge)) * visible;
  const lens = quadCorner(vertex).mul(2).sub(1).mul(extent);
  const point = centre.add(rotate(lens.mul(axes), rotation));
  const place = point.div(std.max(frame.stage, d.vec2f(1)));

  const inset = std.min(centre, frame.stage.sub(centre));
  const edgeFade = std.smoothstep(-0.3 * radius, std.max(1, 1.1 * radius), std.min(inset.x, inset.y));
  const born = std.smoothstep(0, std.max(0.001, bubble.lifecycle.w), age);
  const rupture = prepareRupture(seed, popAge, axes);
  return {
    position: d.vec4f(2 * place.x - 1, 1 - 2 * place.y, 0, 1),
    lens,
    animation: d.vec3f(born * visible * edgeFade, age, popAge),
    rotation,
    optics: filmOptics(seed, age),
    filmPhase: filmPhases(seed, age),
    ruptureDirection: rupture.direction,
    bead0: rupture.bead0,
    bead1: rupture.bead1,
  };
});

/** Two triangles. */
const quadCorner = tgpu.fn(
  [d.u32],
  d.vec2f,
)((vertex) => {
  "use gpu";
  const isRight = vertex === 1 || vertex === 4 || vertex === 5;
  const isLow = vertex === 2 || vertex === 3 || vertex === 5;
  return d.vec2f(std.select(d.f32(0), d.f32(1), isRight), std.select(d.f32(0), d.f32(1), isLow));
});

/** A nearly clear shell with a bright rim, and what is left of it as it pops. */
export const bubbleFragment = tgpu.fragmentFn({
  in: { lens: d.vec2f, ...ofBubble },
  out: d.vec4f,
})((bubble) => {
  "use gpu";
  const lens = lensAt(bubble.lens);
  const visibility = bubble.animation.x;
  const breakup = breakupOf(
    bubble.lens,
    lens,
    bubble.animation.z,
    bubble.ruptureDirection,
    bubble.bead0,
    bubble.bead1,
  );
  const shellMask = lens.mask * breakup.remaining;
  if ((shellMask + breakup.arc + breakup.beads) * visibility < 0.001) return d.vec4f();

  const reflection = filmReflection(
    bubble.lens,
    lens,
    bubble.rotation,
    bubble.optics,
    bubble.filmPhase,
    bubble.animation.y,
    breakup.lip,
  );
  const edge = (lens.radial - 0.965) / 0.038;
  const meniscus = std.exp(-edge * edge);
  const coverage = std.clamp(
    0.4 +
      0.17 * bubble.optics.x * std.smoothstep(0.62, 0.96, lens.radial) +
      0.2 * reflection.fresnel +
      0.17 * meniscus +
      0.32 * reflection.rim +
      0.26 * breakup.lip +
      reflection.highlight,
    0,
    0.92,
  );
  const flying = std.clamp(0.46 * breakup.arc + 0.16 * breakup.beads, 0, 0.96) * visibility;
  const flyingColor = std.mix(reflection.film, d.vec3f(1), 0.3 + 0.3 * breakup.beads);
  const shell = shellMask * visibility * (1 - flying);
  // The rim also darkens what lies behind it, and so stands out from a light ground.
  return d.vec4f(
    flyingColor.mul(flying).add(reflection.color.mul(coverage * shell)),
    flying + (reflection.opacity * coverage + 0.1 * meniscus) * shell,
  );
});
