import { District, GroundKind, StreetKind } from "@/renderer/rooms/city/ground-kinds";

export const GROUND_COLOURS = {
  // On the whole city's map, where a street is a band of one colour.
  street: [0xbeb8ab, 0xb9b3a6],
  collector: [0xaea99d],
  major: [0x96938c, 0x9a968f],
  freeway: [0x77767c],
  freewayLine: [0xd6cfb4],
  ramp: [0x838288],
  footpath: [0xd6ccb3],
  parkRoad: [0xb7af9b],

  yard: [0x9a9c86, 0xa1a28a, 0x93967e, 0x8e9a74],
  paved: [0xaba69b, 0xa6a196, 0xb1ac9f],
  works: [0xb2a88f, 0xaba189, 0xb8ae95],
  lawn: [0x6caa48, 0x64a044, 0x76b450, 0x5e9a40],
  forest: [0x3e6e36, 0x467838, 0x36632f, 0x4c7e3c],
  /** From golden summits to green hollows. */
  scrub: [0xc2ae66, 0xb4a45c, 0xa89e58, 0x9a9852, 0x86924e],
  town: [0xa8a091, 0xb0a898, 0x9c9586, 0x8e9a72],
  sand: [0xe8d6a6, 0xdecb96, 0xeeddb2],
  wetSand: [0xc9b98e],
  rock: [0x8e8273, 0x7b7064, 0x9b8f7e],
  seawall: [0xa39e94],
  /** Two flagstones and the joint between them. */
  plaza: [0xcfc6b1, 0xc3b9a2, 0xb4aa94],

  // On chunks, where a street has all its parts.
  surface: {
    [StreetKind.Freeway]: [0x6c6b71, 0x69686e],
    [StreetKind.Ramp]: [0x75747a, 0x727177],
    [StreetKind.Major]: [0x7b7975, 0x787672],
    [StreetKind.Collector]: [0x83817c, 0x807e79],
    [StreetKind.Street]: [0x8b8984, 0x888681],
    [StreetKind.Footpath]: [0xd6ccb3, 0xcfc5ac],
    [StreetKind.ParkRoad]: [0xa49c88, 0xa09884],
  },
  sidewalk: [0xc9c3b4, 0xc4beaf],
  kerb: [0xdad5c8],
  parkPath: [0xd8cba4, 0xd0c39c],
  centre: [0xe2b744],
  median: [0xb9b5ab],
  lane: [0xe2e0d8],
  crossing: [0xece9e0],
  garden: [0x84a45c, 0x7a9b55, 0x8dac64],
  shrubs: [0x557d42, 0x4d733c, 0x5e8749],
  patio: [0xc3b9a4, 0xb9ae98],
  soil: [0x8a7052],
  flowers: [0xe07a9a, 0xf2d45a, 0xf4f0e6, 0xc46ad0],
} as const;

/** Tells the shader what a texel is. By `StreetKind`: all but footpaths light up at night, big roads the most. */
export const STREET_ALPHA: readonly number[] = [250, 250, 250, 246, 246, 255, 248];

/** A colour with its alpha as the four bytes of an RGBA texel, in one signed number: those stay small for the engine. */
export const packColour = (colour: number, alpha = 255): number =>
  (alpha << 24) | ((colour & 0xff) << 16) | (colour & 0xff00) | (colour >>> 16);

/** One of a list's colours, for a number from 0 to just below 1. */
export const pick = (colours: readonly number[], share: number): number =>
  colours[Math.floor(share * colours.length)] ?? 0;

/** A texel's own number from 0 to 1, the same whenever it is painted. */
export function texelShare(column: number, row: number, salt: number): number {
  let hash = Math.imul(column, 374761393) ^ Math.imul(row, 668265263) ^ Math.imul(salt, 1274126177);
  hash = Math.imul(hash ^ (hash >>> 13), 1274126177);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
}

/** What covers the ground besides streets and gardens. `share`, from 0 to 1, is the texel's own. */
export function baseColour(kind: GroundKind, district: District, height: number, share: number): number {
  switch (kind) {
    case GroundKind.Grass:
      return pick(GROUND_COLOURS.lawn, share);
    case GroundKind.Forest:
      return pick(GROUND_COLOURS.forest, share);
    case GroundKind.Sand:
      return pick(GROUND_COLOURS.sand, share);
    case GroundKind.Rock:
      return pick(GROUND_COLOURS.rock, share);
    case GroundKind.Scrub: {
      const green = 1 - height / SUMMIT + (share - 0.5) * 0.5;
      return pick(GROUND_COLOURS.scrub, Math.min(0.99, Math.max(0, green)));
    }
  }
  if (district === District.EastBay) return pick(GROUND_COLOURS.town, share);
  if (district === District.Industrial) return pick(GROUND_COLOURS.works, share);
  return pick(isPaved(district) ? GROUND_COLOURS.paved : GROUND_COLOURS.yard, share);
}

/** In art pixels. */
const SUMMIT = 90;

export const isPaved = (district: District): boolean => PAVED.has(district);

const PAVED: ReadonlySet<District> = new Set([
  District.Downtown,
  District.Soma,
  District.Chinatown,
  District.NorthBeach,
]);

/** What edges the land, at a place `x` map units east. */
export function shoreColour(district: District, x: number, share: number): number {
  if (WALLED.has(district)) return GROUND_COLOURS.seawall[0];
  if (district === District.Stucco && x < BEACH_END) return GROUND_COLOURS.wetSand[0];
  return pick(GROUND_COLOURS.rock, share);
}

const WALLED: ReadonlySet<District> = new Set([
  District.Downtown,
  District.Soma,
  District.NorthBeach,
  District.Industrial,
  District.Marina,
  District.Island,
]);
/** In map units. West of it lies the open ocean, with its long beach. */
const BEACH_END = 49;
