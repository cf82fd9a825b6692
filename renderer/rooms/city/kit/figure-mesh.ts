/*
 * Packs the pictures of a kit into one texture and supplies the material that draws them.
 * `packPictures` gives a rectangle for each picture; the mesh carries it in the `skin` attribute,
 * and the fragment shader wraps the face's texel inside it before fetching from the atlas. The
 * texel's alpha isn't opacity but the paint, which decides whether the texel is a hole, lights up
 * or changes with time. Faces with a rectangle of zero width take colour and paint from the
 * attributes instead.
 */
import { DataTexture, DoubleSide, ShaderMaterial, SRGBColorSpace, type Texture } from "three";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { CITY_SHADING } from "@/renderer/rooms/city/view/city-shading";
import type { PictureCanvas } from "./picture-canvas";
import { releaseTextureAfterUpload } from "./release-after-upload";

/** Where a picture lies in the atlas, in texels. */
export type PictureRect = readonly [x: number, y: number, width: number, height: number];

const ATLAS_WIDTH = 512;

/** Puts pictures side by side on shelves, in their order. */
export function packPictures(
  pictures: readonly PictureCanvas[],
): Readonly<{ texture: DataTexture; rects: readonly PictureRect[] }> {
  let [x, shelf, shelfHeight] = [0, 0, 0];
  const rects = pictures.map(({ width, height }): PictureRect => {
    if (width > ATLAS_WIDTH) {
      throw new Error(`A figure's picture is ${ATLAS_WIDTH} texels wide at most, not ${width}`);
    }
    // A new shelf begins below the tallest picture of the last one. Two pictures of 300 columns
    // need two shelves, as 600 is over 512; exactly 512 still fit.
    if (x + width > ATLAS_WIDTH) [x, shelf, shelfHeight] = [0, shelf + shelfHeight, 0];
    const rect: PictureRect = [x, shelf, width, height];
    x += width;
    shelfHeight = Math.max(shelfHeight, height);
    return rect;
  });

  // A kit of plain colours has no pictures, and its texture still gets one row rather than a
  // height of 0.
  const atlasHeight = Math.max(1, shelf + shelfHeight);
  const data = new Uint8Array(ATLAS_WIDTH * atlasHeight * 4);
  pictures.forEach((picture, index) => {
    const [left, top] = rects[index] ?? [0, 0];
    const row = picture.width * 4;
    for (let y = 0; y < picture.height; y++) {
      // Copied row by row, as the atlas can be wider than the picture. A picture's row 0 ends up
      // at the foot of a wall.
      data.set(picture.data.subarray(y * row, (y + 1) * row), ((top + y) * ATLAS_WIDTH + left) * 4);
    }
  });
  const texture = new DataTexture(data, ATLAS_WIDTH, atlasHeight);
  // Colours are decoded to linear light on reading. Alpha is left as it is, which the paint
  // numbers depend on.
  texture.colorSpace = SRGBColorSpace;
  texture.needsUpdate = true;
  return { texture: releaseTextureAfterUpload(texture), rects };
}

/**
 * The spread copies the outer object alone; the uniforms in it stay shared with `light`, so values
 * set there reach this material. Both sides are drawn, and the shader turns the normal of a back
 * face round. Disposing of the atlas is left to the caller.
 */
export function figureMaterial(light: CityLight, atlas: Texture): ShaderMaterial {
  return new ShaderMaterial({
    uniforms: { ...light.uniforms, atlas: { value: atlas } },
    vertexShader: VERTEX,
    fragmentShader: FRAGMENT,
    side: DoubleSide,
  });
}

/**
 * The names match the attributes that the kit's `build` hands over. Rectangle, paint and seed are
 * `flat`, because a blend between corners would be meaningless. For windows, paint 100 to 199, the
 * number is hashed with the seed, so texels of one number on one face light up together.
 */
const VERTEX = /* glsl */ `
attribute vec3 colour;
attribute vec2 face;
attribute vec2 style;
attribute vec4 skin;
varying vec3 world;
varying vec3 facing;
varying vec2 texel;
flat varying vec3 faceColour;
flat varying vec2 faceStyle;
flat varying vec4 faceSkin;
void main() {
  vec4 place = modelMatrix * vec4(position, 1.0);
  world = place.xyz;
  facing = mat3(modelMatrix) * normal;
  texel = face;
  faceColour = colour;
  faceStyle = style;
  faceSkin = skin;
  gl_Position = projectionMatrix * viewMatrix * place;
}
`;

