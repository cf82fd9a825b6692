/*
 * Paints a brick wall on a Lambert material by splicing GLSL into three's own shader stages, with
 * no texture or texture coordinates. The vertex stage passes on the world position; from it the
 * fragment stage finds the brick and its colour, then adds stepped light, the sign's glow and a
 * passing car's beams. The uniform objects of the palette and the headlights are handed on by
 * reference, so a new value in them shows without touching the material.
 */
import { type IUniform, MeshLambertMaterial, type Vector2, Vector3 } from "three";
import { extendStages } from "@/renderer/rooms/engine/shader-stages";
import { glslVec3, glslVec3List } from "@/renderer/rooms/engine/shader-text";
import { nightPaint, SCENERY_COLOURS } from "./colours";
import { DINER_LAYOUT } from "./layout";
import type { DinerPalette } from "./palette";
import { SCENE_GLSL, steppedDiffuse } from "./scene-shader";

/** `headlights` is where a passing car's light lies along the wall, and how strong it is. */
export function brickMaterial(
  palette: DinerPalette,
  colour: string,
  headlights: IUniform<Vector2>,
): MeshLambertMaterial {
  const { x, y, z } = DINER_LAYOUT.sign;
  const material = new MeshLambertMaterial({ color: colour });
  // The shader text depends on none of the arguments, so one key can stand for them all. Text that
  // varied with an argument would have to show in the key, or one material would get another's
  // program.
  material.customProgramCacheKey = () => "diner-brick";
  material.onBeforeCompile = (shader) => {
    Object.assign(shader.uniforms, {
      neon: palette.neon,
      headlights,
      signAt: { value: new Vector3(x, y, z) },
    });
    shader.vertexShader = extendStages(shader.vertexShader, {
      common: "varying vec3 vWall;",
      begin_vertex: "vWall = (modelMatrix * vec4(transformed, 1.0)).xyz;",
    });
    shader.fragmentShader = extendStages(shader.fragmentShader, {
      common: PARS,
      map_fragment: "diffuseColor.rgb *= bricksAt(vec2(vWall.x + vWall.z, vWall.y));",
      aomap_fragment: `${steppedDiffuse(0.16, 6)}${NEON_AND_CARS}`,
    });
  };
  return material;
}

/**
 * A row is 0.112 high, so a height of 0.3 falls in row 2, and the hash of the row sets its brick
 * length and shift. Mortar is measured with fwidth and so keeps its width in pixels at any
 * distance. The factor 4.999 keeps the index at 4 even for a hash of 1.
 */
const PARS = /* glsl */ `
varying vec3 vWall;
uniform vec3 neon;
uniform vec2 headlights;
uniform vec3 signAt;
${SCENE_GLSL}
const vec3 BRICKS[5] = ${glslVec3List(SCENERY_COLOURS.bricks.map(nightPaint))};
const float ROW = 0.112;

/** Bricks show in patches, as if drawn only there. */
vec3 bricksAt(vec2 at) {
  float row = floor(at.y / ROW);
  float len = 0.24 + 0.06 * hashOf(vec2(row, 3.0));
  float along = at.x / len + hashOf(vec2(row, 7.0));
  float column = floor(along);
  vec2 inside = vec2(fract(along) * len, fract(at.y / ROW) * ROW);
  vec2 side = min(inside, vec2(len, ROW) - inside);
  vec2 wide = fwidth(at);
  float mortar = step(min(side.x, side.y), 0.75 * max(wide.x, wide.y));
  if (hashOf(vec2(column, row) + 13.0) >= 0.9 && side.x + side.y < 0.045) mortar = 1.0;

  vec3 brick = BRICKS[int(hashOf(vec2(column, row)) * 4.999)];
  brick *= 0.96 + 0.08 * hashOf(vec2(column * 1.7, row));
  float drawn = smoothstep(0.38, 0.62, noiseOf(at * 0.6 + 4.0));
  vec3 color = mix(BRICKS[0] * 0.97, brick, 0.35 + 0.65 * drawn);
  color = mix(color, ${glslVec3(nightPaint(SCENERY_COLOURS.mortar))}, mortar * (0.25 + 0.75 * drawn));
  return at.y <= 0.42 + 0.06 * noiseOf(vec2(at.x * 3.0, 0.0)) ? color * 0.7 : color;
}
`;

/**
 * Runs inside the shader's main, after diffuseColor has become brick. The 5 in the sine is a whole
 * number, so the wavy edge closes without a seam where atan jumps. Beams lean with height: at 1
 * above the ground the first is centred 0.35 beyond headlights.x, and a fainter one follows 1.1
 * further on.
 */
const NEON_AND_CARS = /* glsl */ `
vec2 fromSign = (vWall.xy - signAt.xy) * vec2(0.75, 1.05);
float wavy = 1.0 + 0.07 * sin(5.0 * atan(fromSign.y, fromSign.x) + 1.3);
float pool = exp(-dot(fromSign, fromSign) * 2.4 * wavy);
totalEmissiveRadiance += mix(diffuseColor.rgb, vec3(0.5), 0.45) * neon * 0.7 * stepsOf(pool * 1.1, 3.0);

float along = vWall.x - headlights.x - 0.35 * vWall.y;
float seam = ordered(gl_FragCoord.xy) * 0.18;
float beams = max(step(abs(along) + seam, 0.42), 0.5 * step(abs(along - 1.1) + seam, 0.3)) * step(vWall.y + seam, 2.4);
totalEmissiveRadiance += mix(diffuseColor.rgb, vec3(0.6), 0.15) * vec3(1.0, 0.9, 0.7) * 0.36 * beams * headlights.y;
`;
