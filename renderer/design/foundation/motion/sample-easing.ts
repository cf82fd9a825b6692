const STEPS = 100;

/** A CSS easing as a function of progress, for motion that a script draws itself. */
export function sampleEasing(easing: string): (progress: number) => number {
  // An animation of nothing lets the browser evaluate the curve, whatever its notation.
  const effect = new KeyframeEffect(null, null, { duration: STEPS, easing, fill: "both" });
  const animation = new Animation(effect, null);
  const samples = Array.from({ length: STEPS + 1 }, (_, step) => {
    animation.currentTime = step;
    return effect.getComputedTiming().progress ?? 0;
  });

  return (progress) => {
    const position = Math.min(Math.max(progress, 0), 1) * STEPS;
    const step = Math.floor(position);
    const from = samples[step] ?? 0;
    return from + ((samples[step + 1] ?? from) - from) * (position - step);
  };
}
