import type { RowRange, View } from "@/renderer/design/composites/layout/rows-in-view";
import type { NewIndexOf, RowGeometry } from "./row-geometry";

/** What the list keeps in place whatever changes around it. */
export type Place = Readonly<{ kind: "end" }> | Aim | Turn | Anchor;

/** A row on its way to a place in the clear part of the view. Once it stands there, it becomes the anchor. */
export type Aim = Readonly<{
  kind: "aim";
  index: number;
  align: Alignment;
  /** The end was followed until now, and is again once somebody looks and it is in view. */
  isHeld?: boolean;
  /** How far under the row's top lies what matters in it. Unknown while the row isn't drawn. */
  spotTop?(): number | undefined;
  /** How far under the header that belongs, whatever the alignment. */
  top?: number;
}>;

/** Where a page key leads: the view from which this row stands at `top`. Whatever is read there then becomes the anchor. */
export type Turn = Readonly<{ kind: "turn"; index: number; top: number }> & Pick<Aim, "isHeld">;

type Alignment = keyof typeof ALIGNMENTS;

/** A row whose top stays `top` pixels under the top of the view. */
export type Anchor = Readonly<{ kind: "anchor"; index: number; top: number }>;

/** The view's height, and how much of it the header and the dock cover. */
export type Frame = Readonly<{ height: number; insetTop: number; insetBottom: number }>;

export const END: Place = { kind: "end" };

const ALIGNMENTS = { start: 0, center: 0.5, end: 1 } as const;

/** How far under the top of the view the row belongs. One that is taller than the view shows its spot, or its beginning. */
export function wantedTop(place: Aim | Turn | Anchor, geometry: RowGeometry, frame: Frame): number {
  if (place.kind !== "aim") return place.top;
  if (place.top !== undefined) return frame.insetTop + place.top - (place.spotTop?.() ?? 0);
  const clear = frame.height - frame.insetTop - frame.insetBottom;
  const room = clear - geometry.heightOf(place.index);
  if (room >= 0) return frame.insetTop + room * ALIGNMENTS[place.align];
  return frame.insetTop + Math.max(room, Math.min(0, clear / 2 - (place.spotTop?.() ?? 0)));
}

/**
 * The row that the person reads: the first that begins in the upper half of the view, else the one that fills it.
 * Drawn rows come first, since the others are only estimated.
 */
export function anchorIn(geometry: RowGeometry, view: View, frame: Frame, drawn: RowRange): Anchor {
  const rows = geometry.rows();
  const anchor = (index: number): Anchor => ({
    kind: "anchor",
    index,
    top: geometry.topOf(index) - view.top,
  });
  const line = view.top + frame.insetTop;
  const crossing = geometry.indexAt(line);
  if (crossing < drawn.start && drawn.start <= geometry.indexAt(view.top + view.height))
    return anchor(drawn.start);
  // At the very top nothing can come from above, and an estimate mustn't carry the view away from there.
  if (crossing === 0 && drawn.start > 0) return anchor(0);

  const middle = geometry.indexAt((line + view.top + view.height - frame.insetBottom) / 2);
  for (let index = crossing; index <= middle; index++) {
    // An older page takes the separator and the name off the first message, so that one can't hold the view.
    const isSteady = !isDivider(rows[index]?.kind) && index > (isDivider(rows[0]?.kind) ? 1 : 0);
    if (isSteady && geometry.topOf(index) >= line) return anchor(index);
  }
  return anchor(middle);
}

/**
 * Prepares a place for a change of the rows. When its row goes, the nearest drawn one takes over where it stands,
 * and without any the list goes to its end.
 */
export function prepareMove(
  place: Place,
  geometry: RowGeometry,
  drawn: RowRange,
): (newIndexOf: NewIndexOf) => Place {
  if (place.kind === "end") return () => place;
  const heirs = [place];
  if (place.kind !== "aim") {
    const viewTop = geometry.topOf(place.index) - place.top;
    const add = (index: number) =>
      heirs.push({ kind: "anchor", index, top: geometry.topOf(index) - viewTop });
    for (let index = Math.max(place.index + 1, drawn.start); index < drawn.end; index++) add(index);
    for (let index = Math.min(place.index, drawn.end) - 1; index >= drawn.start; index--) add(index);
  }
  return (newIndexOf) => {
    const heir = heirs.find(({ index }) => newIndexOf(index) >= 0);
    return heir ? { ...heir, index: newIndexOf(heir.index) } : END;
  };
}

function isDivider(kind: string | undefined): boolean {
  return kind === "dateSeparator" || kind === "unreadDivider";
}
