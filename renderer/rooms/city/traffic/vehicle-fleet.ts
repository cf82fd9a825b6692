import {
  type BufferGeometry,
  Color,
  type ColorRepresentation,
  DynamicDrawUsage,
  Euler,
  GreaterDepth,
  InstancedBufferAttribute,
  InstancedMesh,
  type IUniform,
  Matrix4,
  type Scene,
  ShaderMaterial,
  Vector3,
} from "three";
import { releaseGeometryAfterUpload } from "@/renderer/rooms/city/kit/release-after-upload";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { CITY_SHADING } from "@/renderer/rooms/city/view/city-shading";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import type { VehicleKind } from "./vehicle-kinds";
import { VehiclePart, vehicleGeometry } from "./vehicle-shapes";

/** Where one vehicle stands. Angles in radians. */
export type VehiclePose = {
  x: number;
  /** The world height of the ground under it. */
  y: number;
  z: number;
  heading: number;
  /** Positive with the nose up. */
  pitch: number;
  roll?: number;
  /** Above the ground, in art pixels. */
  lift?: number;
  /** What is placed anew in each frame hands over a `Color`, which needs no reading. */
  colour: ColorRepresentation;
  /** 0 or 1, as for the hazard lamps. */
  brake?: number;
  hazard?: number;
};

export type VehicleFleetOptions = Readonly<{
  /** A sedan's length in map units. */
  scale?: number;
  /** Whether the vehicles also show, in a mesh of dots, behind what hides them. */
  xray?: boolean;
  /** Nobody sits in them: their lamps stay off at night. */
  parked?: boolean;
}>;

/** All vehicles of one kind, in one draw call. Those that never move are placed once. */
export class VehicleFleet {
  readonly capacity: number;
  readonly mesh: InstancedMesh<BufferGeometry, ShaderMaterial>;
  /** Shares shape and places with the fleet's mesh. */
  readonly xray: InstancedMesh<BufferGeometry, ShaderMaterial> | undefined;
  readonly #scene: Scene;
  readonly #scale: number;
  readonly #colours: InstancedBufferAttribute;
  readonly #signals: InstancedBufferAttribute;
  #placed = 0;

