/*
 * Turns drag events into a highlight and a list of files. The highlight is kept per row key, so a
 * cell that gets another chat loses it.
 */
import type { DragEvent } from "react";
import { useRowState } from "./use-row-state";

/** The props that make a row take files. It has `data-drop-target` while some are held over it. */
export function useFileDrop(rowKey: string, onDropFiles: ((files: readonly File[]) => void) | undefined) {
  // Must stay above the early return, since hooks have to run on each render, with a drop handler
  // or without.
  const [isOver, setOver] = useRowState<true>(rowKey);
  if (!onDropFiles) return undefined;

  function accept(event: DragEvent) {
    if (!event.dataTransfer.types.includes("Files")) return;
    // The browser refuses a drop unless the default is prevented, on entering and on each move
    // over the row.
    event.preventDefault();
    event.dataTransfer.dropEffect = "copy";
    // `dragover` fires continuously, so the state is set just once.
    if (!isOver) setOver(true);
  }

  return {
    "data-drop-target": isOver,
    onDragEnter: accept,
    onDragOver: accept,
    onDragLeave({ currentTarget, relatedTarget }: DragEvent) {
      // Moving onto a child also fires a leave event. The highlight ends only when the pointer
      // goes to something outside the row, or to nothing.
      if (!currentTarget.contains(relatedTarget as Node | null)) setOver(undefined);
    },
    onDrop(event: DragEvent) {
      setOver(undefined);
      const files = [...event.dataTransfer.files];
      if (files.length === 0) return;
      event.preventDefault();
      onDropFiles(files);
    },
  };
}
