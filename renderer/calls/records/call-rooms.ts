/** What a call can be shown in. The gallery is plain video, every other one is drawn. */
export const ROOM_IDS = [
  "gallery",
  "senate",
  "globe",
  "formation",
  "aquarium",
  "frontier",
  "orbit",
  "diner",
  "halloween",
  "garden",
  "constellation",
  "city",
] as const;

export type RoomId = (typeof ROOM_IDS)[number];
