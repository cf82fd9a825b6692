/*
 * Hands the composer's model, its suggestions and the place for their lists to the parts below,
 * each through a context of its own, so a part follows just what it reads.
 */
import { type ReactNode, useId, useState } from "react";
import { whenPageRests } from "@/renderer/platform/when-page-rests";
import { ComposerContext } from "./composer-context";
import type { ComposerModel } from "./composer-model";
import { loadEmojiShortcuts } from "./field/emoji-shortcuts";
import { createSuggestions } from "./field/suggestions";
import { SuggestionsContext, SuggestionsPlaceContext } from "./field/suggestions-context";

type Props = Readonly<{
  value: ComposerModel;
  /** Takes up the lists of suggestions, which otherwise float over the field. */
  suggestionsPlace?: HTMLElement | null;
  children: ReactNode;
}>;

export function ComposerProvider({ value, suggestionsPlace = null, children }: Props) {
  const id = useId();
  // Made once and kept through later renders, so a new `value` doesn't reset it. The `id` is
  // unique to this provider.
  const [suggestions] = useState(() =>
    createSuggestions({ id, loadEmoji: loadEmojiShortcuts, untilIdle: whenPageRests }),
  );
  return (
    <ComposerContext value={value}>
      <SuggestionsContext value={suggestions}>
        <SuggestionsPlaceContext value={suggestionsPlace}>{children}</SuggestionsPlaceContext>
      </SuggestionsContext>
    </ComposerContext>
  );
}
