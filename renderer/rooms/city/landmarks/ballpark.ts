/*
 * Puts together the ballpark, the arena beside it, the ferry landing and two giant figures, and
 * keeps the game running in them. The build fills one LandmarkKit with solid shapes and turns it
 * into a single mesh, then adds the painted field, the ball game and the sprites, each with
 * resources of its own. Each frame goes to the mesh and the game, while a new resolution goes to
 * the game and the giants. The moment of the last home run is kept in homeRunSplash, which is
 * shared beyond this feature.
 */
import type { Scene } from "three";
import type { CityFeature } from "@/renderer/rooms/city/city-feature";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import { LandmarkKit } from "@/renderer/rooms/city/kit/landmark-kit";
import { createLandmarkMesh } from "@/renderer/rooms/city/kit/landmark-mesh";
import { bearingRect } from "@/renderer/rooms/city/kit/rings";
import { buildSpriteAtlas } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { type StillSprites, standSprites } from "@/renderer/rooms/city/sprites/still-sprites";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { ARENA, addArena } from "./ballpark-arena";
import { drawBallparkField } from "./ballpark-field";
import { createBallGame } from "./ballpark-game";
import { covePlace, HOME_PLATE, parkPlace, placeAtFence, SPLASH } from "./ballpark-places";
import { BALLPARK_SPRITES } from "./ballpark-sprites";
import {
  addGiantsTerrace,
  addLightTowers,
  addOutfield,
  addPlateTower,
  addQuay,
  addScoreboard,
  addStands,
} from "./ballpark-stands";
import { homeRunSplash } from "./home-run-splash";

const WATER = 0;
/**
 * A little wider than the arena, so that plaza shows all round its wall.
 */
const ARENA_SITE = ARENA.radius + 0.1;

/** The ballpark on the bay, where a game goes on and home runs fall into the water. */
export const ballpark: CityFeature = {
  sites: [
    { x0: 90.72, z0: 79.5, x1: 91.7, z1: 80.85, ground: GroundKind.Plaza },
    {
      x0: ARENA.x - ARENA_SITE,
      z0: ARENA.z - ARENA_SITE,
      x1: ARENA.x + ARENA_SITE,
      z1: ARENA.z + ARENA_SITE,
      ground: GroundKind.Plaza,
    },
  ],
  build({ scene, plan, light, kit, reducedMotion }) {
    // This record belongs to the module and not to the build, so a splash from an earlier city
    // would otherwise carry over into the new one.
    homeRunSplash.at = Number.NEGATIVE_INFINITY;
    // The height at home plate, in whole pixels, serves as the floor of the whole park, so its
    // parts meet even where the terrain beneath them varies. The arena gets the plan instead of
    // this height.
    const ground = Math.round(plan.heightAt(HOME_PLATE.x, HOME_PLATE.z));
    const shapes = new LandmarkKit(kit);
    addQuay(shapes, ground);
    addStands(shapes, ground);
    addPlateTower(shapes, ground);
    addOutfield(shapes, ground);
    addGiantsTerrace(shapes, ground);
    addScoreboard(shapes, ground);
    // Goes into the city's kit directly, unlike the parts that are collected in shapes.
    addLightTowers(kit, ground);
    addLanding(shapes, ground);
    addArena(shapes, kit, plan);

    // Has to follow all the calls that add to shapes, since the mesh is made from what they have
    // gathered.
    const mesh = createLandmarkMesh(scene, shapes, light, reducedMotion);
    const disposeField = drawBallparkField(scene, light, ground);
    const game = createBallGame({
      scene,
      light,
      reducedMotion,
      ground,
      water: WATER,
      covePlace,
      splash: parkPlace(SPLASH),
    });
    const giants = placeGiants(scene, light, ground);
    return {
      frame({ time, dt, mood, zoom }) {
        mesh.frame(time);
        game.frame(time, dt, mood, zoom);
      },
      setResolution(columns, rows) {
        game.setResolution(columns, rows);
        giants.setResolution(columns, rows);
      },
      // Four things were made for the scene in build, and each is released here. A part added to
      // build needs its line here too.
      dispose() {
        mesh.dispose();
        disposeField();
        game.dispose();
        giants.dispose();
      },
    };
  },
};

/** Where the ferries bring the spectators. */
function addLanding(kit: LandmarkKit, ground: number): void {
  const start = { x: 91.5, z: 79.15 };
  const pier = bearingRect(start, 90, 0.55, 0.1);
  const kiosk = bearingRect(start, 90, 0.1, 0.12);
  // The pier ends at the height of the ground and the kiosk begins there, so no gap shows between
  // them.
  kit
    .prism(pier, pier, ground - 1, ground, { colour: "#5E6266" })
    .prism(kiosk, kiosk, ground, ground + 5, { colour: "#4E5A58" });
}

/** A bottle and an old glove, as tall as houses, on their terrace beyond left field. */
function placeGiants(scene: Scene, light: CityLight, ground: number): StillSprites {
  const { bottle, glove } = BALLPARK_SPRITES;
  const { texture, cells } = buildSpriteAtlas({ bottle, glove });
  const places = [
    [cells.bottle, placeAtFence(-0.62, 0.16)],
    [cells.glove, placeAtFence(-0.3, 0.14)],
  ] as const;
  // Both stand 4 above the park's floor, at the height of their terrace.
  const giants = places.map(([cell, { x, z }]) => [cell, x, ground + 4, z] as const);
  return standSprites(scene, light, texture, giants);
}
