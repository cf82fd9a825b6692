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
  let released: readonly Readonly<{ entry: HTMLElement; left: number; top: number; zIndex: number }>[] = [];
  let running: readonly Animation[] = [];
  return {
    add(entry) {
      entries.add(entry);
      return () => void entries.delete(entry);
    },
    remember(dragged) {
      released = [...entries].map((entry) => {
        const { left, top } = entry.getBoundingClientRect();
        return { entry, left, top, zIndex: entry.dataset.id === dragged ? 1 : 0 };
      });
    },
    play() {
      // All are measured before any moves, which keeps it to one layout.
      const moves = released
        .map(({ entry, left, top, zIndex }) => {
          const place = entry.getBoundingClientRect();
          return { entry, zIndex, x: left - place.left, y: top - place.top };
        })
        .filter(({ x, y }) => x !== 0 || y !== 0);
      released = [];
      const timing = moves[0] && motionTimingOf(moves[0].entry);
      if (!timing?.duration) return;
      running = moves.map(({ entry, x, y, zIndex }) =>
        entry.animate({ transform: [`translate(${x}px, ${y}px)`, "none"], zIndex: [zIndex, zIndex] }, timing),
      );
    },
    cancel() {
      for (const glide of running) glide.cancel();
    },
  };
}
