import { VideoPicture } from "@/renderer/calls/controls/video-picture";
import type { CallVideo } from "@/renderer/calls/records/call-media";

type Props = Readonly<{ video: CallVideo; whole?: boolean; mirrored?: boolean }>;

/** A call's video in a window that the page itself can't observe. */
export function FloatingVideo({ video, ...look }: Props) {
  return <VideoPicture play={video.attachFloating} {...look} />;
}
