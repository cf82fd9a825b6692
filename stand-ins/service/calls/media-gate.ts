import type { IncomingMessage } from "node:http";
import type { Duplex } from "node:stream";
import type { Calls } from "./calls";
import type { MediaServer } from "./media/media-server";

export type MediaGate = ReturnType<typeof createMediaGate>;

/** Where calls' media comes in. Its server takes a moment to load, which only the first client waits for. */
export function createMediaGate(calls: Calls) {
  let server: Promise<MediaServer> | undefined;
  let isOffline = false;
  return {
    accept(request: IncomingMessage, connection: Duplex, head: Buffer): void {
      connection.on("error", () => connection.destroy());
      server ??= import("./media/media-server").then(({ createMediaServer }) =>
        createMediaServer({
          admissionFor(token) {
            const admission = calls.admissionFor(token);
            return admission && { room: admission.call.room, member: calls.memberOf(admission) };
          },
        }),
      );
      void server.then((each) => {
        each.setOffline(isOffline);
        each.accept(request, connection, head);
      });
    },
    /** As a lost network, which also carries no packets. */
    setOffline(value: boolean): void {
      isOffline = value;
      void server?.then((each) => each.setOffline(value));
    },
    close: () => server?.then((each) => each.close()),
  };
}
