import type { RefCallback } from "react";
import { loseHastyPresses } from "@/renderer/design/foundation/overlays/lose-hasty-presses";

/** Nobody notices sooner that another control has slid under their pointer. */
const NOTICED_AFTER_MS = 1000;

/**
 * A ref for what holds controls that move as people come and go. A press that was meant for “Mute” must not turn the camera
 * on.
 */
export const movingControlsRef: RefCallback<HTMLElement> = (controls) =>
  controls ? loseHastyPresses(controls, NOTICED_AFTER_MS) : undefined;
