/*
 * Runs one train at a time across the ground, with a trail of steam that outlives it. A call to
 * send finds the starting point and sets up the run; after that, run must be called each frame to
 * move the card, release and age puffs, and upload them. Train and puffs are kept in ground
 * coordinates, and travel is subtracted when they are placed in the scene, so both slide left as
 * the formation flies. The camera is read again each frame to decide when the train has left the
 * picture.
 */
import {
  type Camera,
  DoubleSide,
  PlaneGeometry,
  type Scene,
  ShaderMaterial,
  type Texture,
  Vector3,
} from "three";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";
import { instancedShape } from "@/renderer/rooms/engine/instanced-shape";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { glslVec3 } from "@/renderer/rooms/engine/shader-text";
import { paintTrain, paintTrainPuff } from "./train-painting";

export type Train = Readonly<{
  /** From beyond the right edge to beyond the left one, unless one is running. `travel` is how far the formation has flown. */
  send(travel: number): void;
  run(travel: number, dt: number): void;
  dispose(): void;
}>;

/**
 * Depth is measured down from the camera. Lane is a height in normalised device coordinates, where
 * 0 is the middle of the picture and -1 its lower edge.
 */
const TRAIN = { depth: 190, length: 46, height: 5.75, speed: -6, lane: -0.42 } as const;
const TRAIN_PUFFS = { count: 28, every: 0.32, life: 7.5 } as const;

/** `x` moves with the ground. */
type Puff = { x: number; y: number; z: number; age: number; drift: number };

/** A steam train far below. */
export function buildTrain(scene: Scene, camera: Camera): Train {
  const painting = createCanvasTexture(512, paintTrain);
  const puffPainting = createCanvasTexture(64, paintTrainPuff);
  const card = trainCard(scene, painting);
  const clouds = puffCards(scene, puffPainting);

  const [entry, exit] = [new Vector3(), new Vector3()];
  const puffs: Puff[] = [];
  /** Where its middle is on the ground, and for how long it has been running. */
  let run: { x: number; elapsed: number; nextPuff: number } | undefined;

  /** Where the ground is seen at the train's height of the picture. */
  function groundAt(across: number, out: Vector3): boolean {
    const { position } = camera;
    // Unprojecting a point and subtracting the camera's position gives a viewing ray. Scaling it
    // until it has dropped by the depth gives the ground point: a ray of (1, -2, -4) is multiplied
    // by 95 and ends 190 below the camera. A level or rising ray never gets there, hence the
    // false.
    out.set(across, TRAIN.lane, 0.5).unproject(camera).sub(position);
    if (out.y >= 0) return false;
    out.multiplyScalar(-TRAIN.depth / out.y).add(position);
    return true;
  }

  function drive(travel: number, dt: number): void {
    if (!run) return;
    run.x += TRAIN.speed * dt;
    run.elapsed += dt;
    const x = run.x - travel;
    // The position is the train's middle, so a whole length beyond the exit leaves half a length
    // to spare. Losing sight of the ground also ends the run.
    if (!groundAt(-1.15, exit) || x < exit.x - TRAIN.length) {
      run = undefined;
      card.mesh.visible = false;
      return;
    }
    card.mesh.visible = true;
    card.mesh.position.set(x, entry.y, entry.z);
    // Fades in over the first two seconds.
    card.opacity.value = Math.min(1, run.elapsed / 2);
    run.nextPuff -= dt;
    if (run.nextPuff > 0) return;
    // The next wait is 0.256 to 0.384 seconds. At most one puff is released per call, however long
    // the frame was.
    run.nextPuff = TRAIN_PUFFS.every * (0.8 + 0.4 * Math.random());
    // The instanced buffers hold 28 puffs, so the oldest makes room for the new one.
    if (puffs.length === TRAIN_PUFFS.count) puffs.shift();
    // Released 19.78 ahead of the middle, towards the leading left end, and 5.98 above the ground,
    // just over the card's height of 5.75.
    puffs.push({
      x: run.x - 0.43 * TRAIN.length,
      y: entry.y + 0.13 * TRAIN.length,
      z: entry.z,
      age: 0,
      drift: Math.random() - 0.5,
    });
  }

  return {
    send(travel) {
      // The test for a running train must come first: groundAt overwrites entry, which drive still
      // uses for the height and depth of the current run.
      if (run || !groundAt(1.15, entry)) return;
      // Half a length further right puts the leading end, not the middle, at the entry point.
      run = { x: entry.x + travel + TRAIN.length / 2, elapsed: 0, nextPuff: 0 };
      puffs.length = 0;
    },
    run(travel, dt) {
      drive(travel, dt);
      // Once the last puff has expired the clouds are still visible, so show runs one more time
      // with an empty list and hides them.
      if (puffs.length === 0 && !clouds.mesh.visible) return;
      for (const puff of puffs) puff.age += dt;
      // Puffs are appended in order of release and age equally, so the expired ones are at the
      // front.
      while (puffs[0] && puffs[0].age >= TRAIN_PUFFS.life) puffs.shift();
      clouds.show(puffs, travel);
    },
    dispose() {
      for (const each of [card, clouds, painting, puffPainting]) each.dispose();
    },
  };
}

