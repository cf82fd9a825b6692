import { nowSeconds } from "@/renderer/design/foundation/motion/frame-ticker";
import { type VisibilityWatch, watchVisibility } from "@/renderer/design/foundation/motion/watch-visibility";
import { createMarkChoreography, type MarkState } from "./mark-choreography";
import {
  attributeTransform,
  type CircleKeyframes,
  circleOf,
  markKeyframes,
  sampleMarkFrames,
} from "./mark-dots";
import { markCircles } from "./mark-drawing";
import { markLoopSeconds, markPoseKeyframes } from "./mark-poses";

export type MarkAnimator = Readonly<{ update(state: MarkState): void; dispose(): void }>;

/** Moves the drawings in `container`. It works only when the state or the audience changes: the browser plays the rest. */
export function createMarkAnimator(container: Element): MarkAnimator {
  const drawings = [...container.querySelectorAll("svg")].map(markCircles);
  const choreography = createMarkChoreography();
  let animations: Animation[] = [];
  let audience: VisibilityWatch | undefined;
  let isCall = false;

  return {
    update(state) {
      isCall = state.isCall;
      choreography.change(state, nowSeconds());
      // Most marks never move. They are drawn at rest already, and needn't be watched.
      if (state.isTyping) audience ??= watchVisibility(container, present);
      present();
    },
    dispose() {
      audience?.stop();
      cancel();
    },
  };

  function present(): void {
    if (!audience) return;
    const now = nowSeconds();
    const { resting, loop, settlesAt } = choreography.plan(
      now,
      isCall ? audience.shows() : audience.isWatched(),
    );
    cancel();
    eachCircle((circle, index) =>
      circle.setAttribute("transform", attributeTransform(circleOf(resting, index))),
    );
    if (loop) {
      const duration = markLoopSeconds(loop.motion) * 1000;
      play(markPoseKeyframes(loop.motion), loop.start, { duration, iterations: Number.POSITIVE_INFINITY });
    }
    // Started last, it lies over the loop for as long as it lasts.
    if (settlesAt !== undefined) {
      const keyframes = markKeyframes(sampleMarkFrames(choreography.dotsAt, now, settlesAt));
      play(keyframes, now, { duration: (settlesAt - now) * 1000, fill: "backwards" });
    }
  }

  function play(
    keyframes: readonly CircleKeyframes[],
    startSeconds: number,
    timing: KeyframeAnimationOptions,
  ): void {
    // A mark in another window runs on that window's timeline, which began later than this page's clock.
    const { timeOrigin } = container.ownerDocument.defaultView?.performance ?? performance;
    const startTime = startSeconds * 1000 + (performance.timeOrigin - timeOrigin);
    eachCircle((circle, index) => {
      const animation = circle.animate(keyframes[index] ?? null, timing);
      animation.startTime = startTime;
      animations.push(animation);
    });
  }

  function eachCircle(visit: (circle: SVGCircleElement, index: number) => void): void {
    for (const circles of drawings) circles.forEach(visit);
  }

  function cancel(): void {
    for (const animation of animations) animation.cancel();
    animations = [];
  }
}
