import type { Texture } from "three";
import { declare, type Replacements, type ShaderChange } from "@/renderer/glass/change-shader";

/** How steep the edges look. */
const STEEPNESS = "3.0";

const VERTEX: Replacements = [
  declare("varying vec2 vTopUv;\nvarying mat3 vTopAxes;"),
  [
    "#include <begin_vertex>",
    `#include <begin_vertex>
    vTopUv = position.xy + 0.5;
    vTopAxes = mat3(
      normalize(modelViewMatrix[0].xyz), normalize(modelViewMatrix[1].xyz), normalize(modelViewMatrix[2].xyz)
    );`,
  ],
];

const TOP_NORMAL = /* glsl */ `
varying vec2 vTopUv;
varying mat3 vTopAxes;
uniform sampler2D topOutline;

float topHeight(vec2 offset) {
  return texture2D(topOutline, vTopUv + offset / 256.0).a;
}

vec3 topNormal() {
  vec2 slope = vec2(
    topHeight(vec2(1.0, 0.0)) - topHeight(vec2(-1.0, 0.0)),
    topHeight(vec2(0.0, 1.0)) - topHeight(vec2(0.0, -1.0))
  );
  return vTopAxes * normalize(vec3(-${STEEPNESS} * slope, 1.0));
}
`;

/** Lets the flat top of raised metal catch the light as if it were a drop. The softened picture says where it ends. */
export function roundMetal(outline: Texture): ShaderChange {
  return {
    name: "rounded-metal",
    uniforms: { topOutline: { value: outline } },
    vertex: VERTEX,
    fragment: [
      declare(TOP_NORMAL),
      // The second is what three.js smooths reflections by, where a surface bends within a pixel.
      ["#include <normal_fragment_maps>", "normal = nonPerturbedNormal = normalize(topNormal());"],
    ],
  };
}

/** The same for a picture, whose edges become a little lighter toward the light and darker away from it. */
export function roundPicture(outline: Texture): ShaderChange {
  return {
    name: "rounded-picture",
    uniforms: { topOutline: { value: outline } },
    vertex: VERTEX,
    fragment: [
      declare(TOP_NORMAL),
      [
        "#include <color_fragment>",
        `diffuseColor.rgb *= 1.0 + 0.5 * dot(topNormal() - vTopAxes[2], vec3(-0.3, 0.8, 0.5));`,
      ],
    ],
  };
}
