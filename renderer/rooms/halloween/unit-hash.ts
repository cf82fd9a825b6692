import { MathUtils } from "three";
import { numberHash } from "@/renderer/rooms/engine/number-hash";

export const unitHash = numberHash(91.7, 13.1);

/** As `unitHash` at whole numbers, and gliding from one to the next between them. */
export function smoothHash(at: number): number {
  const whole = Math.floor(at);
  return MathUtils.lerp(unitHash(whole), unitHash(whole + 1), MathUtils.smoothstep(at - whole, 0, 1));
}

/** The entry of a list that belongs to a number from 0 to below 1. */
export function pickFrom<Entry>(list: readonly Entry[], share: number): Entry {
  return list[Math.floor(share * list.length)] as Entry;
}
