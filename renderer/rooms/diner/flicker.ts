/** Turns off and on in steps of so many seconds, off first. */
export type Flicker = Readonly<{ start: number; steps: readonly number[] }>;

export function flickerSteps(random: () => number, start: number, pairs: number): Flicker {
  const steps = Array.from({ length: pairs }, () => [0.03 + 0.09 * random(), 0.03 + 0.12 * random()]).flat();
  return { start, steps };
}

/** Sputters, stays dark for a second or two, and sputters back. */
export function outageSteps(random: () => number, start: number): Flicker {
  const before = flickerSteps(random, start, 2).steps;
  const after = flickerSteps(random, start, 3).steps;
  return { start, steps: [...before, 0.9 + 0.9 * random(), ...after.slice(0, 5)] };
}

/** Whether it is off then. Undefined once it is over. */
export function flickerOff(flicker: Flicker | undefined, time: number): boolean | undefined {
  if (!flicker || time < flicker.start) return false;
  let end = flicker.start;
  for (const [index, seconds] of flicker.steps.entries()) {
    end += seconds;
    if (time < end) return index % 2 === 0;
  }
  return undefined;
}
