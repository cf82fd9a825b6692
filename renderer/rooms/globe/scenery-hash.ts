import { numberHash } from "@/renderer/rooms/engine/number-hash";

export const sceneryHash = numberHash(127.1, 311.7);
/** For the lights of cities. */
export const lightsHash = numberHash(91.17, 17.3, 23_421.631);
