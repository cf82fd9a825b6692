/*
 * Turns a set of buildings into one instanced mesh, in which a single box is drawn once for each
 * building. The box gives the copies their corners, normals and ridge marks; attributes of four
 * numbers carry what differs between buildings, and the vertex shader joins the two. The slots are
 * packed in the order in which the shader reads them, so a slot moved here must move there too.
 * The material adds one uniform of its own to the city light's, and it follows the camera.
 */
import {
  BufferAttribute,
  BufferGeometry,
  Color,
  InstancedBufferAttribute,
  InstancedBufferGeometry,
  type Scene,
  ShaderMaterial,
  Vector4,
} from "three";
import { releaseAfterUpload } from "@/renderer/rooms/city/kit/release-after-upload";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { addSceneMesh, type SceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { BUILDING_FRAGMENT, BUILDING_VERTEX } from "./building-shader";
import { BUILDING_PALETTE } from "./building-styles";
import type { BuildingSet } from "./derive-buildings";

/** All buildings as copies of one box with a ridge. Their windows, doors and roofs are drawn, not modelled. */
export function buildBuildingMesh(
  scene: Scene,
  set: BuildingSet,
  light: CityLight,
): SceneMesh<ShaderMaterial> {
  const pixelsPerTile = { value: 1 };
  const material = new ShaderMaterial({
    uniforms: {
      ...light.uniforms,
      palette: { value: BUILDING_PALETTE.map((colour) => new Color(colour)) },
      pixelsPerTile,
    },
    vertexShader: BUILDING_VERTEX,
    fragmentShader: BUILDING_FRAGMENT,
  });
  const built = addSceneMesh(scene, copyBuildings(set), material);
  const viewport = new Vector4();
  // Runs before each draw, so a new zoom or window size reaches the shader without a rebuild. The
  // viewport is two clip units wide: a matrix element of 0.01 over 1600 pixels makes 8 pixels per
  // map unit.
  built.mesh.onBeforeRender = (renderer, _scene, camera) => {
    const across = camera.projectionMatrix.elements[0] ?? 1;
    pixelsPerTile.value = (across * renderer.getCurrentViewport(viewport).z) / 2;
  };
  return built;
}

/** A unit box without a floor. `ridge` is 1 where a gable lifts its roof; unlifted, the roof lies flat. */
export function ridgeBoxGeometry(): BufferGeometry {
  const positions: number[] = [];
  const normals: number[] = [];
  const ridges: number[] = [];
  const index: number[] = [];
  // Faces share no corners, so each keeps its own flat normal. The triangles fan out from the
  // first corner, which needs a convex face: the five corners of a gable end become 0-1-2, 0-2-3
  // and 0-3-4.
  const addFace = (normal: Corner, corners: readonly RidgeCorner[]): void => {
    const first = ridges.length;
    for (const [x, y, z, ridge = 0] of facing(normal, corners)) {
      positions.push(x, y, z);
      normals.push(...normal);
      ridges.push(ridge);
    }
    for (let corner = 2; corner < corners.length; corner++) {
      index.push(first, first + corner - 1, first + corner);
    }
  };
  for (const edge of [-0.5, 0.5]) {
    const side = Math.sign(edge);
    addFace(
      [side, 0, 0],
      [
        [edge, 0, -0.5],
        [edge, 0, 0.5],
        [edge, 1, 0.5],
        [edge, 1, -0.5],
      ],
    );
    addFace(
      [0, 0, side],
      [
        [-0.5, 0, edge],
        [0.5, 0, edge],
        [0.5, 1, edge],
        [0, 1, edge, 1],
        [-0.5, 1, edge],
      ],
    );
    // This is not the slope's true normal. Its y of 1 marks a roof and the sign of its x tells the
    // two slopes apart; the vertex shader works out the real one from the rise.
    addFace(
      [side, 1, 0],
      [
        [edge, 1, -0.5],
        [edge, 1, 0.5],
        [0, 1, 0.5, 1],
        [0, 1, -0.5, 1],
      ],
    );
  }
  return new BufferGeometry()
    .setAttribute("position", new BufferAttribute(new Float32Array(positions), 3))
    .setAttribute("normal", new BufferAttribute(new Float32Array(normals), 3))
    .setAttribute("ridge", new BufferAttribute(new Float32Array(ridges), 1))
    .setIndex(index);
}

type Corner = readonly [x: number, y: number, z: number];
type RidgeCorner = readonly [...Corner, ridge?: number];

/** The corners in the order in which the face shows its front to where its normal points. */
function facing(normal: Corner, corners: readonly RidgeCorner[]): readonly RidgeCorner[] {
  // The ridge is raised by 1 for this test, and three corners settle it because a face is flat.
  // For the slope at edge 0.5 the product comes to -1.5, so its corners are reversed.
  const [a, b, c] = corners.map(([x, y, z, ridge = 0]) => [x, y + ridge, z] as const);
  if (!a || !b || !c) return corners;
  const [ux, uy, uz] = [b[0] - a[0], b[1] - a[1], b[2] - a[2]];
  const [vx, vy, vz] = [c[0] - b[0], c[1] - b[1], c[2] - b[2]];
  const toFront =
    normal[0] * (uy * vz - uz * vy) + normal[1] * (uz * vx - ux * vz) + normal[2] * (ux * vy - uy * vx);
  return toFront < 0 ? corners.toReversed() : corners;
}

const GOLDEN_PART = 0.618034;

function copyBuildings(set: BuildingSet): InstancedBufferGeometry {
  const { count } = set;
  const places = new Float32Array(4 * count);
  const sizes = new Float32Array(4 * count);
  const details = new Float32Array(4 * count);
  for (let index = 0; index < count; index++) {
    const at = 4 * index;
    // The rise is taken off the walls' height, since the shader lifts the ridge by it again from
    // the detail.
    const rise = set.rise[index] ?? 0;
    places[at] = set.x[index] ?? 0;
    places[at + 1] = worldHeight(set.base[index] ?? 0);
    places[at + 2] = set.z[index] ?? 0;
    places[at + 3] = set.angle[index] ?? 0;
    sizes[at] = set.width[index] ?? 0;
    // The floor lies a step under the lowest ground.
    sizes[at + 1] = worldHeight((set.height[index] ?? 0) - rise + 1);
    sizes[at + 2] = set.depth[index] ?? 0;
    // Multiples of the golden ratio's fraction, cut to below 1, lie far apart for neighbours in
    // the set: buildings 1, 2 and 3 get 0.618, 0.236 and 0.854.
    sizes[at + 3] = (index * GOLDEN_PART) % 1;
    details[at] = worldHeight(rise);
    details[at + 1] = set.streetX[index] ?? 0;
    details[at + 2] = set.streetZ[index] ?? 0;
    details[at + 3] = set.style[index] ?? 0;
  }
  const geometry = new InstancedBufferGeometry();
  const box = ridgeBoxGeometry();
  geometry.setIndex(box.index);
  for (const [name, attribute] of Object.entries(box.attributes)) geometry.setAttribute(name, attribute);
  const add = (name: string, values: Float32Array | Uint8Array): void => {
    geometry.setAttribute(name, releaseAfterUpload(new InstancedBufferAttribute(values, 4)));
  };
  add("iPlace", places);
  add("iSize", sizes);
  // These are bytes and stay unscaled, so the shader reads palette place 17 as 17.0.
  add("iColours", set.colours);
  add("iDetail", details);
  geometry.instanceCount = count;
  return geometry;
}
