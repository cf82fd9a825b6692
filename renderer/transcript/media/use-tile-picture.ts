import { useState } from "react";
import type { GalleryItem } from "./gallery-request";
import { pickPreviewVariant } from "./media-metrics";
import { type MediaObjectUrl, useMediaObjectUrl } from "./use-media-object-url";

/** The preview that covers a tile, and the whole picture once that has failed. `size` is its longer side in CSS pixels. */
export function useTilePicture(image: GalleryItem, size: number): MediaObjectUrl {
  const [failedPreview, setFailedPreview] = useState<string>();
  const preview = pickPreviewVariant(image.previews, size * devicePixelRatio)?.url;
  const address = preview && preview !== failedPreview ? preview : (image.url ?? preview);
  const picture = useMediaObjectUrl(address, image.objectUrl);
  if (picture.isFailed && preview !== failedPreview) setFailedPreview(preview);
  return picture;
}
