import type { ApiClient } from "@/renderer/platform/api/api-client";
import { NEVER_ABORTED, untilAborted } from "@/renderer/platform/async/abort";

/**
 * What is read before the event stream is open can change without a word, and has to be read again. So a page's first
 * reads wait for the stream, though not for long, and until what is stored has been drawn.
 */
export type FirstReads = Readonly<{
  /** The same client, whose reads wait. Changes go at once. */
  hold(api: ApiClient): ApiClient;
  /** The stream has opened. Returns whether every read has waited for that, so that nothing was missed. */
  hear(): boolean;
}>;

/** A stream that takes longer mustn't keep the page from reading. */
const LONGEST_WAIT_MS = 1000;

export function createFirstReads(drawn: Promise<unknown> | undefined): FirstReads {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let hasBegun = false;
  let begin = () => {};
  const turn = new Promise<void>((resolve) => {
    begin = () => {
      hasBegun = true;
      clearTimeout(timer);
      resolve();
    };
  });
  const ready = Promise.all([turn, drawn]);

  return {
    hold: (api) => ({
      baseUrl: api.baseUrl,
      async send(request) {
        if (request.method === "GET") {
          if (!hasBegun) timer ??= setTimeout(begin, LONGEST_WAIT_MS);
          await untilAborted(ready, request.signal ?? NEVER_ABORTED);
        }
        return api.send(request);
      },
    }),
    hear() {
      const isFirst = !hasBegun;
      begin();
      return isFirst;
    },
  };
}
