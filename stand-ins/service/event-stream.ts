import type { IncomingMessage, ServerResponse } from "node:http";

const KEEP_ALIVE_MS = 15_000;
/** A client that was away longer than this reads everything anew. */
const KEPT_EVENTS = 10_000;

export type EventStream = Readonly<{
  /** Answers a request with the stream, from the event after `Last-Event-ID` on. */
  open(request: IncomingMessage, response: ServerResponse): void;
  publish(event: Readonly<Record<string, unknown>>): void;
  /** Breaks every open connection, as a lost network does. */
  cut(): void;
  readonly listeners: number;
}>;

export function createEventStream(): EventStream {
  const open = new Set<ServerResponse>();
  const events: { id: number; data: string }[] = [];
  let lastId = 0;

  const send = (response: ServerResponse, { id, data }: { id: number; data: string }) =>
    response.write(`id: ${id}\ndata: ${data}\n\n`);

  return {
    open(request, response) {
      response.writeHead(200, { "content-type": "text/event-stream", "cache-control": "no-store" });
      response.write(": welcome\n\n");
      const seen = Number(request.headers["last-event-id"] ?? lastId);
      for (const event of events) if (event.id > seen) send(response, event);
      open.add(response);
      const keepAlive = setInterval(() => response.write(": still here\n\n"), KEEP_ALIVE_MS);
      response.on("close", () => {
        clearInterval(keepAlive);
        open.delete(response);
      });
    },
    publish(event) {
      lastId += 1;
      const published = { id: lastId, data: JSON.stringify(event) };
      events.push(published);
      if (events.length > KEPT_EVENTS) events.shift();
      for (const response of open) send(response, published);
    },
    cut() {
      for (const response of open) response.destroy();
    },
    get listeners() {
      return open.size;
    },
  };
}