  constructor(
    scene: Scene,
    kind: VehicleKind,
    capacity: number,
    light: CityLight,
    { scale = 1, xray = false, parked = false }: VehicleFleetOptions = {},
  ) {
    this.capacity = capacity;
    this.#scene = scene;
    this.#scale = scale;
    const geometry = releaseGeometryAfterUpload(vehicleGeometry(kind));
    this.#colours = perVehicle(capacity, 3);
    this.#signals = perVehicle(capacity, 2);
    geometry.setAttribute("iColour", this.#colours).setAttribute("iSignal", this.#signals);
    const uniforms = { ...light.uniforms };
    const defines: Readonly<Record<string, string>> = parked ? { PARKED: "" } : {};
    this.mesh = addCopies(scene, geometry, vehicleMaterial(uniforms, defines), capacity);
    this.mesh.instanceMatrix.setUsage(DynamicDrawUsage);
    if (!xray) return;

    const seenThrough = vehicleMaterial(uniforms, { ...defines, XRAY: "" });
    seenThrough.depthFunc = GreaterDepth;
    seenThrough.depthWrite = false;
    this.xray = addCopies(scene, geometry, seenThrough, capacity);
    this.xray.instanceMatrix = this.mesh.instanceMatrix;
    this.xray.renderOrder = 5;
    // After the dots, and so over them: a vehicle also hides parts of itself.
    this.mesh.renderOrder = 6;
  }

  /** Forgets the vehicles placed so far. */
  begin(): void {
    this.#placed = 0;
  }

  /** Beyond its capacity the fleet takes no more. */
  place({
    x,
    y,
    z,
    heading,
    pitch,
    roll = 0,
    lift = 0,
    colour,
    brake = 0,
    hazard = 0,
  }: Readonly<VehiclePose>): void {
    const index = this.#placed;
    if (index >= this.capacity) return;
    this.#placed++;
    const { matrix, lean, size, paint } = scratch;
    matrix.makeRotationFromEuler(lean.set(roll, heading, pitch, "YZX"));
    matrix.scale(size.setScalar(this.#scale)).setPosition(x, y + worldHeight(lift), z);
    this.mesh.setMatrixAt(index, matrix);
    paint.set(colour).toArray(this.#colours.array, 3 * index);
    this.#signals.setXY(index, brake, hazard);
  }

  /** Shows the vehicles placed since `begin`. */
  end(): void {
    this.mesh.count = this.#placed;
    if (this.xray) this.xray.count = this.#placed;
    for (const values of [this.mesh.instanceMatrix, this.#colours, this.#signals]) values.needsUpdate = true;
  }

  dispose(): void {
    for (const mesh of [this.mesh, this.xray]) {
      if (!mesh) continue;
      this.#scene.remove(mesh);
      mesh.material.dispose();
      mesh.dispose();
    }
    this.mesh.geometry.dispose();
  }
}

const scratch = { matrix: new Matrix4(), lean: new Euler(), size: new Vector3(), paint: new Color() };

const perVehicle = (capacity: number, size: number): InstancedBufferAttribute =>
  new InstancedBufferAttribute(new Float32Array(capacity * size), size).setUsage(DynamicDrawUsage);

function addCopies(
  scene: Scene,
  geometry: BufferGeometry,
  material: ShaderMaterial,
  capacity: number,
): InstancedMesh<BufferGeometry, ShaderMaterial> {
  const mesh = new InstancedMesh(geometry, material, capacity);
  mesh.count = 0;
  mesh.frustumCulled = false;
  scene.add(mesh);
  return mesh;
}

function vehicleMaterial(
  uniforms: Record<string, IUniform>,
  defines: Record<string, string>,
): ShaderMaterial {
  return new ShaderMaterial({ uniforms, defines, vertexShader: VERTEX, fragmentShader: FRAGMENT });
}

const VERTEX = /* glsl */ `
attribute float part;
attribute vec3 iColour;
attribute vec2 iSignal;
varying vec3 worldPoint;
flat varying vec3 facing;
flat varying vec3 paint;
flat varying vec2 signals;
flat varying int piece;
void main() {
  mat4 placing = modelMatrix * instanceMatrix;
  vec4 world = placing * vec4(position, 1.0);
  worldPoint = world.xyz;
  facing = normalize(mat3(placing) * normal);
  paint = iColour;
  signals = iSignal;
  piece = int(part + 0.5);
  gl_Position = projectionMatrix * viewMatrix * world;
}
`;

const FRAGMENT = /* glsl */ `
varying vec3 worldPoint;
flat varying vec3 facing;
flat varying vec3 paint;
flat varying vec2 signals;
flat varying int piece;
${CITY_SHADING}
void main() {
  #ifdef XRAY
  if (mod(floor(gl_FragCoord.x) + floor(gl_FragCoord.y), 2.0) > 0.5) discard;
  #endif
  #ifdef PARKED
  float lamps = 0.0;
  #else
  float lamps = night;
  #endif
  float blink = step(0.5, fract(cityTime * 1.6));
  float tail = max(signals.x, signals.y * blink);
  vec3 albedo = paint;
  vec3 glow = vec3(0.0);
  switch (piece) {
    case ${VehiclePart.Lower}: albedo = paint * 0.62; break;
    // A roof reads in the vehicle's own colour.
    case ${VehiclePart.Glass}: if (facing.y < 0.5) albedo = vec3(0.22, 0.30, 0.42); break;
    case ${VehiclePart.Tyre}: albedo = vec3(0.13, 0.13, 0.15); break;
    case ${VehiclePart.Head}:
      albedo = vec3(0.96, 0.94, 0.80);
      glow = vec3(1.0, 0.95, 0.72) * lamps;
      break;
    case ${VehiclePart.Tail}:
      albedo = mix(vec3(0.62, 0.12, 0.12), vec3(1.0, 0.28, 0.2), tail);
      glow = vec3(1.0, 0.2, 0.15) * max(tail, 0.7 * lamps);
      break;
    case ${VehiclePart.Trim}: albedo = vec3(0.94, 0.93, 0.89); break;
    case ${VehiclePart.Sign}:
      albedo = vec3(0.98, 0.97, 0.9);
      glow = vec3(1.0, 0.95, 0.7) * lamps;
      break;
    case ${VehiclePart.Dark}: albedo = vec3(0.16, 0.17, 0.2); break;
    case ${VehiclePart.Seat}: albedo = vec3(0.42, 0.26, 0.2); break;
    case ${VehiclePart.Red}: albedo = vec3(0.70, 0.13, 0.12); break;
  }
  vec3 colour = lit(albedo, sunOn(worldPoint, facing));
  colour = max(nightfall(colour), glow);
  #ifdef XRAY
  colour *= 0.82;
  #endif
  FOG_OF_WAR(colour, worldPoint)
  gl_FragColor = vec4(colour, 1.0);
  #include <colorspace_fragment>
}
`;
