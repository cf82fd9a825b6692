import type { IUniform } from "three";
import { declare, type ShaderChange } from "@/renderer/glass/change-shader";
import { readArtwork } from "./artwork-shader";

/** A face's eyes, in the space of the logo, which is one unit wide: so far beside its middle, and so high above it. */
const EYE_X = 0.09375;
const EYE_Y = 0.046875;

const DECLARATION = "uniform float faceEyeOpen;";

/** Closes the eyes of a drawn face. */
export function blinkInPicture(eyeOpen: IUniform<number>): ShaderChange {
  return readArtwork({
    name: "passkey-eye-texture-v1",
    uniforms: { faceEyeOpen: eyeOpen },
    declarations: DECLARATION,
    before: /* glsl */ `
      float eyeY = artworkUv.y - ${0.5 + EYE_Y};
      bool isEye = abs(abs(artworkUv.x - 0.5) - ${EYE_X}) < 0.027 && abs(eyeY) < 0.05;
      if (isEye) artworkUv.y = ${0.5 + EYE_Y} + eyeY / faceEyeOpen;`,
    after: "if (isEye && abs(eyeY / faceEyeOpen) > 0.05) artwork = vec4(0.0);",
  });
}

/** Closes them on a raised one, by squeezing its body. */
export function blinkInRelief(eyeOpen: IUniform<number>): ShaderChange {
  const isEye = `abs(abs(position.x) - ${EYE_X}) < 0.025 && abs(position.y - ${EYE_Y}) < 0.05`;
  return {
    name: "passkey-eye-relief-v1",
    uniforms: { faceEyeOpen: eyeOpen },
    vertex: [
      declare(DECLARATION),
      [
        "#include <beginnormal_vertex>",
        `#include <beginnormal_vertex>\nif (${isEye}) objectNormal.y /= faceEyeOpen;`,
      ],
      [
        "#include <begin_vertex>",
        `#include <begin_vertex>\nif (${isEye}) transformed.y = ${EYE_Y} + (position.y - ${EYE_Y}) * faceEyeOpen;`,
      ],
    ],
  };
}
