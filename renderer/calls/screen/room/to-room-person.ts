/*
 * Reduces a participant to what a room needs. Two devices of one user share a key, somebody
 * without a userId goes by their own id, and optional fields without a value are left out, not set
 * to undefined.
 */
import type { CallParticipant } from "@/renderer/calls/records/call-participant";
import type { RoomPerson } from "@/renderer/rooms/engine/room";

/** Whose screen or microphone is on is nothing that a room draws. */
export function toRoomPerson(participant: CallParticipant): RoomPerson {
  const { id, userId, name, avatarUrl, video, place, reaction } = participant;
  const { isLocal, isSpeaking, isHandRaised, talk } = participant;
  return {
    id,
    key: userId ?? id,
    name,
    isLocal,
    isSpeaking,
    isHandRaised,
    talk,
    ...(avatarUrl !== undefined && { avatarUrl }),
    ...(video && { video }),
    ...(place && { place }),
    ...(reaction && { reaction: { id: reaction.id, emoji: reaction.emoji } }),
  };
}
