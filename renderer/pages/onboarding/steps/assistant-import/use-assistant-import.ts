/*
 * Keeps one assistant import in the query cache and copies its prompt on request. The query opens
 * an import when the cache holds none, then reads that one by its id every five seconds and on
 * window focus. `copy` works on the same cache entry, so an import that it opens is also the one
 * polled from then on.
 */
import { queryOptions, useQuery, useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { useLifetimeController } from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { usePassingState } from "@/renderer/design/foundation/hooks/use-passing-state";
import { isAbortError } from "@/renderer/platform/async/abort";
import { copyWhenMade } from "@/renderer/platform/copy-when-made";
import { assistantImportQueryKeys } from "@/renderer/platform/query/query-keys";
import { type AssistantImport, type AssistantImportsApi, isImportPending } from "./assistant-imports-api";

const log = createLogger("onboarding");

const ASSISTANT_IMPORT_POLL_MS = 5000;
const RECOPY_FLASH_MS = 1400;

export function useAssistantImport(imports: AssistantImportsApi) {
  const queryClient = useQueryClient();
  const lifetime = useLifetimeController();
  const importQuery = assistantImportQuery(imports);
  const { data, isError } = useQuery({
    ...importQuery,
    refetchInterval: ASSISTANT_IMPORT_POLL_MS,
    refetchOnWindowFocus: "always",
  });
  const [copied, setCopied] = useState(false);
  const [hasCopyFailed, setCopyFailed] = useState(false);
  const [recopies, setRecopies] = useState(0);
  const [recopied = false, setRecopied] = usePassingState<true>(RECOPY_FLASH_MS);

  return {
    status: data?.status,
    copied,
    /** For a moment after each time that the prompt was copied again. */
    recopied,
    recopies,
    failed: isError || hasCopyFailed,
    copy,
  };

  // `copyWhenMade` gets the promise of the prompt and not the awaited text, so it is called before
  // the import has arrived. Browsers may refuse a clipboard write that starts too long after the
  // click.
  async function copy(): Promise<void> {
    setCopyFailed(false);
    const opened = ensurePendingImport();
    try {
      await copyWhenMade(opened.then(({ prompt }) => prompt));
    } catch (error) {
      log.error("Could not copy the import prompt", { error });
      setCopyFailed(true);
      return;
    }
    // `copied` is the value from the render that made this function, so the first copy passes by
    // and later ones count: three copies in turn leave `recopies` at 2.
    if (copied) {
      setRecopied(true);
      setRecopies((count) => count + 1);
    }
    setCopied(true);
    const { signal } = lifetime.current;
    if (signal.aborted) return;
    try {
      await imports.markCopied((await opened).id, signal);
    } catch (error) {
      // The person already has the prompt, so a failed report is logged and leaves `failed` alone.
      if (!isAbortError(error)) log.warning("Could not record the copied prompt", { error });
    }
  }

  // Reuses the cached import while it is "open" or "submitted" and otherwise opens another under
  // the same key. With an empty cache, `fetchQuery` joins an opening that is already running, so a
  // quick click doesn't create a second import.
  async function ensurePendingImport(): Promise<AssistantImport> {
    const current = queryClient.getQueryData(importQuery.queryKey);
    if (current && isImportPending(current)) return current;
    // A reading of the old record that is under way would pass for the new one.
    if (current) await queryClient.cancelQueries(importQuery);
    return queryClient.fetchQuery({ ...importQuery, queryFn: ({ signal }) => imports.open(signal) });
  }
}

/** Opens an import, and from then on reads that one. */
function assistantImportQuery(imports: AssistantImportsApi) {
  const queryKey = assistantImportQueryKeys.link();
  return queryOptions({
    queryKey,
    queryFn: ({ client, signal }) => {
      const opened = client.getQueryData<AssistantImport>(queryKey);
      return opened ? imports.get(opened.id, signal) : imports.open(signal);
    },
    staleTime: 0,
  });
}
