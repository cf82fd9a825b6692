import type { IUniform, Material } from "three";
import { replacePiece } from "@/renderer/glass/replace-piece";

/** A face's eyes, in the space of the logo, which is one unit wide: so far from its middle, and so high above it. */
const EYE_X = 0.09375;
const EYE_Y = 0.046875;

/** How a drawn eye closes: what of the picture is read there. */
export const BLINKING_PICTURE = {
  declarations: "uniform float faceEyeOpen;\n",
  before: `
    float eyeY = artworkUv.y - ${0.5 + EYE_Y};
    bool isEye = abs(abs(artworkUv.x - 0.5) - ${EYE_X}) < 0.027 && abs(eyeY) < 0.05;
    if (isEye) artworkUv.y = ${0.5 + EYE_Y} + eyeY / faceEyeOpen;`,
  after: "if (isEye && abs(eyeY / faceEyeOpen) > 0.05) artwork = vec4(0.0);",
};

/** The same for a raised logo, whose body is squeezed. */
export function blinkInRelief<Raised extends Material>(material: Raised, eyeOpen: IUniform<number>): Raised {
  const isEye = `abs(abs(position.x) - ${EYE_X}) < 0.025 && abs(position.y - ${EYE_Y}) < 0.05`;
  material.customProgramCacheKey = () => "passkey-eye-relief-v1";
  material.onBeforeCompile = (shader) => {
    shader.uniforms.faceEyeOpen = eyeOpen;
    shader.vertexShader = [
      ["#include <beginnormal_vertex>", `if (${isEye}) objectNormal.y /= faceEyeOpen;`],
      [
        "#include <begin_vertex>",
        `if (${isEye}) transformed.y = ${EYE_Y} + (position.y - ${EYE_Y}) * faceEyeOpen;`,
      ],
    ].reduce(
      (text, [piece = "", change]) => replacePiece(text, piece, `${piece}\n${change}`),
      `uniform float faceEyeOpen;\n${shader.vertexShader}`,
    );
  };
  return material;
}
