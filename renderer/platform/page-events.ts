import { BEFORE_QUIT_EVENT, type EndOfPage, FINISH_EVENT } from "@/packages/desktop-contract/before-quit";
import { CAPTURE_KEYS_EVENT } from "@/packages/desktop-contract/capture-keys";
import type { Subscribable } from "./state/emitter";
import type { Observable } from "./state/observable";

/** The system's word on the network. It can be wrong either way, but its change is a good moment to try again. */
export const networkStatus: Observable<boolean> = {
  getSnapshot: () => navigator.onLine,
  subscribe: windowEvents("online", "offline").subscribe,
};

export function windowEvents(...types: (keyof WindowEventMap)[]): Subscribable {
  return eventsOf(() => window, types);
}

export function documentEvents(...types: (keyof DocumentEventMap)[]): Subscribable {
  return eventsOf(() => document, types);
}

function eventsOf(target: () => EventTarget, types: readonly string[]): Subscribable {
  return {
    subscribe(listener) {
      const listening = new AbortController();
      const { signal } = listening;
      for (const type of types) target().addEventListener(type, () => listener(), { signal });
      return () => listening.abort();
    },
  };
}

/** The page goes out of sight or is closed. Either may be the last thing that it hears. */
export const pageHide: Subscribable = {
  subscribe(listener) {
    const listening = new AbortController();
    const { signal } = listening;
    window.addEventListener("pagehide", () => listener(), { signal });
    document.addEventListener("visibilitychange", () => document.hidden && listener(), { signal });
    return () => listening.abort();
  },
};

/** Whatever ends the page in an orderly way waits for `save`: the client's quit, and a reload that the client asks for. */
export function saveBeforeQuit(save: () => Promise<unknown>, signal: AbortSignal): void {
  joinWork(BEFORE_QUIT_EVENT, save, signal);
}

/**
 * The client's quit waits for `finish` too, though not for long, and a reload from the menu for a moment. Where that fails or
 * goes on, the next page says so. What that page can go on with is to end at `until`.
 */
export function finishBeforeQuit(finish: (until?: number) => Promise<unknown>, signal: AbortSignal): void {
  joinWork(FINISH_EVENT, finish, signal);
}

function joinWork(type: string, work: (until?: number) => Promise<unknown>, signal: AbortSignal): void {
  const join = (event: Event) => {
    const { detail } = event as CustomEvent<EndOfPage>;
    detail.work.push(work(detail.until));
  };
  window.addEventListener(type, join, { signal });
}

/** Reloads the page when all that was written in it is stored. */
export async function saveAndReload(): Promise<void> {
  const detail: EndOfPage = { work: [] };
  window.dispatchEvent(new CustomEvent(BEFORE_QUIT_EVENT, { detail }));
  await Promise.allSettled(detail.work);
  location.reload();
}

/** While this window is in front, the chord that opens quick capture goes to `listener` instead. */
export function takeCaptureKeys(listener: (chord: string) => void): () => void {
  const take = (event: Event) => {
    event.preventDefault();
    listener((event as CustomEvent<string>).detail);
  };
  window.addEventListener(CAPTURE_KEYS_EVENT, take);
  return () => window.removeEventListener(CAPTURE_KEYS_EVENT, take);
}