// The numbers are those of `PaintKind`.
const FRAGMENT = /* glsl */ `
uniform sampler2D atlas;
varying vec3 world;
varying vec3 facing;
varying vec2 texel;
flat varying vec3 faceColour;
flat varying vec2 faceStyle;
flat varying vec4 faceSkin;
${CITY_SHADING}

vec3 floodlightAt(float time) {
  vec3 lights[5] = vec3[5](
    vec3(0.95, 0.42, 0.72),
    vec3(0.62, 0.42, 0.98),
    vec3(0.36, 0.62, 1.0),
    vec3(0.34, 0.86, 0.78),
    vec3(1.0, 0.78, 0.40)
  );
  float t = mod(time, 5.0);
  int light = int(t);
  return mix(lights[light], lights[(light + 1) % 5], smoothstep(0.75, 1.0, fract(t)));
}

void main() {
  vec3 albedo = faceColour;
  float paint = faceStyle.x;
  float seed = faceStyle.y;
  if (faceSkin.z > 0.5) {
    vec4 painted = texelFetch(atlas, ivec2(faceSkin.xy + mod(floor(texel), faceSkin.zw)), 0);
    paint = floor(painted.a * 255.0 + 0.5);
    if (paint < 0.5) discard;
    albedo = painted.rgb;
  }

  vec3 glow = vec3(0.0);
  float emission = 0.0;
  if (paint > 99.5 && paint < 199.5) {
    float window = paint - 100.0;
    float flicker = floor(cityTime / 50.0 + hashOf(vec3(seed * 31.0, window, 0.0)) * 9.0);
    bool isLit = hashOf(vec3(seed * 17.0 + flicker, window, 0.0)) < mix(0.05, 0.6, night);
    if (night > 0.05 && isLit) {
      glow = vec3(1.0, 0.8, 0.45);
      emission = smoothstep(0.05, 0.45, night);
    }
  } else if (paint == 200.0) {
    glow = floodlightAt(cityTime / 24.0) * (0.55 + 0.45 * dot(albedo, vec3(0.3, 0.55, 0.15)));
    emission = smoothstep(0.25, 0.75, night) * 0.85;
  } else if (paint == 210.0) {
    vec2 cell = floor(gl_FragCoord.xy / vec2(12.0, 6.0));
    // A short dash in its cell, like the bay's waves.
    vec2 within = gl_FragCoord.xy - cell * vec2(12.0, 6.0);
    bool isDash = within.x > 2.0 && within.x < 10.0 && within.y > 2.0 && within.y < 4.0;
    if (isDash && sin(cityTime * 1.5 + hashOf(vec3(cell, 0.0)) * 30.0) > 0.9) albedo = mix(albedo, vec3(0.9, 0.95, 1.0), 0.6);
  } else if (paint == 220.0) {
    float on = step(0.55, fract(cityTime * 0.7 + seed));
    albedo = mix(vec3(0.45, 0.1, 0.1), vec3(1.0, 0.2, 0.15), on);
    glow = vec3(1.0, 0.2, 0.15);
    emission = on;
  } else if (paint == 230.0) {
    glow = albedo;
    emission = 0.25 + 0.75 * night;
  } else if (paint > 230.5 && paint < 239.5) {
    float beat = mod(cityTime, 14.0);
    float on = beat < 12.0 && beat >= paint - 231.0 ? 1.0 : 0.0;
    glow = albedo;
    emission = mix(0.25, 1.0, night) * mix(0.35, 1.0, on);
  } else if (paint == 240.0) {
    glow = albedo;
    emission = 0.35 + 0.65 * night;
  }

  vec3 towards = normalize(facing) * (gl_FrontFacing ? 1.0 : -1.0);
  vec3 shown = mix(nightfall(lit(albedo, sunOn(world, towards))), glow, clamp(emission, 0.0, 1.0));
  FOG_OF_WAR(shown, world);
  gl_FragColor = vec4(shown, 1.0);
  #include <colorspace_fragment>
}
`;
