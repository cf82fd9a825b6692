/*
 * Sends one client the others' tracks over a single connection, together with two data channels.
 * `follow` compares the tracks there are with the outlets already open, and each outlet is a
 * receiver at its track's relay that passes packets to the connection. Changes only mark the last
 * offer as outdated. The next offer goes out when no answer is due, and all steps of the
 * negotiation wait for their turn, so that two never overlap.
 */
import { type SessionDescription, type UpdateTrackSettings, VideoQuality } from "@livekit/protocol";
import { MediaStream, RtpHeader, RtpPacket } from "werift";
import type { RoomMember, RoomTrack } from "@/stand-ins/service/calls/media-room";
import { type Network, openLoopbackConnection } from "./loopback-connection";
import { createNegotiation } from "./negotiation";
import { createSequence, type Receiver, type Relay } from "./relay";
import type { Signals } from "./signals";

type Needs = Readonly<{
  signals: Signals;
  network: Network;
  relayOf(member: RoomMember, track: RoomTrack): Relay | undefined;
  now(): number;
}>;

type Outlet = Readonly<{ show(height: number): void; track: RoomTrack; end(): void }>;

/** Of a picture's height. */
const SHARES = {
  [VideoQuality.LOW]: 0.25,
  [VideoQuality.MEDIUM]: 0.5,
  [VideoQuality.HIGH]: 1,
  [VideoQuality.OFF]: 0,
};
const ASK_AGAIN_MS = 500;

/** What a client receives. It is offered anew with every track that comes or goes. */
export function openDownlink({ signals, network, relayOf, now }: Needs) {
  const connection = openLoopbackConnection(network);
  const channels = {
    _reliable: connection.createDataChannel("_reliable"),
    _lossy: connection.createDataChannel("_lossy", { ordered: false, maxRetransmits: 0 }),
  };
  const outlets = new Map<string, Outlet>();
  const inTurn = createNegotiation(connection);
  // True from the start, so that the first `follow` makes an offer even without tracks. The data
  // channels need one as well.
  let isOutdated = true;
  let lastId = 0;
  /** The client answers it before it gets the next. */
  let offered: Readonly<{ type: "offer"; sdp: string; id: number }> | undefined;

  return {
    follow(others: readonly RoomMember[]): void {
      const tracks = new Map(
        others.flatMap((member) => member.tracks.map((track) => [track.sid, [member, track]] as const)),
      );
      for (const [sid, outlet] of outlets) {
        if (tracks.has(sid)) continue;
        outlet.end();
        outlets.delete(sid);
        isOutdated = true;
      }
      for (const [member, track] of tracks.values()) {
        // A track may have no relay yet. It then gets no outlet, and the next `follow` asks for it
        // again.
        const relay = outlets.has(track.sid) ? undefined : relayOf(member, track);
        if (relay) outlets.set(track.sid, openOutlet(member, track, relay));
        isOutdated ||= relay !== undefined;
      }
      inTurn(offer);
    },
    take({ sdp, id }: SessionDescription): void {
      inTurn(async () => {
        // After `offerAgain` the same offer may be answered twice. The second answer finds nothing
        // offered, or a newer id, and is dropped.
        if (id !== offered?.id) return;
        await connection.setRemoteDescription({ type: "answer", sdp });
        offered = undefined;
        // Tracks that came or went while the answer was due are offered now.
        await offer();
      });
    },
    /** The answer may have been lost with the signalling's connection. */
    offerAgain(): void {
      if (offered) signals.send({ case: "offer", value: offered });
    },
    show({ trackSids, disabled, height, quality }: UpdateTrackSettings): void {
      for (const sid of trackSids) {
        const outlet = outlets.get(sid);
        // A height that the client names goes before its quality. Without one, MEDIUM on a track
        // 720 high asks for 360, and 0 stops the track.
        outlet?.show(disabled ? 0 : height || SHARES[quality] * outlet.track.height);
      }
    },
    sendData(label: string, data: Buffer): void {
      const channel = label === "_lossy" ? channels._lossy : channels._reliable;
      if (channel.readyState === "open") channel.send(data);
    },
    close(): void {
      for (const outlet of outlets.values()) outlet.end();
      void connection.close();
    },
  };

  async function offer(): Promise<void> {
    if (offered || !isOutdated) return;
    // Reset before the waiting below, so that a change in the meantime marks this offer as
    // outdated again.
    isOutdated = false;
    await connection.setLocalDescription(await connection.createOffer());
    // A track that ends would close its section. The first one carries all others, and a browser refuses to lose it.
    const sdp = connection.localDescription?.sdp.replace(/^(m=\w+) 0 /gm, "$1 9 ") ?? "";
    offered = { type: "offer", sdp, id: ++lastId };
    signals.send({ case: "offer", value: offered });
  }

  function openOutlet(member: RoomMember, track: RoomTrack, relay: Relay): Outlet {
    const isSound = track.source === "microphone";
    // The client reads from it whose track it is.
    const stream = new MediaStream({ id: `${member.sid}|${track.sid}` });
    const { sender } = connection.addTransceiver(isSound ? "audio" : "video", {
      direction: "sendonly",
      streams: [stream],
    });
    const sequence = createSequence(isSound ? 48 : 90, now);
    // Until the client says how large it shows the picture, it counts as wanting the largest.
    let height = Number.POSITIVE_INFINITY;
    let isFlowing = false;
    let askedAt = 0;

    const receiver: Receiver = {
      height: () => height,
      take(packet) {
        // Packets are lost during a cut, so the flow has to begin again at a start packet
        // afterwards, just as after a height of 0.
        if (network.isCut) isFlowing = false;
        if (height === 0 || network.isCut) return;
        if (!isFlowing && !packet.isStart) {
          // Many packets may arrive before the next start, and the relay is asked for a key frame
          // at most once in 500 ms.
          if (now() - askedAt < ASK_AGAIN_MS) return;
          askedAt = now();
          relay.requestKeyFrame();
          return;
        }
        if (!isFlowing) sequence.begin(packet);
        isFlowing = true;
        const { payload, sequenceNumber, timestamp, marker } = sequence.place(packet);
        void sender.sendRtp(new RtpPacket(new RtpHeader({ sequenceNumber, timestamp, marker }), payload));
      },
    };
    const leave = relay.add(receiver);
    const keyFrames = sender.onPictureLossIndication.subscribe(relay.requestKeyFrame);
    return {
      track,
      show(value) {
        if (value === 0) isFlowing = false;
        height = value;
        // The relay reads the new height through the receiver, so it has to be set before this.
        relay.reconsider();
      },
      end() {
        leave();
        keyFrames.unSubscribe();
        connection.removeTrack(sender);
      },
    };
  }
}
