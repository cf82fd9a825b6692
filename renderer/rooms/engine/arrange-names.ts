/** A name and the head that it belongs to, in the room's CSS pixels. */
export type PlacedName = {
  /** The middle of its lower edge where it would stand, right over the head. */
  x: number;
  y: number;
  width: number;
  /** The head's own middle, from which a name at the window's edge is pushed into view. */
  headX: number;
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
const FACE = { width: 0.7, top: 0.3 };
/** What a name may cover: more where it stands, and less to go back, or it would flicker while people sway. */
const SLACK_PX = { back: -6, kept: 10, next: 2 };

/** Puts each name by its head where it covers no other name and nobody's face. Reorders the list. */
export function arrangeNames(names: PlacedName[]): void {
  names.sort(byWeightFromBelow);
  for (const [index, name] of names.entries()) {
    const { lift: before = Number.NaN } = name;
    const lifts = [0, HEIGHT, -name.head - HEIGHT];
    // A head's height changes a little with every step of the camera.
    const kept = lifts.findIndex((lift) => Math.abs(lift - before) < HEIGHT / 2);
    const slackAt = (place: number) => SLACK_PX[place === kept ? "kept" : place < kept ? "back" : "next"];
    const find = (mayCoverFaces: boolean) =>
      lifts.find((lift, place) => isFree(names, index, lift, slackAt(place), mayCoverFaces));
    // Farther away, it would name somebody else.
    name.lift = find(false) ?? (name.weight > 0 ? (find(true) ?? 0) : undefined);
  }
}

const byWeightFromBelow = (a: PlacedName, b: PlacedName): number =>
  b.weight - a.weight || precedence(b) - precedence(a);

/** Whoever has a place goes first, or neighbours at one height would take it from each other in turn. */
const precedence = ({ y, lift = 1000 }: PlacedName): number => y - Math.abs(lift);

const heightOf = ({ hasReaction }: PlacedName): number => HEIGHT + (hasReaction ? REACTION_HEIGHT : 0);

/** Whether a name would cover no name that has its place there, and no face, by more than `slack`. */
function isFree(
  names: readonly PlacedName[],
  index: number,
  lift: number,
  slack: number,
  mayCoverFaces: boolean,
): boolean {
  const name = names[index] as PlacedName;
  const bottom = name.y - lift - slack;
  const top = name.y - lift - heightOf(name) + slack;
  const covers = (x: number, width: number, upper: number, lower: number) =>
    Math.abs(x - name.x) + slack < (name.width + width) / 2 && upper < bottom && top < lower;
  return !names.some((other, at) => {
    if (at === index) return false;
    const { x, y, width, headX, head, lift: otherLift } = other;
    if (!mayCoverFaces && covers(headX, head * FACE.width, y + head * FACE.top, y + head)) return true;
    if (at > index || otherLift === undefined) return false;
    return covers(x, width, y - otherLift - heightOf(other), y - otherLift);
  });
}
