import type { RoomPerson } from "@/renderer/rooms/engine/room";

/** Somebody who listens quietly, and has said nothing yet. */
export function sampleRoomPerson(given: Partial<RoomPerson> = {}): RoomPerson {
  const id = given.id ?? "ana";
  return {
    id,
    key: id,
    name: "Ana",
    isLocal: false,
    isSpeaking: false,
    isHandRaised: false,
    talk: { spokenMs: 0, answered: new Map() },
    ...given,
  };
}
