/*
 * Holds together one client's signalling, what it sends, what it receives and its membership in a
 * room. Opening a session joins the room, then describes the room to the client, and only then
 * starts to listen for news. From there on the client's messages come in through `take`, which
 * hands them to the uplink, the downlink or the room, and the room's news goes out through `tell`.
 * When the socket is cut, the member stays in the room for a while, so that `resume` can carry on
 * with a new socket. Whichever way a session finishes, `end` does its work once.
 */
import {
  DataPacket,
  DisconnectReason,
  LeaveRequest_Action,
  ParticipantInfo_State,
  type SignalRequest,
} from "@livekit/protocol";
import type { WebSocket } from "ws";
import type { MediaRoom, RoomMember, RoomNews, RoomTrack } from "@/stand-ins/service/calls/media-room";
import { openDownlink } from "./downlink";
import type { Network } from "./loopback-connection";
import type { Relay } from "./relay";
import { memberView, roomView, speakerView } from "./room-views";
import { createSignals } from "./signals";
import { openUplink } from "./uplink";

/** Who may join which room. */
export type Admission = Readonly<{ room: MediaRoom; member: Parameters<MediaRoom["join"]>[0] }>;

type Needs = Admission &
  Readonly<{
    relays: Map<string, Relay>;
    network: Network;
    relayOf(member: RoomMember, track: RoomTrack): Relay | undefined;
    now(): number;
    onEnd(): void;
  }>;

export type ClientSession = ReturnType<typeof openSession>;

/** How long a client may be without signalling until it counts as gone. */
const PATIENCE_MS = 10_000;
const SERVER = { version: "1.9.0", protocol: 15 };
const PING = { pingInterval: 5, pingTimeout: 15 };

/** One client in a room, from its join until it leaves. */
export function openSession(
  socket: WebSocket,
  { room, member: newcomer, relays, network, relayOf, now, onEnd }: Needs,
) {
  const { identity } = newcomer;
  const signals = createSignals({
    take,
    onCut() {
      cutAt = now();
      awaitReturn(PATIENCE_MS);
    },
  });
  let patience: NodeJS.Timeout | undefined;
  // Before the first cut, the difference in `canResume` is minus infinity, so a session that was
  // never cut can be resumed.
  let cutAt = Number.POSITIVE_INFINITY;
  let hasEnded = false;

  const uplink = openUplink({ room, identity, signals, relays, network, now, takeData: passOn });
  const downlink = openDownlink({ signals, network, relayOf, now });
  // Joining sends away an earlier device of the same identity and gives the member a new sid. So
  // it comes before the member is read below, and before listening starts, which spares the
  // session the news of its own arrival.
  room.join(newcomer, {
    muteTrack: (track) => signals.send({ case: "mute", value: { sid: track, muted: true } }),
    dropTrack: (trackSid) => signals.send({ case: "trackUnpublished", value: { trackSid } }),
    sendAway() {
      // The room calls this during `leave` too. The session has ended by then, and no goodbye goes
      // to a client that left by itself.
      if (hasEnded) return;
      const reason = DisconnectReason.ROOM_DELETED;
      signals.send({ case: "leave", value: { reason, action: LeaveRequest_Action.DISCONNECT } });
      end();
    },
  });
  const others = () => room.members().filter((member) => member.identity !== identity);
  const own = room.member(identity);
  const sid = own?.sid ?? "";
  signals.connect(socket, {
    case: "join",
    value: {
      room: roomView(room),
      participant: own && memberView(own),
      otherParticipants: others().map((member) => memberView(member)),
      serverInfo: SERVER,
      serverVersion: SERVER.version,
      subscriberPrimary: true,
      ...PING,
    },
  });
  signals.send({ case: "speakersChanged", value: { speakers: room.members().map(speakerView) } });
  downlink.follow(others());
  const stopListening = room.listen(tell);

  return {
    /** The client proves by it that it comes back to this session. */
    sid,
    /** Later the client's connections have failed, and can't be taken up again. */
    canResume: () => now() - cutAt < PATIENCE_MS,
    resume(next: WebSocket): void {
      clearTimeout(patience);
      signals.connect(next, { case: "reconnect", value: { serverInfo: SERVER } });
      downlink.offerAgain();
    },
    cut: signals.cut,
    end,
  };

  /** Counts only while there is a way back. */
  function awaitReturn(ms: number): void {
    const step = 500;
    // Short steps let a cut network start the count afresh each time. Otherwise `ms` runs through
    // 10000, 9500 and so on down to 0, and the 21st timer leaves, after about 10.5 seconds.
    patience = setTimeout(() => {
      if (ms > 0) awaitReturn(network.isCut ? PATIENCE_MS : ms - step);
      else leave();
    }, step);
  }

  function take(message: SignalRequest["message"]): void {
    switch (message.case) {
      case "addTrack":
        uplink.announce(message.value);
        break;
      case "offer":
        uplink.answer(message.value);
        break;
      case "answer":
        downlink.take(message.value);
        break;
      case "mute":
        // The change comes from the device itself, so this doesn't use `muteMicrophone`, which
        // would send it back there.
        room.setMuted(identity, message.value.sid, message.value.muted);
        break;
      case "trackSetting":
        downlink.show(message.value);
        break;
      case "pingReq": {
        const { timestamp } = message.value;
        signals.send({
          case: "pongResp",
          value: { lastPingTimestamp: timestamp, timestamp: BigInt(now()) },
        });
        break;
      }
      case "leave":
        leave();
    }
  }

  function tell(news: RoomNews): void {
    if (news.kind === "metadata") {
      signals.send({ case: "roomUpdate", value: { room: roomView(room) } });
    } else if (news.kind === "speaker") {
      signals.send({ case: "speakersChanged", value: { speakers: [speakerView(news.member)] } });
    } else if (news.kind === "data") {
      // An empty list of recipients means everyone, but the sender never gets its own data back.
      const isMeant = news.from !== identity && (news.to.length === 0 || news.to.includes(identity));
      if (isMeant) downlink.sendData(news.channel, news.bytes);
    } else {
      const state = news.kind === "gone" ? ParticipantInfo_State.DISCONNECTED : ParticipantInfo_State.ACTIVE;
      signals.send({ case: "update", value: { participants: [memberView(news.member, state)] } });
      // The downlink gets the whole list and works out by itself which tracks came or went.
      if (news.member.identity !== identity) downlink.follow(others());
    }
  }

  /** Data goes to whom it names, or to everyone. */
  function passOn(channel: string, data: Buffer): void {
    const packet = DataPacket.fromBinary(data);
    // Whatever the client wrote as the sender is replaced by this session's member, so nobody can
    // speak in another's name.
    packet.participantIdentity = identity;
    packet.participantSid = sid;
    const { destinationIdentities: to } = packet;
    room.passOn({ kind: "data", from: identity, to, channel, bytes: Buffer.from(packet.toBinary()) });
  }

  function leave(): void {
    end();
    // After a rejoin the same identity has a newer sid. Without this comparison, an old session
    // that runs out of patience would throw out the member's new one.
    if (room.member(identity)?.sid === sid) room.leave(identity);
  }

  function end(): void {
    if (hasEnded) return;
    hasEnded = true;
    clearTimeout(patience);
    stopListening();
    uplink.close();
    downlink.close();
    signals.close();
    onEnd();
  }
}
