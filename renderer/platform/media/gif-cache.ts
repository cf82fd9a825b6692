import { abortError, delay, untilAborted } from "@/renderer/platform/async/abort";
import { dropOldest } from "@/renderer/platform/state/drop-oldest";

const GATHER_MS = 50;
const MAX_IDS_A_CALL = 100;
const KEPT_GIFS = 1000;

export type GifReference = Readonly<{ provider: string; id: string }>;
export type GifClip = Readonly<{ video: string; still?: string }>;
export type GifState = Readonly<{ status: "ready"; clip: GifClip } | { status: "unavailable" }>;

export type GifLookup = Readonly<{
  provider: string;
  /** By id, without those that the catalogue doesn't know. */
  lookUp(ids: readonly string[], signal: AbortSignal): Promise<ReadonlyMap<string, GifClip>>;
}>;

/** A message names its GIF only by id. This finds the clips, for a screenful of messages in one call. */
export type GifCache = Readonly<{
  peek(gif: GifReference): GifState | undefined;
  resolve(gif: GifReference, signal: AbortSignal): Promise<GifState>;
  /** For a GIF that was just picked, whose clip is known. */
  prime(gif: GifReference, clip: GifClip): void;
  dispose(): void;
}>;

const UNAVAILABLE: GifState = { status: "unavailable" };

type Batch = { ids: string[]; clips: Promise<ReadonlyMap<string, GifClip>> };

export function createGifCache({ catalogs }: Readonly<{ catalogs: readonly GifLookup[] }>): GifCache {
  const lifetime = new AbortController();
  /** The least recently used comes first. */
  const states = new Map<string, GifState>();
  const asked = new Map<string, Promise<GifState>>();
  const gathering = new Map<GifLookup, Batch>();
  const catalogOf = (gif: GifReference) => catalogs.find(({ provider }) => provider === gif.provider);

  return {
    peek: (gif) => states.get(keyOf(gif)) ?? (catalogOf(gif) ? undefined : UNAVAILABLE),
    async resolve(gif, signal) {
      signal.throwIfAborted();
      const known = states.get(keyOf(gif));
      if (known) return keep(gif, known);
      const catalog = catalogOf(gif);
      return catalog ? untilAborted(asked.get(keyOf(gif)) ?? ask(catalog, gif), signal) : UNAVAILABLE;
    },
    prime: (gif, clip) => void keep(gif, { status: "ready", clip }),
    dispose() {
      lifetime.abort(abortError());
      states.clear();
    },
  };

  function ask(catalog: GifLookup, gif: GifReference): Promise<GifState> {
    const open = gathering.get(catalog);
    const batch = open && open.ids.length < MAX_IDS_A_CALL ? open : gather(catalog);
    batch.ids.push(gif.id);
    const state = batch.clips
      .then((clips) => {
        const clip = clips.get(gif.id);
        return keep(gif, clip ? { status: "ready", clip } : UNAVAILABLE);
      })
      .finally(() => asked.delete(keyOf(gif)));
    asked.set(keyOf(gif), state);
    return state;
  }

  function gather(catalog: GifLookup): Batch {
    const batch: Batch = {
      ids: [],
      clips: delay(GATHER_MS, lifetime.signal).then(() => {
        if (gathering.get(catalog) === batch) gathering.delete(catalog);
        return catalog.lookUp(batch.ids, lifetime.signal);
      }),
    };
    gathering.set(catalog, batch);
    return batch;
  }

  function keep(gif: GifReference, state: GifState): GifState {
    states.delete(keyOf(gif));
    states.set(keyOf(gif), state);
    dropOldest(states, KEPT_GIFS);
    return state;
  }
}

function keyOf({ provider, id }: GifReference): string {
  return `${provider}:${id}`;
}
