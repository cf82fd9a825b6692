/*
 * Reads sets of ideas from the stream and the fixed suggestions for creating things. Ideas need
 * the API base, because their art may be a relative address; suggestions are plain text and need
 * none.
 */
import * as z from "zod/mini";
import { type CreateSuggestions, IDEA_MODES, type IdeaArt, type IdeaSet } from "@/renderer/chat/model/ideas";
import { resolveAddress } from "@/renderer/platform/api/resolve-address";
import { lenientRecord } from "@/renderer/platform/api/wire-schemas";
import { flag, id, listOf, mapped, optionalId, perBaseUrl, type Schema, textOrEmpty } from "./fields";

/** One event of the ideas stream: the whole set so far. */
export const ideasEventSchema = perBaseUrl((baseUrl): Schema<IdeaSet & { done: boolean }> => {
  const idea = lenientRecord({
    id,
    label: z.string(),
    description: textOrEmpty,
    prompt: z.string(),
    art: mapped(textOrEmpty, (identifier) => readIdeaArt(identifier, baseUrl)),
  });
  // An id that comes twice keeps its first place: a, b, a reads as a, b.
  return lenientRecord({
    setId: optionalId,
    mode: z.optional(z.enum(IDEA_MODES)),
    ideas: mapped(listOf("ideas", idea), (ideas) =>
      ideas.filter((each, index) => ideas.findIndex((other) => other.id === each.id) === index),
    ),
    done: flag,
  });
});

/**
 * One schema serves the four lists below; a missing list reads as empty.
 */
const suggestions = listOf("suggestions", lenientRecord({ label: z.string(), prompt: z.string() }));

export const createSuggestionsSchema: Schema<CreateSuggestions> = lenientRecord({
  image: suggestions,
  widget: suggestions,
  video: suggestions,
  poll: suggestions,
});

/** An art identifier is the address of a picture, usually relative to the API base. */
export function readIdeaArt(identifier: string, baseUrl: string): IdeaArt {
  // An identifier that gives no web address falls back to the default art, so the idea itself
  // still reads.
  const url = resolveAddress(identifier, baseUrl);
  return url ? { kind: "picture", url } : { kind: "default" };
}
