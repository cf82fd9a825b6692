import * as z from "zod/mini";
import { address, id, listOf, mapped, optionalId, optionalPart } from "@/renderer/chat/wire/fields";
import { type ApiClient, apiPath } from "@/renderer/platform/api/api-client";
import { errorCodeOf } from "@/renderer/platform/api/api-errors";
import { wireRecord } from "@/renderer/platform/api/wire-schemas";

/** A ready-made request to the assistant, from the service's library. */
export type UseCase = Readonly<{
  slug: string;
  title: string;
  category: string;
  summary: string;
  /** For the engine's `ideaArt`. */
  art: string;
  /** What the person asks. The instructions that go with it are the use case's message. */
  ask: string;
  orb?: Readonly<{ src: string; tint: string }>;
}>;

/** What the service made of a use case for this one person. */
export type RecommendedTopic = Readonly<{ title: string; summary: string }>;

/** By slug, in the service's order. */
export type Recommendations = ReadonlyMap<string, RecommendedTopic | undefined>;

export function createUseCasesApi(api: ApiClient) {
  const librarySchema = librarySchemaFor(api.baseUrl);

  return {
    async library(signal: AbortSignal): Promise<readonly UseCase[]> {
      const request = { method: "GET", path: "api/v1/use-cases", signal, response: librarySchema } as const;
      return (await api.send(request)).items;
    },

    /** The service may give fewer than it was asked for, and is then asked for the rest. */
    async recommended(limit: number, signal: AbortSignal, workspaceId?: string): Promise<Recommendations> {
      const path = workspaceId
        ? apiPath`api/v1/workspaces/${workspaceId}/use-cases/recommended`
        : "api/v1/use-cases/recommended";
      const found = new Map<string, RecommendedTopic | undefined>();
      let before: number;
      do {
        before = found.size;
        const exclude = [...found.keys()].join(",") || undefined;
        const query = { limit: String(limit - before), exclude };
        const answer = await api.send({ method: "GET", path, query, signal, response: recommendedSchema });
        if (answer.enabled === false) return new Map();
        for (const { slug, title, personal, topicSummary } of answer.items) {
          if (found.size === limit) break;
          if (found.has(slug)) continue;
          found.set(slug, personal && topicSummary ? { title, summary: topicSummary } : undefined);
        }
      } while (found.size > before && found.size < limit);
      return found;
    },

    /** `reference` is the use case's id or its slug. */
    async message(reference: string, signal?: AbortSignal): Promise<string> {
      const path = apiPath`api/v1/use-cases/${reference}`;
      const answer = await api.send({ method: "GET", path, signal, response: messageSchema });
      if (![answer.id, answer.slug].includes(reference) || !answer.message.trim())
        throw new Error("The use case's answer names another or carries no message");
      return answer.message;
    },
  };
}

/** The person chose something that the service has since replaced. */
export function isRecommendationChanged(error: unknown): boolean {
  return errorCodeOf(error) === "recommendation_changed";
}

const text = z.string().check(z.trim(), z.minLength(1));

function librarySchemaFor(baseUrl: string) {
  const orb = wireRecord({ src: address(baseUrl), tint: z.string().check(z.regex(/^#[\da-f]{6}$/i)) });
  const useCase = wireRecord({
    slug: text,
    title: text,
    category: text,
    summary: text,
    art: text,
    ask: text,
    orb: optionalPart("use_cases.orb", orb),
  });
  return wireRecord({ items: listOf("use_cases", useCase) });
}

const recommendedSchema = wireRecord({
  enabled: z.optional(z.boolean()),
  items: listOf(
    "use_cases.recommended",
    wireRecord({
      slug: text,
      title: text,
      personal: z.optional(z.boolean()),
      topicSummary: z.optional(mapped(z.string(), (summary) => summary.trim() || undefined)),
    }),
  ),
});

const messageSchema = wireRecord({ id, slug: optionalId, message: z.string() });
