import { type ReactNode, useId, useState } from "react";
import { ComposerContext } from "./composer-context";
import type { ComposerModel } from "./composer-model";
import { loadEmojiShortcuts } from "./field/emoji-shortcuts";
import { createSuggestions } from "./field/suggestions";
import { SuggestionsContext } from "./field/suggestions-context";

type Props = Readonly<{ value: ComposerModel; children: ReactNode }>;

export function ComposerProvider({ value, children }: Props) {
  const id = useId();
  const [suggestions] = useState(() => createSuggestions({ id, loadEmoji: loadEmojiShortcuts }));
  return (
    <ComposerContext value={value}>
      <SuggestionsContext value={suggestions}>{children}</SuggestionsContext>
    </ComposerContext>
  );
}
