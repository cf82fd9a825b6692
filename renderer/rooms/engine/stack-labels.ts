/** A name, in the room's CSS pixels: the middle of its lower edge where it would stand, and how high it finds room. */
export type StackedLabel = { x: number; y: number; width: number; hasReaction: boolean; placedY: number };

const HEIGHT = 24;
/** A reaction stands on its name. */
const REACTION_HEIGHT = 28;

/** Lifts labels that would cover each other. The lowest stay where they are. Reorders the list. */
export function stackLabels(labels: StackedLabel[]): void {
  labels.sort(fromBelow);
  for (let index = 0; index < labels.length; index++) {
    const label = labels[index] as StackedLabel;
    label.placedY = label.y;
    // Each lift may meet another label, but none of them twice.
    for (let tries = 0; tries < index; tries++) {
      const other = findCovered(labels, index, label);
      if (!other) break;
      label.placedY = topOf(other);
    }
  }
}

const fromBelow = (a: StackedLabel, b: StackedLabel): number => b.y - a.y;

const topOf = ({ placedY, hasReaction }: StackedLabel): number =>
  placedY - HEIGHT - (hasReaction ? REACTION_HEIGHT : 0);

/** Among the labels before `end`. */
function findCovered(
  labels: readonly StackedLabel[],
  end: number,
  label: StackedLabel,
): StackedLabel | undefined {
  for (let index = 0; index < end; index++) {
    const other = labels[index] as StackedLabel;
    const isBeside = Math.abs(other.x - label.x) >= (other.width + label.width) / 2;
    if (!isBeside && topOf(other) < label.placedY && topOf(label) < other.placedY) return other;
  }
  return undefined;
}
