import { createEmitter } from "@/renderer/platform/state/emitter";

export type PageReturnTracker = Readonly<{
  subscribe(listener: () => void): () => void;
  /** Rises whenever a follow-up may be due. */
  getVersion(): number;
  /** A page was opened elsewhere for what has this key. `reference` names it in the follow-up. */
  opened(key: string, reference: string): void;
  /** A follow-up is still to come. */
  isAwaited(key: string): boolean;
  /** The follow-up that is due, for the first who asks. */
  claim(key: string): PageReturnClaim | undefined;
}>;

export type PageReturnClaim = Readonly<{
  reference: string;
  /** After a failure it is due again with the next return. */
  settle(success: boolean): void;
}>;

type OpenedPage = { readonly reference: string; hasLeft: boolean; isDue: boolean; isChecking: boolean };

/** Remembers what was opened outside the app, and tells when the person is back from it. */
export function createPageReturnTracker(signal: AbortSignal, page: Window = window): PageReturnTracker {
  const pages = new Map<string, OpenedPage>();
  const changes = createEmitter();
  let version = 0;

  function notify(): void {
    version += 1;
    changes.emit();
  }

  function leave(): void {
    for (const opened of pages.values()) opened.hasLeft = true;
  }

  function comeBack(): void {
    for (const opened of pages.values()) if (opened.hasLeft) opened.isDue = true;
    if ([...pages.values()].some(({ isDue }) => isDue)) notify();
  }

  function watch(): void {
    page.addEventListener("blur", leave);
    page.addEventListener("focus", comeBack);
  }

  function unwatch(): void {
    page.removeEventListener("blur", leave);
    page.removeEventListener("focus", comeBack);
  }

  signal.addEventListener(
    "abort",
    () => {
      unwatch();
      pages.clear();
    },
    { once: true },
  );

  return {
    subscribe: changes.subscribe,
    getVersion: () => version,
    opened(key, reference) {
      if (signal.aborted) return;
      if (pages.size === 0) watch();
      // The browser may have come to the front already.
      const hasLeft = !page.document.hasFocus();
      pages.set(key, { reference, hasLeft, isDue: false, isChecking: false });
    },
    isAwaited: (key) => pages.has(key),
    claim(key) {
      const opened = pages.get(key);
      if (!opened?.isDue || opened.isChecking) return undefined;
      opened.isChecking = true;
      return {
        reference: opened.reference,
        settle(success) {
          opened.isChecking = false;
          if (!success) {
            opened.isDue = false;
            return;
          }
          // The same page may have been opened again meanwhile.
          if (pages.get(key) !== opened) return;
          pages.delete(key);
          if (pages.size === 0) unwatch();
          notify();
        },
      };
    },
  };
}
