import tgpu, { d, std } from "typegpu";
import {
  BubbleState,
  type BubbleStateValue,
  type BubbleValue,
  grownRadius,
  seededRandom,
  simulationLayout,
} from "./bubble-records";

/** One workgroup of them holds every bubble of a burst. */
const INVOCATIONS = 64;

/** Moves all bubbles on by one step. They rise, wobble, and push and squeeze each other where they touch. */
export const simulate = tgpu.computeFn({
  workgroupSize: [INVOCATIONS],
  in: { id: d.builtin.globalInvocationId },
})(({ id }) => {
  "use gpu";
  if (id.x >= simulationLayout.$.step.count) return;
  simulationLayout.$.next[id.x] = advance(id.x);
});

/** It waits where it starts until its birth, and stays as it is from its pop on. */
const advance = tgpu.fn(
  [d.u32],
  BubbleState,
)((id) => {
  "use gpu";
  const step = simulationLayout.$.step;
  const bubble = simulationLayout.$.bubbles[id] as BubbleValue;
  const state = simulationLayout.$.previous[id] as BubbleStateValue;
  const dt = std.clamp(step.dt, 0, 1 / 60);
  const age = step.time - bubble.impulse.z;
  if (dt <= 0 || age <= 0 || step.time >= bubble.lifecycle.z) {
    return BubbleState({ motion: state.motion, deformation: state.deformation });
  }
  const baseRadius = std.max(1, bubble.placement.z);
  const contacts = solveContacts(id, state, grownRadius(bubble.placement, bubble.lifecycle.w, age));
  const acceleration = buoyancy(bubble.impulse.w, baseRadius, step.time);
  return BubbleState({
    motion: integrateMotion(state.motion, acceleration, contacts, baseRadius, dt),
    deformation: integrateDeformation(state.deformation, contacts, dt),
  });
});

/** What all neighbours together do to a bubble in one step. */
const Contacts = d.struct({
  /** Of velocity, by the impact. */
  kick: d.vec2f,
  /** An acceleration, and a correction of the place, by how deep they overlap. */
  push: d.vec2f,
  repair: d.vec2f,
  /** The direction of the contacts at twice its angle, at which opposite directions are one. */
  axis: d.vec2f,
  load: d.f32,
  squeeze: d.f32,
  spin: d.f32,
  count: d.f32,
});

const solveContacts = tgpu.fn(
  [d.u32, BubbleState, d.f32],
  Contacts,
)((id, state, radius) => {
  "use gpu";
  const step = simulationLayout.$.step;
  const inverseMass = inverseMassOf((simulationLayout.$.bubbles[id] as BubbleValue).placement);
  const contacts = Contacts();
  for (let other = d.u32(0); other < step.count; other++) {
    const bubble = simulationLayout.$.bubbles[other] as BubbleValue;
    const age = step.time - bubble.impulse.z;
    if (other === id || age <= 0 || step.time >= bubble.lifecycle.z) continue;

    const motion = (simulationLayout.$.previous[other] as BubbleStateValue).motion;
    const radii = radius + grownRadius(bubble.placement, bubble.lifecycle.w, age);
    const reach = 0.94 * radii;
    const delta = state.motion.xy.sub(motion.xy);
    const squared = std.dot(delta, delta);
    if (reach <= 0.001 || squared >= reach * reach) continue;

    const distance = std.sqrt(std.max(0.000001, squared));
    let normal = delta.div(distance);
    if (squared < 0.000001) normal = partingDirection(id, other);
    const share = inverseMass / (inverseMass + inverseMassOf(bubble.placement));
    const overlap = (reach - distance) * share;
    const load = std.min(0.35, (reach - distance) / std.max(1, radii));
    const relative = state.motion.zw.sub(motion.zw);
    const closing = std.max(0, -std.dot(relative, normal)) * share;

    contacts.kick = contacts.kick.add(normal.mul(1.22 * closing));
    contacts.push = contacts.push.add(normal.mul(190 * overlap));
    contacts.repair = contacts.repair.add(normal.mul(0.18 * overlap));
    contacts.axis = contacts.axis.add(
      d.vec2f(normal.x * normal.x - normal.y * normal.y, 2 * normal.x * normal.y).mul(load + 0.01),
    );
    contacts.load += load;
    contacts.squeeze += 0.015 * closing;
    contacts.spin += 0.008 * (normal.x * relative.y - normal.y * relative.x) * share;
    contacts.count += 1;
  }
  return contacts;
});

