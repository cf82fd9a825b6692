export type Spring = { value: number; velocity: number };

/** What counts as arrived. */
type Rest = Readonly<{ distance: number; speed: number }>;

/** In which every spring comes to rest. */
export const AT_ONCE_S = 10;

export const atRest = (): Spring => ({ value: 0, velocity: 0 });

/** Moves on without swinging, the faster the higher the frequency. Returns whether it still moves. */
export function easeToward(
  spring: Spring,
  target: number,
  frequency: number,
  seconds: number,
  rest: Rest,
): boolean {
  const kept = Math.exp(-frequency * seconds);
  const offset = spring.value - target;
  const pull = spring.velocity + frequency * offset;
  spring.value = target + (offset + pull * seconds) * kept;
  spring.velocity = (spring.velocity - frequency * pull * seconds) * kept;
  return !settle(spring, target, rest);
}

const DAMPING = 8;
const SWING = 6;
const SWUNG_OUT: Rest = { distance: 0.01, speed: 0.05 };

/** The same, but it swings past the target first. */
export function swingToward(spring: Spring, target: number, seconds: number): boolean {
  const kept = Math.exp(-DAMPING * seconds);
  const [cos, sin] = [Math.cos(SWING * seconds), Math.sin(SWING * seconds)];
  const { velocity } = spring;
  const offset = spring.value - target;
  spring.value = target + kept * (offset * cos + ((velocity + DAMPING * offset) / SWING) * sin);
  const pull = DAMPING * velocity + (DAMPING ** 2 + SWING ** 2) * offset;
  spring.velocity = kept * (velocity * cos - (pull / SWING) * sin);
  return !settle(spring, target, SWUNG_OUT);
}

function settle(spring: Spring, target: number, { distance, speed }: Rest): boolean {
  const hasSettled = Math.abs(spring.value - target) <= distance && Math.abs(spring.velocity) < speed;
  if (hasSettled) Object.assign(spring, { value: target, velocity: 0 });
  return hasSettled;
}
