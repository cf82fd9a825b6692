/*
 * Joins a file's chip to what a press on it does: the hook's phase picks the chip's look and
 * label, and whatever it opens is rendered beside the chip.
 */
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { mediaLabel } from "@/renderer/transcript/media/media-label";
import { ToolActivityChip } from "./file-chip";
import { filePresentation } from "./file-presentation";
import { useFileOpener } from "./use-file-opener";

/** A message's file. Key it by its file. */
export function FileCard({ file }: Readonly<{ file: MessageAttachment }>) {
  const { phase, press, preview } = useFileOpener(file);
  // The label is built from this title, so the accessible name has the cleaned filename too.
  const presentation = filePresentation(file);
  return (
    <>
      <ToolActivityChip
        presentation={presentation}
        phase={phase}
        label={mediaLabel(presentation.title, { failed: phase === "failed" })}
        onClick={press}
      />
      {preview}
    </>
  );
}
