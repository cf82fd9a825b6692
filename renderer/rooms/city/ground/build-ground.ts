/*
 * Builds the land mesh and the water from the city plan in stages, with a pause at each yield.
 * Terrain heights and the map of colour numbers are made first; then the features paint into that
 * map, lift the sea floor where they paint on water and note the chunks they touch. The mesh and
 * the chunk painter come after them, since they need the final heights and the hooks. From then on
 * paintSeen fills in fine ground, and dispose takes down what was made here.
 */
import {
  DataTexture,
  NearestFilter,
  RedFormat,
  type Scene,
  UnsignedByteType,
  type WebGLRenderer,
} from "three";
import type { StagedWork } from "@/renderer/rooms/city/build-stages";
import type { CitySite } from "@/renderer/rooms/city/city-feature";
import { CITY_SIDE } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import {
  releaseGeometryAfterUpload,
  releaseTextureAfterUpload,
} from "@/renderer/rooms/city/kit/release-after-upload";
import type { StreetGraph } from "@/renderer/rooms/city/street-graph";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { addBayWater } from "./bay-water";
import { CHUNK_COUNT, CHUNK_UNITS, FINE_GRID, visitChunks } from "./fine-grid";
import { createFineMap, type GroundView } from "./fine-map";
import { createGroundMaterial } from "./ground-material";
import { createGroundPainter, type GroundPainter } from "./ground-painter";
import { GroundPalette } from "./ground-palette";
import { createLandMask, type LandMask, MAP_SIDE, MAP_TEXELS } from "./land-mask";
import { createChunkPainter, type PaintHook } from "./paint-chunk";
import { paintCity } from "./paint-city";
import { type HeightGrid, terrainGeometry } from "./terrain-geometry";

/** The land and the water around it. */
export type CityGround = Readonly<{
  /** Paints the ground in detail where the camera looks, a little in each frame. */
  paintSeen(view: GroundView): void;
  dispose(): void;
}>;

/** Each of `paints` runs now for the whole city, and again for every chunk that it reached. */
export function* buildGround(
  scene: Scene,
  renderer: Pick<WebGLRenderer, "copyTextureToTexture">,
  plan: CityPlan,
  light: CityLight,
  streets: StreetGraph,
  sites: readonly CitySite[],
  paints: readonly ((painter: GroundPainter) => void)[],
): StagedWork<CityGround> {
  const isLand = createLandMask(plan.data);
  const palette = new GroundPalette();
  yield;
  const terrain = yield* sampleTerrain(plan, isLand);
  const numbers = yield* paintCity(plan, isLand, palette);
  const painter = createGroundPainter(numbers, palette, WHOLE_CITY, MAP_TEXELS);
  const hooks: PaintHook[] = [];
  for (const paint of paints) {
    // Land keeps its own heights; a texel of sea is lifted, or what is painted there would stay
    // under the water.
    const raiseSea = (column: number, row: number): void => {
      if (!isLand(column, row)) raise(terrain, column, row);
    };
    hooks.push(runHook(paint, painter, raiseSea));
    yield;
  }
  const surface = yield* terrainGeometry(terrain);
  const paintChunk = yield* createChunkPainter({ plan, isLand, palette, streets, sites, hooks });
  yield;

  const map = new DataTexture(numbers, MAP_SIDE, MAP_SIDE, RedFormat, UnsignedByteType);
  // The map holds colour numbers, not colours: a blend of 3 and 7 would be 5, an unrelated colour.
  map.minFilter = map.magFilter = NearestFilter;
  map.needsUpdate = true;
  releaseTextureAfterUpload(map);

  const fine = createFineMap({
    renderer,
    paintChunk,
    // A chunk of open sea gets fine ground too once a feature has painted near it. The hooks'
    // notes come first, as the search for land may go through all of a chunk's texels.
    hasFineGround: (column, row) =>
      hooks.some(({ reach }) => reach[row * FINE_GRID.across + column] === 1) || hasLand(isLand, column, row),
    heightAt: plan.heightAt,
  });
  const mapUniforms = { groundMap: { value: map }, groundPalette: { value: palette.texture } };
  const land = addSceneMesh(
    scene,
    releaseGeometryAfterUpload(surface),
    createGroundMaterial(light, { ...mapUniforms, ...fine.uniforms }),
  );
  const water = addBayWater(scene, light, plan.offshore, mapUniforms);

  return {
    paintSeen: fine.paintSeen,
    dispose() {
      for (const part of [land, water, map, palette, fine]) part.dispose();
    },
  };
}

