import { ApiTransportError } from "./api-errors";

/** A comment says only that the service is alive. */
export type StreamItem = Readonly<{ kind: "event"; id?: string; data: string } | { kind: "comment" }>;

export type EventStreamParser = Readonly<{
  /** Takes the next piece of the body and returns the items that it completes. */
  push(text: string): StreamItem[];
}>;

/** Keeps a stream that never ends a line or an event from filling the page's memory. */
const MAX_BUFFERED_CHARACTERS = 8_000_000;

export function createEventStreamParser(): EventStreamParser {
  let unfinishedLine = "";
  let data: string[] = [];
  let dataLength = 0;
  let id: string | undefined;

  return {
    push(text) {
      // Only the new text is searched, so a long line costs its length once however many chunks bring it.
      const lines = text.split("\n");
      lines[0] = unfinishedLine + lines[0];
      unfinishedLine = lines.pop() ?? "";
      const items = lines.flatMap((line) => readLine(line.endsWith("\r") ? line.slice(0, -1) : line) ?? []);
      if (unfinishedLine.length + dataLength > MAX_BUFFERED_CHARACTERS) {
        throw new ApiTransportError("invalid-response");
      }
      return items;
    },
  };

  function readLine(line: string): StreamItem | undefined {
    if (line === "") return dispatch();
    const colon = line.indexOf(":");
    if (colon === 0) return { kind: "comment" };
    const field = colon < 0 ? line : line.slice(0, colon);
    const value = colon < 0 ? "" : line.slice(line[colon + 1] === " " ? colon + 2 : colon + 1);
    if (field === "id") id = value;
    if (field === "data") {
      data.push(value);
      dataLength += value.length;
    }
    return undefined;
  }

  function dispatch(): StreamItem | undefined {
    const event = data.length > 0 ? ({ kind: "event", id, data: data.join("\n") } as const) : undefined;
    data = [];
    dataLength = 0;
    id = undefined;
    return event;
  }
}
