import type { GalleryItem } from "./gallery-request";
import { isDrawableMimeType, isVideoMimeType } from "./media-kinds";
import { pickPreviewVariant } from "./media-metrics";
import { type MediaObjectUrl, useMediaObjectUrl } from "./use-media-object-url";

/** An item's whole picture. Nothing loads for a video. */
export function useGalleryPicture(item: GalleryItem | undefined): MediaObjectUrl {
  return useMediaObjectUrl(item && wholePictureAddress(item), item?.objectUrl);
}

/** The original, unless the page can't draw its kind. */
export function wholePictureAddress({ url, previews, mimeType }: GalleryItem): string | undefined {
  if (isVideoMimeType(mimeType)) return undefined;
  const largestPreview = pickPreviewVariant(previews, Number.POSITIVE_INFINITY)?.url;
  return isDrawableMimeType(mimeType) ? (url ?? largestPreview) : (largestPreview ?? url);
}
