/** Numbers from 0 to 1 that look random and are the same in every call. */
export function sceneryHash(x: number): number {
  return fraction(Math.sin(127.1 * x + 311.7) * 43_758.5453);
}

/** The same for the lights of cities. */
export function lightsHash(x: number): number {
  return fraction(Math.sin(91.17 * x + 17.3) * 23_421.631);
}

function fraction(number: number): number {
  return number - Math.floor(number);
}
