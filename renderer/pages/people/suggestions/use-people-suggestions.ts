/*
 * Supplies the chat list with people to write to and contacts to invite, and the operations on
 * them. The service's answer passes through two local lists of keys: `takenAway` hides entries at
 * once, and `movedBack` puts those already seen at the end. Acting and dismissing change these
 * lists and then invalidate the query; a failure gives the entry back and shows a toast. While a
 * cooldown or a dismissal rests the suggestions, the query is off and the list is empty.
 */
import { useQuery, useQueryClient } from "@tanstack/react-query";
import { useMemo, useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import type { AccountSession } from "@/renderer/account/account-session";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useToast } from "@/renderer/design/foundation/notices/toast-provider";
import { useHiddenToast } from "@/renderer/design/foundation/notices/use-hidden-toast";
import { type Recipient, recipientKey, toRecipient } from "@/renderer/pages/people/directory/recipient";
import { useInvitations } from "@/renderer/pages/window-context/invitations";
import { useStillChange } from "@/renderer/pages/window-context/use-still-change";
import { clientFor } from "@/renderer/platform/api/client-for";
import { createRequestIds } from "@/renderer/platform/api/request-ids";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import {
  createPeopleDirectoryApi,
  type PeopleSuggestions,
  peopleSuggestionsQuery,
  type SuggestionTarget,
} from "@/renderer/platform/people/people-directory";
import { peopleQueryKeys } from "@/renderer/platform/query/query-keys";
import { type SuggestionsDismissal, useSuggestionCooldown } from "./use-suggestion-cooldown";
import { directThreadWith, type SuggestionSession, useSuggestionProgress } from "./use-suggestion-progress";

const log = createLogger("people");

const HIDDEN_MS = 24 * 60 * 60 * 1000;
/**
 * One shared array, so the result keeps its identity for as long as there is nothing to suggest.
 */
const NOBODY: readonly Recipient[] = [];

export type SuggestedPeople = Readonly<{
  suggestions: readonly Recipient[];
  /** Others are being asked for. */
  refreshing: boolean;
  /** Puts those that were shown behind the others. */
  onRefresh(shown: readonly Recipient[]): void;
  /** For a day the first time, and for good the second. */
  onHide(): void;
  /** Opens a chat with the person, or invites the contact. */
  onAct(suggestion: Recipient): Promise<void>;
  onDismiss(suggestion: Recipient): void;
}>;

