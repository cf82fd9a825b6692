import { EASINGS } from "@/renderer/design/foundation/tokens/tokens";
import type { BubblePopRequest } from "@/renderer/gpu/bubbles/running-burst";
import { onDemand } from "@/renderer/platform/on-demand";
import { prefersReducedMotion } from "./reduced-motion";

export type BubblePop = Readonly<{ cancel(): void }>;

const bubbleBursts = onDemand(() => import("@/renderer/gpu/bubbles/bubble-bursts"));

/** For whoever may soon want to pop bubbles. Where none can be drawn, this ends all the same. */
export async function prepareBubblePop(): Promise<void> {
  const { prepare } = await bubbleBursts.load();
  await prepare();
}

/** Bursts leaving chat bubbles into soap bubbles. Nothing where it can't at once, or shouldn't: then they just go. */
export function popBubbles(request: BubblePopRequest): BubblePop | undefined {
  return prefersReducedMotion() ? undefined : bubbleBursts.getSnapshot()?.pop(request, EASINGS.move);
}
