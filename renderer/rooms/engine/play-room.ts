import { Vector3 } from "three";
import type { RoomFilm } from "./film";
import { createFloor } from "./floor";
import { createNameLabels } from "./name-labels";
import { createLabelPlacer } from "./place-labels";
import { followReactions } from "./reactions";
import type { Room, RoomCompanion, RoomInsets, RoomPerson } from "./room";

/** Faster displays show each frame more than once. */
const FRAME_MS = 1000 / 60;
/** After a pause or a slow frame, a room goes on where it was. */
const MAX_STEP_S = 0.05;

export type RoomVoice = Readonly<{
  /** How loud a participant is, from 0 to 1. */
  level(id: string): number;
}>;

type Playing = Readonly<{ room: Room; film: RoomFilm; voice: RoomVoice; now(): number }>;

/** Draws a room frame by frame, with its labels over it. */
export function playRoom({ room, film, voice, now }: Playing) {
  const floor = createFloor();
  const reactions = followReactions();
  const placer = createLabelPlacer(room.camera);
  const names = createNameLabels(room, placer);
  const point = new Vector3();
  const speaking = new Set<string>();
  let people: readonly RoomPerson[] = [];
  let companion: RoomCompanion | undefined;
  let marker: Marker | undefined;
  let beganAt = 0;
  let drawnAt = 0;
  let slot = 0;

  const level = (id: string) => (speaking.has(id) ? voice.level(id) : 0);

  function readSpeaking(): void {
    speaking.clear();
    for (const { id, isSpeaking } of people) if (isSpeaking) speaking.add(id);
    if (companion?.isSpeaking && !companion.isSilenced) speaking.add(companion.id);
  }

  function placeMarker(): void {
    // Its tooltip would run away from the pointer.
    if (!marker || marker.isHovered) return;
    const isThere = companion !== undefined && room.companionAt?.(point) === true;
    const spot = placer.find(isThere ? point : undefined);
    if (spot) placer.move(marker.element, spot.x, spot.y);
    placer.write(marker.element, "visibility", spot ? "visible" : "hidden");
  }

  function resume(): void {
    drawnAt = now();
    slot = 0;
    reactions.take();
  }

  return {
    begin() {
      beganAt = now();
      resume();
    },
    /** Time that passed unseen doesn't count. */
    resume,
    /** Says whether the frame was due, and so was drawn. */
    frame(time: number): boolean {
      if (time < slot) return false;
      slot = nextSlot(time, slot);
      // A frame's time can lie just before the pause's end.
      const dt = Math.min(MAX_STEP_S, Math.max(0, time - drawnAt) / 1000);
      drawnAt = time;
      const speakers = floor.step(time, dt);
      room.frame({
        time: (time - beganAt) / 1000,
        dt,
        floor: speakers,
        reacted: reactions.take(),
        level,
      });
      // The labels would otherwise lie where the camera was a frame ago.
      room.camera.updateWorldMatrix(true, false);
      names.frame(dt, speakers);
      placeMarker();
      film.render(dt);
      return true;
    },
    setSize(width: number, height: number, insets: RoomInsets) {
      room.resize(width, height, insets);
      placer.setSize(width, height);
    },
    setPeople(next: readonly RoomPerson[], labels: ReadonlyMap<string, HTMLElement>) {
      people = next;
      names.setPeople(next, labels);
      readSpeaking();
      floor.setPeople(next);
      reactions.setPeople(next);
      room.setPeople(next);
    },
    setCompanion(next: RoomCompanion | undefined, element: HTMLElement | undefined) {
      companion = next;
      readSpeaking();
      if (element !== marker?.element) {
        marker?.forget();
        marker = element && followPointer(element);
      }
      room.setCompanion?.(next);
    },
    dispose: () => marker?.forget(),
  };
}

/** Frames are drawn on a grid that begins at time 0, so that a late one doesn't delay those after it. */
function nextSlot(time: number, slot: number): number {
  return time + FRAME_MS - ((time - slot) % FRAME_MS);
}

type Marker = { element: HTMLElement; isHovered: boolean; forget(): void };

function followPointer(element: HTMLElement): Marker {
  const listening = new AbortController();
  const marker: Marker = { element, isHovered: false, forget: () => listening.abort() };
  const follow = ({ type }: Event) => {
    marker.isHovered = type === "pointerenter";
  };
  element.addEventListener("pointerenter", follow, listening);
  element.addEventListener("pointerleave", follow, listening);
  return marker;
}
