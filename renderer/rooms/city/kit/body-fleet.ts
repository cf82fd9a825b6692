/*
 * Draws many copies of one model with a single instanced mesh. In each frame `begin` resets a
 * counter, each placing writes a matrix and two colours at the counter's slot, and `end` publishes
 * the count and marks the arrays for upload. `place` is `placeMatrix` with a matrix worked out
 * from a pose. The shaders then choose each part's paint by its role and its glow by its shine,
 * using uniforms shared with the city's light.
 */
import {
  type BufferGeometry,
  Color,
  DoubleSide,
  DynamicDrawUsage,
  Euler,
  InstancedBufferAttribute,
  InstancedMesh,
  Matrix4,
  Quaternion,
  type Scene,
  ShaderMaterial,
  Vector3,
} from "three";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { CITY_SHADING } from "@/renderer/rooms/city/view/city-shading";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { HASH_GLSL } from "@/renderer/rooms/engine/shader-text";
import { type BodyKit, BodyRole, BodyShine } from "./body-kit";
import { releaseGeometryAfterUpload } from "./release-after-upload";
import type { CityColour } from "./triangle-buffer";

/** Where and how a body stands; without the values left out, level and at full size. */
export type BodyPose = {
  /** In map units. */
  x: number;
  /**
   * Grows southwards: a heading of π/2, north, points to -z.
   */
  z: number;
  /** In art pixels: 0 is the water, a street's is the plan's `heightAt`. */
  y: number;
  /** In radians: 0 is east, π/2 north. */
  heading: number;
  /** Lifts the front. */
  pitch?: number;
  /** Leans the top to the body's right. */
  roll?: number;
  scale?: number;
  /** Makes it taller than its scale does. */
  height?: number;
  /** From 0 at a stand to 1 at full speed, as `Shuttle` writes it. */
  pace?: number;
};

/** All copies of one model. They are placed anew in each frame, between `begin` and `end`. */
export type BodyFleet = Readonly<{
  capacity: number;
  /**
   * Only resets the counter; the mesh keeps its last count until `end`.
   */
  begin(): void;
  /** Copies beyond the capacity aren't drawn. */
  place(pose: Readonly<BodyPose>, primary: CityColour, secondary?: CityColour): void;
  /**
   * Takes the matrix as it is, so its heights must have gone through `worldHeight` already. It
   * shares the capacity with `place`.
   */
  placeMatrix(matrix: Matrix4, primary: CityColour, secondary?: CityColour): void;
  end(): void;
  dispose(): void;
}>;

/** The kit can't serve another fleet afterwards. */
export function createBodyFleet(scene: Scene, kit: BodyKit, capacity: number, light: CityLight): BodyFleet {
  // Comes before the scene is touched, so a kit that was used up throws and leaves nothing behind.
  // The colours added next are rewritten in each frame and must keep their arrays.
  const geometry = releaseGeometryAfterUpload(kit.geometry());
  const primaries = addColours(geometry, "iPrimary", capacity);
  const secondaries = addColours(geometry, "iSecondary", capacity);
  // The spread copies the record but not the uniform objects in it, so a value that the light
  // writes into one of them reaches this material too.
  const material = new ShaderMaterial({
    side: DoubleSide,
    uniforms: { ...light.uniforms },
    vertexShader: BODY_VERTEX,
    fragmentShader: BODY_FRAGMENT,
  });
  const mesh = new InstancedMesh(geometry, material, capacity);
  mesh.instanceMatrix.setUsage(DynamicDrawUsage);
  // Copies move in each frame, so bounds worked out once would go stale and could hide copies that
  // are in view.
  mesh.frustumCulled = false;
  // An InstancedMesh starts with its count at the capacity; this draws nothing before the first
  // `end`.
  mesh.count = 0;
  scene.add(mesh);

  const perCopy = [mesh.instanceMatrix, primaries, secondaries];
  // Reused for each copy, so placing allocates nothing. The values are copied into the arrays
  // before the next copy overwrites them.
  const scratch = { matrix: new Matrix4(), colour: new Color() };
  let placed = 0;
  const placeMatrix: BodyFleet["placeMatrix"] = (matrix, primary, secondary = primary) => {
    if (placed >= capacity) return;
    mesh.setMatrixAt(placed, matrix);
    // Three channels to a copy: the copy in slot 2 fills places 6 to 8.
    scratch.colour.set(primary).toArray(primaries.array, 3 * placed);
    scratch.colour.set(secondary).toArray(secondaries.array, 3 * placed);
    placed++;
  };
  return {
    capacity,
    begin() {
      placed = 0;
    },
    place: (pose, primary, secondary) => placeMatrix(poseMatrix(pose, scratch.matrix), primary, secondary),
    placeMatrix,
    end() {
      mesh.count = placed;
      // Without this the GPU would keep the matrices and colours of an earlier frame.
      for (const values of perCopy) values.needsUpdate = true;
    },
    dispose() {
      // The mesh doesn't free its geometry and material, so each is disposed of by itself.
      scene.remove(mesh);
      mesh.dispose();
      geometry.dispose();
      material.dispose();
    },
  };
}

