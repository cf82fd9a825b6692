import type { LogSink } from "@/packages/log/logger";
import { type RedactedLogEntry, redactEntry } from "@/packages/log/redaction";

/** Answers whether the entry reached a page. */
export type LogSender = (entry: RedactedLogEntry) => boolean;

export type LogRelay = Readonly<{
  sink: LogSink;
  /** Sends what waits, and from then on every entry at once. */
  attach(send: LogSender): void;
  /** The page is gone. The next one gets what is logged in between, such as why it went. */
  detach(): void;
}>;

const RELAY_LIMIT = 100;

/** Hands the host's warnings and errors to the main page, and keeps the latest while there is none. */
export function createLogRelay(): LogRelay {
  const waiting: RedactedLogEntry[] = [];
  let send: LogSender | undefined;

  const deliver = () => {
    while (waiting[0] && send?.(waiting[0])) waiting.shift();
  };

  return {
    sink: {
      write(entry) {
        if (entry.level !== "warning" && entry.level !== "error") return;
        waiting.push(redactEntry(entry));
        if (waiting.length > RELAY_LIMIT) waiting.shift();
        deliver();
      },
    },
    attach(sender) {
      send = sender;
      deliver();
    },
    detach() {
      send = undefined;
    },
  };
}
