import type { Picture } from "@/renderer/chat/model/attachment";
import type { MediaLoader } from "@/renderer/platform/media/media-loader";
import type { GalleryItem } from "./gallery-request";
import { isDrawableMimeType, isVideoMimeType } from "./media-kinds";
import { pickPreviewVariant } from "./media-metrics";
import { type MediaObjectUrl, useMediaObjectUrl } from "./use-media-object-url";

/** An item's whole picture. Nothing loads for a video. */
export function useGalleryPicture(item: GalleryItem | undefined): MediaObjectUrl {
  return useMediaObjectUrl(item && wholePicture(item)?.url, item?.objectUrl);
}

/** The original, unless the page can't draw its kind. Its size is 0 where the message doesn't tell it. */
export function wholePicture({
  url,
  previews,
  mimeType,
  width = 0,
  height = 0,
}: GalleryItem): Picture | undefined {
  if (isVideoMimeType(mimeType)) return undefined;
  const original = url ? { url, width, height } : undefined;
  const largestPreview = pickPreviewVariant(previews, Number.POSITIVE_INFINITY);
  return isDrawableMimeType(mimeType) ? (original ?? largestPreview) : (largestPreview ?? original);
}

export type StandIn = Readonly<{ objectUrl: string; inlineSize: string }>;

/** The largest preview that has been loaded, as wide as the whole picture will be on the gallery's stage. */
export function standInFor(item: GalleryItem, loader: MediaLoader): StandIn | undefined {
  const loaded = item.previews?.filter(({ url }) => loader.peek(url));
  const preview = pickPreviewVariant(loaded, Number.POSITIVE_INFINITY);
  const objectUrl = preview && loader.peek(preview.url)?.objectUrl;
  const whole = wholePicture(item);
  if (!objectUrl || !whole?.width || !whole.height) return undefined;
  const { width, height } = preview;
  // By the longer sides, since an original that lies on its side may have its size as it lies.
  const scale = Math.max(whole.width, whole.height) / Math.max(width, height);
  return { objectUrl, inlineSize: `min(${width * scale}px, 100cqi, ${(100 * width) / height}cqb)` };
}
