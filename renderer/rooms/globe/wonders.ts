/*
 * Puts the whale, the rocket and the shooting star together behind one `frame` call. The models
 * are loaded first and handed to `createWonders`, which then owns them and frees them at the end.
 * Each frame is stored as the current view, so that a wonder that falls due can search for a free
 * spot as the camera sees the globe at that moment.
 */
import type { Camera, Object3D, Quaternion, Scene, Vector3 } from "three";
import { collectDisposables } from "@/renderer/rooms/engine/disposables";
import { loadModel } from "@/renderer/rooms/engine/load-files";
import modelUrl from "./files/wonders.glb?url";
import { findPart } from "./find-part";
import { crossesPlanet } from "./planet-places";
import type { GlobeRelief } from "./relief";
import { createRocket } from "./rocket";
import { createShootingStar } from "./shooting-star";
import { createWhale } from "./whale";
import { findWonderSpot } from "./wonder-spots";

type WonderModels = Readonly<{ whale: Object3D; rocket: Object3D; dispose(): void }>;

const OWNER = "The globe's wonders have";

type WondersFrame = Readonly<{
  time: number;
  /** Whether anyone speaks, the assistant included. */
  speaking: boolean;
  camera: Camera;
  /** The globe's. */
  turn: Quaternion;
  homes: readonly Vector3[];
}>;

export type Wonders = Readonly<{
  frame(frame: WondersFrame): void;
  /** Writes where one is to be seen, and whether there is one. */
  wonderAt(out: Vector3, camera: Camera): boolean;
  dispose(): void;
}>;

/**
 * Heights between these two limits, such as shallows and shore, suit neither the whale nor the
 * rocket.
 */
const OPEN_SEA = -0.014;
const DRY_LAND = 0.001;

/**
 * The disposables are collected from the whole loaded scene, before the whale is moved out of it
 * and onto the planet.
 */
export async function loadWonders(signal: AbortSignal): Promise<WonderModels> {
  const { scene } = await loadModel(modelUrl, signal);
  return {
    whale: findPart(scene, "Whale", OWNER),
    rocket: findPart(scene, "Rocket", OWNER),
    dispose: collectDisposables(scene).dispose,
  };
}

/** What happens by itself, away from the people: a whale, a rocket and shooting stars. */
export function createWonders(
  scene: Scene,
  planet: Object3D,
  { whale: whaleModel, rocket: rocketModel, dispose: disposeModels }: WonderModels,
  relief: GlobeRelief,
  pixelRatio: number,
  reducedMotion: boolean,
): Wonders {
  for (const model of [whaleModel, rocketModel]) {
    model.traverse((part) => {
      part.castShadow = true;
    });
  }
  const whale = createWhale(planet, whaleModel, pixelRatio);
  const rocket = createRocket(planet, rocketModel, relief, pixelRatio);
  const star = createShootingStar(scene);
  let view: WondersFrame | undefined;
  // Stays undefined until a first view is stored, which the whale treats like finding no sea. The
  // clearance of 0.32 radians is about 18 degrees.
  const findSea = () =>
    view && findWonderSpot({ ...view, clearance: 0.32, isFit: (at) => relief.heightAt(at) < OPEN_SEA });
  const findLand = () =>
    view && findWonderSpot({ ...view, clearance: 0.28, isFit: (at) => relief.heightAt(at) > DRY_LAND });
  // `getWorldPosition` fills `out` before the planet test runs, so `out` may have changed even
  // when the answer is false. Callers must go by the returned value.
  const isSeen = (wonder: Object3D, out: Vector3, camera: Camera) =>
    wonder.visible && !crossesPlanet(camera.position, wonder.getWorldPosition(out));

  return {
    frame(frame) {
      const { time, speaking } = frame;
      whale.tick(time);
      rocket.tick(time);
      // Past this point wonders get started, so with reduced motion none of them ever begins.
      if (reducedMotion) return;
      // Has to come before the calls below, because `findSea` and `findLand` read it.
      view = frame;
      whale.frame(time, findSea);
      star.frame(time, speaking);
      rocket.frame(time, findLand);
    },
    // The whale comes first: if both are in sight, the place is the whale's.
    wonderAt: (out, camera) => isSeen(whaleModel, out, camera) || isSeen(rocketModel, out, camera),
    dispose() {
      // The wonders let go of the models before the models' own resources are freed.
      for (const part of [whale, rocket, star]) part.dispose();
      disposeModels();
    },
  };
}