const WHOLE_CITY = { x0: 0, z0: 0, x1: CITY_SIDE, z1: CITY_SIDE };

const hasLand = (isLand: LandMask, chunkColumn: number, chunkRow: number): boolean => {
  const side = CHUNK_UNITS * MAP_TEXELS;
  const [left, top] = [
    FINE_GRID.x0 * MAP_TEXELS + chunkColumn * side,
    FINE_GRID.z0 * MAP_TEXELS + chunkRow * side,
  ];
  for (let row = top; row < top + side; row++) {
    for (let column = left; column < left + side; column++) if (isLand(column, row)) return true;
  }
  return false;
};

/** Paints the whole city's map, and notes which chunks that reached. */
function runHook(
  paint: (painter: GroundPainter) => void,
  painter: GroundPainter,
  onPut: (column: number, row: number) => void,
): PaintHook {
  const reach = new Uint8Array(CHUNK_COUNT);
  paint({
    ...painter,
    put(x, z, colour) {
      const [column, row] = [Math.floor(x), Math.floor(z)];
      // Without this, a column of -1 would count as the last one of the row before when the
      // terrain's corners are worked out.
      if (column < 0 || row < 0 || column >= MAP_SIDE || row >= MAP_SIDE) return;
      painter.put(x, z, colour);
      onPut(column, row);
      // A fine texel may fall beside the coarse one.
      const box = {
        x0: (column - 1) / MAP_TEXELS,
        z0: (row - 1) / MAP_TEXELS,
        x1: (column + 2) / MAP_TEXELS,
        z1: (row + 2) / MAP_TEXELS,
      };
      // The box holds the texel and one more on each side: column 100 gives 99 up to the end of
      // 101, so chunks on both sides of a border are noted.
      visitChunks(box, (chunk) => {
        reach[chunk] = 1;
      });
    },
  });
  // The bare paint is kept, not the wrapped painter, so running it again for a chunk neither lifts
  // the sea nor changes what was noted.
  return { paint, reach };
}

/**
 * Takes the plan's height at each corner of the terrain grid, one row to a stage; with a step of
 * 2, column 5 is map unit 2.5. A corner below the sea that land reaches is set to the shore's
 * height, so that the land beside it doesn't sink.
 */
function* sampleTerrain({ data, heightAt }: CityPlan, isLand: LandMask): StagedWork<HeightGrid> {
  const { terrainSide: side, terrainStep: step } = data;
  const heights = new Float32Array(side * side);
  const sampleRow = (row: number): void => {
    for (let column = 0; column < side; column++) {
      const height = heightAt(column / step, row / step);
      // Only the far corners of the four cells around are looked at, so land that stays clear of
      // them doesn't count.
      const isSunk = height < 0 && touchesLand(isLand, column, row, MAP_TEXELS / step);
      heights[row * side + column] = isSunk ? SHORE_HEIGHT : height;
    }
  };
  for (let row = 0; row < side; row++) {
    sampleRow(row);
    yield;
  }
  return { heights, side, step };
}

/** Whether land reaches into a cell around this corner. The mask's cut corners do, where the plan only knows of sea floor. */
const touchesLand = (isLand: LandMask, column: number, row: number, cell: number): boolean =>
  isLand((column - 1) * cell, (row - 1) * cell) ||
  isLand((column + 1) * cell - 1, (row - 1) * cell) ||
  isLand((column - 1) * cell, (row + 1) * cell - 1) ||
  isLand((column + 1) * cell - 1, (row + 1) * cell - 1);

/** In art pixels, as the plan lifts its shores. */
const SHORE_HEIGHT = 1.5;

/** Ground that a feature paints on the water comes out of it. */
function raise({ heights, side, step }: HeightGrid, column: number, row: number): void {
  // On a grid of 161 corners a side, one to a unit, a texel inside unit 80, 71 gives 71 * 161 + 80
  // = 11511. Its cell's other corners are 11512, 11672 and 11673.
  const corner = Math.floor((row * step) / MAP_TEXELS) * side + Math.floor((column * step) / MAP_TEXELS);
  for (const place of [corner, corner + 1, corner + side, corner + side + 1]) {
    // A corner of sea floor at -1.5 goes up to 1.5, while one that is higher already stays.
    heights[place] = Math.max(heights[place] ?? 0, SHORE_HEIGHT);
  }
}
