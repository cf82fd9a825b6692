import { numberFormat } from "@/renderer/platform/localization/formats";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

/** Such as “1,200 words”. */
export function wordCountLine(count: number): string {
  return rendererCopy["chat.composer.pasted_text.word_count"]({
    count,
    display_count: numberFormat().format(count),
  });
}

/** The accessible name of a pasted text's card or chip. */
export function pastedTextLabel(wordCount: number): string {
  const name = rendererCopy["chat.draft.pasted_text"];
  return rendererCopy["chat.media.label.detail"]({ name, detail: wordCountLine(wordCount) });
}
