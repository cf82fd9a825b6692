/*
 * Drives the assistant's starfish: `set` says who it stands for and what that one is doing, and
 * `creep` does the rest once a frame. There the moods are eased first, then a target is chosen,
 * the body moves toward it, and only then are lean, arms and glow posed and a bubble perhaps let
 * go. A small state machine decides whether it comes, stays or leaves, and `creep` does nothing
 * while it is away. `at` reads the outcome of the last frame, for a label.
 */
import {
  Color,
  DoubleSide,
  MathUtils,
  Mesh,
  MeshPhysicalMaterial,
  Object3D,
  type Scene,
  Vector3,
} from "three";
import { smoothing } from "@/renderer/rooms/engine/easing";
import type { RoomCompanion, RoomFrame } from "@/renderer/rooms/engine/room";
import { extendStages } from "@/renderer/rooms/engine/shader-stages";
import type { Spring } from "@/renderer/rooms/engine/spring";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import type { BubblePool } from "./bubble-pool";
import type { Fish } from "./fish";
import { ARMS, createStarfishShape } from "./starfish-shape";
import type { TankCamera } from "./tank-camera";
import type { Obstacle, SandHeight } from "./tank-measures";
import type { Water } from "./water";

const SCALE = 0.32;
/** Its way over the sand, in the room's x. In z it only wanders a little around 0. */
const TRACK = { left: 0.1, right: 2.1, wander: 0.15 } as const;
/** In units a second. It hurries when it comes or leaves. */
const PACE = { settled: 0.22, hurry: 0.9 } as const;
/** Toward the viewer, so that its top is seen. */
const LEAN = 0.65;
/** How far out it touches the sand, as a share of its arms. */
const STANCE = 0.85;
/**
 * Counted from the last frame in which it was settled, or from its appearing if it never was. It
 * ends the leaving even when no edge has been reached.
 */
const LEAVING_S = 14;
/**
 * 72 degrees. Turned by this much, the star looks the same.
 */
const ARM_TURN = (2 * Math.PI) / ARMS;
const GLOW = { rest: new Color("#6E7BFF"), talking: new Color("#FF9F57") } as const;

const SPRINGS = {
  creep: { duration: 3.2, bounce: 0 },
  turn: { duration: 2.4, bounce: 0 },
  lean: { duration: 1.6, bounce: 0.1 },
  arm: { duration: 0.35, bounce: 0.3 },
  perk: { duration: 0.6, bounce: 0 },
  settle: { duration: 2.4, bounce: 0 },
} as const;

type Surroundings = Readonly<{
  people: Readonly<{ all(): readonly Pick<Fish, "position">[]; lead(): Pick<Fish, "position"> | undefined }>;
  view: Pick<TankCamera, "frameAt">;
  obstacles: readonly Obstacle[];
  bubbles: Pick<BubblePool, "emit">;
}>;

/**
 * `set` starts the arriving and the leaving, and may turn leaving back into arriving midway.
 * `creep` makes the other two changes: to here within 0.3 of the target, and to away once it is
 * gone.
 */
type State = "away" | "arriving" | "here" | "leaving";

