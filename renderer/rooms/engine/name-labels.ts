import { Vector3 } from "three";
import { oncePer } from "@/renderer/platform/state/once-per";
import { arrangeNames, type PlacedName } from "./arrange-names";
import { smoothing } from "./easing";
import type { LabelPlacer } from "./place-labels";
import type { Room, RoomPerson } from "./room";

type NameLabel = PlacedName & {
  readonly element: HTMLElement;
  /** Has a hand up, or has just reacted. */
  isWaving: boolean;
  hasFloor: boolean;
  /** On its way to `lift`. */
  drawnLift: number | undefined;
};

const LIFT_RATE = 8;

/** Everybody's name over the drawing: by their person, but in the picture, and over no other name and nobody's face. */
export function createNameLabels(room: Pick<Room, "labelAt" | "headHeight">, placer: LabelPlacer) {
  const labelOf = oncePer(createLabel);
  const found: NameLabel[] = [];
  const point = new Vector3();
  let labels: ReadonlyMap<string, HTMLElement> = new Map();

  function find(id: string, element: HTMLElement, floor: readonly string[]): void {
    const label = labelOf(element);
    const hasFloor = floor.includes(id);
    if (hasFloor !== label.hasFloor) {
      label.hasFloor = hasFloor;
      element.toggleAttribute("data-floor", hasFloor);
      measure(label);
    }
    label.weight = hasFloor ? 2 : label.isWaving ? 1 : 0;
    const spot = placer.find(room.labelAt(id, point) ? point : undefined, room.headHeight(id));
    if (!spot) {
      label.lift = undefined;
      show(label, 0);
      return;
    }
    placer.write(element, "zIndex", String(Math.round((label.weight + 1 - spot.depth) * 1000)));
    label.headX = spot.x;
    label.x = spot.x + placer.intoView(spot.x, label.width / 2);
    label.y = spot.y;
    label.head = spot.head;
    found.push(label);
  }

  function show(label: NameLabel, share: number): void {
    const { element, x, y, lift, drawnLift = lift } = label;
    placer.write(element, "opacity", lift === undefined ? "0" : "");
    label.drawnLift = lift;
    if (lift === undefined || drawnLift === undefined) return;
    // From over the head to under it, it would glide across the face.
    const glides = lift < 0 === drawnLift < 0;
    const drawn = glides ? drawnLift + (lift - drawnLift) * share : lift;
    label.drawnLift = drawn;
    placer.move(element, x, y - drawn);
  }

  return {
    /** The map is read at every frame: a label may come and go later. */
    setPeople(people: readonly RoomPerson[], next: ReadonlyMap<string, HTMLElement>): void {
      labels = next;
      for (const { id, reaction, isHandRaised } of people) {
        const element = next.get(id);
        if (!element) continue;
        const label = labelOf(element);
        label.hasReaction = reaction !== undefined;
        label.isWaving = isHandRaised || label.hasReaction;
        measure(label);
      }
    },
    frame(dt: number, floor: readonly string[]): void {
      found.length = 0;
      for (const [id, element] of labels) find(id, element, floor);
      arrangeNames(found);
      const share = smoothing(LIFT_RATE, dt);
      for (const label of found) show(label, share);
    },
  };
}

function createLabel(element: HTMLElement): NameLabel {
  return {
    element,
    x: 0,
    headX: 0,
    y: 0,
    width: 0,
    head: 0,
    hasReaction: false,
    isWaving: false,
    hasFloor: false,
    weight: 0,
    lift: undefined,
    drawnLift: undefined,
  };
}

/** What is seen of a label hangs in it. It only changes with its person, and with the floor. */
function measure(label: NameLabel): void {
  const pill = label.element.firstElementChild;
  label.width = pill instanceof HTMLElement ? pill.offsetWidth : 0;
}
