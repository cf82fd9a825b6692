import { Vector3 } from "three";
import { smoothing } from "./easing";
import type { LabelPlacer } from "./place-labels";
import type { Room, RoomPerson } from "./room";
import { type StackedLabel, stackLabels } from "./stack-labels";

type NameLabel = StackedLabel & { readonly element: HTMLElement; lift: number };

const LIFT_RATE = 8;

/** Everybody's name over the drawing: where their person is, but in the picture and over no other name. */
export function createNameLabels(room: Pick<Room, "labelAt">, placer: LabelPlacer) {
  const known = new WeakMap<HTMLElement, NameLabel>();
  const shown: NameLabel[] = [];
  const point = new Vector3();
  let labels: ReadonlyMap<string, HTMLElement> = new Map();

  function labelOf(element: HTMLElement): NameLabel {
    let label = known.get(element);
    if (label) return label;
    label = { element, x: 0, y: 0, width: 0, hasReaction: false, placedY: 0, lift: 0 };
    known.set(element, label);
    return label;
  }

  function show(element: HTMLElement, id: string): void {
    const spot = placer.find(element, room.labelAt(id, point) ? point : undefined);
    if (!spot) return;
    placer.write(element, "zIndex", String(Math.round((1 - spot.depth) * 1000)));
    const label = labelOf(element);
    label.x = spot.x + placer.intoView(spot.x, label.width / 2);
    label.y = spot.y;
    shown.push(label);
  }

  return {
    /** The map is read at every frame: a label may come and go later. */
    setPeople(people: readonly RoomPerson[], next: ReadonlyMap<string, HTMLElement>): void {
      labels = next;
      for (const { id, reaction } of people) {
        const element = next.get(id);
        if (!element) continue;
        const label = labelOf(element);
        label.hasReaction = reaction !== undefined;
        // What is seen of a label hangs in it. It only changes with its person.
        const pill = element.firstElementChild;
        label.width = pill instanceof HTMLElement ? pill.offsetWidth : 0;
      }
    },
    frame(dt: number): void {
      shown.length = 0;
      labels.forEach(show);
      stackLabels(shown);
      const share = smoothing(LIFT_RATE, dt);
      for (const label of shown) {
        label.lift += (label.y - label.placedY - label.lift) * share;
        placer.move(label.element, label.x, label.y - label.lift);
      }
    },
  };
}
