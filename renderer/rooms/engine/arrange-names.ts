/** A name and the head that it belongs to, in the room's CSS pixels. */
export type PlacedName = {
  /** The middle of its lower edge where it would stand, right over the head. */
  x: number;
  y: number;
  width: number;
  /** How far the head reaches beneath `y`. */
  head: number;
  hasReaction: boolean;
  /** The more, the sooner it finds its place. With 0 it is left out where there is none. */
  weight: number;
  /** How far over `y` it has found room: less than 0 under the head. */
  lift: number | undefined;
};

const HEIGHT = 24;
/** A reaction stands on its name. */
const REACTION_HEIGHT = 28;
/** A face is narrower than the head with its hair, hat or helmet, and begins beneath them. */
const FACE = { width: 0.7, top: 0.2 };
/** What a name may cover: more where it stands already, or names would flicker while people sway. */
const SLACK_PX = { new: 2, kept: 6 };

/** Puts each name by its head where it covers no other name and nobody's face. Reorders the list. */
export function arrangeNames(names: PlacedName[]): void {
  names.sort(byWeightFromBelow);
  for (let index = 0; index < names.length; index++) {
    const name = names[index] as PlacedName;
    const isFree = (lift: number) =>
      topOfCovered(names, index, lift, name.lift === lift ? SLACK_PX.kept : SLACK_PX.new) === undefined;
    const underHead = -name.head - HEIGHT;
    if (isFree(0)) name.lift = 0;
    else if (isFree(HEIGHT)) name.lift = HEIGHT;
    else if (isFree(underHead)) name.lift = underHead;
    else name.lift = name.weight > 0 ? liftOverAll(names, index) : undefined;
  }
}

const byWeightFromBelow = (a: PlacedName, b: PlacedName): number => b.weight - a.weight || b.y - a.y;

const heightOf = ({ hasReaction }: PlacedName): number => HEIGHT + (hasReaction ? REACTION_HEIGHT : 0);

function liftOverAll(names: readonly PlacedName[], index: number): number {
  const { y } = names[index] as PlacedName;
  let lift = 0;
  // Each step may meet another name or face, but none of them twice.
  for (let tries = 0; tries < 2 * names.length; tries++) {
    const top = topOfCovered(names, index, lift, SLACK_PX.new);
    if (top === undefined) break;
    lift = y - top;
  }
  return lift;
}

/** The upper edge of a face, or of a name that has its place, which this one would cover there by more than `slack`. */
function topOfCovered(
  names: readonly PlacedName[],
  index: number,
  lift: number,
  slack: number,
): number | undefined {
  const name = names[index] as PlacedName;
  const bottom = name.y - lift - slack;
  const top = name.y - lift - heightOf(name) + slack;
  for (const [at, other] of names.entries()) {
    if (at === index) continue;
    const apart = Math.abs(other.x - name.x) + slack;
    const face = other.y + other.head * FACE.top;
    if (apart < (name.width + other.head * FACE.width) / 2 && face < bottom && top < other.y + other.head)
      return face;
    if (at > index || other.lift === undefined || apart >= (name.width + other.width) / 2) continue;
    const lower = other.y - other.lift;
    if (lower - heightOf(other) < bottom && top < lower) return lower - heightOf(other);
  }
  return undefined;
}
