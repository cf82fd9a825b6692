import { createLogger } from "@/packages/log/logger";
import { abortError, delay, onAbort } from "@/renderer/platform/async/abort";
import type { GifCatalog, GifPage, GifResult } from "@/renderer/platform/media/gif-catalog";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";

const MAX_TERMS = 4;
const MAX_TERM_CHARACTERS = 50;

type GifSearchSnapshot = Readonly<{
  /** As typed. */
  query: string;
  phase: "loading" | "ready" | "empty" | "failed";
  gifs: readonly GifResult[];
  /** Searches that suit the conversation. */
  terms: readonly string[];
  awaitsTerms: boolean;
  showsChips: boolean;
  /** The position of a term. Nothing while the person's own search is shown. */
  chip: number | "trending" | undefined;
}>;

export type GifSearch = Observable<GifSearchSnapshot> &
  Readonly<{
    /** Returns the end of it. */
    start(): () => void;
    setQuery(text: string): void;
    selectTerm(position: number): void;
    selectTrending(): void;
    /** For whoever comes near the end of the GIFs, however often. */
    loadMore(): Promise<void>;
    retry(): void;
  }>;

type Options = Readonly<{
  catalog: GifCatalog;
  suggestions?(signal: AbortSignal): Promise<readonly string[]>;
  pageSize?: number;
  debounceMs?: number;
  /** How long the suggestions may keep the first GIFs waiting. */
  suggestionWaitMs?: number;
}>;

/** What is shown in place of the results of a search. No search has this term. */
const TRENDING = "";

/** A term from when it is shown until another one is. */
type View = { term: string; ending: AbortController; lastPage?: GifPage; isLoadingMore?: boolean };

const log = createLogger("gifs");

/** What the GIF panel shows, and its rules. */
export function createGifSearch({
  catalog,
  suggestions,
  pageSize = 25,
  debounceMs = 300,
  suggestionWaitMs = 2_500,
}: Options): GifSearch {
  /** Of the chips, which people switch between. */
  const firstPages = new Map<string, GifPage>();
  let view: View | undefined;
  let chipTerm = TRENDING;
  const state = createObservableValue<GifSearchSnapshot>({
    query: "",
    phase: "loading",
    gifs: [],
    terms: [],
    awaitsTerms: suggestions !== undefined,
    showsChips: suggestions !== undefined,
    chip: undefined,
  });

  return {
    getSnapshot: state.getSnapshot,
    subscribe: state.subscribe,
    start() {
      const ending = new AbortController();
      if (suggestions) void startWithTerms(suggestions, ending.signal);
      else show(TRENDING);
      return () => {
        ending.abort(abortError());
        view?.ending.abort(abortError());
      };
    },
    setQuery(query) {
      const typed = query.trim().slice(0, MAX_TERM_CHARACTERS);
      const term = typed || chipTerm;
      if (term === view?.term) change({ query });
      else show(term, { query }, typed ? debounceMs : 0);
    },
    selectTerm(position) {
      const term = state.getSnapshot().terms[position];
      if (term !== undefined) selectChip(term);
    },
    selectTrending: () => selectChip(TRENDING),
    loadMore,
    retry: () => view && show(view.term),
  };

  async function startWithTerms(load: NonNullable<typeof suggestions>, signal: AbortSignal): Promise<void> {
    const viewAtStart = view;
    const waiting = setTimeout(() => view === viewAtStart && show(TRENDING), suggestionWaitMs);
    onAbort(signal, () => clearTimeout(waiting));
    const terms = await readTerms(load, signal);
    if (signal.aborted) return;
    clearTimeout(waiting);

    // One press sends a GIF, so those that show stay, and where they are.
    const hasGifs = state.getSnapshot().phase === "ready";
    const isTrending = view?.term === TRENDING;
    const changes = { terms, awaitsTerms: false, showsChips: terms.length > 0 || hasGifs };
    if (!isTrending || !hasGifs) chipTerm = terms[0] ?? TRENDING;
    if (view === viewAtStart || (isTrending && chipTerm !== TRENDING)) show(chipTerm, changes);
    else change(changes);
  }

  function selectChip(term: string): void {
    chipTerm = term;
    if (term === view?.term) change({ query: "" });
    else show(term, { query: "" });
  }

  /** Until the wait is over, the GIFs of before stay. */
  function show(term: string, changes: Partial<GifSearchSnapshot> = {}, waitMs = 0): void {
    view?.ending.abort(abortError());
    view = { term, ending: new AbortController() };
    const known = firstPages.get(term);
    if (known) showFirstPage(view, known, changes);
    else {
      change(waitMs ? changes : { ...changes, phase: "loading" });
      void loadFirstPage(view, waitMs);
    }
  }

  async function loadFirstPage(own: View, waitMs: number): Promise<void> {
    const { signal } = own.ending;
    try {
      if (waitMs) {
        await delay(waitMs, signal);
        change({ phase: "loading" });
      }
      const page = await loadPage(own, 0);
      signal.throwIfAborted();
      if (own.term === TRENDING || state.getSnapshot().terms.includes(own.term))
        firstPages.set(own.term, page);
      showFirstPage(own, page);
    } catch (error) {
      if (signal.aborted) return;
      log.warning("Loading GIFs failed", { error });
      change({ phase: "failed" });
    }
  }

  function showFirstPage(own: View, page: GifPage, changes: Partial<GifSearchSnapshot> = {}): void {
    own.lastPage = page;
    const gifs = withNew([], page.gifs);
    change({ ...changes, gifs, phase: gifs.length > 0 ? "ready" : "empty" });
  }

  async function loadMore(): Promise<void> {
    const own = view;
    if (!own?.lastPage?.hasMore || own.isLoadingMore) return;
    const { signal } = own.ending;
    own.isLoadingMore = true;
    try {
      const page = await loadPage(own, own.lastPage.nextOffset);
      signal.throwIfAborted();
      own.lastPage = page;
      change({ gifs: withNew(state.getSnapshot().gifs, page.gifs) });
    } catch (error) {
      if (!signal.aborted) log.warning("Loading more GIFs failed", { error });
    } finally {
      own.isLoadingMore = false;
    }
  }

  function loadPage({ term, ending: { signal } }: View, offset: number): Promise<GifPage> {
    return term === TRENDING
      ? catalog.trending(offset, pageSize, signal)
      : catalog.search(term, offset, pageSize, signal);
  }

  function change(changes: Partial<GifSearchSnapshot>): void {
    const next = { ...state.getSnapshot(), ...changes };
    const chip = chipTerm === TRENDING ? "trending" : next.terms.indexOf(chipTerm);
    state.set({ ...next, chip: view?.term === chipTerm ? chip : undefined });
  }
}

async function readTerms(
  load: NonNullable<Options["suggestions"]>,
  signal: AbortSignal,
): Promise<readonly string[]> {
  try {
    const terms = (await load(signal)).map((term) => term.trim().slice(0, MAX_TERM_CHARACTERS).toLowerCase());
    return [...new Set(terms.filter(Boolean))].slice(0, MAX_TERMS);
  } catch (error) {
    if (!signal.aborted) log.warning("Fetching GIF suggestions failed", { error });
    return [];
  }
}

/** Pages of a catalogue that changes meanwhile overlap. The list stays the same when nothing is new. */
function withNew(shown: readonly GifResult[], more: readonly GifResult[]): readonly GifResult[] {
  const known = new Set(shown.map(({ id }) => id));
  const added = more.filter(({ id }) => !known.has(id) && known.add(id));
  return added.length > 0 ? [...shown, ...added] : shown;
}
