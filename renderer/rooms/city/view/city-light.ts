import {
  ClampToEdgeWrapping,
  Color,
  type ColorRepresentation,
  DataTexture,
  type IUniform,
  LinearFilter,
  type MagnificationTextureFilter,
  MathUtils,
  NearestFilter,
  type PixelFormat,
  RedFormat,
  type Texture,
  UnsignedByteType,
  Vector3,
  Vector4,
} from "three";
import type { StagedWork } from "@/renderer/rooms/city/build-stages";
import { CITY_SIDE, type CityBox } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { StreetKind } from "@/renderer/rooms/city/ground-kinds";

/** What `CITY_SHADING` reads. Every material of the city takes these very objects among its uniforms. */
type CityLightUniforms = Readonly<{
  /** Height in art pixels of the tallest thing, a byte for each texel. It keeps its bytes, since features look for roofs. */
  cityHeights: IUniform<DataTexture>;
  cityGlow: IUniform<Texture>;
  /** A unit vector from the ground. */
  sunDir: IUniform<Vector3>;
  sunTint: IUniform<Color>;
  shadeTint: IUniform<Color>;
  night: IUniform<number>;
  cityTime: IUniform<number>;
  cityClear: IUniform<Vector4[]>;
}>;

/** The one light of all that is drawn in the city. */
export type CityLight = Readonly<{
  uniforms: CityLightUniforms;
  /** From 0 by day to 1 at night. */
  night: number;
  setHeights(bytes: Uint8Array): void;
  setGlow(bytes: Uint8Array): void;
  setClearOfFog(boxes: readonly CityBox[]): void;
  /** `time` in seconds; `minutes` since the room opened, which the day follows. */
  frame(time: number, minutes: number): void;
  dispose(): void;
}>;

/** Texels of the city's height and glow maps, a side. */
export const HEIGHT_MAP_SIDE = 1280;
/** The sun goes round in an hour. */
const DAY_MINUTES = 60;
const MOONLIGHT = "#B4BEE6";
/** What the ground far beyond the frame of play takes. */
export const ROOM_BACKDROP = "#14223A";
/** How many places keep their colours outside the frame of play. */
export const MAX_CLEAR_AREAS = 4;

export function createCityLight(): CityLight {
  const heights = cityTexture(NearestFilter);
  const glow = cityTexture(LinearFilter);
  const uniforms: CityLightUniforms = {
    cityHeights: { value: heights },
    cityGlow: { value: glow },
    sunDir: { value: new Vector3(-0.8, 0.5, 0.3).normalize() },
    sunTint: { value: new Color(0) },
    shadeTint: { value: new Color(0) },
    night: { value: 0 },
    cityTime: { value: 0 },
    cityClear: { value: Array.from({ length: MAX_CLEAR_AREAS }, () => new Vector4(0, 0, -1, -1)) },
  };

  return {
    uniforms,
    get night() {
      return uniforms.night.value;
    },
    setHeights: (bytes) => fill(heights, bytes),
    setGlow: (bytes) => fill(glow, bytes),
    setClearOfFog(boxes) {
      if (boxes.length > MAX_CLEAR_AREAS) {
        throw new Error(`The city keeps at most ${MAX_CLEAR_AREAS} areas clear of fog, not ${boxes.length}`);
      }
      uniforms.cityClear.value.forEach((slot, index) => {
        const { x0, z0, x1, z1 } = boxes[index] ?? NOWHERE;
        slot.set(x0, z0, x1, z1);
      });
    },
    frame(time, minutes) {
      uniforms.cityTime.value = time;
      const { from, to, part } = keysAround(SUN_KEYS, minutes);
      const azimuth = MathUtils.degToRad(MathUtils.lerp(from.azimuth, to.azimuth, part));
      const elevation = MathUtils.degToRad(MathUtils.lerp(from.elevation, to.elevation, part));
      uniforms.sunDir.value
        .set(
          Math.sin(azimuth) * Math.cos(elevation),
          Math.sin(elevation),
          -Math.cos(azimuth) * Math.cos(elevation),
        )
        .normalize();
      uniforms.sunTint.value.lerpColors(from.sun, to.sun, part);
      uniforms.shadeTint.value.lerpColors(from.shade, to.shade, part);
      uniforms.night.value = MathUtils.lerp(from.night, to.night, part);
    },
    dispose() {
      heights.dispose();
      glow.dispose();
    },
  };
}

