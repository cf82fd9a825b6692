import { motionTimingOf } from "@/renderer/design/foundation/motion/motion-timing-of";

/** Times the scroll that follows new rows: the list stays `remaining()` short of its end. */
export type RideAnimator = Readonly<{
  remaining(): number;
  /**
   * Adds a row's height to what is left of the ride, once for each key. `keepsGoing` runs in every frame, and ends
   * the ride by returning false. Resolves when the ride has stopped.
   */
  add(
    key: string,
    distance: number,
    element: Element,
    keepsGoing: () => boolean,
    delay?: number,
  ): Promise<void>;
  /** Takes up to this much off what is left, without starting anew. Answers how much that was. */
  shorten(distance: number): number;
  stop(): void;
}>;

export function createRideAnimator(): RideAnimator {
  const keys = new Set<string>();
  const waiting: (() => void)[] = [];
  let ride: Readonly<{ clock: Animation; distance: number }> | undefined;
  let frame = 0;

  function remaining(): number {
    const progress = ride?.clock.effect?.getComputedTiming().progress ?? 1;
    // The easing overshoots, and nothing lies beyond the end.
    return Math.max(0, (ride?.distance ?? 0) * (1 - progress));
  }

  function start(distance: number, element: Element, keepsGoing: () => boolean, delay: number) {
    cancelAnimationFrame(frame);
    ride?.clock.cancel();
    const clock = element.animate(null, { ...motionTimingOf(element), delay, fill: "backwards" });
    ride = { clock, distance };
    frame = requestAnimationFrame(function step() {
      if (!keepsGoing() || clock.playState === "finished") stop();
      else if (ride?.clock === clock) frame = requestAnimationFrame(step);
    });
  }

  function stop() {
    cancelAnimationFrame(frame);
    ride?.clock.cancel();
    ride = undefined;
    keys.clear();
    for (const resolve of waiting.splice(0)) resolve();
  }

  return {
    remaining,
    add(key, distance, element, keepsGoing, delay = 0) {
      if (!keys.has(key)) start(remaining() + distance, element, keepsGoing, delay);
      keys.add(key);
      return new Promise((resolve) => waiting.push(resolve));
    },
    shorten(distance) {
      const left = remaining();
      const taken = Math.min(distance, left);
      if (ride && taken > 0) ride = { ...ride, distance: ride.distance * (1 - taken / left) };
      return taken;
    },
    stop,
  };
}
