// The room as the media library's messages tell it.
import {
  ParticipantInfo,
  ParticipantInfo_State,
  ParticipantPermission,
  Room,
  SpeakerInfo,
  TrackInfo,
  TrackSource,
  TrackType,
} from "@livekit/protocol";
import type { MediaRoom, RoomMember, RoomTrack } from "@/stand-ins/service/calls/media-room";

/**
 * Serves both directions: trackView looks up a value by name, and sourceOf searches for a name by
 * value. The values must stay distinct, because the search stops at the first match.
 */
const SOURCES = {
  microphone: TrackSource.MICROPHONE,
  camera: TrackSource.CAMERA,
  screen: TrackSource.SCREEN_SHARE,
};

/**
 * Gives undefined for a source outside the table, such as the sound of a shared screen. The uplink
 * then ignores the announcement.
 */
export function sourceOf(source: TrackSource): RoomTrack["source"] | undefined {
  const [name] = Object.entries(SOURCES).find(([, value]) => value === source) ?? [];
  return name as RoomTrack["source"] | undefined;
}

export function roomView(room: MediaRoom): Room {
  return new Room({ sid: "RM_call", name: "call", metadata: room.metadata() });
}

/**
 * `joinedAt` is in milliseconds and must be whole, since BigInt throws on a fraction.
 * 1700000000123 becomes 1700000000 in the seconds field and stays as it is in `joinedAtMs`.
 */
export function memberView(member: RoomMember, state = ParticipantInfo_State.ACTIVE): ParticipantInfo {
  const { sid, identity, name, version, attributes, canPublish, joinedAt, tracks } = member;
  return new ParticipantInfo({
    ...{ sid, identity, name, version, attributes: { ...attributes }, state },
    joinedAt: BigInt(Math.floor(joinedAt / 1000)),
    joinedAtMs: BigInt(joinedAt),
    isPublisher: tracks.length > 0,
    permission: new ParticipantPermission({ canSubscribe: true, canPublish, canPublishData: true }),
    tracks: tracks.map(trackView),
  });
}

/**
 * Only a microphone counts as sound, so a camera and a shared screen both go out as VP8 video.
 */
export function trackView({ sid, source, isMuted, isLayered, width, height }: RoomTrack): TrackInfo {
  const isSound = source === "microphone";
  return new TrackInfo({
    ...{ sid, width, height, muted: isMuted, simulcast: isLayered, source: SOURCES[source] },
    type: isSound ? TrackType.AUDIO : TrackType.VIDEO,
    mimeType: isSound ? "audio/opus" : "video/vp8",
  });
}

/**
 * Any level above 0 makes the speaker active.
 */
export function speakerView({ sid, level }: RoomMember): SpeakerInfo {
  return new SpeakerInfo({ sid, level, active: level > 0 });
}
