/*
 * Builds the scenery behind the diner once and returns a handle that animates and disposes of it.
 * The ground and the sky are given the scene itself, while walls, panes, props and lights are
 * built on one group that is taken out at the end. Each frame advances the ground, the sky and the
 * two panes, and now and then a car's headlights sweep by unless motion is reduced.
 */
import { Group, type Scene, Vector2, type Vector3 } from "three";
import type { DinerKit } from "./diner-kit";
import { buildKitchenDoorway } from "./kitchen-doorway";
import { DINER_LAYOUT } from "./layout";
import type { NeonSign } from "./neon-sign";
import { buildNightSky } from "./night-sky";
import type { DinerPalette } from "./palette";
import { buildStoreroomWindow } from "./storeroom-window";
import { buildWetGround, type WetGround } from "./wet-ground";
import { lightYard } from "./yard-lights";
import { hangPosters, placeProps, stackBoxes, strungPole } from "./yard-props";
import { buildYardWalls, STOREROOM } from "./yard-walls";

export type DinerYard = Readonly<{
  /** The vent's mouth. */
  steamFrom: Vector3;
  ripple: WetGround["ripple"];
  /** `busy` while several people hold the floor. */
  frame(time: number, dt: number, busy: boolean): void;
  dispose(): void;
}>;

const CAR_PASSES_S = 2.6;
const CAR_REACH = 7;

/** What stands still behind the diner, with the little that stirs in it. */
export function buildDinerYard(
  scene: Scene,
  kit: DinerKit,
  palette: DinerPalette,
  sign: NeonSign,
  reducedMotion: boolean,
): DinerYard {
  const { door, wall } = DINER_LAYOUT;
  const yard = new Group();
  scene.add(yard);
  const ground = buildWetGround(scene, palette, sign, reducedMotion);
  const sky = buildNightSky(scene, kit.skyline, reducedMotion);

  // The walls get this very object, and `passCar` changes its vector in place: x is the position,
  // y the strength.
  const headlights = { value: new Vector2() };
  const upperWindow = buildYardWalls(yard, palette, headlights);
  const kitchen = buildKitchenDoorway(door.width + 0.1, door.height, reducedMotion);
  kitchen.mesh.position.set(door.x, door.sill + door.height / 2, wall - 0.3);
  const storeroom = buildStoreroomWindow(STOREROOM.width, STOREROOM.height, reducedMotion);
  storeroom.mesh.position.set(STOREROOM.x, STOREROOM.bottom + STOREROOM.height / 2, wall - 0.08);
  yard.add(kitchen.mesh, storeroom.mesh);
  const { lampAt, steamFrom } = placeProps(yard, kit, palette);
  hangPosters(yard, kit, palette);
  stackBoxes(yard);
  strungPole(yard);
  const lights = lightYard(yard, lampAt);

  let passStart = 25;
  let direction = 1;

  function passCar(time: number): void {
    if (time > passStart + CAR_PASSES_S) {
      // The next pass starts 50 to 110 seconds from now; until then `way` is negative and the
      // strength stays 0.
      passStart = time + 50 + 60 * Math.random();
      direction = Math.random() < 0.5 ? 1 : -1;
    }
    const way = (time - passStart) / CAR_PASSES_S;
    const strength = way > 0 && way < 1 ? Math.sin(Math.PI * way) : 0;
    // With direction 1, a quarter of the way gives x = -3.5 and strength 0.71, and halfway gives 0
    // and 1.
    headlights.value.set(direction * (2 * way - 1) * CAR_REACH, strength);
  }

  return {
    steamFrom,
    ripple: ground.ripple,
    frame(time, dt, busy) {
      ground.frame(time, dt);
      sky.frame(time);
      kitchen.frame(time);
      storeroom.frame(time, dt, busy);
      if (!reducedMotion) passCar(time);
    },
    dispose() {
      scene.remove(yard);
      // These take their panes out of the yard themselves.
      for (const pane of [kitchen, storeroom]) pane.dispose();
      // Runs once both panes are gone from the yard, so it gets only what is left there.
      kit.release([yard]);
      for (const part of [ground, sky, upperWindow, lights]) part.dispose();
    },
  };
}
