/*
 * Two kinds of birds cross the background, geese in 34 seconds and sparrows in 6. Each flock is
 * one instanced mesh whose seats are fixed when it is built. A launch sets the two ends of the
 * path, and repeated fly calls then advance the origin, age and opacity uniforms, from which the
 * shader places and flaps every bird. The crossing ends inside fly, and only then can that kind be
 * launched again.
 */
import {
  BufferGeometry,
  type Camera,
  Color,
  DoubleSide,
  Float32BufferAttribute,
  type Scene,
  ShaderMaterial,
  Vector3,
} from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { instancedShape } from "@/renderer/rooms/engine/instanced-shape";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";

export type FlockKind = "geese" | "sparrows";

export type Flocks = Readonly<{
  /** Behind `centre`, from right to left. Nothing happens while this kind is flying. */
  launch(kind: FlockKind, centre: Vector3): void;
  fly(time: number, dt: number): void;
  dispose(): void;
}>;

type Seat = readonly [x: number, y: number, z: number, phase: number];

/**
 * No count in FLOCKS may exceed this, as the slice in createFlock would then yield fewer seats
 * than birds.
 */
const SEATS = 14;

/**
 * Depth and height are offsets from the centre given at launch. Flapping is the share of time
 * spent beating the wings, and at 1 a bird never glides.
 */
const FLOCKS = {
  geese: {
    depth: -170,
    height: 5,
    span: 2.5,
    beats: 2.4,
    flapping: 1,
    count: 9,
    seconds: 34,
    spread: 0,
    seed: 3,
    seat: gooseSeat,
  },
  sparrows: {
    depth: -34,
    height: -9,
    span: 0.9,
    beats: 9,
    flapping: 0.6,
    count: 14,
    seconds: 6,
    spread: 1,
    seed: 11,
    seat: sparrowSeat,
  },
} as const;

/** Geese in a V, and sparrows that scatter. */
export function buildFlocks(scene: Scene, camera: Camera, reducedMotion: boolean): Flocks {
  const flocks = {
    geese: createFlock("geese", scene, camera),
    sparrows: createFlock("sparrows", scene, camera),
  };
  return {
    launch(kind, centre) {
      // Without a launch, fly returns early and the meshes stay hidden.
      if (!reducedMotion) flocks[kind].launch(centre);
    },
    fly(time, dt) {
      for (const flock of Object.values(flocks)) flock.fly(time, dt);
    },
    dispose() {
      for (const flock of Object.values(flocks)) flock.dispose();
    },
  };
}

function createFlock(kind: FlockKind, scene: Scene, camera: Camera) {
  const { depth, height, span, beats, flapping, count, seconds, spread } = FLOCKS[kind];
  const shape = instancedShape(birdShape(), count, { seat: flockSeats(kind).slice(0, count).flat() });
  // The material holds these same objects, so writing their value in launch and fly is enough to
  // reach the shader.
  const [origin, time, age, opacity] = [{ value: new Vector3() }, { value: 0 }, { value: 0 }, { value: 0 }];
  const material = new ShaderMaterial({
    uniforms: {
      origin,
      time,
      age,
      opacity,
      span: { value: span },
      beats: { value: beats },
      flapping: { value: flapping },
      spread: { value: spread },
      ink: { value: new Color("#46301F") },
      haze: { value: new Color("#D6E6EC") },
    },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    transparent: true,
    depthWrite: false,
    side: DoubleSide,
  });
  // Just after the clouds behind them.
  const { mesh, dispose } = addSceneMesh(scene, shape, material, 1.5);
  mesh.visible = false;
  const [from, to] = [new Vector3(), new Vector3()];
  let isFlying = false;

  return {
    launch(centre: Vector3) {
      if (isFlying) return;
      isFlying = true;
      age.value = 0;
      // The path's half width grows with the distance from the camera. With the camera at z 40 and
      // the centre at z 0, geese are 210 away and start 210 * 0.62 + 20 = 150.2 to the side.
      const half = (camera.position.z - (centre.z + depth)) * 0.62 + 20;
      from.set(centre.x + half, centre.y + height, centre.z + depth);
      to.copy(from).x = centre.x - half;
    },
    fly(now: number, dt: number) {
      if (!isFlying) return;
      age.value += dt;
      const way = age.value / seconds;
      isFlying = way < 1;
      // The mesh is shown here and not in launch, so it never appears before its origin and
      // opacity are set. The step that reaches the end hides it.
      mesh.visible = isFlying;
      origin.value.lerpVectors(from, to, way);
      time.value = now;
      // Fades in over the first twelfth of the way and out over the last, about 2.8 seconds each
      // for geese and 0.5 for sparrows.
      opacity.value = 0.9 * Math.min(1, 12 * way, 12 * (1 - way));
    },
    dispose,
  };
}

