/*
 * Describes how the toggles for microphone, camera and hand look in both positions. The label and
 * the action name what a press will do, while the icon shows how things are now: a muted
 * microphone has the crossed-out icon and offers to unmute.
 */
import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { AnimatedIcon } from "@/renderer/design/foundation/icons/animated-icon";
import { ICON_PLANS } from "@/renderer/design/foundation/icons/icon-plans";
import { HandIcon } from "@/renderer/design/foundation/icons/icons";
import type { ToggleFace } from "./call-toggle-button";

/**
 * `on` and `off` are the toggle's position, not its `style`: the microphone's `on` is styled
 * "quiet".
 */
type Faces = Readonly<Record<"on" | "off", ToggleFace>>;

/** Of the toggles in the call's own control bar. */
export const TOGGLE_FACES = toggleFaces(20);

/** With icons of that size, for toggles elsewhere. */
export function toggleFaces(size: number): Readonly<Record<"microphone" | "camera" | "hand", Faces>> {
  // Builds new objects and icons with each call, so a result is best kept outside of rendering.
  // `TOGGLE_FACES` calls this above its declaration while the module loads, which works for a
  // hoisted function but not for a `const`.
  return {
    /** `on` is muted. */
    microphone: {
      on: {
        label: GROUP_CALL_COPY.unmute,
        style: "quiet",
        icon: <AnimatedIcon icon={ICON_PLANS.microphoneOff} size={size} />,
        action: "call_unmute",
      },
      off: {
        label: GROUP_CALL_COPY.mute,
        style: "on",
        icon: <AnimatedIcon icon={ICON_PLANS.microphone} size={size} />,
        action: "call_mute",
      },
    },
    camera: {
      on: {
        label: GROUP_CALL_COPY.cameraOff,
        style: "on",
        icon: <AnimatedIcon icon={ICON_PLANS.camera} size={size} />,
        action: "call_camera_off",
      },
      off: {
        label: GROUP_CALL_COPY.cameraOn,
        style: "quiet",
        icon: <AnimatedIcon icon={ICON_PLANS.cameraOff} size={size} />,
        action: "call_camera_on",
      },
    },
    hand: {
      on: {
        label: GROUP_CALL_COPY.lowerHand,
        style: "on",
        icon: <HandIcon size={size} />,
        action: "call_hand_lower",
      },
      off: {
        label: GROUP_CALL_COPY.raiseHand,
        style: "quiet",
        icon: <HandIcon size={size} />,
        action: "call_hand_raise",
      },
    },
  };
}
