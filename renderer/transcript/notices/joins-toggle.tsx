/*
 * Draws the count of people who joined as the toggle of their fold, and leaves the folding itself
 * to `FoldToggle`.
 */
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { JoinsRow } from "@/renderer/transcript/rows/transcript-row";
import { FoldToggle } from "./fold-toggle";

/** Says how many have joined, and shows who. */
export function JoinsToggle({ row: { foldId, count, expanded } }: Readonly<{ row: JoinsRow }>) {
  return (
    <FoldToggle {...{ foldId, expanded }} action="notice_joined">
      {rendererCopy["thread_settings.joined_count"]({ count })}
    </FoldToggle>
  );
}
