import { onAbort } from "@/renderer/platform/async/abort";
import { ApiTransportError, readRefusal, translateFailure } from "./api-errors";
import { createEventStreamParser, type StreamItem } from "./event-stream-parser";
import {
  type ConnectionOptions,
  normalizeBaseUrl,
  PRIVATELY,
  requestContextHeaders,
} from "./request-context";

type StreamRequest = Readonly<{
  path: string;
  token: string;
  lastEventId?: string;
  signal: AbortSignal;
  /** The service has answered with an event stream, though it may have nothing to tell for a while. */
  onOpen?(): void;
}>;

export type StreamClient = Readonly<{
  /**
   * One connection: a batch for each chunk that completed an item, until the service ends it. Fails as
   * `ApiClient` does. Connecting again is the caller's business.
   */
  open(request: StreamRequest): AsyncIterable<readonly StreamItem[]>;
}>;

const SILENCE_MS = 30_000;

export function createStreamClient(options: ConnectionOptions): StreamClient {
  const baseUrl = normalizeBaseUrl(options.baseUrl);
  const context = requestContextHeaders(options);

  return {
    async *open({ path, token, lastEventId, signal, onOpen }) {
      const connection = new AbortController();
      const stopListening = onAbort(signal, () => connection.abort(signal.reason));
      let watchdog: ReturnType<typeof setTimeout> | undefined;
      let fellSilent = false;
      const restartWatchdog = () => {
        clearTimeout(watchdog);
        watchdog = setTimeout(() => {
          fellSilent = true;
          connection.abort();
        }, SILENCE_MS);
      };

      try {
        restartWatchdog();
        const response = await (options.fetch ?? fetch)(new URL(path, baseUrl), {
          headers: {
            Accept: "text/event-stream",
            Authorization: `Bearer ${token}`,
            ...context,
            ...(lastEventId && { "Last-Event-ID": lastEventId }),
          },
          signal: connection.signal,
          ...PRIVATELY,
        });
        if (!response.ok) throw await readRefusal(response);
        if (!response.body) throw new ApiTransportError("invalid-response");
        // The page of a proxy in between is no answer of the service.
        if (response.headers.get("Content-Type")?.startsWith("text/event-stream")) onOpen?.();

        const reader = response.body.getReader();
        const decoder = new TextDecoder();
        const parser = createEventStreamParser();
        for (let chunk = await reader.read(); !chunk.done; chunk = await reader.read()) {
          restartWatchdog();
          const batch = parser.push(decoder.decode(chunk.value, { stream: true }));
          if (batch.length > 0) yield batch;
        }
      } catch (error) {
        throw translateFailure(error, signal, fellSilent);
      } finally {
        clearTimeout(watchdog);
        stopListening();
        connection.abort();
      }
    },
  };
}
