import * as z from "zod/mini";
import { readJson } from "@/renderer/platform/read-json";
import { ROOM_IDS, type RoomId } from "./call-rooms";

export type RoomMetadata = Readonly<{ auditorium: boolean; waitingForMeeting: boolean; room: RoomId }>;

// Each key counts for itself, so that one of a wrong type takes no other with it.
const metadataSchema = z.object({
  vesk_call_mode: z.optional(z.unknown()),
  vesk_meeting_started: z.optional(z.unknown()),
  vesk_room: z.catch(z.enum(ROOM_IDS), "gallery"),
});

export function readRoomMetadata(text: string): RoomMetadata {
  const metadata = readJson(metadataSchema, text);
  const auditorium = metadata?.vesk_call_mode === "auditorium";
  return {
    auditorium,
    waitingForMeeting: auditorium && metadata?.vesk_meeting_started === false,
    room: metadata?.vesk_room ?? "gallery",
  };
}
