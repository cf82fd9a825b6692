import type { Scene, Vector3 } from "three";
import type { RoomFaces, RoomPerson } from "@/renderer/rooms/engine/room";
import type { BuildingSet } from "./buildings/derive-buildings";
import type { CityBox } from "./city-places";
import type { CityPlan } from "./city-plan";
import type { GroundPainter } from "./ground/ground-painter";
import type { GroundKind } from "./ground-kinds";
import type { CityKit } from "./kit/city-kit";
import type { StreetGraph } from "./street-graph";
import type { CityLight } from "./view/city-light";

/** A place that a feature keeps free of houses and trees, and what its ground is made of. */
export type CitySite = CityBox & Readonly<{ ground: GroundKind }>;

/** A part of the city that nothing else needs: a landmark, a kind of boat, a show. */
export type CityFeature = Readonly<{
  sites?: readonly CitySite[];
  /** Paints the ground. It runs again for each chunk of the ground, so it has to paint the same every time. */
  paint?(painter: GroundPainter, plan: CityPlan, streets: StreetGraph): void;
  /** Where things keep their colours although they stand outside the frame of play. Four such boxes at most in all. */
  clearOfFog?: readonly CityBox[];
  /** Nothing comes back from a feature that never changes, or that this room doesn't show. */
  // biome-ignore lint/suspicious/noConfusingVoidType: most features that only add to the kit end without a word.
  build(context: CityFeatureContext): CityFeatureHandle | undefined | void;
}>;

export type CityFeatureContext = Readonly<{
  scene: Scene;
  plan: CityPlan;
  light: CityLight;
  streets: StreetGraph;
  /** Those that no feature's site displaces. */
  buildings: BuildingSet;
  /** The height map of the ground and the buildings, which what the features add joins last. It's not to be changed. */
  heights: Readonly<Uint8Array>;
  /** For what never moves. All features' shapes become one mesh once the last is built. */
  kit: CityKit;
  reducedMotion: boolean;
  faces: RoomFaces;
  /** Where the camera is at home. It is everybody's: not to be changed. */
  focus: Readonly<Vector3>;
  /** Shakes the picture by up to two art pixels. */
  shake(pixels: number, seconds: number): void;
}>;

export type CityFeatureHandle = Readonly<{
  frame?(frame: CityFeatureFrame): void;
  /** The room's size in art pixels. */
  setResolution?(columns: number, rows: number): void;
  dispose?(): void;
}>;

export type CityFeatureFrame = Readonly<{
  /** Seconds since the room opened. */
  time: number;
  /** Seconds since the last frame, 0.05 at most. */
  dt: number;
  /** From 0 by day to 1 at night. */
  night: number;
  mood: CityMood;
  people: readonly RoomPerson[];
  /** Who holds the floor, by id, earliest first. */
  floor: readonly string[];
  /** From 1 for the whole city to 4. */
  zoom: number;
}>;

/** How the call feels, afresh for each frame. */
export type CityMood = Readonly<{
  /** How many hold the floor. */
  talking: number;
  /** Seconds since anybody held the floor. */
  quiet: number;
  /** How many reactions came in the last ten seconds. */
  reactions: number;
  people: number;
  hands: number;
  /** Minutes since the room opened, which the day follows. */
  minutes: number;
}>;
