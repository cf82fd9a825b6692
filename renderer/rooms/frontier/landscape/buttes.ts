/*
 * Puts the painted butte layers into the scene, one backdrop for each, and colours them in the
 * fragment shader. The pictures hold shade numbers in red and edge bits in green, which the shader
 * turns into palette colours and sunlight. Moving the sun or the land only changes uniforms, so
 * nothing is painted again.
 */
import { Color, type Scene } from "three";
import { DEPTHS } from "@/renderer/rooms/frontier/layout";
import type { Colour } from "@/renderer/rooms/frontier/sprites/colours";
import { type PixelRaster, pixelTexture } from "@/renderer/rooms/frontier/sprites/pixel-raster";
import { createBackdrop } from "./backdrop";
import { BUTTE_LAYERS } from "./butte-layers";
import { CLIFF_SHADES, cliffPalette } from "./butte-picture";

export type Buttes = Readonly<{
  layout(columns: number, horizon: number): void;
  setSun(x: number): void;
  /** How far the riders have come. */
  travel(distance: number): void;
  dispose(): void;
}>;

/**
 * Three takes a hex number as sRGB and keeps it linear; the shader's last include turns the result
 * back for the screen.
 */
const linear = (colours: readonly Colour[]) => colours.map((colour) => new Color(colour));

/** Mesas and spires before the sky, in layers that pass more slowly the farther they are. Each has its picture. */
export function createButtes(scene: Scene, pictures: readonly PixelRaster[]): Buttes {
  // Pictures are matched to layers by index, so they must come in the order of BUTTE_LAYERS.
  const layers = BUTTE_LAYERS.map((layer, index) => {
    const map = pixelTexture(pictures[index] as PixelRaster, { data: true });
    const backdrop = createBackdrop(
      scene,
      DEPTHS.buttes + 5 * index,
      {
        map: { value: map },
        palette: { value: linear(cliffPalette(layer)) },
        topLight: { value: linear(layer.top) },
        sideLight: { value: linear(layer.side) },
        innerLight: { value: linear(layer.inner) },
        sunX: { value: 0 },
        shift: { value: 0 },
        foot: { value: 0 },
      },
      FRAGMENT,
    );
    return { ...layer, ...backdrop, map };
  });
  return {
    layout(columns, horizon) {
      for (const { place, uniforms, height } of layers) {
        place(0, horizon, columns, height);
        // The shader subtracts this from a pixel's row to find the row within the picture.
        uniforms.foot.value = horizon;
      }
    },
    setSun(x) {
      for (const { uniforms } of layers) uniforms.sunX.value = Math.round(x);
    },
    travel(distance) {
      for (const { uniforms, parallax, width } of layers) {
        // Whole pixels, wrapped to the picture: a distance of 10055 at a parallax of 0.12 gives
        // 1206, and 246 in a width of 960.
        uniforms.shift.value = Math.floor(distance * parallax) % width;
      }
    },
    dispose() {
      for (const { dispose, map } of layers) {
        dispose();
        map.dispose();
      }
    },
  };
}

/**
 * The edges are unpacked with the factors of EDGE_BITS: 27 is a top, with a gap 1 to the left and
 * 3 to the right. Within 70 columns of the sun the light reaches three pixels into the rock,
 * within 190 two, and beyond that only tops are tinted. Haze is left unlit, which relies on its
 * three shades having consecutive numbers.
 */
const FRAGMENT = /* glsl */ `
uniform sampler2D map;
uniform vec3 palette[${Object.keys(CLIFF_SHADES).length}];
uniform vec3 topLight[2];
uniform vec3 sideLight[2];
uniform vec3 innerLight[2];
uniform float sunX;
uniform int shift;
uniform float foot;

void main() {
  ivec2 size = textureSize(map, 0);
  ivec2 pixel = ivec2(floor(place));
  vec4 rock = texelFetch(map, ivec2((pixel.x + shift) % size.x, size.y - 1 - (pixel.y - int(foot))), 0);
  if (rock.a < 0.5) discard;
  int shade = int(rock.r * 255.0 + 0.5);
  int edges = int(rock.g * 255.0 + 0.5);
  vec3 colour = palette[shade];

  float toSun = sunX - (float(pixel.x) + 0.5);
  int reach = abs(toSun) < 70.0 ? 0 : abs(toSun) < 190.0 ? 1 : 2;
  // How far the rock's sunlit side is.
  int side = (toSun > 0.0 ? edges / 8 : edges / 2) % 4;
  bool isTop = edges % 2 == 1;
  bool isHaze = shade >= ${CLIFF_SHADES.hazeHigh} && shade <= ${CLIFF_SHADES.hazeLow};
  if (!isHaze) {
    if (reach == 2) colour = isTop ? innerLight[1] : colour;
    else if (isTop) colour = topLight[reach];
    else if (side == 1) colour = sideLight[reach];
    else if (side == 2) colour = mix(colour, innerLight[reach], 0.75);
    else if (side == 3 && reach == 0) colour = mix(colour, innerLight[0], 0.4);
  }
  gl_FragColor = vec4(colour, 1.0);
  #include <colorspace_fragment>
}
`;
