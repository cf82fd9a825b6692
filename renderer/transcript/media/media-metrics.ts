import type { Picture } from "@/renderer/chat/model/attachment";

/** In pixels, but for `tiles`. */
export const MEDIA_STRIP_LIMITS = { tiles: 3, tileHeight: 192, width: 560, gap: 6 } as const;

/** The shape of a tile. It comes from the message alone, so nothing moves when the picture arrives. */
export function mediaAspectRatio({ width, height }: Readonly<{ width?: number; height?: number }>): number {
  return width && height ? Math.min(Math.max(width / height, 0.4), 2.5) : 1;
}

/** How long a picture is that covers a tile of this height, which shows only a part of a very long one. */
export function coveringSide(image: Readonly<{ width?: number; height?: number }>, tileHeight: number) {
  const [width, height] = [image.width || 1, image.height || 1];
  const scale = Math.max((tileHeight * mediaAspectRatio(image)) / width, tileHeight / height);
  return Math.max(width, height) * scale;
}

/** The smallest whose longer side has that many pixels, or else the largest. */
export function pickPreviewVariant(
  previews: readonly Picture[] | undefined,
  pixels: number,
): Picture | undefined {
  const side = ({ width, height }: Picture) => Math.max(width, height);
  const ascending = previews?.toSorted((one, other) => side(one) - side(other)) ?? [];
  return ascending.find((preview) => side(preview) >= pixels) ?? ascending.at(-1);
}
