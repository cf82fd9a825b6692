import { motionTimingOf } from "@/renderer/design/foundation/motion/motion-timing-of";

/** Takes the entries from where a pointer left them to where they belong. */
export type DropGlides = Readonly<{
  /** Returns the end of it. */
  add(entry: HTMLElement): () => void;
  /** At the release, while the entries still stand where the drag put them. */
  remember(dragged: string): void;
  /** Once they are laid out anew. */
  play(): void;
  cancel(): void;
}>;

export function createDropGlides(): DropGlides {
  const entries = new Set<HTMLElement>();
  let released: readonly Readonly<{ entry: HTMLElement; top: number; zIndex: number }>[] = [];
  let running: readonly Animation[] = [];
  return {
    add(entry) {
      entries.add(entry);
      return () => void entries.delete(entry);
    },
    remember(dragged) {
      released = [...entries].map((entry) => ({
        entry,
        top: entry.getBoundingClientRect().top,
        zIndex: entry.dataset.id === dragged ? 1 : 0,
      }));
    },
    play() {
      // All are measured before any moves, which keeps it to one layout.
      const moves = released
        .map(({ entry, top, zIndex }) => ({ entry, zIndex, offset: top - entry.getBoundingClientRect().top }))
        .filter(({ offset }) => offset !== 0);
      released = [];
      const timing = moves[0] && motionTimingOf(moves[0].entry);
      if (!timing?.duration) return;
      running = moves.map(({ entry, offset, zIndex }) =>
        entry.animate({ transform: [`translateY(${offset}px)`, "none"], zIndex: [zIndex, zIndex] }, timing),
      );
    },
    cancel() {
      for (const glide of running) glide.cancel();
    },
  };
}
