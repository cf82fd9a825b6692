import { glideOffsetOf, LEAST_MOVE_PX, rowMovesIn } from "./row-moves";

type Place = Readonly<{ cell: HTMLElement; top: number; isInView: boolean; isNear: boolean }>;
type Glide = Readonly<{ cell: HTMLElement; from: number; to: number; distance: number }>;

/**
 * Notes where the list's cells are drawn, just before their order changes. What it returns takes them from there to
 * their new places. Both are measured on the screen, so a row that scrolling has kept in place doesn't move, one
 * that is under way goes on from where it is, and one that got a new element in another section is still itself.
 */
export function prepareListMotion(scroller: HTMLElement, stage: HTMLElement): (() => void) | undefined {
  const moves = rowMovesIn(scroller);
  if (!moves) return undefined;
  const before = placesIn(scroller);

  return () => {
    const after = placesIn(scroller);
    const { top: stageTop, width } = stage.getBoundingClientRect();
    const glides: Glide[] = [];
    const arrivals: HTMLElement[] = [];
    for (const [key, { cell, top, isInView, isNear }] of after) {
      const was = before.get(key);
      if (!was?.isNear) {
        if (isInView) arrivals.push(cell);
      } else if (isNear && Math.abs(was.top - top) >= LEAST_MOVE_PX) {
        const to = top - glideOffsetOf(cell);
        glides.push({ cell, from: was.top, to, distance: was.top - to });
      }
    }

    for (const glide of glides) {
      const covers = glides.some((other) => passes(glide, other));
      moves.glide(glide.cell, glide.distance, covers);
    }
    for (const cell of arrivals) moves.arrive(cell);
    for (const [key, { cell, top, isInView }] of before) {
      if (isInView && !after.get(key)?.isNear)
        moves.depart(cell, stage, { top: top - stageTop, left: 0, width });
    }
  };
}

/** From farther than a screen away, a glide would be a flash. Such a row fades instead. */
function placesIn(scroller: HTMLElement): ReadonlyMap<string, Place> {
  const view = scroller.getBoundingClientRect();
  const places = new Map<string, Place>();
  for (const cell of scroller.querySelectorAll<HTMLElement>("[data-cell]")) {
    const { top, bottom } = cell.getBoundingClientRect();
    const beyond = Math.max(view.top - bottom, top - view.bottom);
    // By its middle, which stays while an arriving row grows.
    const unscaledTop = (top + bottom - cell.offsetHeight) / 2;
    places.set(cell.dataset.cell ?? "", {
      cell,
      top: unscaledTop,
      isInView: beyond < 0,
      isNear: beyond < view.height,
    });
  }
  return places;
}

function passes(one: Glide, other: Glide): boolean {
  const cross = one.from < other.from !== one.to < other.to;
  return cross && Math.abs(one.distance) >= Math.abs(other.distance);
}
