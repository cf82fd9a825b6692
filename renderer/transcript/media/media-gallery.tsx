import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { onDemand } from "@/renderer/platform/on-demand";
import type { GalleryItem, GalleryRequest } from "./gallery-request";

type Props = Readonly<{
  request: GalleryRequest | undefined;
  /** Copy and Save. */
  showsActions?: boolean;
  onReport?(item: GalleryItem): void;
  /** It has faded out, and the request can go. */
  onClose(): void;
}>;

const galleryViewer = onDemand(() => import("./gallery-viewer"));

/** The full-window viewer of a message's pictures and videos. Its code loads with the first request. */
export function MediaGallery({ request, showsActions = true, onReport, onClose }: Props) {
  const loaded = useOpenedOnDemand(galleryViewer, request !== undefined, onClose);
  if (!request || !loaded) return null;
  return <loaded.GalleryViewer {...{ request, showsActions, onReport, onClose }} />;
}
