import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import type { RowGeometry, RowMoves } from "./row-geometry";
import { type DrawnRows, drawRows, moveRange, NO_RANGE, type RowRange } from "./row-window";

/** Which rows are in the document: a range around the view, and those that are held wherever they are. */
export type DrawnWindow = Observable<DrawnRows> &
  Readonly<{
    range(): RowRange;
    /** Tells it that the geometry's rows have changed places. */
    move(moves: RowMoves): void;
    draw(range: RowRange): void;
    /**
     * Keeps rows that are drawn from being taken away: those with these keys and all between them, until the same
     * reason names others.
     */
    hold(reason: "focus" | "selection", keys: readonly string[]): void;
    /** Keeps this drawn row. Returns the end of it. */
    holdRow(key: string): () => void;
  }>;

export function createDrawnWindow(geometry: RowGeometry): DrawnWindow {
  const drawn = createObservableValue<DrawnRows>({ items: [], rest: 0 });
  const holds = new Map<string | symbol, readonly string[]>();
  let range = NO_RANGE;
  /** The drawn rows' indexes by key, in reading order. */
  let indexes = new Map<string, number>();

  function heldIndexes(): number[] {
    return [...holds.values()].flatMap((keys) => {
      const ends = keys.flatMap((key) => indexes.get(key) ?? []);
      const [first, last] = [Math.min(...ends), Math.max(...ends)];
      return [...indexes.values()].filter((index) => index >= first && index <= last);
    });
  }

  /** A text that keeps up word by word is cheaper than all that it has gained at once, when the reader comes back. */
  function streamingIndexes(): number[] {
    return [...indexes.values()].filter((index) => {
      const row = geometry.rows()[index];
      return row?.kind === "text" && row.isStreaming;
    });
  }

  return {
    getSnapshot: drawn.getSnapshot,
    subscribe: drawn.subscribe,
    range: () => range,
    move(moves) {
      range = moveRange(range, moves);
      const moved = [...indexes].map(([key, index]) => [key, moves(index)] as const);
      indexes = new Map(moved.filter(([, index]) => index >= 0));
    },
    draw(next) {
      range = next;
      const rows = drawRows(geometry, range, [...heldIndexes(), ...streamingIndexes()], drawn.getSnapshot());
      indexes = new Map(rows.items.map(({ row, index }) => [row.key, index]));
      drawn.set(rows);
    },
    hold(reason, keys) {
      holds.set(reason, keys);
    },
    holdRow(key) {
      const reason = Symbol(key);
      holds.set(reason, [key]);
      return () => void holds.delete(reason);
    },
  };
}
