import { WholeText } from "@/renderer/transcript/files/whole-text";
import { MarkdownText } from "@/renderer/transcript/rich-text/markdown-text";

/** Drawing a longer one would hold the page up for seconds, so it shows as it is written. */
const MAX_MARKDOWN_CHARACTERS = 200_000;

export function MarkdownDocument({ text }: Readonly<{ text: string }>) {
  return text.length <= MAX_MARKDOWN_CHARACTERS ? <MarkdownText text={text} /> : <WholeText text={text} />;
}
