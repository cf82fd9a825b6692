import type { Room, RoomPerson } from "./room";

/** Lets a room hear of its people only while it has a size. They would come gliding from wherever they had stood without. */
export function peopleOnceSized(room: Room): Room {
  let isSized = false;
  let waiting: readonly RoomPerson[] | undefined;
  return {
    ...room,
    resize(width, height, insets) {
      room.resize(width, height, insets);
      isSized = width > 1 && height > 1;
      if (!isSized || !waiting) return;
      room.setPeople(waiting);
      waiting = undefined;
    },
    setPeople(people) {
      if (isSized) room.setPeople(people);
      else waiting = people;
    },
  };
}
