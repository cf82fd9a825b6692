import { SignalRequest, SignalResponse } from "@livekit/protocol";
import type { WebSocket } from "ws";

type Message = NonNullable<ConstructorParameters<typeof SignalResponse>[0]>["message"];

export type Signals = Readonly<{
  /** What is said while the connection is cut waits for the next one. */
  send(message: Message): void;
  /** The first message answers how the client has come. */
  connect(socket: WebSocket, first: Message): void;
  /** As a lost network does. */
  cut(): void;
  close(): void;
}>;

type Needs = Readonly<{ take(message: SignalRequest["message"]): void; onCut(): void }>;

/** A client's signalling, over one connection after another. */
export function createSignals({ take, onCut }: Needs): Signals {
  let open: WebSocket | undefined;
  let waiting: Message[] = [];
  const send = (message: Message) => {
    if (open) open.send(new SignalResponse({ message }).toBinary());
    else waiting.push(message);
  };
  return {
    send,
    connect(socket, first) {
      open?.terminate();
      open = socket;
      socket.on("message", (data: Buffer) => {
        if (open === socket) take(SignalRequest.fromBinary(data).message);
      });
      socket.on("close", () => {
        if (open !== socket) return;
        open = undefined;
        onCut();
      });
      const held = waiting;
      waiting = [];
      for (const message of [first, ...held]) send(message);
    },
    cut: () => open?.terminate(),
    close() {
      // What was just said still arrives.
      open?.close();
      open = undefined;
    },
  };
}
