import { onTestFinished, vi } from "vitest";

/** Holds every scripted animation of this test at its start, so that a slow machine sees what a fast one does. */
export function holdAnimations() {
  const held: Animation[] = [];
  const { animate } = Element.prototype;
  const spy = vi.spyOn(Element.prototype, "animate").mockImplementation(function (this: Element, ...args) {
    const animation = animate.apply(this, args);
    animation.playbackRate = 1e-6;
    held.push(animation);
    return animation;
  });
  onTestFinished(() => spy.mockRestore());

  const running = () =>
    held.filter(({ playState, effect }) => playState === "running" && effect?.getTiming().iterations === 1);
  return {
    running,
    seek(ms: number) {
      for (const animation of running()) animation.currentTime = ms;
    },
    finish() {
      for (const animation of running()) animation.finish();
    },
  };
}

/** Resolves once size observers have reported what is there now. */
export async function afterPaint(): Promise<void> {
  for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame);
}