/** The assistant: a starfish that creeps after the others, and lifts its arms as it speaks. */
export function createStarfish(scene: Scene, water: Water, height: SandHeight, reducedMotion: boolean) {
  const lively = reducedMotion ? 0 : 1;
  const make = springMaker(reducedMotion);
  const spring = (name: keyof typeof SPRINGS) => make.spring(SPRINGS[name]);
  const shape = createStarfishShape();
  const glow = { value: new Color() };
  const material = createStarfishMaterial(water, glow);
  const star = new Mesh(shape.geometry, material);
  star.castShadow = true;
  star.scale.setScalar(SCALE);
  // The turning has an object of its own inside the tilted root, so the lean stays toward the
  // viewer whichever way the star is turned.
  const spinner = new Object3D().add(star);
  const root = new Object3D().add(spinner);
  root.visible = false;
  scene.add(root);

  const [x, z, heading, lean] = [spring("creep"), spring("creep"), spring("turn"), spring("lean")];
  const arms = Array.from({ length: ARMS }, () => spring("arm"));
  const moods = { talking: spring("perk"), working: spring("settle"), dozing: spring("settle") };
  // Both arrays are filled anew in each `hold` and handed to the shape, so no frame allocates
  // them.
  const lifts = arms.map(() => 0);
  const glows = arms.map(() => 0);
  const mouth = new Vector3();
  let companion: RoomCompanion | undefined;
  let state: State = "away";
  let lastHere = 0;
  let isLabelled = false;
  let followed: number | undefined;
  let wave = 0;
  let spin = 0;
  let nextBubble = 0;
  let wandering = 20 * Math.random();

  function followPeople({ people, obstacles }: Surroundings, dt: number): number {
    const [fish, lead] = [people.all(), people.lead()];
    let middle = lead?.position.x ?? 0;
    if (!lead && fish.length > 0) {
      for (const { position } of fish) middle += position.x / fish.length;
    }
    // The first call takes the middle as it is; later ones glide after it, so a change of speaker
    // does not make the target jump.
    followed = followed === undefined ? middle : followed + (middle - followed) * smoothing(0.2, dt);
    // Talking draws it up to 35% toward x = 0: from 2 to 1.3.
    const centre = (reducedMotion ? TRACK.left : followed) * (1 - 0.35 * moods.talking.value);
    // Obstacles come after the clamp, so the result may lie outside the track; the other order
    // could push it back into an obstacle.
    return aroundObstacles(MathUtils.clamp(centre, TRACK.left, TRACK.right), obstacles);
  }

  // The spring and the object must start from the same x, or the first step would set out from
  // where it was last time.
  function appear(time: number, from: number): void {
    root.visible = true;
    root.position.x = from;
    x.value = from;
    x.velocity = 0;
    heading.value = 0;
    lastHere = time;
  }

  /** Where it goes, or nowhere once it has left. */
  function chooseTarget(time: number, dt: number, around: Surroundings): number | undefined {
    const { left, right } = around.view.frameAt(0);
    if (state === "leaving") {
      // The goal below lies 1.2 beyond an edge and 0.8 already counts as out, so it need not wait
      // for the spring to settle.
      const isOut = x.value < left - 0.8 || x.value > right + 0.8;
      if (reducedMotion || isOut || time - lastHere > LEAVING_S) return undefined;
      // With edges at -7 and 7, a star at 2 heads for 8.2 and is gone at 7.8.
      return x.value < (left + right) / 2 ? left - 1.2 : right + 1.2;
    }
    const target = followPeople(around, dt);
    // The target has to be known by now, because without motion it appears right there instead of
    // beyond the left edge.
    if (!root.visible) appear(time, reducedMotion ? target : left - 0.6);
    // Once here it stays here, even if the target moves off again, and follows at the settled
    // pace.
    if (state === "arriving" && Math.abs(target - x.value) < 0.3) state = "here";
    if (state === "here") lastHere = time;
    return target;
  }

  function creepTo(target: number, dt: number): void {
    const { dozing } = moods;
    // Fully dozing slows it to a tenth, 0.022 units a second, which is also too slow to turn it
    // below.
    const pace = state === "here" ? PACE.settled * (1 - 0.9 * dozing.value) : PACE.hurry;
    const [fromX, fromZ] = [root.position.x, root.position.z];
    if (reducedMotion) {
      root.position.x = x.value;
      x.value = target;
      root.position.z = 0;
    } else {
      root.position.x = stepAtMost(x, target, pace, dt);
      root.position.z = stepAtMost(z, TRACK.wander * Math.sin(0.05 * wandering), pace, dt);
    }
    const [movedX, movedZ] = [root.position.x - fromX, root.position.z - fromZ];
    // The lower bound keeps a frame of no duration from dividing by zero.
    const speed = Math.abs(movedX) / Math.max(dt, 0.001);
    // Nearly at rest, the direction of so small a step means little, so the heading is kept.
    if (speed > 0.03) {
      // Whichever arm is nearest leads.
      const turn = -Math.atan2(movedZ, movedX) - heading.value;
      // Whole arm turns are taken off, which leaves at most 36 degrees either way: a turn of 100
      // becomes 28.
      heading.step(heading.value + turn - Math.round(turn / ARM_TURN) * ARM_TURN, dt);
    }
    // Summed up because the rate changes with speed and work; the ripple would jump if it were
    // computed from the time.
    wave += dt * (0.6 + 9 * speed + 3 * moods.working.value) * lively;
  }

  function hold(time: number, dt: number, level: number): void {
    const [talking, working, dozing] = [moods.talking.value, moods.working.value, moods.dozing.value];
    spin += 0.7 * working * dt * lively;
    spinner.rotation.y = heading.value + spin;
    const { x: atX, z: atZ } = root.position;
    // Sand height behind minus in front, over 0.6 units: a rise of 0.06 toward the back tilts it
    // by about 0.1 rad to the viewer.
    const slope = Math.atan((height(atX, atZ - 0.3) - height(atX, atZ + 0.3)) / 0.6);
    // Stepped before the height is set below, which depends on it. At rest it gives 0.65, while
    // talking 0.77, dozing about 0.16.
    lean.step(LEAN * (1 - 0.75 * dozing) + 0.12 * talking, dt);
    root.rotation.x = lean.value + slope;
    // It stands on its lower arms, which would be in the sand otherwise.
    root.position.y = height(atX, atZ) + 0.01 + STANCE * SCALE * Math.sin(lean.value);

    for (let arm = 0; arm < ARMS; arm++) {
      const angle = arm * ARM_TURN;
      // Subtracting the arm's angle delays each arm a little more than the one before, so the wave
      // runs around the body.
      const ripple = 0.5 + 0.5 * Math.sin(wave - angle);
      const voice = lively * level * talking * (0.7 + 0.3 * Math.sin(9 * time - angle));
      // With a ripple of 0.5 and neither talk nor work, this is 0.06 + 0.06 = 0.12. The last term
      // remains when nothing moves.
      const lift = 0.12 * ripple * lively + 0.55 * voice + 0.25 * working * ripple ** 2 + 0.06;
      // Dozing takes away the whole lift, even the constant part, so the arms sink flat.
      lifts[arm] = (arms[arm] as Spring).step((1 - dozing) * lift, dt);
      // The fourth power narrows the light to about one arm at a time: halfway down the wave only
      // 0.06 is left.
      const chase = (0.5 + 0.5 * Math.cos(3 * time - angle)) ** 4;
      glows[arm] = 0.4 + talking * (0.4 + 1.1 * level) + 1.2 * working * chase;
    }
    // `lerpColors` writes the colour afresh, so the dimming does not build up from frame to frame.
    // Fully dozing, it is black.
    glow.value.lerpColors(GLOW.rest, GLOW.talking, talking).multiplyScalar(1 - dozing);
    shape.pose(lifts, glows, 1 - 0.3 * dozing);
  }

  function bubble(time: number, bubbles: Surroundings["bubbles"]): void {
    if (reducedMotion || moods.working.value <= 0.5 || time <= nextBubble) return;
    nextBubble = time + 1.2 + 1.2 * Math.random();
    // Root and spinner were moved in this very frame, so their matrices are brought up to date
    // before the mouth is taken to world space.
    star.updateWorldMatrix(true, false);
    bubbles.emit(star.localToWorld(mouth.set(0, 0.2, 0)), 0.025 + 0.02 * Math.random(), 0.25);
  }

  return {
    set(next: RoomCompanion | undefined): void {
      companion = next;
      // Called again while it is arriving or here, this only swaps the data. Called while it
      // leaves, it turns around from where it is.
      if (next && (state === "away" || state === "leaving")) state = "arriving";
      if (!next && state !== "away") state = "leaving";
    },
    creep({ time, dt, level }: RoomFrame, around: Surroundings): void {
      if (state === "away") return;
      // Being silenced outweighs speaking and working, whatever those flags say.
      const isAwake = companion !== undefined && !companion.isSilenced;
      moods.talking.step(isAwake && companion?.isSpeaking ? 1 : 0, dt);
      moods.working.step(isAwake && companion?.isWorking ? 1 : 0, dt);
      moods.dozing.step(companion?.isSilenced ? 1 : 0, dt);
      // A clock of its own, slowed to a fifth while dozing, so that the sideways path slows down
      // without a jump.
      wandering += dt * (1 - 0.8 * moods.dozing.value);

      const target = chooseTarget(time, dt, around);
      if (target === undefined) {
        state = "away";
        root.visible = false;
        isLabelled = false;
        return;
      }
      creepTo(target, dt);
      const { left, right } = around.view.frameAt(0);
      // Set only after the move, so `at` judges the place that is drawn. The 0.2 keeps a label
      // from hanging at the very edge.
      isLabelled = root.position.x > left + 0.2 && root.position.x < right - 0.2;
      hold(time, dt, companion ? level(companion.id) : 0);
      bubble(time, around.bubbles);
    },
    at(point: Vector3): boolean {
      if (!root.visible || !isLabelled) return false;
      point.copy(root.position).y += 0.3 * SCALE;
      return true;
    },
    dispose() {
      scene.remove(root);
      shape.geometry.dispose();
      material.dispose();
    },
  };
}

