/*
 * Turns upgrade requests into client sessions and keeps what they share: the relays by track, the
 * sessions by sid and the state of the network. A request needs a token that the service admits
 * and the right path. It then either opens a new session or takes up an earlier one by its sid.
 * Sessions find each other's tracks through the common relays, and a played track gets its relay
 * when somebody first wants it.
 */
import type { IncomingMessage } from "node:http";
import type { Duplex } from "node:stream";
import { LeaveRequest_Action, SignalResponse } from "@livekit/protocol";
import { type WebSocket, WebSocketServer } from "ws";
import type { MediaRoom, RoomMember, RoomTrack } from "@/stand-ins/service/calls/media-room";
import { type Admission, type ClientSession, openSession } from "./client-session";
import type { Network } from "./loopback-connection";
import { playTrack } from "./played-relay";
import type { Relay } from "./relay";

export type MediaServer = ReturnType<typeof createMediaServer>;

/**
 * Speaks the signalling of the pages' media library, and hands on what its clients send: on this computer only, and for
 * those alone who show a token of the service's.
 */
export function createMediaServer({
  admissionFor,
}: Readonly<{ admissionFor(token: string): Admission | undefined }>) {
  const server = new WebSocketServer({ noServer: true });
  const relays = new Map<string, Relay>();
  const network: Network = { isCut: false };
  const sessions = new Map<string, ClientSession>();

  return {
    accept(request: IncomingMessage, connection: Duplex, head: Buffer): void {
      // Being offline should look like a lost network, so the client gets no HTTP answer at all.
      if (network.isCut) return void connection.destroy();
      const { pathname, searchParams } = new URL(request.url ?? "", "http://service");
      const admission = admissionFor(searchParams.get("access_token") ?? "");
      // The library then asks `rtc/validate` why.
      if (pathname !== "/rtc" || !admission) {
        connection.end(`HTTP/1.1 ${admission ? "404 Not Found" : "401 Unauthorized"}\r\n\r\n`);
        return;
      }
      server.handleUpgrade(request, connection, head, (socket) => {
        if (searchParams.has("reconnect")) {
          const left = sessions.get(searchParams.get("sid") ?? "");
          // A session that has ended is no longer in the map, and one that was cut too long ago
          // refuses. Both have to join anew.
          if (left?.canResume()) left.resume(socket);
          else askToJoinAnew(socket);
          return;
        }
        const session = openSession(socket, {
          ...admission,
          relays,
          network,
          relayOf: (member, track) => relays.get(track.sid) ?? playedRelay(admission.room, member, track),
          now: Date.now,
          // `session` is assigned only once `openSession` has returned, so this must not run
          // before that.
          onEnd: () => void sessions.delete(session.sid),
        });
        sessions.set(session.sid, session);
      });
    },
    setOffline(isOffline: boolean): void {
      network.isCut = isOffline;
      if (isOffline) for (const session of sessions.values()) session.cut();
    },
    close(): void {
      for (const session of sessions.values()) session.end();
      // Also closes sockets that belong to no session, such as those just asked to join anew.
      for (const client of server.clients) client.terminate();
    },
  };

  function playedRelay(room: MediaRoom, { identity }: RoomMember, track: RoomTrack): Relay | undefined {
    if (!track.recording) return undefined;
    const relay = playTrack(track, {
      now: Date.now,
      // Looks the member up each time, because the room replaces its object with every change and
      // an old one would keep its old level.
      isSpeaking: () => (room.member(identity)?.level ?? 0) > 0,
      onIdle: () => void relays.delete(track.sid),
    });
    // Further clients find this relay and share it. When the last receiver goes, `onIdle` removes
    // it, and the next one starts another.
    relays.set(track.sid, relay);
    return relay;
  }
}

/** Whoever comes back too late has to bring everything again. */
function askToJoinAnew(socket: WebSocket): void {
  const message = { case: "leave", value: { action: LeaveRequest_Action.RECONNECT } } as const;
  socket.send(new SignalResponse({ message }).toBinary());
  socket.close();
}
