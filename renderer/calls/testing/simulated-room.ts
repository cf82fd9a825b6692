import {
  LocalTrackPublication,
  type LocalVideoTrack,
  ParticipantEvent,
  type RemoteParticipant,
  type RemoteTrackPublication,
  Room,
  Track,
  TrackEvent,
} from "livekit-client";
import { expect, onTestFinished, vi } from "vitest";

type TrackInfo = ConstructorParameters<typeof LocalTrackPublication>[1];

/** The library's own room without a server. This device can publish in it, and the others have their cameras on. */
export async function simulateRoom(others = 0): Promise<Room> {
  const room = new Room({ adaptiveStream: true });
  onTestFinished(() => room.dispose());
  // The library makes some for its invented cameras, which the browser forbids.
  vi.stubGlobal("RTCRtpReceiver", class {});
  onTestFinished(() => void vi.unstubAllGlobals());
  await room.simulateParticipants({
    publish: { audio: false, video: false },
    participants: { count: others + 1 },
  });
  const cameras = () => [...room.remoteParticipants.values()].map(cameraOf);
  await expect.poll(() => cameras().every((camera) => camera?.track)).toBe(true);

  const { localParticipant } = room;
  // The library's own answer, which it gives to whatever it publishes.
  const { handleTrackEnded } = localParticipant as unknown as Record<"handleTrackEnded", () => void>;
  vi.spyOn(localParticipant, "publishTrack").mockImplementation(async (given) => {
    const track = given as LocalVideoTrack;
    const info = { sid: crypto.randomUUID(), source: Track.sourceToProto(track.source) } as TrackInfo;
    const publication = new LocalTrackPublication(track.kind, info, track);
    track.on(TrackEvent.Ended, handleTrackEnded);
    localParticipant.trackPublications.set(info.sid, publication);
    localParticipant.videoTrackPublications.set(info.sid, publication);
    localParticipant.emit(ParticipantEvent.LocalTrackPublished, publication);
    return publication;
  });
  return room;
}

export function cameraOf(participant: RemoteParticipant): RemoteTrackPublication | undefined {
  return participant.getTrackPublication(Track.Source.Camera);
}

/** A stream of moving pictures, as a camera or a shared screen gives it. */
export function inventPictures(tracks = 1): MediaStream {
  const canvas = document.createElement("canvas");
  const pen = canvas.getContext("2d");
  const timer = setInterval(() => pen?.fillRect(Math.random() * 300, 0, 9, 9), 50);
  onTestFinished(() => clearInterval(timer));
  return new MediaStream(
    Array.from({ length: tracks }, () => canvas.captureStream().getVideoTracks()).flat(),
  );
}
