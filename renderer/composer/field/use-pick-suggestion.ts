import { useComposer } from "@/renderer/composer/composer-context";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { type TextRange, typeOver } from "./field-control";
import { useSuggestions } from "./suggestions-context";

/** Writes a candidate of the open list, the highlighted one unless another is named, over the word at the caret. */
export function usePickSuggestion(): (index?: number) => void {
  const { meta } = useComposer();
  const suggestions = useSuggestions();
  const track = useTrackAction();

  return (index) => {
    const offer = suggestions.getSnapshot();
    const picked = offer?.candidates[index ?? offer.activeIndex];
    const field = meta.field.current;
    if (!offer || !picked || !field) return;
    const isEmoji = "emoji" in picked;
    track(isEmoji ? "emoji_insert" : "mention_suggestion")();
    typeWord(field, offer.token, isEmoji ? picked.emoji : `@${picked.username}`);
  };
}

/** A space that follows already is typed over, which leaves one space and the caret after it. */
function typeWord(field: HTMLTextAreaElement, { start, end }: TextRange, word: string): void {
  typeOver(field, { start, end: field.value[end] === " " ? end + 1 : end }, `${word} `);
}