/** For two bubbles on the same point, who must agree on it. */
const partingDirection = tgpu.fn(
  [d.u32, d.u32],
  d.vec2f,
)((id, other) => {
  "use gpu";
  const pair = d.f32(std.min(id, other) * 97 + std.max(id, other) * 17);
  const angle = 2 * Math.PI * seededRandom(pair);
  const direction = d.vec2f(std.cos(angle), std.sin(angle));
  return std.select(direction, direction.mul(-1), id < other);
});

const inverseMassOf = tgpu.fn(
  [d.vec4f],
  d.f32,
)((placement) => {
  "use gpu";
  const radius = std.max(1, placement.z);
  return 1 / (radius * radius * (0.85 + 0.3 * std.saturate(placement.w)));
});

/** Up, and to and fro. */
const buoyancy = tgpu.fn(
  [d.f32, d.f32, d.f32],
  d.vec2f,
)((seed, baseRadius, time) => {
  "use gpu";
  const slow = 2 * Math.PI * seededRandom(seed + 3);
  const quick = 2 * Math.PI * seededRandom(seed + 7);
  return d.vec2f(10 * std.sin(1.5 * time + slow) + 4 * std.sin(3.8 * time + quick), -(65 + 7 * baseRadius));
});

const integrateMotion = tgpu.fn(
  [d.vec4f, d.vec2f, Contacts, d.f32, d.f32],
  d.vec4f,
)((motion, acceleration, contacts, baseRadius, dt) => {
  "use gpu";
  const drag = 1.7 + (1 - std.min(1, baseRadius / 20));
  const velocity = motion.zw
    .add(acceleration.add(contacts.push).mul(dt))
    .add(contacts.kick.div(std.max(1, 0.65 * contacts.count)))
    .mul(std.exp(-drag * dt));
  // Not so far that it would show as a jump.
  const repair = contacts.repair.mul(std.min(1, 2 / std.max(0.001, std.length(contacts.repair))));
  return d.vec4f(motion.xy.add(velocity.mul(dt)).add(repair), velocity);
});

/** A damped spring squeezes it along its contacts, and it turns towards them. */
const integrateDeformation = tgpu.fn(
  [d.vec4f, Contacts, d.f32],
  d.vec4f,
)((deformation, contacts, dt) => {
  "use gpu";
  const normalization = std.max(1, 0.65 * contacts.count);
  let squeezeVelocity = deformation.y + contacts.squeeze / normalization;
  const target = std.min(0.2, 0.55 * contacts.load);
  squeezeVelocity += ((target - deformation.x) * 324 - squeezeVelocity * 8.5) * dt;
  const squeeze = std.clamp(deformation.x + squeezeVelocity * dt, -0.2, 0.23);

  let angularVelocity = deformation.w + contacts.spin / normalization;
  if (std.dot(contacts.axis, contacts.axis) > 0.00001) {
    const turn = std.atan2(contacts.axis.y, contacts.axis.x) - 2 * deformation.z;
    const shortest = 0.5 * std.atan2(std.sin(turn), std.cos(turn));
    angularVelocity += shortest * std.min(1, 6 * contacts.load) * 38 * dt;
  }
  angularVelocity *= std.exp(-2.5 * dt);
  return d.vec4f(squeeze, squeezeVelocity, deformation.z + angularVelocity * dt, angularVelocity);
});
