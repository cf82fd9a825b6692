import { useQuery } from "@tanstack/react-query";
import { useRouteContext } from "@tanstack/react-router";
import { useEffect, useState } from "react";
import type { Thread } from "@/renderer/chat/model/thread";
import { titleAmongPeople } from "@/renderer/chat/model/thread-names";
import type { ThreadSettings } from "@/renderer/chat/model/thread-settings";
import { invalidateAndRefetch } from "@/renderer/platform/query/invalidate-and-refetch";
import { threadSettingsQueryOptions } from "@/renderer/threads/thread-queries";
import { useLateFailure } from "./use-late-failure";

/** A chat's settings, absent while they aren't known, and the change of its title. */
export function useThreadSettings(thread: Thread) {
  const { id, title, appearanceRevision } = thread;
  const { session } = useRouteContext({ from: "/_account" });
  const { chat, queryClient } = session;
  const tellLate = useLateFailure();
  const options = threadSettingsQueryOptions(chat.threads, id);
  const { data: read, dataUpdatedAt, isPending } = useQuery(options);
  const readAgain = () => invalidateAndRefetch(queryClient, { queryKey: options.queryKey });

  // Of others' changes only the chat itself tells, also while the first answer is on its way.
  const isRenamed = read && titleAmongPeople(read.title, thread) !== title;
  const isOutdated = isRenamed || (read && read.appearanceRevision < appearanceRevision);
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each such change
  useEffect(() => {
    if (isOutdated) void readAgain();
  }, [title, appearanceRevision, read === undefined]);

  // What was remembered from before may lack the title that the chat has by now.
  const [rememberedFrom] = useState(dataUpdatedAt);
  const settings = isRenamed && dataUpdatedAt === rememberedFrom ? { ...read, title } : read;

  /** Rejects when the title wasn't saved, also when somebody else has changed it meanwhile. */
  async function rename(next: string): Promise<void> {
    if (!settings) return;
    try {
      const saved = await tellLate(saveTitle(settings, next), next);
      await queryClient.cancelQueries({ queryKey: options.queryKey });
      queryClient.setQueryData(options.queryKey, saved);
    } catch (error) {
      // The next try needs the revision that this one lacked, or that it has made without an answer.
      await readAgain();
      throw error;
    }
  }

  async function saveTitle(known: ThreadSettings, next: string): Promise<ThreadSettings> {
    const { revision, description, imagePrompt } = known;
    const change = { revision, description, imagePrompt, title: next };
    const outcome = await chat.threads.saveSettings(id, change);
    if (outcome.kind === "saved") return outcome.settings;
    const latest = await chat.threads.settings(id);
    if (latest.title !== known.title) throw new Error("The title has changed meanwhile");
    return saveTitle(latest, next);
  }

  return { settings, isPending, rename };
}
