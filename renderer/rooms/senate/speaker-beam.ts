/*
 * Makes beams that share one cone and one gradient but have a material each, so one can be changed
 * without the others.
 */
import { ConeGeometry, Mesh, type MeshBasicMaterial } from "three";
import { OUTFIT_HIGHLIGHT } from "@/renderer/rooms/engine/outfits";
import { lightMaterial, verticalGradient } from "./light-in-air";

export type BeamMesh = Mesh<ConeGeometry, MeshBasicMaterial>;

export type SpeakerBeams = Readonly<{ create(): BeamMesh; dispose(): void }>;

/** Cones of light that stand over those who speak. */
export function createSpeakerBeams(): SpeakerBeams {
  // Open at the foot, and reaching from 0.3 to 5.3 above the beam's origin.
  const cone = new ConeGeometry(1.35, 5, 40, 1, true).translate(0, 2.8, 0);
  const gradient = verticalGradient(64, [
    [0, "#000000"],
    [0.75, "#3A3328"],
    [1, "#FFFFFF"],
  ]);
  return {
    create() {
      const beam = new Mesh(cone, lightMaterial(OUTFIT_HIGHLIGHT, gradient));
      // Hidden until other code shows it.
      beam.visible = false;
      return beam;
    },
    dispose() {
      cone.dispose();
      gradient.dispose();
    },
  };
}