/** Where each bird flies, from the flock's middle. It is the same at every opening. */
function flockSeats(kind: FlockKind): Seat[] {
  const { seed, seat } = FLOCKS[kind];
  const random = seededRandom(seed);
  return Array.from({ length: SEATS }, (_, index) => seat(random, index));
}

function gooseSeat(random: () => number, index: number): Seat {
  // Index 0 has rank 0, then 1 and 2 share rank 1, 3 and 4 rank 2, so nine geese fill four ranks
  // on each side.
  const rank = Math.ceil(index / 2);
  const isNear = index % 2 === 1;
  const x = -2.4 * rank + 0.4 * random();
  const y = rank * (isNear ? -0.6 : 0.75) + 0.2 * random();
  return [x, y, rank * (isNear ? 2.2 : -2.2), 6.28 * random()];
}

function sparrowSeat(random: () => number): Seat {
  // Centred on zero: a size of 9 gives -4.5 to 4.5.
  const aside = (size: number) => (random() - 0.5) * size;
  return [aside(9), aside(3), aside(6), 6.28 * random()];
}

/** A ribbon from tip to tip: x counts its joints from the body, y its two edges. */
function birdShape(): BufferGeometry {
  const joints = [-2, -1, 0, 1, 2];
  const shape = new BufferGeometry();
  shape.setAttribute(
    "position",
    new Float32BufferAttribute(
      joints.flatMap((joint) => [joint, -1, 0, joint, 1, 0]),
      3,
    ),
  );
  // Even vertices are the lower edge and odd ones the upper. Each step of two joins neighbouring
  // joints with two triangles, the first pair being 0, 2, 1 and 1, 2, 3.
  shape.setIndex([0, 2, 4, 6].flatMap((at) => [at, at + 2, at + 1, at + 1, at + 2, at + 3]));
  return shape;
}

/**
 * Wings are laid out along the camera's right and up axes, so a bird faces the viewer wherever it
 * is. Places are in world space, and the mesh's own transform has no effect. With a spread of 1,
 * sparrows end 1 + 6 * 0.9 = 6.4 times as far apart as they began.
 */
const VERTEX = /* glsl */ `
attribute vec4 seat;
uniform vec3 origin;
uniform float time, age, span, beats, flapping, spread;
varying float far;
void main() {
  float phase = seat.w;
  // Some birds hold their wings out in between, each in its own rhythm.
  float glide = flapping < 1.0 ? step(flapping, fract(time * 0.7 + phase * 0.31)) : 0.0;
  float flap = mix(sin(time * beats * 6.2831853 + phase), 0.25, glide);
  float reach = abs(position.x);
  float elbow = 0.18 + 0.3 * flap;
  float tip = elbow + 0.5 * flap - 0.12;
  float lift = reach < 0.5 ? 0.0 : reach < 1.5 ? elbow : tip;
  vec2 stroke = vec2(position.x * 0.25, lift * 0.5) * span;
  stroke.y += position.y * span * 0.035 * (1.6 - 0.4 * reach);
  vec3 place = origin + seat.xyz * (1.0 + spread * age * 0.9);
  place.y += 0.25 * sin(1.3 * time + 2.0 * phase);
  vec3 right = vec3(viewMatrix[0][0], viewMatrix[1][0], viewMatrix[2][0]);
  vec3 up = vec3(viewMatrix[0][1], viewMatrix[1][1], viewMatrix[2][1]);
  place += right * stroke.x + up * stroke.y;
  far = 1.0 - exp2(-distance(place, cameraPosition) / 600.0);
  gl_Position = projectionMatrix * viewMatrix * vec4(place, 1.0);
}
`;

/**
 * Distance blends the ink toward the haze, but never by more than 0.8. At 600 units far is 0.5,
 * which makes the blend 0.4.
 */
const FRAGMENT = /* glsl */ `
uniform vec3 ink, haze;
uniform float opacity;
varying float far;
void main() {
  gl_FragColor = vec4(mix(ink, haze, 0.8 * far), opacity);
}
`;
