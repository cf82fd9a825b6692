import { DURATIONS, EASINGS } from "@/renderer/design/foundation/tokens/tokens";
import { readDurationMs } from "./read-duration-ms";

/** How things travel to a new place, as options for `element.animate`. */
export function motionTimingOf(element: Element): Readonly<{ duration: number; easing: string }> {
  return { duration: readDurationMs(element, DURATIONS.move), easing: EASINGS.move };
}