/**
 * Scratch values shared by all calls of `poseMatrix`; nothing may hold on to them, as the next
 * call overwrites them.
 */
const place = { position: new Vector3(), lean: new Euler(), turn: new Quaternion(), size: new Vector3() };

/** Writes the pose into the matrix. */
export function poseMatrix(
  { x, y, z, heading, pitch = 0, roll = 0, scale = 1, height = 1 }: Readonly<BodyPose>,
  matrix: Matrix4,
): Matrix4 {
  // In this order a point is rolled about x, then pitched about z, and turned about y last. Pitch
  // and roll therefore follow the body's own axes at any heading.
  place.turn.setFromEuler(place.lean.set(roll, heading, pitch, "YZX"));
  // The size applies before the turn, along the body's axes. Scale 2 with height 3 makes it 6
  // times as tall but twice as long and wide.
  return matrix.compose(
    place.position.set(x, worldHeight(y), z),
    place.turn,
    place.size.set(scale, scale * height, scale),
  );
}

function addColours(geometry: BufferGeometry, name: string, capacity: number): InstancedBufferAttribute {
  const colours = new InstancedBufferAttribute(new Float32Array(capacity * 3), 3).setUsage(DynamicDrawUsage);
  geometry.setAttribute(name, colours);
  return colours;
}

/**
 * A flat varying takes its value from a triangle's last corner. Both halves of a kit's quad end in
 * the same one, so a window has one seed. It comes from the position before placing, so it stays
 * the same while the body moves.
 */
const BODY_VERTEX = /* glsl */ `
attribute vec3 colour;
attribute vec2 role;
attribute vec3 iPrimary;
attribute vec3 iSecondary;
varying vec3 world;
varying vec3 facing;
flat varying vec3 paint;
flat varying int shine;
flat varying float seed;
${HASH_GLSL}
void main() {
  mat4 placing = modelMatrix * instanceMatrix;
  vec4 at = placing * vec4(position, 1.0);
  world = at.xyz;
  facing = normalize(mat3(placing) * normal);
  int whose = int(role.x + 0.5);
  paint = whose == ${BodyRole.Primary} ? iPrimary : whose == ${BodyRole.Secondary} ? iSecondary : colour;
  shine = int(role.y + 0.5);
  // Each triangle of each copy gets its own.
  seed = hashOf(vec3(position.xz + float(gl_InstanceID), 0.0));
  gl_Position = projectionMatrix * viewMatrix * at;
}
`;

/**
 * Glow is mixed in after `nightfall`, so darkness doesn't dim it. A window with seed 0.5 lights up
 * as `night` goes from 0.1 to 0.6, while one with 0.9 stays dark. A strobe is on for the last 0.12
 * of each cycle of 1.25 in `cityTime`, shifted by its seed.
 */
const BODY_FRAGMENT = /* glsl */ `
${CITY_SHADING}
varying vec3 world;
varying vec3 facing;
flat varying vec3 paint;
flat varying int shine;
flat varying float seed;

void main() {
  vec3 normal = normalize(gl_FrontFacing ? facing : -facing);
  vec3 albedo = paint;
  vec3 glow = vec3(0.0);
  float emit = 0.0;
  if (shine == ${BodyShine.Lamp}) {
    glow = paint;
    emit = 0.15 + 0.85 * night;
  } else if (shine == ${BodyShine.Window}) {
    albedo = mix(vec3(0.05, 0.07, 0.11), paint, 0.12);
    glow = vec3(1.0, 0.82, 0.48);
    emit = seed < 0.8 ? smoothstep(0.1, 0.6, night) : 0.0;
  } else if (shine == ${BodyShine.Port}) {
    albedo = vec3(0.62, 0.14, 0.12);
    glow = vec3(1.0, 0.22, 0.18);
    emit = night;
  } else if (shine == ${BodyShine.Starboard}) {
    albedo = vec3(0.12, 0.5, 0.25);
    glow = vec3(0.3, 1.0, 0.45);
    emit = night;
  } else if (shine == ${BodyShine.Strobe}) {
    glow = vec3(1.0);
    emit = step(0.88, fract(cityTime * 0.8 + seed));
  }
  vec3 colour = nightfall(lit(albedo, sunOn(world, normal)));
  colour = mix(colour, glow, clamp(emit, 0.0, 1.0));
  FOG_OF_WAR(colour, world)
  gl_FragColor = vec4(colour, 1.0);
  #include <colorspace_fragment>
}
`;
