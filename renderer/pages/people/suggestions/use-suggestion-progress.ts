/*
 * Returns the stored suggestion progress and writes to it from two effects. While somebody is
 * pending, one effect recomputes the progress from the thread list and reports newly messaged
 * people to analytics. The other replaces a cooldown that has run out with the empty progress.
 * Both read the store afresh when they run instead of relying on the rendered value.
 */
import { useEffect } from "react";
import type { AccountSession } from "@/renderer/account/account-session";
import type { Thread } from "@/renderer/chat/model/thread";
import { useTrackEvent } from "@/renderer/design/foundation/analytics/use-track-event";
import { isPageAttended, subscribeWindowFocus } from "@/renderer/platform/page-attention";
import {
  advanceSuggestionProgress,
  EMPTY_SUGGESTION_PROGRESS,
  type SuggestionProgress,
} from "@/renderer/platform/settings/suggestion-progress";
import { useStore } from "@/renderer/platform/state/use-store";

const ATTRIBUTION_VERSION = 1;

export type SuggestionSession = Readonly<{
  account: Pick<AccountSession["account"], "profileId">;
  chat: Readonly<{ threads: Pick<AccountSession["chat"]["threads"], "getSnapshot" | "subscribe"> }>;
  suggestionProgress: AccountSession["suggestionProgress"];
}>;

/** How far the person has got with the people that were suggested. It is kept current while this is mounted. */
export function useSuggestionProgress(session: SuggestionSession): SuggestionProgress {
  const { suggestionProgress: stored, account } = session;
  const { threads } = session.chat;
  const progress = useStore(stored);
  const trackEvent = useTrackEvent();

  const isWaiting = progress.pending.length > 0;
  useEffect(() => {
    // Only a message to one of these can change anything, and the list changes with every event.
    if (!isWaiting) return;
    const advance = () => {
      const before = stored.getSnapshot();
      const list = threads.getSnapshot().threads;
      const after = advanceSuggestionProgress(before, list, account.profileId, Date.now());
      // Compared by identity: the same object back means nothing to store or report.
      if (after === before) return;
      stored.set(after);
      // Stored before it is reported, so the next run finds these ids in its own starting point.
      // From ["a"] to ["a", "b"], only "b" is reported.
      for (const userId of after.messaged.filter((id) => !before.messaged.includes(id)))
        trackEvent("Suggestion Message Sent", {
          suggestion_thread_id: directThreadWith(list, userId)?.id,
          attribution_version: ATTRIBUTION_VERSION,
        });
    };
    advance();
    return threads.subscribe(advance);
  }, [isWaiting, stored, threads, account.profileId, trackEvent]);

  useEffect(() => {
    const endRest = () => {
      const { cooldownUntil } = stored.getSnapshot();
      // A cooldown that runs out while nobody attends the page stays until a focus change runs
      // this again.
      if (isPageAttended() && cooldownUntil !== null && cooldownUntil <= Date.now())
        stored.set(EMPTY_SUGGESTION_PROGRESS);
    };
    endRest();
    return subscribeWindowFocus(endRest);
  }, [stored]);

  return progress;
}

export function directThreadWith(threads: readonly Thread[], userId: string): Thread | undefined {
  // A group that includes the person doesn't count.
  return threads.find(({ kind, participantIds }) => kind === "direct" && participantIds.includes(userId));
}
