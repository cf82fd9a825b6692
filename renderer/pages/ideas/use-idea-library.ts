import { useQuery } from "@tanstack/react-query";
import { useMemo, useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { useOpeningNumber } from "@/renderer/design/foundation/hooks/use-opening-number";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { DEFAULT_IDEAS } from "@/renderer/ideas/default-ideas";
import {
  type LibraryIdea,
  type LibraryIdeaSet,
  orderIdeas,
  toLibraryIdea,
} from "@/renderer/ideas/idea-library";
import { createUseCasesApi, isRecommendationChanged } from "@/renderer/ideas/use-cases-api";
import { useComposerPrefill } from "@/renderer/pages/window-context/panes/composer-prefill";
import { useWorkspaceScope } from "@/renderer/pages/window-context/scope/workspace-scope";
import type { ThreadOpener } from "@/renderer/pages/window-context/use-workspace-navigation";
import { clientFor } from "@/renderer/platform/api/client-for";
import { withSignals } from "@/renderer/platform/async/abort";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useCaseQueryKeys } from "@/renderer/platform/query/query-keys";
import { createThread, startIdea } from "./start-idea";

type Options = Readonly<{
  /** While it isn't, nothing is asked for. Each new showing deals the ideas anew. */
  shown?: boolean;
  limit: number;
  threadOpener(): ThreadOpener;
}>;

export type IdeaLibrary = Readonly<{
  /** None until the workspace scope has settled; then one set, empty while it loads. */
  ideas: readonly LibraryIdeaSet[];
  /**
   * Opens a thread that begins with the idea. A public one is listed in the workspace. False when it doesn't open, of
   * which the person has been told.
   */
  start(set: LibraryIdeaSet, idea: LibraryIdea, isPublic?: boolean): Promise<boolean>;
  /** The same with an empty thread. */
  create(isPublic?: boolean): Promise<boolean>;
}>;

const log = createLogger("ideas");

/** Nobody waits longer for a better order. */
const RECOMMENDED_WAIT_MS = 3000;

/** The service's use cases as ideas, those first that it recommends to this person. */
export function useIdeaLibrary(
  session: Pick<AccountSession, "api" | "chat" | "workspaces" | "signal">,
  { shown = true, limit, threadOpener }: Options,
): IdeaLibrary {
  const { settled, workspaceId } = useWorkspaceScope();
  const toasts = useToast();
  const prefill = useComposerPrefill();
  const { ideaArt } = session.chat.threads;
  const useCases = clientFor(session.api, createUseCasesApi);
  const library = useQuery({
    queryKey: useCaseQueryKeys.library(),
    queryFn: ({ signal }) => useCases.library(signal),
    enabled: shown,
    staleTime: 0,
    gcTime: Number.POSITIVE_INFINITY,
    // The cards would change places under a pointer that comes back.
    refetchOnWindowFocus: false,
  });
  const recommended = useQuery({
    queryKey: useCaseQueryKeys.recommended(limit, workspaceId),
    queryFn: ({ signal }) =>
      withSignals([signal, AbortSignal.timeout(RECOMMENDED_WAIT_MS)], (either) =>
        useCases.recommended(limit, either, workspaceId),
      ),
    enabled: shown && settled,
    staleTime: 0,
    refetchOnWindowFocus: false,
  });
  const [firstSeed] = useState(Math.random);
  const seed = firstSeed + useOpeningNumber(shown);

  const ideas = useMemo((): readonly LibraryIdeaSet[] => {
    if (!settled) return [];
    // The two are shown together, so that no card moves away from a click.
    if (library.isPending || recommended.isPending) return [{ ideas: [] }];
    if (!library.data?.length) return [DEFAULT_IDEAS];
    const topics = recommended.data ?? new Map();
    const all = library.data.map((useCase) => toLibraryIdea(useCase, topics.get(useCase.slug), ideaArt));
    return [{ ideas: orderIdeas(all, topics, seed, limit) }];
  }, [
    settled,
    library.isPending,
    library.data,
    recommended.isPending,
    recommended.data,
    ideaArt,
    seed,
    limit,
  ]);

  const tellFailure = (error: unknown) => {
    if (session.signal.aborted) return;
    log.warning("Could not start a thread", { error });
    toasts.show({ message: rendererCopy["create.failed"], failed: true });
    if (isRecommendationChanged(error)) void recommended.refetch();
  };
  const startSingly = useSingleOpening(threadOpener, tellFailure);
  // An empty thread needs no answer, and waits for no idea that does.
  const createSingly = useSingleOpening(threadOpener, tellFailure);
  const place = { session, workspaceId, onUnsent: prefill.put };
  return {
    ideas,
    start: (set, idea, isPublic = false) =>
      startSingly((open) => startIdea({ ...place, onOpenThread: open }, set, idea, isPublic)),
    create: (isPublic = false) =>
      createSingly((open) => createThread({ ...place, onOpenThread: open }, { isPublic })),
  };
}

/** The assistant's page of the new-chat dialog. */
export function useComposerIdeas(
  session: Parameters<typeof useIdeaLibrary>[0],
  shown: boolean,
  threadOpener: Options["threadOpener"],
) {
  const { ideas, start, create } = useIdeaLibrary(session, { shown, limit: 9, threadOpener });
  return { ideas, onChoose: start, onCreate: create };
}

/**
 * Runs one task at a time, until that has opened its thread: a second press meanwhile opens no second one. Answers
 * whether the thread opens, while the task goes on.
 */
function useSingleOpening(threadOpener: Options["threadOpener"], onFailure: (error: unknown) => void) {
  const isOpening = useRef(false);
  return async (task: (open: (threadId: string) => void) => Promise<void>): Promise<boolean> => {
    if (isOpening.current) return false;
    isOpening.current = true;
    using openThread = threadOpener();
    const opening = Promise.withResolvers<boolean>();
    task((threadId) => opening.resolve(openThread(threadId)))
      .catch(onFailure)
      .finally(() => opening.resolve(false));
    const opens = await opening.promise;
    isOpening.current = false;
    return opens;
  };
}
