import { useMutation, useMutationState, useQuery, useQueryClient } from "@tanstack/react-query";
import type { ProactivityLevel, ThreadSettings } from "@/renderer/chat/model/thread-settings";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { patchQueries } from "@/renderer/platform/query/patch-queries";
import { threadSettingsQueryOptions } from "./thread-queries";

const PROACTIVITY_CHOICES = (["low", "normal", "high"] as const).map(choiceOf);
/** Offered only to who has it: an assistant is muted elsewhere. */
const PROACTIVITY_OFF_CHOICE = choiceOf("off");

export type ThreadProactivity = Readonly<{
  /** The one that is being saved, or else the saved one. */
  level: ProactivityLevel;
  options: readonly Readonly<{ value: ProactivityLevel; label: string }>[];
  choose(level: ProactivityLevel): void;
  /** Whether the last choice wasn't saved. */
  failed: boolean;
}>;

type ProactivitySource = Pick<ThreadsStore, "settings" | "saveProactivity">;

/** How readily the assistant speaks up in a thread. Absent where the viewer can't set it. */
export function useThreadProactivity(
  threads: ProactivitySource,
  threadId: string,
): ThreadProactivity | undefined {
  const queryClient = useQueryClient();
  const tellUnseen = useUnseenFailure();
  const options = threadSettingsQueryOptions(threads, threadId);
  const { data: settings } = useQuery(options);
  const mutationKey = ["proactivity", threadId];
  const save = useMutation({
    mutationKey,
    // One at a time, so that the last choice is the one that stays.
    scope: { id: `proactivity:${threadId}` },
    async mutationFn(level: ProactivityLevel) {
      const saved = await threads.saveProactivity(threadId, level);
      await patchQueries<ThreadSettings>(queryClient, options.queryKey, () => saved);
    },
    onError: (error) => tellUnseen({ detail: rendererCopy["thread_settings.proactivity"], error }),
  });
  // Also one that was chosen before the panel was closed.
  const saving = useMutationState({
    filters: { mutationKey, status: "pending" },
    select: ({ state }) => state.variables as ProactivityLevel,
  }).at(-1);
  if (!settings?.canEditProactivity) return undefined;
  const level = saving ?? settings.excitability;
  return {
    level,
    options: level === "off" ? [PROACTIVITY_OFF_CHOICE, ...PROACTIVITY_CHOICES] : PROACTIVITY_CHOICES,
    choose: save.mutate,
    failed: save.isError,
  };
}

function choiceOf(level: ProactivityLevel) {
  return { value: level, label: rendererCopy[`topic_info.excitability.${level}`] };
}
