import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { motionTimingOf } from "@/renderer/design/foundation/motion/motion-timing-of";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import { addPadding, measureSize, type Size } from "@/renderer/transcript/motion/measure-size";

/**
 * Lets a bubble glide to the size of its contents. The contents always have their final layout, so no word ever
 * wraps anew: what moves is the bubble's height, the width of its ground, and a clip of the same width.
 */
export type BubbleSizer = Readonly<{
  /** Glides to the contents' size: from `from`, else from the size that it was last seen in. */
  glide(from?: Size): void;
  /** While it follows, every change of the contents is a glide. */
  setFollowing(isFollowing: boolean): void;
  dispose(): void;
}>;

type Step = Readonly<{ from: Size; to: Size; shape: Animation; ground: Animation }>;

export function createBubbleSizer(bubble: HTMLElement, contents: Element): BubbleSizer {
  let painted: Size | undefined;
  let step: Step | undefined;
  let follows = false;

  // A bubble that rests asks for no layout, so its padding is added only once it moves.
  const stopWatching = watchSize(contents, (size) => {
    painted = size;
    if (!step && !follows) return;
    const next = measureSize(contents);
    if (!step || differ(step.to, next)) startStep(shownSize() ?? next, next);
  });

  function shownSize(): Size | undefined {
    if (!step) return painted && addPadding(contents, painted);
    const { from, to, shape } = step;
    const progress = shape.effect?.getComputedTiming().progress ?? 1;
    return {
      width: from.width + (to.width - from.width) * progress,
      height: from.height + (to.height - from.height) * progress,
    };
  }

  function startStep(from: Size, to: Size) {
    // The end is held. New text then can't show its full height for a frame, before the next step has begun.
    const timing = { ...motionTimingOf(bubble), fill: "both" } as const;
    if (timing.duration === 0) return rest();
    const standsRight = (bubble.dataset.side === "own") === (inlineDirectionSign(bubble) === 1);
    const clip = ({ width }: Size) =>
      `xywh(${standsRight ? `calc(100% - ${width}px)` : 0} 0 ${width}px 100%)`;

    cancelStep();
    bubble.toggleAttribute("data-moving", true);
    const shape = bubble.animate(
      [from, to].map((size) => ({ height: `${size.height}px`, clipPath: clip(size) })),
      timing,
    );
    const ground = bubble.animate(
      [from, to].map(({ width }) => ({ width: `${width}px` })),
      { ...timing, pseudoElement: "::before" },
    );
    // Left to start in the next frame, steps that follow each other frame by frame would never get anywhere.
    if (step) shape.startTime = ground.startTime = bubble.ownerDocument.timeline.currentTime;
    shape.onfinish = () => follows || rest();
    step = { from, to, shape, ground };
  }

  function cancelStep() {
    if (!step) return;
    step.shape.onfinish = null;
    step.shape.cancel();
    step.ground.cancel();
  }

  function rest() {
    cancelStep();
    step = undefined;
    bubble.removeAttribute("data-moving");
  }

  function glide(from = shownSize()) {
    if (from) startStep(from, measureSize(contents));
  }

  return {
    glide,
    setFollowing(isFollowing) {
      if (isFollowing === follows) return;
      follows = isFollowing;
      // The last words come with the end of the stream.
      if (painted) glide();
    },
    dispose() {
      stopWatching();
      rest();
    },
  };
}

function differ(a: Size, b: Size): boolean {
  return Math.abs(a.width - b.width) > 0.1 || Math.abs(a.height - b.height) > 0.1;
}