/** The light of the street lamps, for `setGlow`. */
export function* streetGlow({ streets, streetTexels }: CityPlan): StagedWork<Uint8Array> {
  const glow = new Uint8Array(HEIGHT_MAP_SIDE * HEIGHT_MAP_SIDE);
  const side = CITY_SIDE * streetTexels;
  const step = side / HEIGHT_MAP_SIDE;
  for (let row = 0; row < side; row++) {
    const start = Math.floor(row / step) * HEIGHT_MAP_SIDE;
    for (let column = 0; column < side; column++) {
      const street = streets[row * side + column];
      if (!street) continue;
      const texel = start + Math.floor(column / step);
      glow[texel] = Math.max(glow[texel] ?? 0, STREET_GLOW[(street - 1) as StreetKind]);
    }
    yield;
  }
  return glow;
}

/** A square texture of bytes. */
export function byteTexture(
  bytes: Uint8Array<ArrayBuffer>,
  side: number,
  format: PixelFormat = RedFormat,
): DataTexture {
  const texture = new DataTexture(bytes, side, side, format, UnsignedByteType);
  texture.wrapS = ClampToEdgeWrapping;
  texture.wrapT = ClampToEdgeWrapping;
  texture.magFilter = LinearFilter;
  texture.minFilter = LinearFilter;
  texture.generateMipmaps = false;
  texture.unpackAlignment = 1;
  texture.needsUpdate = true;
  return texture;
}

/** The two entries between which a minute of the day lies, and how far along it is. Both ends of the day are listed. */
export function keysAround<Key extends Readonly<{ minute: number }>>(
  keys: readonly Key[],
  minutes: number,
): { from: Key; to: Key; part: number } {
  const minute = MathUtils.euclideanModulo(minutes, DAY_MINUTES);
  const next = keys.findIndex((key) => key.minute >= minute && key.minute > 0);
  const from = keys[next - 1];
  const to = keys[next];
  if (!from || !to) throw new Error("The day has a gap");
  return { from, to, part: (minute - from.minute) / (to.minute - from.minute) };
}

const NOWHERE: CityBox = { x0: 0, z0: 0, x1: -1, z1: -1 };

type SunKey = Readonly<{
  minute: number;
  /** Degrees from north through east. It goes on growing, so that the sun never turns back. */
  azimuth: number;
  elevation: number;
  sun: Color;
  shade: Color;
  night: number;
}>;

const sunKey = (
  minute: number,
  azimuth: number,
  elevation: number,
  sun: ColorRepresentation,
  shade: ColorRepresentation,
  night: number,
): SunKey => ({ minute, azimuth, elevation, sun: new Color(sun), shade: new Color(shade), night });

const SUN_KEYS: readonly SunKey[] = [
  sunKey(0, 245, 32, "#FFF1D6", "#8C98C4", 0),
  sunKey(8, 255, 16, "#FFD49A", "#8E8CC0", 0),
  sunKey(14, 262, 5, "#FFA066", "#7C76B0", 0.15),
  sunKey(18, 266, 0, "#E8806A", "#9890C8", 0.55),
  sunKey(24, 270, -6, MOONLIGHT, MOONLIGHT, 1),
  sunKey(36, 400, -6, MOONLIGHT, MOONLIGHT, 1),
  sunKey(40, 440, 0, "#F49A92", "#A4A0D2", 0.5),
  sunKey(44, 455, 10, "#FFC8A0", "#8A90C2", 0.05),
  sunKey(50, 510, 40, "#FFF6E6", "#94A0C8", 0),
  sunKey(60, 605, 32, "#FFF1D6", "#8C98C4", 0),
];

/** Of 255. */
const STREET_GLOW: Readonly<Record<StreetKind, number>> = {
  [StreetKind.Freeway]: 150,
  [StreetKind.Ramp]: 120,
  [StreetKind.Major]: 190,
  [StreetKind.Collector]: 150,
  [StreetKind.Street]: 110,
  [StreetKind.Footpath]: 40,
  [StreetKind.ParkRoad]: 60,
};

function cityTexture(filter: MagnificationTextureFilter): DataTexture {
  const texture = byteTexture(new Uint8Array(HEIGHT_MAP_SIDE * HEIGHT_MAP_SIDE), HEIGHT_MAP_SIDE);
  texture.magFilter = filter;
  texture.minFilter = filter;
  return texture;
}

function fill(texture: DataTexture, bytes: Uint8Array): void {
  (texture.image.data as Uint8Array).set(bytes);
  texture.needsUpdate = true;
}
