/*
 * Fetches suggestions for a thread in two ways. Ideas come over an event stream, where each event
 * holds a whole set: unfinished sets go to a callback and the one marked done settles the promise.
 * The other suggestions are single GET requests through one shared helper.
 */
import * as z from "zod/mini";
import type { IdeaMode, IdeaSet } from "@/renderer/chat/model/ideas";
import { createSuggestionsSchema, ideasEventSchema, readIdeaArt } from "@/renderer/chat/wire/idea-schemas";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import { ApiTransportError } from "@/renderer/platform/api/api-errors";
import { type Credentials, withToken } from "@/renderer/platform/api/credentials";
import type { StreamClient } from "@/renderer/platform/api/stream-client";

export type IdeasApi = ReturnType<typeof createIdeasApi>;

type Needs = Readonly<{ api: ApiClient; stream: StreamClient; token: Credentials["getToken"] }>;

/** What the service suggests to ask for, make or send in a thread. */
export function createIdeasApi({ api, stream, token }: Needs) {
  const suggest = <Output>(
    id: string,
    kind: string,
    messageId: string | undefined,
    response: z.core.$ZodType<Output>,
    signal?: AbortSignal,
  ) =>
    api.send({
      method: "GET",
      path: apiPath`api/v1/threads/${id}/suggestions/${kind}`,
      query: { message_id: messageId },
      signal,
      response,
    });

  // Text that isn't JSON and JSON that doesn't fit the schema both end as the same
  // `invalid-response` error, with the first failure kept as its cause.
  function readEvent(data: string) {
    try {
      return z.parse(ideasEventSchema(api.baseUrl), JSON.parse(data));
    } catch (cause) {
      throw new ApiTransportError("invalid-response", { cause });
    }
  }

  return {
    /** The finished set. `onPartial` sees it grow. */
    ideas: (
      id: string,
      mode: IdeaMode,
      onPartial: (set: IdeaSet) => void,
      signal: AbortSignal,
    ): Promise<IdeaSet> =>
      withToken({ getToken: token }, signal, async (token) => {
        const path = apiPath`api/v1/threads/${id}/ideas?mode=${mode}`;
        for await (const batch of stream.open({ path, token, signal })) {
          for (const item of batch) {
            if (item.kind !== "event") continue;
            // `done` is taken off here, so neither the callback nor the caller sees it in the set.
            // With events done=false, false, true, `onPartial` runs twice and the third set is
            // returned without passing through it. Returning also ends the loop over the stream.
            const { done, ...set } = readEvent(item.data);
            if (done) return set;
            onPartial(set);
          }
        }
        // Reached when the stream ends before a set marked done. The last partial set isn't passed
        // off as the finished one.
        throw new ApiTransportError("invalid-response");
      }),

    ideaArt: (identifier: string) => readIdeaArt(identifier, api.baseUrl),

    createSuggestions: (id: string, messageId: string | undefined, signal?: AbortSignal) =>
      suggest(id, "create", messageId, createSuggestionsSchema, signal),

    /** Terms to search GIFs for. */
    gifSuggestions: async (
      id: string,
      messageId: string | undefined,
      signal?: AbortSignal,
    ): Promise<readonly string[]> => (await suggest(id, "gifs", messageId, termsSchema, signal)).items,
  };
}

const termsSchema = z.object({ items: z.array(z.string()) });
