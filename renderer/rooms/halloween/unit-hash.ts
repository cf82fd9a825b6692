import { MathUtils } from "three";

/** From 0 to below 1, and the same for the same number: so the meadow looks alike at every opening. */
export function unitHash(n: number): number {
  const spread = Math.sin(n * 91.7 + 13.1) * 43758.5453;
  return spread - Math.floor(spread);
}

/** As `unitHash` at whole numbers, and gliding from one to the next between them. */
export function smoothHash(at: number): number {
  const whole = Math.floor(at);
  return MathUtils.lerp(unitHash(whole), unitHash(whole + 1), MathUtils.smoothstep(at - whole, 0, 1));
}

/** The entry of a list that belongs to a number from 0 to below 1. */
export function pickFrom<Entry>(list: readonly Entry[], share: number): Entry {
  return list[Math.floor(share * list.length)] as Entry;
}
