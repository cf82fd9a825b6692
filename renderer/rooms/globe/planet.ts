/*
 * Builds the globe's land, sea and halo and keeps their light up to date. Pictures and relief load
 * together, then both surfaces are painted with one shared set of uniforms. After that, `tick` and
 * `ripple` only write into those uniforms, and the shaders do the rest. The meshes are returned
 * without a parent, so the caller places them in the scene and calls `dispose` at the end.
 */
import {
  type Color,
  Mesh,
  MeshStandardMaterial,
  NoColorSpace,
  RepeatWrapping,
  type Vector3,
  type WebGLRenderer,
} from "three";
import { loadAll } from "@/renderer/rooms/engine/load-all";
import { loadPicture } from "@/renderer/rooms/engine/load-files";
import { createAtmosphere } from "./atmosphere";
import brushUrl from "./files/gouache.webp?url";
import landUrl from "./files/land.webp?url";
import { createSurfaceUniforms, paintSurface } from "./painted-surface";
import { sunDirection } from "./planet-places";
import { type GlobeRelief, loadRelief } from "./relief";
import { sphereGrid } from "./sphere-grid";

export type GlobePlanet = Readonly<{
  relief: GlobeRelief;
  land: Mesh;
  ocean: Mesh;
  /** Doesn't turn with the globe. */
  halo: Mesh;
  /** Where the sun stands overhead at this hour. The vector stays the same one. */
  daylight: Vector3;
  /** Rings of light around a place. Without a direction they end. */
  ripple(index: number, direction: Vector3 | undefined, strength: number, color?: Color): void;
  /**
   * Takes seconds, and moves the rings and the waves. The sun is worked out anew from the clock
   * when more than `SUN_EVERY_S` have passed.
   */
  tick(time: number): void;
  dispose(): void;
}>;

const SUN_EVERY_S = 5;
/** Land that only reaches this deep is never seen through the sea. */
const LOWEST_LAND = -0.005;

export async function createGlobePlanet(
  renderer: WebGLRenderer,
  keyLight: Vector3,
  signal: AbortSignal,
): Promise<GlobePlanet> {
  const [ground, landPicture, brush] = await loadAll(signal, [
    loadGround(signal),
    loadPicture(landUrl, signal),
    loadPicture(brushUrl, signal),
  ]);

  landPicture.anisotropy = Math.min(8, renderer.capabilities.getMaxAnisotropy());
  // The shader reads strokes as plain numbers around 0.5. Decoding them as sRGB would turn 0.5
  // into about 0.21 and darken both surfaces.
  brush.colorSpace = NoColorSpace;
  // Mirrored strokes would make faces where the globe is seen most.
  brush.wrapS = RepeatWrapping;
  brush.wrapT = RepeatWrapping;
  const uniforms = createSurfaceUniforms(brush);
  // The sun is written into the uniform's own vector, and that same vector is returned. So `tick`
  // updates the shaders and everyone who holds `daylight` in one go.
  const daylight = sunDirection(new Date(), uniforms.daylight.value);

  const landMaterial = new MeshStandardMaterial({ name: "Land", map: landPicture, roughness: 0.82 });
  paintSurface(landMaterial, uniforms, { haze: 0.25, paint: 0.4 });
  const { relief, shape } = ground;
  const land = new Mesh(shape, landMaterial);

  const oceanMaterial = new MeshStandardMaterial({ name: "Ocean", roughness: 0.42 });
  // Normalizing changes a vector in place, and `keyLight` belongs to the caller.
  const glintSun = keyLight.clone().normalize();
  paintSurface(oceanMaterial, uniforms, { haze: 1, paint: 0.55 }, { relief: relief.texture, glintSun });
  // The sea is a plain sphere of radius 1. Land has the radius 1 plus its height, so it shows
  // where the height is above 0.
  const ocean = new Mesh(
    sphereGrid(256, 128, () => 1),
    oceanMaterial,
  );

  land.receiveShadow = true;
  ocean.receiveShadow = true;
  const halo = createAtmosphere(keyLight);
  let sunAt = 0;

  return {
    relief,
    land,
    ocean,
    halo,
    daylight,
    // The direction needs length 1 and has to be in the globe's own space. An index outside 0 to
    // `RIPPLES` - 1 does nothing. Without a direction only the strength goes to 0, and without a
    // colour the last one stays.
    ripple(index, direction, strength, color) {
      const ripple = uniforms.rippleAt.value[index];
      if (direction) ripple?.set(direction.x, direction.y, direction.z, strength);
      else ripple?.setW(0);
      if (color) uniforms.rippleColor.value[index]?.copy(color);
    },
    tick(time) {
      uniforms.rippleTime.value = time;
      if (time - sunAt <= SUN_EVERY_S) return;
      sunAt = time;
      sunDirection(new Date(), daylight);
    },
    dispose() {
      // The land's geometry is left out here because `ground` owns it and frees it below, along
      // with the relief.
      for (const { geometry } of [ocean, halo]) geometry.dispose();
      for (const { material } of [land, ocean, halo]) material.dispose();
      for (const loaded of [ground, landPicture, brush]) loaded.dispose();
    },
  };
}

/** The land with its heights. The call goes on between the steps, which take their time. */
async function loadGround(signal: AbortSignal) {
  const relief = await loadRelief(signal);
  // Lets waiting work run between reading the relief and building the grid, which would otherwise
  // block the thread in one piece.
  await scheduler.yield();
  const shape = sphereGrid(
    720,
    360,
    (direction) => 1 + relief.heightAt(direction),
    (a, b, c, d) => Math.max(a, b, c, d) > LOWEST_LAND,
  );
  await scheduler.yield();
  return {
    relief,
    shape,
    dispose() {
      relief.dispose();
      shape.dispose();
    },
  };
}
