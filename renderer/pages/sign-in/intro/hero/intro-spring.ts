/** How long it takes to swing once, in seconds, and how soon it comes to rest: at 1 it doesn't overshoot. */
export type SpringParameters = Readonly<{ response: number; dampingRatio: number }>;

export const INTRO_SPRINGS = {
  dragging: { response: 0.34, dampingRatio: 0.92 },
  released: { response: 1.2, dampingRatio: 0.8 },
} as const satisfies Record<string, SpringParameters>;

export type IntroSpring = Readonly<{
  readonly value: number;
  readonly target: number;
  readonly isRunning: boolean;
  move(target: number, parameters: SpringParameters): void;
  /** Puts it to rest there. */
  reset(value: number): void;
  advance(seconds: number): void;
}>;

/** What is left of the way when the spring counts as arrived. */
const REST = 0.0001;

export function createIntroSpring(initial: number): IntroSpring {
  let value = initial;
  let target = initial;
  let velocity = 0;
  let elapsed = 0;
  let running: SpringParameters | undefined;

  function reset(to: number): void {
    value = to;
    target = to;
    velocity = 0;
    running = undefined;
  }

  return {
    get value() {
      return value;
    },
    get target() {
      return target;
    },
    get isRunning() {
      return running !== undefined;
    },
    move(to, parameters) {
      if (!running || to !== target) elapsed = 0;
      target = to;
      running = parameters;
    },
    reset,
    advance(seconds) {
      if (!running) return;
      const frequency = (2 * Math.PI) / running.response;
      const pull = frequency ** 2 * (target - value) - 2 * running.dampingRatio * frequency * velocity;
      velocity += pull * seconds;
      value += velocity * seconds;
      elapsed += seconds;
      if (elapsed >= -Math.log(REST) / (running.dampingRatio * frequency)) reset(target);
    },
  };
}
