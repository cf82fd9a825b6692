/*
 * Paints the plaza, the square, the park and the rainbow crossings onto the ground. The first
 * three hand a colour function to the quad painter, which asks it with a place inside the quad
 * and, for the patterns, a texel's position. The crossings are put down texel by texel, and last,
 * so they stay on top.
 */
import type { GroundPainter } from "@/renderer/rooms/city/ground/ground-painter";
import { paintQuad } from "@/renderer/rooms/city/sprites/quads";
import { CIVIC_PLAZA, PARK, RAINBOW_CROSSING, SQUARE } from "./civic-places";

export function paintCivicGrounds(painter: GroundPainter): void {
  paintQuad(painter, CIVIC_PLAZA, plazaLawn);
  paintQuad(painter, SQUARE, squarePaving);
  paintQuad(painter, PARK, parkGround);
  rainbowCrosswalks(painter);
}

/** Lawns between a cross of paths and a walk all round. */
function plazaLawn(u: number, v: number, x: number, z: number): number {
  const isPath = Math.abs(v - 0.5) < 0.12 || Math.abs(u - 0.5) < 0.1 || edgeDistance(u, v) < 0.12;
  if (isPath) return (x + z) % 6 === 0 ? 0xc2b9a4 : 0xd6ceba;
  return (x + z) % 4 === 0 ? 0x6e9c48 : 0x78a64e;
}

/** Flagstones round the column's base, with a strip of lawn on either side. */
function squarePaving(u: number, v: number, x: number, z: number): number {
  const away = Math.max(Math.abs(u - 0.5), Math.abs(v - 0.5));
  // With u at 0.1 the distance is at least 0.4 and this is lawn. At 0.15 it is paving, except near
  // the north and south ends.
  if (away > 0.38 && edgeDistance(u, v) > 0.04 && (u < 0.2 || u > 0.8)) {
    return (x + z) % 2 === 0 ? 0x7aaa50 : 0x72a24a;
  }
  if (away < 0.18) return away > 0.13 ? 0xb8b0a0 : 0xe0dacd;
  return x % 3 === 0 || z % 3 === 0 ? 0xc8c2b6 : 0xdcd7cc;
}

const edgeDistance = (u: number, v: number): number => Math.min(u, v, 1 - u, 1 - v);

const WALK = 0xdccca2;

/** A footpath in a bend, two tennis courts and a playground. What is left is the meadow. */
function parkGround(u: number, v: number): number | undefined {
  const fromBend = v - (0.7 + 0.8 * u * u);
  // The edges are tested first because each is 0.05 wide and reaches into the path, which keeps
  // the part from 0.025 to 0.055.
  if (Math.abs(fromBend) < 0.025 || Math.abs(fromBend - 0.08) < 0.025) return 0x6a5a4e;
  if (fromBend > 0 && fromBend < 0.08) return 0xa89c88;
  // The strip is 0.37 wide, two courts of 0.185. At u = 0.78 the quotient is 1.24, and the
  // remainder 0.24 is the place across the second court.
  if (v > 0.05 && v < 0.24 && u > 0.55 && u < 0.92) return tennisCourt(((u - 0.55) / 0.185) % 1, v);
  if (v > 0.8 && v < 0.96 && u > 0.72 && u < 0.95) {
    return (Math.floor(40 * u) + Math.floor(40 * v)) % 5 === 0 ? 0xd8584a : 0xe2cfa0;
  }
  return Math.abs(v - 0.42) < 0.02 || Math.abs(u - 0.4 * v - 0.15) < 0.02 ? WALK : undefined;
}

function tennisCourt(across: number, v: number): number {
  // 0.145 is halfway between the strip's ends at 0.05 and 0.24.
  const isNet = Math.abs(v - 0.145) < 0.015;
  const isLine = across < 0.12 || across > 0.88 || v < 0.07 || v > 0.22 || isNet;
  return isLine ? 0xf2efe6 : 0x4e8a6a;
}

const RAINBOW = [0xe4403a, 0xf28c28, 0xf2d43a, 0x3a9a4a, 0x3a64c8, 0x7a3a9a] as const;

/** One crossing over each of the four streets. */
function rainbowCrosswalks(painter: GroundPainter): void {
  const x = Math.floor(RAINBOW_CROSSING.x * painter.texels);
  const z = Math.floor(RAINBOW_CROSSING.z * painter.texels);
  for (const [stripe, colour] of RAINBOW.entries()) {
    // Six stripes run from -3 to 2. An odd number of colours would give half texels.
    const across = stripe - RAINBOW.length / 2;
    for (const away of [3, 4]) {
      painter.put(x + across, z - away, colour);
      painter.put(x + across, z + away, colour);
      painter.put(x - away, z + across, colour);
      painter.put(x + away, z + across, colour);
    }
  }
}
