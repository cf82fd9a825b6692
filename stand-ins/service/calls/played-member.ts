/*
 * Puts a person into a call's room and returns a handle through which others make them speak,
 * react or show something. Tracks, levels and attributes live in the room and are looked up there
 * for each act, so changes made by a host are respected. The only state kept here is the pending
 * end of their speech. They must join before anything is sent, because sending first checks their
 * record in the room.
 */
import type { ChatState } from "@/stand-ins/service/chat/chat-state";
import type { Call } from "./call-records";
import type { RoomMember, TrackSource } from "./media-room";
import { badgeOf, handAttributes } from "./member-routes";

/** Somebody in a call whom no client plays. */
export type PlayedMember = Readonly<{
  identity: string;
  /** Without a time, until it is hushed. */
  speak(ms?: number): void;
  hush(): void;
  react(emoji: string): void;
  raiseHand(isRaised: boolean): void;
  showCamera(isShown: boolean): void;
  shareScreen(isShared: boolean): void;
  setAttributes(attributes: RoomMember["attributes"]): void;
  leave(): void;
}>;

type Looks = Pick<RoomMember, "name" | "attributes" | "canPublish"> &
  Readonly<{
    /** The names of recordings. */
    voice: string;
    face?: string;
  }>;

const SIZES = { microphone: [0, 0], camera: [480, 270], screen: [1280, 720] } as const;
const SPEECH_LEVEL = 0.6;

export function addPlayedMember(
  state: ChatState,
  { room }: Call,
  { voice, face, ...looks }: Looks,
): PlayedMember {
  const identity = state.newId();
  // Cancels the pending end of speech. It starts out doing nothing, so it can be called before
  // anyone has spoken.
  let stopWaiting = () => {};
  room.join(
    { identity, isPlayed: true, ...looks },
    // What the room does to them shows in their record already.
    { muteTrack() {}, dropTrack() {}, sendAway: () => stopWaiting() },
  );
  sendAll();
  // Stops itself once the member is gone. The check for no tracks keeps other news about a member
  // who is already sending from publishing everything twice.
  const stopListening = room.listen(({ kind }) => {
    const own = room.member(identity);
    if (!own) stopListening();
    // The host has let them speak again.
    else if (kind === "member" && own.canPublish && own.tracks.length === 0) sendAll();
  });

  return {
    identity,
    // Does nothing without a microphone track or while it is muted. The earlier timer is cancelled
    // first, or it would cut off the new speech: four seconds begun at 0 and three more begun at 2
    // end at 5, not at 4.
    speak(ms) {
      const microphone = trackOf("microphone");
      if (!microphone || microphone.isMuted) return;
      stopWaiting();
      room.setLevel(identity, SPEECH_LEVEL);
      if (ms !== undefined) stopWaiting = state.clock.after(ms, hush);
    },
    hush,
    react: (emoji) => room.setAttributes(identity, { vesk_reaction: badgeOf(state, { emoji }) }),
    raiseHand: (isRaised) => room.setAttributes(identity, handAttributes(isRaised, state.clock.now())),
    // Somebody without a face has no recording to show, so asking for their camera changes
    // nothing.
    showCamera: (isShown) => show("camera", isShown && face),
    shareScreen: (isShared) => show("screen", isShared && "plan"),
    setAttributes: (attributes) => room.setAttributes(identity, attributes),
    leave: () => room.leave(identity),
  };

  function hush(): void {
    stopWaiting();
    room.setLevel(identity, 0);
  }

  // A missing or false recording means taking the track down. Asking for what is already so has no
  // effect, which prevents a second track of the same source.
  function show(source: TrackSource, recording: string | false | undefined): void {
    const track = trackOf(source);
    if (recording && !track) send(source, recording);
    else if (!recording && track) room.unpublish(identity, track.sid);
  }

  function sendAll(): void {
    send("microphone", voice);
    if (face) send("camera", face);
  }

  function trackOf(source: TrackSource) {
    return room.member(identity)?.tracks.find((track) => track.source === source);
  }

  function send(source: TrackSource, recording: string): void {
    // Checked at each sending, since the right to publish can change during the call. Whoever
    // joins without it sends nothing until the listener above sees that it was granted.
    if (!room.member(identity)?.canPublish) return;
    const [width, height] = SIZES[source];
    const sid = room.newTrackSid();
    room.publish(identity, { sid, source, recording, width, height, isMuted: false, isLayered: false });
  }
}
