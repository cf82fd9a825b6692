/*
 * Hands the media loader and the GIF cache down the tree; a missing loader is an error in
 * useMediaLoader, whereas the cache may be left out.
 */
import { createContext, use } from "react";
import type { GifCache } from "@/renderer/platform/media/gif-cache";
import type { MediaLoader } from "@/renderer/platform/media/media-loader";

export const MediaLoaderContext = createContext<MediaLoader | undefined>(undefined);

/** Without one, every GIF is unavailable. */
export const GifCacheContext = createContext<GifCache | undefined>(undefined);

export function useMediaLoader(): MediaLoader {
  const loader = use(MediaLoaderContext);
  if (!loader) throw new Error("Media loads inside a MediaLoaderContext.");
  return loader;
}
