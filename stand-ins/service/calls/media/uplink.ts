import type { AddTrackRequest, SessionDescription } from "@livekit/protocol";
import {
  ReceiverEstimatedMaxBitrate,
  RTP_EXTENSION_URI,
  RtcpPayloadSpecificFeedback,
  rtpHeaderExtensionsParser,
} from "werift";
import type { MediaRoom, RoomTrack } from "@/stand-ins/service/calls/media-room";
import { type Network, openLoopbackConnection } from "./loopback-connection";
import { createNegotiation } from "./negotiation";
import type { Relay } from "./relay";
import { sourceOf, trackView } from "./room-views";
import { type SentTrack, sentPicture, sentSound } from "./sent-track";
import type { Signals } from "./signals";

type Needs = Readonly<{
  room: MediaRoom;
  identity: string;
  signals: Signals;
  relays: Map<string, Relay>;
  network: Network;
  now(): number;
  takeData(label: string, data: Buffer): void;
}>;

const GRANT_MS = 500;
/** Ten megabits a second. */
const BANDWIDTH = { brMantissa: 156_250, brExp: 6 };
/** A picture that is on its way already needn't be asked for again. */
const KEY_FRAME_GAP_MS = 300;

/** What a client sends. It offers this connection once it has something to send. */
export function openUplink({ room, identity, signals, relays, network, now, takeData }: Needs) {
  const connection = openLoopbackConnection(network);
  /** By the names under which the client has announced them. */
  const announced = new Map<string, SentTrack>();
  /** By the section in which they are sent. */
  const sent = new Map<string, SentTrack>();
  /** Their sections and layers, which only a stream's first packets tell. */
  const streams = new Map<number, Readonly<{ mid: string; rid: string }>>();
  const askedAt = new Map<number, number>();
  const inTurn = createNegotiation(connection);
  let isFollowed = false;
  const granting = setInterval(grantBandwidth, GRANT_MS);

  connection.onDataChannel.subscribe((channel) => {
    channel.onMessage.subscribe((data) => takeData(channel.label, Buffer.from(data)));
  });

  return {
    announce(request: AddTrackRequest): void {
      const source = sourceOf(request.source);
      if (!source || !room.member(identity)?.canPublish) return;
      const { cid, muted: isMuted, width, height, layers } = request;
      const track = { sid: room.newTrackSid(), source, isMuted, width, height, isLayered: layers.length > 1 };
      const onLevel = (level: number) => room.setLevel(identity, level);
      announced.set(
        cid,
        source === "microphone"
          ? sentSound(track, { now, onLevel })
          : sentPicture(track, request, { now, signals, requestKeyFrame }),
      );
      signals.send({ case: "trackPublished", value: { cid, track: trackView(track) } });
    },
    answer({ sdp, id }: SessionDescription): void {
      inTurn(async () => {
        await connection.setRemoteDescription({ type: "offer", sdp });
        await connection.setLocalDescription(await connection.createAnswer());
        const answer = withoutRefusals(connection.localDescription?.sdp ?? "");
        signals.send({ case: "answer", value: { type: "answer", sdp: answer, id } });
        followPackets();
        followSections();
      });
    },
    close(): void {
      for (const { track } of sent.values()) relays.delete(track.sid);
      clearInterval(granting);
      void connection.close();
    },
  };

  /** A section begins a track that was announced, and ends it when it sends no more. */
  function followSections(): void {
    for (const transceiver of connection.getTransceivers()) {
      const { mid, currentDirection, receiver } = transceiver;
      if (mid === null) continue;
      // The next section would otherwise take the place of one that is at rest.
      transceiver.usedForSender = true;
      const before = sent.get(mid);
      const next = currentDirection === "recvonly" ? announced.get(receiver.remoteTrackId ?? "") : undefined;
      if (next && !before) {
        sent.set(mid, next);
        relays.set(next.track.sid, next.relay);
        room.publish(identity, next.track);
      } else if (before && currentDirection !== "recvonly") {
        sent.delete(mid);
        relays.delete(before.track.sid);
        room.unpublish(identity, before.track.sid);
      }
    }
  }

  /** The library would lead packets by their layer alone, and mix up a camera with a screen. */
  function followPackets(): void {
    if (isFollowed) return;
    isFollowed = true;
    connection.dtlsTransports[0]?.onRtp.subscribe((packet) => {
      if (network.isCut) return;
      const extensions = rtpHeaderExtensionsParser(packet.header.extensions, connection.extIdUriMap);
      const mid = extensions[RTP_EXTENSION_URI.sdesMid];
      const rid = extensions[RTP_EXTENSION_URI.sdesRTPStreamID];
      if (typeof mid === "string") streams.set(packet.header.ssrc, { mid, rid: rid ?? "" });
      const place = streams.get(packet.header.ssrc);
      if (place) sent.get(place.mid)?.take(packet, place.rid, extensions);
    });
  }

  /** Without a word from the other side a sender never dares to send a large picture. */
  function grantBandwidth(): void {
    const ssrcFeedbacks = [...streams.keys()];
    const feedback = new ReceiverEstimatedMaxBitrate({
      senderSsrc: 1,
      mediaSsrc: 0,
      ssrcNum: ssrcFeedbacks.length,
      ...BANDWIDTH,
      ssrcFeedbacks,
    });
    if (ssrcFeedbacks.length === 0) return;
    inTurn(async () => {
      await connection.dtlsTransports[0]?.sendRtcp([new RtcpPayloadSpecificFeedback({ feedback })]);
    });
  }

  function requestKeyFrame(track: RoomTrack, rid: string): void {
    for (const [ssrc, place] of streams) {
      if (place.rid !== rid || sent.get(place.mid)?.track !== track) continue;
      if (now() - (askedAt.get(ssrc) ?? 0) < KEY_FRAME_GAP_MS) continue;
      askedAt.set(ssrc, now());
      const transceiver = connection.getTransceivers().find(({ mid }) => mid === place.mid);
      void transceiver?.receiver.sendRtcpPLI(ssrc);
    }
  }
}

/** The library refuses sections that are only at rest. With the last one the browser would give up the connection. */
const withoutRefusals = (answer: string) => answer.replace(/^(m=\w+) 0 /gm, "$1 9 ");