/** Whom the chat list suggests to write to or to invite. The operations stay the same functions. */
export function usePeopleSuggestions(
  session: SuggestionSession & Pick<AccountSession, "api" | "signal">,
  dismissal: SuggestionsDismissal,
): SuggestedPeople {
  const { signal, chat, suggestionProgress } = session;
  const api = clientFor(session.api, createPeopleDirectoryApi);
  const queryClient = useQueryClient();
  const toast = useToast();
  const tellHidden = useHiddenToast();
  const { openPerson, inviteContact } = useInvitations();
  const isResting = useSuggestionCooldown(useSuggestionProgress(session), dismissal);
  const {
    data: answer,
    isRefetching,
    refetch,
  } = useQuery({ ...peopleSuggestionsQuery(api), enabled: !isResting });

  /** Those that were acted on or dismissed. The service may take a moment to leave them out too. */
  const [takenAway, setTakenAway] = useState<readonly string[]>([]);
  // Keys in the order they were moved, the latest at the end.
  const [movedBack, setMovedBack] = useState<readonly string[]>([]);
  const data = useStillChange(answer, movedBack);
  // Also empty while resting, since turning the query off doesn't remove data it already has.
  const suggestions = useMemo(() => {
    if (!data || isResting) return NOBODY;
    // Whoever was never moved gets -1 and sorts before all who were, and equals keep the service's
    // order. With a and b moved back, a, b, c, d becomes c, d, a, b.
    const placeOf = (suggestion: Recipient) => movedBack.indexOf(recipientKey(suggestion));
    return recipientsOf(data)
      .filter((suggestion) => !takenAway.includes(recipientKey(suggestion)))
      .sort((one, other) => placeOf(one) - placeOf(other));
  }, [data, isResting, takenAway, movedBack]);

  const [requestIds] = useState(createRequestIds);
  // A ref rather than state, so a second press sees the first one before any render. It is kept by
  // key, so acting on one entry doesn't hold up another.
  const started = useRef(new Set<string>());
  const onAct = useStableCallback(async (suggestion: Recipient) => {
    const key = recipientKey(suggestion);
    if (started.current.has(key)) return;
    started.current.add(key);
    try {
      const outcome =
        suggestion.kind === "person"
          ? await openPerson(suggestion.person)
          : await inviteContact(suggestion.contact, requestIds.get(key));
      // Reached only when there was an outcome. If the call throws, the id is kept, and another
      // try for the same contact goes out with the same one.
      requestIds.forget(key);
      if (signal.aborted || outcome === "cancelled") return;
      // For "rejected" the undefined makes `giveBack` use its default message. A refusal brings
      // its own words.
      if (outcome !== "sent") return giveBack(key, outcome === "rejected" ? undefined : outcome.refusal);
      if (suggestion.kind === "person") awaitMessageTo(suggestion.person.id);
      takeAway(key);
      renew();
    } catch (error) {
      fail(key, error);
    } finally {
      started.current.delete(key);
    }
  });

  const onDismiss = useStableCallback(async (suggestion: Recipient) => {
    const key = recipientKey(suggestion);
    // Hidden before the service has answered. `fail` brings the entry back if the request is
    // refused.
    takeAway(key);
    try {
      await api.dismissSuggestion(targetOf(suggestion));
      renew();
    } catch (error) {
      fail(key, error);
    }
  });

  const onRefresh = useStableCallback(async (shown: readonly Recipient[]) => {
    // `refetch` reports a failure in its result instead of throwing, and may still carry the older
    // data, so `isError` has to be checked as well.
    const { data: renewed, isError } = await refetch();
    if (signal.aborted) return;
    if (isError || !renewed) {
      toast.show({ message: rendererCopy["common.error.generic.desc"], failed: true });
      return;
    }
    const shownKeys = shown.map(recipientKey);
    const present = new Set(recipientsOf(renewed).map(recipientKey));
    // Those just shown go behind any moved earlier: a, b, c with b shown becomes a, c, b. Keys
    // missing from the new answer are dropped, so the list can't grow with every refresh.
    setMovedBack((before) =>
      [...before.filter((key) => !shownKeys.includes(key)), ...shownKeys].filter((key) => present.has(key)),
    );
  });

  const onHide = useStableCallback(() => {
    const before = dismissal.getSnapshot();
    // Null means it was never hidden, which gives a time 24 hours from now. Any other value, even
    // a time that has passed, makes it permanent.
    dismissal.set(before === null ? Date.now() + HIDDEN_MS : "permanent");
    tellHidden(rendererCopy["threads.home.suggestions.hide"], "undo_suggestions_hide", () =>
      dismissal.set(before),
    );
  });

  return { suggestions, refreshing: isRefetching, onRefresh, onHide, onAct, onDismiss };

  // Notes a person as pending when a chat with them exists but the viewer isn't among its recent
  // speakers. Nothing is noted during a cooldown, or for somebody already pending or messaged, so
  // no id is added twice.
  function awaitMessageTo(userId: string): void {
    const progress = suggestionProgress.getSnapshot();
    const { pending, messaged, cooldownUntil } = progress;
    const thread = directThreadWith(chat.threads.getSnapshot().threads, userId);
    if (!thread || thread.recentSpeakerIds.includes(session.account.profileId)) return;
    if (cooldownUntil !== null || messaged.includes(userId) || pending.includes(userId)) return;
    suggestionProgress.set({ ...progress, pending: [...pending, userId] });
  }

  function takeAway(key: string): void {
    setTakenAway((keys) => [...keys, key]);
  }

  // Once the session's signal is aborted, a failure is neither logged nor shown.
  function fail(key: string, error: unknown): void {
    if (signal.aborted) return;
    log.warning("Could not act on a suggestion", { error });
    giveBack(key);
  }

  function giveBack(key: string, message = rendererCopy["threads.home.update_failed.title"]): void {
    // Removes every occurrence, so a key that was added twice comes back too.
    setTakenAway((keys) => keys.filter((each) => each !== key));
    renew();
    toast.show({ message, failed: true });
  }

  function renew(): void {
    // Not awaited, so callers go on with the old answer until the new one arrives. A query that is
    // turned off isn't asked again by this.
    void queryClient.invalidateQueries({ queryKey: peopleQueryKeys.suggestions() });
  }
}

/**
 * People come before contacts, the order that holds until somebody is moved back.
 */
function recipientsOf({ users, contacts }: PeopleSuggestions): readonly Recipient[] {
  return [...users, ...contacts].map(toRecipient);
}

function targetOf(suggestion: Recipient): SuggestionTarget {
  return suggestion.kind === "person"
    ? { userId: suggestion.person.id }
    : { phoneNumber: suggestion.contact.phoneNumber };
}
