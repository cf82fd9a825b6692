/*
 * Turns the RTP packets of one announced track into the packets that a relay takes. Sound and
 * pictures get the same shape, so the uplink can hand over a packet without knowing which it is.
 * For pictures, control also runs back: the relay's request for a key frame goes out with its
 * track attached, and its choice of layer goes to the client as a signalling message.
 */
import { type AddTrackRequest, VideoQuality } from "@livekit/protocol";
import { RTP_EXTENSION_URI, type RtpPacket } from "werift";
import type { RoomTrack } from "@/stand-ins/service/calls/media-room";
import { createCameraRelay } from "./camera-relay";
import { createMicrophoneRelay } from "./microphone-relay";
import type { Relay } from "./relay";
import type { Signals } from "./signals";
import { readVp8 } from "./vp8";

/** A track that a client sends. */
export type SentTrack = Readonly<{
  track: RoomTrack;
  relay: Relay;
  /** `rid` names the layer, in a track that has several. */
  take(packet: RtpPacket, rid: string, extensions: Readonly<Record<string, unknown>>): void;
}>;

type Needs = Readonly<{ now(): number }>;
type PictureNeeds = Needs &
  Readonly<{ signals: Signals; requestKeyFrame(track: RoomTrack, rid: string): void }>;

/**
 * OFF has no entry, which is why lookups go through ridOf.
 */
const RIDS = { [VideoQuality.LOW]: "q", [VideoQuality.MEDIUM]: "h", [VideoQuality.HIGH]: "f" } as const;

export function sentSound(
  track: RoomTrack,
  { now, onLevel }: Needs & Readonly<{ onLevel(level: number): void }>,
): SentTrack {
  const relay = createMicrophoneRelay({ now, onLevel });
  return {
    ...{ track, relay },
    take({ header, payload }, _rid, extensions) {
      const loudness = extensions[RTP_EXTENSION_URI.audioLevelIndication] as { level: number } | undefined;
      // The extension gives loudness as decibels below full scale, so a packet without it counts
      // as 127, the quietest. Each sound packet is a start, because a receiver can begin at any of
      // them.
      relay.take({ ...placeOf(header), payload, isStart: true }, loudness?.level ?? 127);
    },
  };
}

export function sentPicture(
  track: RoomTrack,
  request: AddTrackRequest,
  { now, signals, requestKeyFrame }: PictureNeeds,
): SentTrack {
  // A picture without layers becomes a single HIGH one with the track's own height. Its rid has to
  // equal the one that the uplink files for streams that name none, or key frame requests would
  // find no stream.
  const layers = track.isLayered
    ? request.layers.map(({ quality, height }) => ({ quality, height, rid: ridOf(quality) }))
    : [{ quality: VideoQuality.HIGH, height: track.height, rid: "" }];
  const relay = createCameraRelay({
    now,
    layers,
    requestKeyFrame: (rid) => requestKeyFrame(track, rid),
    tellWanted(wanted) {
      // Lists each layer, not just the wanted one, so that the client also learns what to stop.
      // With q, h and f on offer and "h" wanted, MEDIUM is enabled and LOW and HIGH are disabled.
      const qualities = layers.map(({ quality, rid }) => ({ quality, enabled: rid === wanted }));
      signals.send({
        case: "subscribedQualityUpdate",
        value: {
          trackSid: track.sid,
          subscribedQualities: qualities,
          subscribedCodecs: [{ codec: "vp8", qualities }],
        },
      });
    },
  });
  return {
    ...{ track, relay },
    // readVp8 supplies the payload with its shortened descriptor and tells whether a key frame
    // begins here.
    take: ({ header, payload }, rid) => relay.take({ ...placeOf(header), ...readVp8(payload) }, rid),
  };
}

function ridOf(quality: VideoQuality): string {
  return quality === VideoQuality.OFF ? "" : RIDS[quality];
}

function placeOf({ sequenceNumber, timestamp, marker }: RtpPacket["header"]) {
  return { sequenceNumber, timestamp, marker };
}
