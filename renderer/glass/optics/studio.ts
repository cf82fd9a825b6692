/*
 * Renders a small room of bright and dark panels once into an environment map that glass can
 * reflect at any roughness. The light settings don't enter that picture: they become a rotation
 * that is returned beside it. The panels are released after the render, while the map lives until
 * the given ownership is released.
 */
import type { Texture, WebGLRenderer } from "three";
import {
  Color,
  DoubleSide,
  Euler,
  MathUtils,
  Mesh,
  MeshBasicMaterial,
  PlaneGeometry,
  PMREMGenerator,
  Scene,
} from "three";
import type { GlassMaterialSettings } from "@/renderer/glass/glass-material";
import type { Ownership } from "@/renderer/glass/ownership";

/** The room that the glass reflects. */
export type Studio = Readonly<{ envMap: Texture; envMapRotation: Euler }>;

type Panel = Readonly<{
  at: readonly [x: number, y: number, z: number];
  size: readonly [width: number, height: number];
  light: number;
}>;

const WALL_LIGHT = 0.62;

/** Strips of light and shade, all turned to the middle. A light above 1 is brighter than white. */
const PANELS: readonly Panel[] = [
  { at: [-6, 0, 2], size: [0.7, 16], light: 0.005 },
  { at: [6, 1, 1], size: [0.6, 16], light: 0.012 },
  { at: [-3, 5, 5], size: [9, 0.75], light: 0.008 },
  { at: [-3, 3.6, 6], size: [8, 0.35], light: 3.8 },
  { at: [4, -1, 6], size: [0.5, 10], light: 3.5 },
  { at: [-4, -1, 5], size: [0.45, 12], light: 0.004 },
  { at: [0, -5, 4], size: [10, 0.45], light: 4.8 },
  { at: [0, 7, 2], size: [18, 3.5], light: 0.006 },
  { at: [0, 7, 4], size: [18, 0.4], light: 4 },
  { at: [-2.5, 0, -6], size: [0.75, 14], light: 0.018 },
  { at: [2.5, 0, -6], size: [1.2, 14], light: 1.6 },
  { at: [0, 5, -5], size: [14, 0.5], light: 0.015 },
];

export function buildStudio(
  renderer: WebGLRenderer,
  { lightAngle, lightHeight }: Pick<GlassMaterialSettings, "lightAngle" | "lightHeight">,
  { own }: Ownership,
): Studio {
  const scene = new Scene();
  // Fills the gaps between the panels, so a reflection that meets none of them is mid-bright and
  // not black.
  scene.background = new Color().setScalar(WALL_LIGHT);
  const panels = PANELS.map(({ at, size, light }) => {
    const material = new MeshBasicMaterial({ color: new Color().setScalar(light), side: DoubleSide });
    const panel = new Mesh(new PlaneGeometry(...size), material);
    // The position has to be set first, since `lookAt` turns the panel from where it stands.
    panel.position.set(...at);
    panel.lookAt(0, 0, 0);
    return panel;
  });
  scene.add(...panels);

  const generator = new PMREMGenerator(renderer);
  // The render target is what gets owned, as disposing of it frees its texture too. The room is
  // seen from its middle, between distances 0.1 and 40, which takes in every panel.
  const { texture } = own(generator.fromScene(scene, 0.01, 0.1, 40));
  generator.dispose();
  for (const { geometry, material } of panels) {
    geometry.dispose();
    material.dispose();
  }
  // A height of 45 and an angle of 0 leave the room as built. A height of 60 with an angle of 30
  // turns it by -15 degrees about x and -30 about y.
  return {
    envMap: texture,
    envMapRotation: new Euler(
      -MathUtils.degToRad(lightHeight - 45),
      -MathUtils.degToRad(lightAngle),
      0,
      "YXZ",
    ),
  };
}
