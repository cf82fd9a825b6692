import { ApiStatusError } from "@/renderer/platform/api/api-errors";
import { type Credentials, withToken } from "@/renderer/platform/api/credentials";
import { abortError, withSignals } from "@/renderer/platform/async/abort";
import { createSharedRuns } from "@/renderer/platform/async/shared-run";
import { isMessagesMedia } from "./messages-media";

const DEFAULT_CACHE_BYTES = 64 * 1024 * 1024;
/** Addresses come from strangers, and must not reach this computer's files or the client's own. */
const LOADED_SCHEMES = ["https:", "http:", "data:"];

type LoadedMedia = Readonly<{ blob: Blob; objectUrl: string }>;

/** Loads pictures and clips that need the account's token, which an `img` can't send, and keeps the latest. */
export type MediaLoader = Readonly<{
  load(url: string, signal: AbortSignal): Promise<LoadedMedia>;
  peek(url: string): LoadedMedia | undefined;
  /** For what this computer has uploaded, so that it shows at once, and without the network. */
  remember(url: string, blob: Blob): void;
  /** Drops an entry that didn't decode, unless a newer one has taken its place. Tells whether it did. */
  discard(url: string, objectUrl: string): boolean;
  dispose(): void;
}>;

type Needs = Credentials &
  Readonly<{
    apiOrigin: string;
    cacheBytes?: number;
    /** For addresses that no network knows. */
    readOwn?(address: URL, signal: AbortSignal): Promise<Blob> | undefined;
    fetch?: typeof fetch;
    objectUrls?: Pick<typeof URL, "createObjectURL" | "revokeObjectURL">;
  }>;

export function createMediaLoader(needs: Needs): MediaLoader {
  const { apiOrigin, cacheBytes = DEFAULT_CACHE_BYTES, objectUrls = URL } = needs;
  /** The least recently used comes first. */
  const cache = new Map<string, LoadedMedia>();
  const share = createSharedRuns<LoadedMedia>();
  const lifetime = new AbortController();
  let cachedBytes = 0;
  const keyOf = (url: string) => (URL.canParse(url, apiOrigin) ? new URL(url, apiOrigin).href : url);

  return {
    async load(url, signal) {
      signal.throwIfAborted();
      lifetime.signal.throwIfAborted();
      const key = keyOf(url);
      const cached = cache.get(key);
      if (!cached) return share(key, (wanted) => fetchAndKeep(key, wanted), signal);
      cache.delete(key);
      cache.set(key, cached);
      return cached;
    },
    peek: (url) => cache.get(keyOf(url)),
    remember(url, blob) {
      if (!lifetime.signal.aborted && !cache.has(keyOf(url))) keep(keyOf(url), blob);
    },
    discard(url, objectUrl) {
      const isHeld = cache.get(keyOf(url))?.objectUrl === objectUrl;
      if (isHeld) drop(keyOf(url));
      return isHeld;
    },
    dispose() {
      lifetime.abort(abortError("The media loader is disposed"));
      for (const key of cache.keys()) drop(key);
    },
  };

  function fetchAndKeep(key: string, wanted: AbortSignal): Promise<LoadedMedia> {
    return withSignals([wanted, lifetime.signal], async (signal) => {
      const blob = await download(new URL(key), signal);
      signal.throwIfAborted();
      return keep(key, blob);
    });
  }

  async function download(url: URL, signal: AbortSignal): Promise<Blob> {
    const own = needs.readOwn?.(url, signal);
    if (own) return own;
    const isOwn = isMessagesMedia(url.href);
    if (!isOwn && !LOADED_SCHEMES.includes(url.protocol))
      throw new Error(`Media doesn't load from ${url.protocol}`);
    const credentials = isOwn ? "same-origin" : "omit";
    const read = async (token?: string) => {
      const headers = token ? { Authorization: `Bearer ${token}` } : undefined;
      const response = await (needs.fetch ?? fetch)(url, { headers, credentials, signal });
      if (!response.ok) throw new ApiStatusError(response.status);
      return response.blob();
    };
    return url.origin === apiOrigin ? withToken(needs, signal, read) : read();
  }

  function keep(key: string, blob: Blob): LoadedMedia {
    // What was sent from here gets another address meanwhile, and would be decoded again.
    const known = [...cache.values()].find((media) => media.blob === blob);
    if (known) {
      cache.set(key, known);
      return known;
    }
    cachedBytes += blob.size;
    for (const oldest of cache.keys()) {
      if (cachedBytes <= cacheBytes) break;
      drop(oldest);
    }
    const media = { blob, objectUrl: objectUrls.createObjectURL(blob) };
    cache.set(key, media);
    return media;
  }

  function drop(key: string): void {
    const media = cache.get(key);
    if (!media) return;
    cache.delete(key);
    if ([...cache.values()].includes(media)) return;
    cachedBytes -= media.blob.size;
    objectUrls.revokeObjectURL(media.objectUrl);
  }
}
