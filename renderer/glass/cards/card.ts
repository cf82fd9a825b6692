import type { Group, Mesh, MeshBasicMaterial, PlaneGeometry } from "three";
import type { createGlassBodies } from "@/renderer/glass/bodies/glass-bodies";
import type { Face, FaceUniforms } from "@/renderer/glass/faces/create-faces";
import type { GlassMaterialSettings } from "@/renderer/glass/glass-material";
import type { GlassAppearance } from "@/renderer/glass/glass-tile";
import type { Studio } from "@/renderer/glass/optics/studio";
import type { Ownership } from "@/renderer/glass/ownership";

/** One entry of the catalogue, ready to be posed. */
export type Card = Readonly<{
  group: Group;
  body: Mesh;
  /** None on a painted card. */
  faces: readonly Face[];
  uniforms: FaceUniforms;
  shadow: Mesh<PlaneGeometry, MeshBasicMaterial>;
  shadowOpacity: number;
  /** How many times as wide as the card its shadow's plane is. */
  shadowScale: number;
  /** Paints the card anew where its light has moved. */
  paint?(light: readonly [x: number, y: number]): void;
}>;

/** What all cards of a renderer are made with. */
export type Workshop = Readonly<{
  bodyOf: ReturnType<typeof createGlassBodies>;
  plane: PlaneGeometry;
  settings: GlassMaterialSettings;
  appearance: GlassAppearance;
  studio: Studio;
  anisotropy: number;
  ownership: Ownership;
}>;
