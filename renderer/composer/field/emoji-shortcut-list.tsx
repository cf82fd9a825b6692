/*
 * Shows the shared suggestions while they are emoji, and passes no offer to SuggestionList for any
 * other kind, so one store can serve several lists.
 */
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { useStore } from "@/renderer/platform/state/use-store";
import type { NamedEmoji } from "./emoji-shortcuts";
import { SuggestionList } from "./suggestion-list";
import styles from "./suggestion-list.module.css";
import { useSuggestions } from "./suggestions-context";

export function EmojiShortcutList() {
  const offer = useStore(useSuggestions());
  return (
    <SuggestionList
      offer={offer?.kind === "emoji" ? offer : undefined}
      label={rendererCopy["chat.composer.emoji_shortcuts"]}
      optionsOf={({ candidates }) => candidates.map(optionOf)}
    />
  );
}

/**
 * A name is a key in the shortcuts' map, so it is unique among the candidates. `tada` reads as 🎉
 * and :tada:, with `bdi` keeping the colons beside the name in right-to-left text.
 */
function optionOf({ name, emoji }: NamedEmoji) {
  return {
    key: name,
    content: (
      <>
        <span className={styles.emoji}>{emoji}</span>
        <bdi className={textLineStyles.line}>:{name}:</bdi>
      </>
    ),
  };
}
