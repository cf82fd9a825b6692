/** A name over a car, in the room's CSS pixels: where it would stand, and where it finds room. */
export type StackedLabel = { x: number; y: number; placedY: number };

const WIDTH = 92;
const HEIGHT = 24;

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
      label.placedY = other.placedY - HEIGHT;
    }
  }
}

const fromBelow = (a: StackedLabel, b: StackedLabel): number => b.y - a.y;

/** Among the labels before `end`. */
function findCovered(
  labels: readonly StackedLabel[],
  end: number,
  label: StackedLabel,
): StackedLabel | undefined {
  for (let index = 0; index < end; index++) {
    const other = labels[index] as StackedLabel;
    if (Math.abs(other.x - label.x) < WIDTH && Math.abs(other.placedY - label.placedY) < HEIGHT) return other;
  }
  return undefined;
}
