/*
 * Turns a fish's motion into what is seen, once a frame and after its position and velocity are
 * set. The heading comes first, because the rate of turning it yields drives the banking and the
 * bend of the body. Then come size, strokes and bubbles of air, and last the face, which needs the
 * new size, yaw and puff. Values mostly pass through springs kept on the fish, so changes of state
 * don't jump.
 */
import { MathUtils, Vector3 } from "three";
import { shortAngle } from "@/renderer/rooms/engine/easing";
import { Spring } from "@/renderer/rooms/engine/spring";
import type { Aquarium } from "./aquarium";
import type { Fish } from "./fish";
import { FISH_SCALE } from "./fish-steering";

/** Where those swim who have the floor, the earliest of them first. */
export const FRONT_SPOTS = [
  { at: new Vector3(0, 3.25, 1.3), size: 1.7, face: 1.7 },
  { at: new Vector3(-3.7, 3.8, 0.4), size: 1.3, face: 1.3 },
  { at: new Vector3(3.7, 3.8, 0.4), size: 1.3, face: 1.3 },
  { at: new Vector3(-6.3, 4.5, -0.6), size: 1.3, face: 1.3 },
  { at: new Vector3(6.3, 4.5, -0.6), size: 1.3, face: 1.3 },
] as const;

/**
 * Used for a spot of -1, for which `FRONT_SPOTS` has no entry.
 */
const ROAMING = { size: 1, face: 1 } as const;
const FACE_RADIUS = 0.36;
/** A fish in front shows the viewer its side and its eyes, in radians. */
const FACING = 0.95;
const UP = new Vector3(0, 1, 0);

