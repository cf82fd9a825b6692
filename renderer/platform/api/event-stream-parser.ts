import { createParser } from "eventsource-parser";
import { ApiTransportError } from "./api-errors";

/** A comment says only that the service is alive. */
export type StreamItem = Readonly<{ kind: "event"; id?: string; data: string } | { kind: "comment" }>;

export type EventStreamParser = Readonly<{
  /** Takes the next piece of the body and returns the items that it completes. */
  push(text: string): readonly StreamItem[];
}>;

/** Keeps a stream that never ends a line or an event from filling the page's memory. */
const MAX_BUFFERED_CHARACTERS = 8_000_000;

export function createEventStreamParser(): EventStreamParser {
  let items: StreamItem[] = [];
  const parser = createParser({
    maxBufferSize: MAX_BUFFERED_CHARACTERS,
    onEvent: ({ id, data }) => items.push({ kind: "event", id, data }),
    onComment: () => items.push({ kind: "comment" }),
    onError({ type }) {
      if (type === "max-buffer-size-exceeded") throw new ApiTransportError("invalid-response");
    },
  });
  return {
    push(text) {
      items = [];
      parser.feed(text);
      return items;
    },
  };
}
