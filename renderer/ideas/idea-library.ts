import type { Idea, IdeaArt, IdeaSet } from "@/renderer/chat/model/ideas";
import type { Recommendations, RecommendedTopic, UseCase } from "./use-cases-api";

/** An idea of the built-in set has neither a use case nor a topic. */
export type LibraryIdea = Idea &
  Readonly<{ useCase?: UseCase; topic?: RecommendedTopic; orb?: UseCase["orb"] }>;

export type LibraryIdeaSet = Omit<IdeaSet, "ideas"> & Readonly<{ ideas: readonly LibraryIdea[] }>;

export function toLibraryIdea(
  useCase: UseCase,
  topic: RecommendedTopic | undefined,
  ideaArt: (identifier: string) => IdeaArt,
): LibraryIdea {
  return {
    id: useCase.slug,
    label: topic?.title ?? useCase.title,
    description: topic?.summary ?? useCase.summary,
    prompt: topic ? `${topic.title}\n\n${topic.summary}` : useCase.ask,
    art: ideaArt(useCase.art),
    orb: useCase.orb,
    useCase,
    topic,
  };
}

/** The recommended ones, then the others in an order that depends on the seed alone. */
export function orderIdeas<Each extends Pick<Idea, "id">>(
  ideas: readonly Each[],
  recommended: Recommendations,
  seed: number,
  limit: number,
): Each[] {
  const ideasById = new Map(ideas.map((idea) => [idea.id, idea]));
  const first = [...recommended.keys()].flatMap((slug) => ideasById.get(slug) ?? []);
  const others = ideas
    .filter(({ id }) => !recommended.has(id))
    .map((idea) => ({ idea, rank: hash(idea.id, seed) }))
    .sort((one, other) => one.rank - other.rank)
    .map(({ idea }) => idea);
  return [...first, ...others].slice(0, limit);
}

/** `seed` is from 0 up to 1, and whole numbers more make other orders. */
function hash(id: string, seed: number): number {
  let value = Math.floor(seed * 2 ** 20);
  for (let at = 0; at < id.length; at++) value = Math.imul(value ^ id.charCodeAt(at), 2654435761);
  return value >>> 0;
}
