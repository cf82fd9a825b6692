/*
 * Loads the globe's model file and turns it into what the globe is built from. The loaded scene is
 * searched for the named template objects and for the object that carries the scatter places as
 * JSON text, which is checked against a schema. What has to be freed is collected from the same
 * scene. A missing object or malformed places reject the whole load.
 */
import type { Material, Object3D } from "three";
import * as z from "zod/mini";
import { collectDisposables } from "@/renderer/rooms/engine/disposables";
import { loadModel } from "@/renderer/rooms/engine/load-files";
import modelUrl from "./files/globe.glb?url";
import { findPart } from "./find-part";

export type GlobeModel = Readonly<{
  /** Never drawn themselves. */
  templates: Readonly<Record<TemplateName, Object3D>>;
  places: ScatterPlaces;
  materials: ReadonlySet<Material>;
  dispose(): void;
}>;

const OWNER = "The globe's model has";

/**
 * Keys are what the code uses, values are the objects' names in the model file. Without "Tree" the
 * load fails with "The globe's model has no Tree".
 */
const TEMPLATES = {
  tree: "Tree",
  pine: "Pine",
  cactus: "Cactus",
  peak: "Peak",
  cloud0: "Cloud_0",
  cloud1: "Cloud_1",
  cloud2: "Cloud_2",
  boat: "Boat",
  plane: "Plane",
};

type TemplateName = keyof typeof TEMPLATES;

/** Longitude and latitude in degrees, a turn in radians, a size, and a number from 0 to 1 that picks the colour. */
const placesSchema = z.array(z.tuple([z.number(), z.number(), z.number(), z.number(), z.number()]));

const scatterSchema = z.object({
  tree: placesSchema,
  pine: placesSchema,
  cactus: placesSchema,
  peak: placesSchema,
});

/** What grows and stands on the land, and where. */
export type ScatterPlaces = z.infer<typeof scatterSchema>;
export type ScatterPlace = ScatterPlaces["tree"][number];

export async function loadGlobeModel(signal: AbortSignal): Promise<GlobeModel> {
  const { scene } = await loadModel(modelUrl, signal);
  return readGlobeModel(scene);
}

function readGlobeModel(scene: Object3D): GlobeModel {
  scene.updateMatrixWorld(true);
  const places = scatterSchema.parse(
    JSON.parse(z.string().parse(findPart(scene, "Scatter", OWNER).userData.places)),
  );
  // `Object.fromEntries` forgets which keys it got, and the cast is right because they come from
  // `TEMPLATES` itself.
  const templates = Object.fromEntries(
    Object.entries(TEMPLATES).map(([key, name]) => [key, findPart(scene, name, OWNER)]),
  ) as Record<TemplateName, Object3D>;
  return { templates, places, ...collectDisposables(scene) };
}