/** Gives a fish the look of what it does: its heading, its strokes, its size, and the face over its head. */
export function createFishPose({ reducedMotion, bubbles }: Pick<Aquarium, "reducedMotion" | "bubbles">) {
  // A factor of 0 stills the wobble, the strokes and the banking when motion is to be reduced.
  const lively = reducedMotion ? 0 : 1;
  const anchor = new Vector3();
  const mouth = new Vector3();

  // Chooses a heading, where 0 looks along z toward the front, and returns how fast the fish
  // turned, in radians a second. A fish that is nearly still keeps its old heading, as the
  // direction of a tiny velocity would jump about.
  function turn(fish: Fish, time: number, dt: number, speed: number): number {
    const { velocity, yaw, home } = fish;
    let heading = yaw.value;
    if (fish.spot >= 0 && speed < 1.4) {
      const side = fish.spot === 0 ? fish.side : inward(fish.spot);
      heading = FACING * side + lively * 0.08 * Math.sin(0.7 * time + fish.seed);
    } else if (fish.spot < 0 && reducedMotion) {
      // Toward the middle from either side: a home on the right gives a negative heading.
      heading = home.x > 0 ? -1.25 : 1.25;
    } else if (Math.hypot(velocity.x, velocity.z) > 0.2) {
      heading = Math.atan2(velocity.x, velocity.z);
      if (fish.spot === 0) fish.side = velocity.x >= 0 ? 1 : -1;
    }
    yaw.turn(heading, dt);
    // Takes the short way round, or passing from just under π to just over -π would count as
    // almost a full turn and throw the fish on its side.
    const turned = shortAngle(fish.lastYaw, yaw.value);
    fish.lastYaw = yaw.value;
    return turned / Math.max(dt, 0.001);
  }

  function lean(fish: Fish, time: number, dt: number, speed: number, turning: number): void {
    const { velocity, tilt, pitch, roll } = fish;
    // The level speed counts as at least 0.4, so a slow upward drift doesn't stand the fish on its
    // tail. Rising at 0.5 with a level speed of 1 gives about 0.46, and so a tilt of -0.37, nose
    // up.
    const rise = Math.atan2(velocity.y, Math.max(Math.hypot(velocity.x, velocity.z), 0.4));
    const wobble = lively * 0.04 * Math.sin(1.1 * time + fish.seed);
    tilt.rotation.x = pitch.step(MathUtils.clamp(-0.8 * rise, -0.45, 0.45) + wobble, dt);
    const bank = MathUtils.clamp(-0.16 * turning * Math.min(speed, 2.5), -0.4, 0.4);
    tilt.rotation.z = roll.step(lively * bank, dt);
    if (!fish.flip) return;
    // Added after the spring's step, so the roll's spring knows nothing of the flip. It ends near
    // a full turn, where dropping it can't be seen.
    tilt.rotation.z += 2 * Math.PI * fish.flip.step(1, dt);
    if (fish.flip.value > 0.999) fish.flip = undefined;
  }

  function swim(fish: Fish, dt: number, speed: number, turning: number, level: number): void {
    const { look } = fish.kind;
    const { swim } = fish.body;
    const effort = Math.min(1.6, speed / look.cruise);
    const hand = fish.person.isHandRaised ? 1 : 0;
    const beat = look.beat * (0.4 + 0.6 * Math.min(effort, 1.3));
    // The phase is added up rather than worked out from the time, or a change of beat would make
    // the tail jump.
    swim.swimPhase.value += dt * 2 * Math.PI * beat * lively;
    swim.swimSwing.value = lively * look.swing * (0.35 + 0.65 * Math.min(effort, 1.2));
    swim.swimFlow.value = lively * look.flow * (0.6 + 0.4 * Math.min(effort, 1.3));
    swim.swimBend.value = fish.bend.step(lively * MathUtils.clamp(0.09 * turning, -0.35, 0.35), dt);
    swim.swimFlutterPhase.value += dt * 2 * Math.PI * (3.1 + 3.5 * hand) * lively;
    // The fins flutter most when the fish is still (1) and least at cruising speed (0.35), as if
    // they held it in place. A raised hand outdoes both with 1.6.
    swim.swimFlutter.value = lively * Math.max(1.6 * hand, 0.35 + 0.65 * (1 - Math.min(effort, 1)));
    if (look.puffs) swim.swimPuff.value = fish.puff.step(fish.spot >= 0 ? 0.3 + 0.18 * level : 0, dt);
  }

  function blow(fish: Fish, time: number, dt: number, level: number, scale: number): void {
    const isCheering = time < fish.cheerUntil;
    if (reducedMotion || !(isCheering || (fish.spot >= 0 && level > 0.08))) return;
    // Keeps the fraction between frames, so the rate doesn't depend on them. Cheering at 60 frames
    // a second adds 0.15 a frame, which makes a bubble about every seventh; a long frame may yield
    // several.
    fish.owed += dt * (isCheering ? 9 : 14 * level);
    for (; fish.owed >= 1; fish.owed--) {
      mouth.copy(fish.kind.mouth).multiplyScalar(scale).z += 0.05;
      mouth.applyAxisAngle(UP, fish.yaw.value).add(fish.position);
      bubbles.emit(mouth, (0.035 + 0.055 * Math.random()) * Math.sqrt(fish.size.value), 0.35);
    }
  }

  return (fish: Fish, time: number, dt: number, level: number): void => {
    const { position, root, kind, face, body } = fish;
    const speed = fish.velocity.length();
    const { size, face: faceSize } = FRONT_SPOTS[fish.spot] ?? ROAMING;
    root.position.copy(position);
    const turning = turn(fish, time, dt, speed);
    root.rotation.y = fish.yaw.value;
    lean(fish, time, dt, speed, turning);
    const scale = fish.size.step(size, dt) * kind.look.scale * FISH_SCALE;
    fish.sized.scale.setScalar(scale);
    swim(fish, dt, speed, turning, level);
    blow(fish, time, dt, level, scale);

    const radius = FACE_RADIUS * fish.faceSize.step(faceSize, dt) * fish.voice.step(1 + 0.06 * level, dt);
    anchor.copy(kind.crown).multiplyScalar(scale);
    // A swollen fish has a higher crown, and the face must not sink into it. This is why `swim`
    // runs before.
    anchor.y *= 1 + body.swim.swimPuff.value;
    anchor.applyAxisAngle(UP, fish.yaw.value).add(position).y += radius + 0.08;
    face.mesh.position.copy(fish.bubble.step(anchor, dt));
    face.mesh.scale.setScalar(2 * radius);
    face.tick(fish.speaking, level);
  };
}

/** Toward the middle, from a spot beside it. */
function inward(spot: number): number {
  return (FRONT_SPOTS[spot]?.at.x ?? 0) > 0 ? -1 : 1;
}

/** Turns it over once. */
export function flipFish(fish: Fish): void {
  fish.flip = new Spring(0, { duration: 0.9, bounce: 0 });
}