function trainCard(scene: Scene, painting: Texture) {
  // The lower edge lies at zero, so the card's position is where it touches the ground. Its sides
  // are 8 to 1, like the strip of 512 by 64 pixels that it shows.
  const geometry = new PlaneGeometry(TRAIN.length, TRAIN.height).translate(0, TRAIN.height / 2, 0);
  const uv = geometry.getAttribute("uv");
  // The picture's top eighth, turned round: the engine leads to the left.
  for (let corner = 0; corner < uv.count; corner++) {
    uv.setXY(corner, 1 - uv.getX(corner), (7 + uv.getY(corner)) / 8);
  }
  // The material keeps this same object, so drive fades the train by writing to its value.
  const opacity = { value: 0 };
  const material = new ShaderMaterial({
    uniforms: { painting: { value: painting }, opacity },
    vertexShader: TRAIN_VERTEX,
    fragmentShader: TRAIN_FRAGMENT,
    transparent: true,
    depthWrite: false,
    side: DoubleSide,
  });
  const { mesh, dispose } = addSceneMesh(scene, geometry, material);
  mesh.visible = false;
  return { mesh, opacity, dispose };
}

function puffCards(scene: Scene, painting: Texture) {
  const { count } = TRAIN_PUFFS;
  const shape = instancedShape(new PlaneGeometry(), count, {
    place: new Float32Array(4 * count),
    strength: new Float32Array(count),
  });
  const [place, strength] = [shape.getAttribute("place"), shape.getAttribute("strength")];
  const material = new ShaderMaterial({
    uniforms: { puff: { value: painting } },
    vertexShader: PUFF_VERTEX,
    fragmentShader: PUFF_FRAGMENT,
    transparent: true,
    depthWrite: false,
  });
  const { mesh, dispose } = addSceneMesh(scene, shape, material);
  mesh.visible = false;
  return {
    mesh,
    show(puffs: readonly Puff[], travel: number) {
      mesh.visible = puffs.length > 0;
      // Slots without a puff keep a strength of 0, and the fragment shader discards them.
      strength.array.fill(0);
      for (const [index, { x, y, z, age, drift }] of puffs.entries()) {
        const life = age / TRAIN_PUFFS.life;
        // The square root makes a puff swell quickly and then slow down. At 1.875 seconds life is
        // 0.25 and grown 0.5: it has risen by 3 plus its drift, is 8.5 wide and has a strength of
        // 0.64.
        const grown = Math.sqrt(life);
        place.setXYZW(index, x - travel + 1.2 * age, y + 6 * grown + drift, z + 3 * drift, 3 + 11 * grown);
        // Appears within a quarter of a second, then thins out evenly to nothing at the end of its
        // life.
        strength.setX(index, 0.85 * (1 - life) * Math.min(1, 4 * age));
      }
      place.needsUpdate = true;
      strength.needsUpdate = true;
    },
    dispose,
  };
}

/** What is far away takes the air's colour. */
const HAZED = /* glsl */ `
vec3 hazed(vec3 colour, vec3 place) {
  float fog = 1.0 - exp2(-distance(place, cameraPosition) / 800.0);
  return mix(colour * vec3(0.96, 1.0, 1.0), ${glslVec3("#D2E4EA")}, fog);
}
`;

const TRAIN_VERTEX = /* glsl */ `
varying vec2 at;
varying vec3 place;
void main() {
  at = uv;
  place = (modelMatrix * vec4(position, 1.0)).xyz;
  gl_Position = projectionMatrix * viewMatrix * vec4(place, 1.0);
}
`;

const TRAIN_FRAGMENT = /* glsl */ `
uniform sampler2D painting;
uniform float opacity;
varying vec2 at;
varying vec3 place;
${HAZED}
void main() {
  vec4 paint = texture2D(painting, at);
  if (paint.a < 0.02) discard;
  gl_FragColor = vec4(hazed(paint.rgb, place), paint.a * opacity);
}
`;

/**
 * The rows of the view matrix's rotation are the camera's right and up, so the puffs face the
 * camera. The model matrix is not used: moving the mesh would not move them.
 */
const PUFF_VERTEX = /* glsl */ `
attribute vec4 place;
attribute float strength;
varying vec2 at;
varying vec3 spot;
varying float shown;
void main() {
  at = uv;
  shown = strength;
  vec3 right = vec3(viewMatrix[0][0], viewMatrix[1][0], viewMatrix[2][0]);
  vec3 up = vec3(viewMatrix[0][1], viewMatrix[1][1], viewMatrix[2][1]);
  spot = place.xyz + (right * position.x + up * position.y) * place.w;
  gl_Position = projectionMatrix * viewMatrix * vec4(spot, 1.0);
}
`;

const PUFF_FRAGMENT = /* glsl */ `
uniform sampler2D puff;
varying vec2 at;
varying vec3 spot;
varying float shown;
${HAZED}
void main() {
  float alpha = texture2D(puff, at).a * shown;
  if (alpha < 0.004) discard;
  gl_FragColor = vec4(hazed(vec3(1.0, 0.99, 0.97), spot), alpha);
}
`;
