/*
 * Turns a LiveKit participant into a plain record of what the room knows of it at this moment. Its
 * camera, microphone and screen publications are looked up by source, and the helpers decide
 * whether a picture can be shown and whether it stands still. A later change needs a new call, but
 * `videoOf` keeps the handle of a track the same.
 */
import { LocalTrack, type Participant, Track, type TrackPublication } from "livekit-client";
import type { CallRoomMember, CallScreen } from "@/renderer/calls/records/call-media";
import { videoOf } from "./call-video";

/**
 * Without a microphone track both microphone warnings are false: `undefined === false` doesn't
 * hold. Absent pictures, shares and join times leave their key out.
 */
export function toCallRoomMember(participant: Participant): CallRoomMember {
  const { identity, name, attributes, permissions, joinedAt } = participant;
  const camera = participant.getTrackPublication(Track.Source.Camera);
  const microphone = participant.getTrackPublication(Track.Source.Microphone);
  const screen = participant.getTrackPublication(Track.Source.ScreenShare);
  return {
    identity,
    name: name ?? "",
    attributes,
    isLocal: participant.isLocal,
    isSpeaking: participant.isSpeaking,
    isMicrophoneOn: participant.isMicrophoneEnabled,
    hasLostMicrophone: microphone?.track?.mediaStream?.active === false,
    isMicrophoneSilenced: microphone?.track !== undefined && isHeldBack(microphone.track),
    canPublish: permissions?.canPublish ?? true,
    ...(camera && showing(camera)),
    ...(screen && { screen: toScreen(screen) }),
    ...(joinedAt && { joinedAt: joinedAt.getTime() }),
  };
}

/**
 * A muted share gives `{ id, isMuted: true, isPaused: true }`, without `video`. One whose track
 * hasn't arrived is neither muted nor paused for that reason.
 */
function toScreen(publication: TrackPublication): CallScreen {
  const { trackSid, track, isMuted } = publication;
  return {
    id: trackSid,
    ...showing(publication),
    isMuted,
    isPaused: isMuted || (track !== undefined && isPaused(track)),
  };
}

/** Nothing before the track has arrived. */
function showing({ track, isMuted }: TrackPublication): Pick<CallScreen, "video"> {
  return track && !isMuted ? { video: videoOf(track) } : {};
}

function isPaused(track: Track): boolean {
  return (
    track.mediaStreamTrack.readyState === "ended" ||
    track.streamState === Track.StreamState.Paused ||
    isHeldBack(track)
  );
}

/** The library sends nothing on while the system has muted what is captured. */
function isHeldBack(track: Track): boolean {
  return track instanceof LocalTrack && track.isUpstreamPaused;
}
