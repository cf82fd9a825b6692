/*
 * Loads four ground pictures and paints them through one shared shader material on two meshes: a
 * huge flat plane and a finer bank that follows the ground's height. The layers are loaded first
 * and handed to the meadow, which from then on disposes them with its own things. Light, shadows
 * and pools only write into the uniform objects that both meshes share, so nothing is rebuilt
 * between frames.
 */
import {
  type BufferAttribute,
  Mesh,
  PlaneGeometry,
  RepeatWrapping,
  type Scene,
  ShaderMaterial,
  type Texture,
  Vector3,
  Vector4,
  type WebGLRenderer,
} from "three";
import { loadAll } from "@/renderer/rooms/engine/load-all";
import { loadPicture } from "@/renderer/rooms/engine/load-files";
import earthUrl from "./files/earth.webp?url";
import leavesUrl from "./files/leaves.webp?url";
import meadowUrl from "./files/meadow.webp?url";
import mossUrl from "./files/moss.webp?url";
import { MAX_FEET, MAX_POOLS, MEADOW_FRAGMENT, MEADOW_VERTEX } from "./meadow-shader";
import { BANK, groundHeight } from "./places";

export type GroundLayers = Readonly<{
  grass: Texture;
  earth: Texture;
  leaves: Texture;
  moss: Texture;
  dispose(): void;
}>;

type Foot = Readonly<{ x: number; z: number; size: number }>;
type LightPool = Readonly<{ x: number; z: number; brightness: number }>;

export type Meadow = Readonly<{
  light(fire: Vector3, brightness: number, moonward: Vector3): void;
  /** What throws a shadow away from the fire. Only the first ones count. */
  shadows(feet: readonly Foot[]): void;
  pools(pools: readonly LightPool[]): void;
  dispose(): void;
}>;

export async function loadGroundLayers(renderer: WebGLRenderer, signal: AbortSignal): Promise<GroundLayers> {
  const layers = await loadAll(signal, [
    loadPicture(meadowUrl, signal),
    loadPicture(earthUrl, signal),
    loadPicture(leavesUrl, signal),
    loadPicture(mossUrl, signal),
  ]);
  // Repeating lets the shader tile a picture beyond 0 to 1. Anisotropy keeps ground seen at a
  // shallow angle from blurring, up to 8 or whatever less the graphics card allows.
  for (const layer of layers) {
    layer.wrapS = RepeatWrapping;
    layer.wrapT = RepeatWrapping;
    layer.anisotropy = Math.min(8, renderer.capabilities.getMaxAnisotropy());
  }
  const [grass, earth, leaves, moss] = layers;
  return {
    grass,
    earth,
    leaves,
    moss,
    dispose() {
      for (const layer of layers) layer.dispose();
    },
  };
}

const FAR_SIZE = 2600;

/** One painted ground from the fire to the horizon, with the bank behind the fire. It owns its pictures. */
export function createMeadow(scene: Scene, layers: GroundLayers): Meadow {
  // Feet and pools get all their slots at once, since a GLSL array has a fixed length. Later calls
  // change these same vectors in place.
  const uniforms = {
    grass: { value: layers.grass },
    earth: { value: layers.earth },
    leaves: { value: layers.leaves },
    moss: { value: layers.moss },
    fire: { value: new Vector3() },
    fireLight: { value: 1 },
    moonward: { value: new Vector3(0, 0, -1) },
    feet: { value: Array.from({ length: MAX_FEET }, () => new Vector4()) },
    pools: { value: Array.from({ length: MAX_POOLS }, () => new Vector4()) },
  };
  const material = new ShaderMaterial({
    uniforms,
    vertexShader: MEADOW_VERTEX,
    fragmentShader: MEADOW_FRAGMENT,
  });
  const far = new Mesh(new PlaneGeometry(FAR_SIZE, FAR_SIZE).rotateX(-Math.PI / 2), material);
  far.renderOrder = -1;
  const bank = new Mesh(bankGeometry(), material);
  const meshes = [far, bank];
  scene.add(...meshes);

  return {
    light(fire, brightness, moonward) {
      uniforms.fire.value.copy(fire);
      uniforms.fireLight.value = brightness;
      uniforms.moonward.value.copy(moonward);
    },
    shadows(feet) {
      // Goes by slot, not by foot: feet beyond the last slot are ignored, and unused slots go back
      // to zero, so a foot that has left keeps no shadow.
      for (const [index, slot] of uniforms.feet.value.entries()) {
        const foot = feet[index];
        if (foot) slot.set(foot.x, 0, foot.z, foot.size);
        else slot.set(0, 0, 0, 0);
      }
    },
    pools(pools) {
      for (const [index, slot] of uniforms.pools.value.entries()) {
        const pool = pools[index];
        if (pool) slot.set(pool.x, 0, pool.z, pool.brightness);
        else slot.set(0, 0, 0, 0);
      }
    },
    dispose() {
      scene.remove(...meshes);
      for (const { geometry } of meshes) geometry.dispose();
      material.dispose();
      layers.dispose();
    },
  };
}

/** Fine only where the ground rises. */
function bankGeometry(): PlaneGeometry {
  // Reaches exactly to where the bank fades out: 2 * (6.8 + 3.6) = 20.8 wide and 5 deep.
  const bank = new PlaneGeometry(2 * (BANK.width + BANK.ends), 2 * BANK.depth, 96, 28)
    .rotateX(-Math.PI / 2)
    .translate(0, 0, BANK.z);
  const position = bank.getAttribute("position") as BufferAttribute;
  for (let index = 0; index < position.count; index++) {
    // At the rim the ground is 0, so the mesh lies at -0.02 there, hidden under the flat plane
    // instead of flickering against it.
    position.setY(index, groundHeight(position.getX(index), position.getZ(index)) - 0.02);
  }
  // Only after the heights are set, or the normals would still be those of a flat plane.
  bank.computeVertexNormals();
  return bank;
}