/** To the nearer side of whatever lies on the track. */
function aroundObstacles(target: number, obstacles: readonly Obstacle[]): number {
  let clear = target;
  for (const { centre, radius } of obstacles) {
    const reach = radius + 0.4;
    // Such an obstacle does not touch the line z = 0, and the root below would be of a negative
    // number.
    if (Math.abs(centre.z) >= reach) continue;
    const half = Math.sqrt(reach ** 2 - centre.z ** 2);
    // Half is the part of the circle's chord on the track. Reach 1 and z 0.3 give 0.954, so a
    // target of 0.1 beside a centre at 0.5 becomes -0.454.
    if (Math.abs(clear - centre.x) < half) clear = centre.x + (clear < centre.x ? -half : half);
  }
  return clear;
}

function stepAtMost(spring: Spring, target: number, speed: number, dt: number): number {
  const from = spring.value;
  const moved = spring.step(target, dt) - from;
  // At 0.9 a second and dt 0.05 no step exceeds 0.045. The velocity is cut along with the value,
  // or the spring would go on gathering speed behind the limit.
  if (Math.abs(moved) > speed * dt) {
    spring.velocity = Math.sign(moved) * speed;
    spring.value = from + spring.velocity * dt;
  }
  return spring.value;
}

function createStarfishMaterial(water: Water, glow: { value: Color }): MeshPhysicalMaterial {
  const material = new MeshPhysicalMaterial({
    vertexColors: true,
    roughness: 0.5,
    sheen: 0.5,
    sheenColor: "#fff",
    sheenRoughness: 0.5,
    side: DoubleSide,
  });
  water.submerge(material, {
    key: "starfish",
    extend(shader) {
      // The uniform is the very object that `hold` writes to, so a new glow reaches the shader
      // without any further call.
      shader.uniforms.starGlow = glow;
      shader.fragmentShader = extendStages(shader.fragmentShader, {
        common: "uniform vec3 starGlow;",
        emissivemap_fragment: SHINE,
      });
    },
  });
  return material;
}

// Orange light on blue tips would only be pink, so it takes their colour's place.
const SHINE = /* glsl */ `
vec3 shine = starGlow * vColor.a;
totalEmissiveRadiance += shine;
diffuseColor.rgb *= 1.0 - min(1.0, max(shine.r, shine.b));
`;
