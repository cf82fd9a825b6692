import type { Material } from "three";
import { extendStages } from "./shader-stages";

/**
 * For faces in a room with a neutral film. That takes most of a colour's weakest part away from all three, which leaves a
 * dark face black, without eyes or mouth. Returns the material.
 */
export function keepDarkTones<Shown extends Material>(material: Shown): Shown {
  material.onBeforeCompile = (shader) => {
    shader.fragmentShader = extendStages(shader.fragmentShader, { opaque_fragment: GIVE_BACK });
  };
  return material;
}

/** As much as the film will take. */
const GIVE_BACK = /* glsl */ `
float weakest = clamp(min(gl_FragColor.r, min(gl_FragColor.g, gl_FragColor.b)), 0.0, 0.04);
gl_FragColor.rgb += 0.4 * sqrt(weakest) - weakest;
`;
