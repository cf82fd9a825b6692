/*
 * Suggestions rest on either of two grounds: a cooldown in the stored progress, or a dismissal
 * that is permanent or has a time still ahead.
 */
import { useNowUntil } from "@/renderer/platform/localization/use-now-until";
import type { Preferences } from "@/renderer/platform/settings/preferences";
import type { SuggestionProgress } from "@/renderer/platform/settings/suggestion-progress";
import { useStore } from "@/renderer/platform/state/use-store";

export type SuggestionsDismissal = Preferences["suggestionsDismissal"];

/** Whether suggestions rest, because the person has followed enough of them or has hidden them. */
export function useSuggestionCooldown(
  { cooldownUntil }: SuggestionProgress,
  dismissal: SuggestionsDismissal,
): boolean {
  const hiddenUntil = useStore(dismissal);
  const now = useNowUntil(typeof hiddenUntil === "number" ? hiddenUntil : null);
  // A cooldown counts even once its time has passed; useSuggestionProgress ends it by resetting
  // the progress.
  if (cooldownUntil !== null || hiddenUntil === "permanent") return true;
  return hiddenUntil !== null && hiddenUntil > now.getTime();
}
