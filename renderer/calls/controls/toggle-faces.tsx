import { GROUP_CALL_COPY } from "@/renderer/calls/texts/group-call-copy";
import { AnimatedIcon } from "@/renderer/design/foundation/icons/animated-icon";
import { ICON_PLANS } from "@/renderer/design/foundation/icons/icon-plans";
import { HandIcon } from "@/renderer/design/foundation/icons/icons";
import type { ToggleFace } from "./call-toggle-button";

type Faces = Readonly<Record<"on" | "off", ToggleFace>>;

export const TOGGLE_FACES: Readonly<Record<"microphone" | "camera" | "hand", Faces>> = {
  /** `on` is muted. */
  microphone: {
    on: {
      label: GROUP_CALL_COPY.unmute,
      style: "quiet",
      icon: <AnimatedIcon icon={ICON_PLANS.microphoneOff} size={20} />,
      action: "call_unmute",
    },
    off: {
      label: GROUP_CALL_COPY.mute,
      style: "on",
      icon: <AnimatedIcon icon={ICON_PLANS.microphone} size={20} />,
      action: "call_mute",
    },
  },
  camera: {
    on: {
      label: GROUP_CALL_COPY.cameraOff,
      style: "on",
      icon: <AnimatedIcon icon={ICON_PLANS.camera} size={20} />,
      action: "call_camera_off",
    },
    off: {
      label: GROUP_CALL_COPY.cameraOn,
      style: "quiet",
      icon: <AnimatedIcon icon={ICON_PLANS.cameraOff} size={20} />,
      action: "call_camera_on",
    },
  },
  hand: {
    on: {
      label: GROUP_CALL_COPY.lowerHand,
      style: "on",
      icon: <HandIcon size={20} />,
      action: "call_hand_lower",
    },
    off: {
      label: GROUP_CALL_COPY.raiseHand,
      style: "quiet",
      icon: <HandIcon size={20} />,
      action: "call_hand_raise",
    },
  },
};
