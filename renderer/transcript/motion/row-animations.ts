import { motionTimingOf } from "@/renderer/design/foundation/motion/motion-timing-of";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { DURATIONS, EASINGS } from "@/renderer/design/foundation/tokens/tokens";
import { measureSize } from "./measure-size";

const RISE_PX = 6;

/** Unlike a measured height, this follows content that changes meanwhile. */
const OWN_HEIGHT = "calc-size(auto, size)";

/** Only in height, so that a face beside the row and the bubbles' shadows stay whole. */
const CLIPPED = { overflowY: ["clip", "clip"] };

export function rise(content: Element, scale: number): Animation {
  return content.animate(
    { opacity: [0, 1], transform: [`translateY(${RISE_PX}px) scale(${scale})`, "none"] },
    { duration: readDurationMs(content, DURATIONS.enter), easing: EASINGS.settle },
  );
}

/** From a height to its own. A negative one also takes back that much of the gap above it. */
export function unfold(box: Element, fromHeight = 0): Animation {
  return box.animate(
    {
      height: [`${Math.max(0, fromHeight)}px`, OWN_HEIGHT],
      minHeight: ["0px", "0px"],
      ...(fromHeight < 0 && { marginTop: [`${fromHeight}px`, "0px"] }),
      ...CLIPPED,
    },
    motionTimingOf(box),
  );
}

/** Lets the top of the content come out from under the row above, while its bottom stays at the row's. */
export function slideOut(box: Element, content: Element, distance: number): Animation[] {
  const timing = motionTimingOf(box);
  return [content.animate({ marginTop: [`${-distance}px`, "0px"] }, timing), box.animate(CLIPPED, timing)];
}

/** Takes over from whatever moved the row until now, and holds its end. What has burst is gone at once. */
export function collapse(box: Element, content: Element, hasBurst = false): Animation[] {
  const { height } = measureSize(box);
  const { opacity } = getComputedStyle(content);
  for (const animation of [...box.getAnimations(), ...content.getAnimations()]) animation.cancel();
  return [
    content.animate(
      { opacity: [opacity, 0] },
      {
        duration: hasBurst ? 0 : readDurationMs(content, DURATIONS.fast),
        easing: EASINGS.settle,
        fill: "forwards",
      },
    ),
    box.animate({ height: [`${height}px`, "0px"], ...CLIPPED }, { ...motionTimingOf(box), fill: "forwards" }),
  ];
}

/** Waits a moment, in which room is made for the content. */
export function fadeInLate(content: Element): Animation {
  return content.animate(
    { opacity: [0, 1] },
    {
      duration: readDurationMs(content, DURATIONS.enter),
      delay: readDurationMs(content, DURATIONS.fast),
      easing: EASINGS.settle,
      fill: "backwards",
    },
  );
}

/** Calls `onEnd` once the animations and `alongside` are over. Returns what cancels them without that call. */
export function playThrough(
  animations: readonly Animation[],
  onEnd?: () => void,
  alongside?: unknown,
): () => void {
  let isCancelled = false;
  void Promise.allSettled([alongside, ...animations.map(({ finished }) => finished)]).then(() => {
    if (!isCancelled) onEnd?.();
  });
  return () => {
    isCancelled = true;
    for (const animation of animations) animation.cancel();
  };
}
