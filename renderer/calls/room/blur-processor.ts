import { SEGMENTATION_MODEL, SEGMENTATION_RUNTIME } from "virtual:segmentation-files";
import { BackgroundProcessor, supportsBackgroundProcessors } from "@livekit/track-processors";
import { type CameraProcessor, watchBlur } from "./blur-watchdog";

const BLUR_RADIUS = 16;

/** Blurs what is behind the person. `onFailure` hears at most once, of a failure after the start. */
export function createBlurProcessor(onFailure: Parameters<typeof watchBlur>[1]): CameraProcessor {
  if (!supportsBackgroundProcessors()) throw new Error("Background blur is not supported in this browser");
  const processor = BackgroundProcessor({
    mode: "background-blur",
    blurRadius: BLUR_RADIUS,
    // Left out, they come from their makers' networks.
    assetPaths: { tasksVisionFileSet: SEGMENTATION_RUNTIME, modelAssetPath: SEGMENTATION_MODEL },
  });
  return watchBlur(processor, onFailure);
}
