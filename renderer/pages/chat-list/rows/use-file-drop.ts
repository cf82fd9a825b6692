/*
 * Gives a row its drag handlers and tracks whether files are held over it, from entering until
 * they leave or are dropped.
 */
import { type DragEvent, useState } from "react";
import { transferredFiles } from "@/renderer/composer/attachments/transferred-files";

/** The props that make a row take files. It has `data-drop-target` while some are held over it. */
export function useFileDrop(onDropFiles: ((files: readonly File[]) => void) | undefined) {
  // Comes before the early return, so that the hook runs whether or not there is a callback.
  const [isOver, setOver] = useState(false);
  if (!onDropFiles) return undefined;

  function accept(event: DragEvent) {
    // Other drags, such as selected text, pass through untouched.
    if (!event.dataTransfer.types.includes("Files")) return;
    // Without this on both enter and over, the browser would refuse the drop.
    event.preventDefault();
    event.dataTransfer.dropEffect = "copy";
    setOver(true);
  }

  return {
    "data-drop-target": isOver || undefined,
    onDragEnter: accept,
    onDragOver: accept,
    onDragLeave({ currentTarget, relatedTarget }: DragEvent) {
      // Leaving also fires when the pointer moves onto a child of the row, which must not clear
      // the mark. Outside the window `relatedTarget` is null, which is not contained, so the mark
      // goes.
      if (!currentTarget.contains(relatedTarget as Node | null)) setOver(false);
    },
    onDrop(event: DragEvent) {
      setOver(false);
      const files = transferredFiles(event.dataTransfer);
      // A drop without files keeps its default handling.
      if (files.length === 0) return;
      event.preventDefault();
      onDropFiles(files);
    },
  };
}
