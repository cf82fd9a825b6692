/*
 * Looks up a GIF's clip in the cache and keeps the state of that lookup. What the cache already
 * holds is there in the first render; otherwise an effect resolves it.
 */
import { use, useEffect, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { isAbortError } from "@/renderer/platform/async/abort";
import type { GifReference, GifState } from "@/renderer/platform/media/gif-cache";
import { GifCacheContext } from "./media-contexts";

const log = createLogger("gifs");

export type GifClipState = GifState | Readonly<{ status: "loading" | "failed" }>;

/**
 * Compared by identity, so another object with the same status would start no lookup.
 */
const LOADING: GifClipState = { status: "loading" };

/** Finds a GIF's clip. The caller is keyed by the GIF. */
export function useGifClip({ provider, id }: GifReference): Readonly<{ state: GifClipState; retry(): void }> {
  const cache = use(GifCacheContext);
  const [state, setState] = useState<GifClipState>(() =>
    cache ? (cache.peek({ provider, id }) ?? LOADING) : { status: "unavailable" },
  );

  useEffect(() => {
    if (state !== LOADING || !cache) return;
    const lookup = new AbortController();
    cache.resolve({ provider, id }, lookup.signal).then(setState, (error: unknown) => {
      // Comes from the cleanup below, when the tile goes or its inputs change, and is no failure
      // to show.
      if (isAbortError(error)) return;
      log.warning("Could not look a GIF up", { error });
      setState({ status: "failed" });
    });
    return () => lookup.abort();
  }, [cache, state, provider, id]);

  // Going back to `LOADING` is what makes the effect run again.
  return { state, retry: () => setState(LOADING) };
}
