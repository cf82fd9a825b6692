/*
 * Passes a thread's proactivity on to its card, and adds a `reach` text when somebody besides the
 * account's own profile takes part in the thread.
 */
import { useMemo } from "react";
import type { ProactivityHost } from "@/renderer/cards/proactivity/proactivity-cards";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStorePart } from "@/renderer/platform/state/use-store";
import { useThreadProactivity } from "@/renderer/threads/use-thread-proactivity";
import type { CardHost } from "./build-workspace-pane-services";

export function proactivityOf({ session }: CardHost): ProactivityHost {
  const { account } = session;
  const { threads } = session.chat;
  return {
    useProactivity(threadId) {
      const proactivity = useThreadProactivity(threads, threadId);
      const row = useMemo(() => threads.row(threadId), [threadId, threads.row]);
      // For the profile "a", participants ["a"] give false and ["a", "b"] give true. A thread that
      // has not loaded gives undefined, which leaves out `reach` just as for a thread of one.
      const isShared = useStorePart(row, ({ thread }) =>
        thread?.participantIds.some((id) => id !== account.profileId),
      );
      return (
        proactivity && {
          ...proactivity,
          reach: isShared ? rendererCopy["group_call.room.for_everyone"] : undefined,
        }
      );
    },
  };
}
