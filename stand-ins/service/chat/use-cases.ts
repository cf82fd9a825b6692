/*
 * Serves the library of use cases, recommends a few of them and works out the title and first
 * blocks of a thread that starts from one. The routes and the returned commands share two
 * variables, the switch and the current list, so a call of recommend changes the next answer and
 * also decides which topics opening still accepts. Whatever names a single use case goes through
 * findUseCase, which refuses with 404 when there is none.
 */
import { refuse } from "@/stand-ins/service/routes";
import { workspaceOf } from "@/stand-ins/service/workspaces/workspace-actions";
import type { ChatRoutes, SignedInRequest } from "./chat-routes";
import type { ChatState } from "./chat-state";
import { pastedText, textBlocks } from "./message-actions";
import type { Block } from "./records";
import {
  instructionsOf,
  RECOMMENDED,
  type Recommendation,
  USE_CASES,
  type UseCaseRecord,
} from "./use-case-library";

/** A recommendation as a client sends it back. */
type Topic = Readonly<{ title: string; summary: string }>;

/** What a thread starts with. */
export type Opening = Readonly<{ title: string; blocks: Block[] }>;

export type UseCases = Readonly<{
  /** For a thread from a use case, or from the topic that was recommended for it. */
  opening(slug: string, topic?: Topic): Opening;
  /** For everybody, from now on. */
  recommend(change: Readonly<{ enabled?: boolean; items?: readonly Recommendation[] }>): void;
}>;

/** Fewer than a client wants, so that it has to ask again. */
const MOST_RECOMMENDED = 3;

/** Ready-made requests to the assistant, and which of them suit a person. */
export function addUseCases({ signedIn }: ChatRoutes, state: ChatState): UseCases {
  let isEnabled = true;
  let recommended: readonly Recommendation[] = RECOMMENDED;

  // The id is left out of this list. Only the route for a single use case gives it.
  signedIn("GET api/v1/use-cases", () => ({ items: USE_CASES.map(({ id, ...useCase }) => useCase) }));
  signedIn("GET api/v1/use-cases/recommended", (request) => recommendationsFrom(recommended, request));
  signedIn("GET api/v1/workspaces/:workspace/use-cases/recommended", (request) => {
    // Called for its refusal alone: whoever isn't a member gets a 404 before anything is listed.
    workspaceOf(state, request.account, request.parameters.workspace);
    return recommendationsFrom(
      recommended.filter(({ personal }) => !personal),
      request,
    );
  });
  signedIn("GET api/v1/use-cases/:reference", ({ parameters }) => {
    const useCase = findUseCase(parameters.reference);
    return { id: useCase.id, slug: useCase.slug, message: instructionsOf(useCase) };
  });

  return {
    // Without a topic the thread gets the instructions as pasted text, then the request. With one
    // it gets only the topic's title and summary, and takes that title as its own.
    opening(slug, topic) {
      const useCase = findUseCase(slug);
      if (!topic)
        return {
          title: useCase.title,
          blocks: [pastedText(instructionsOf(useCase)), ...textBlocks(useCase.ask)],
        };
      // Slug, title and summary must all match one current entry, so a topic whose wording has
      // changed since is refused as well.
      const isCurrent = recommended.some(
        (each) => each.slug === slug && each.title === topic.title && each.topic_summary === topic.summary,
      );
      if (!isCurrent) refuse(409, "recommendation_changed");
      return { title: topic.title, blocks: textBlocks(`${topic.title}\n\n${topic.summary}`) };
    },
    // A field that is left out keeps its present value, so the switch and the list can change
    // separately.
    recommend({ enabled = isEnabled, items = recommended }) {
      isEnabled = enabled;
      recommended = items;
    },
  };

  function recommendationsFrom(all: readonly Recommendation[], { query }: SignedInRequest) {
    const excluded = query.get("exclude")?.split(",");
    // A limit that is missing, zero or no number becomes 3, and a larger one is cut to 3: 9 gives
    // 3, 2 stays 2.
    const limit = Math.min(Number(query.get("limit")) || MOST_RECOMMENDED, MOST_RECOMMENDED);
    // Excluding comes before cutting, so that excluded entries don't use up places. The items are
    // sent even when the switch is off.
    const items = all.filter(({ slug }) => !excluded?.includes(slug)).slice(0, limit);
    return { enabled: isEnabled, items };
  }
}

function findUseCase(reference: string | undefined): UseCaseRecord {
  const found = USE_CASES.find(({ id, slug }) => id === reference || slug === reference);
  return found ?? refuse(404, "use_case_not_found");
}
