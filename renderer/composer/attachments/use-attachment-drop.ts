import { type DragEvent, useRef, useState } from "react";
import { isFromPortal } from "@/renderer/design/composites/events/is-from-portal";
import { transferredFiles } from "./transferred-files";

export type AttachmentDrop = Readonly<{
  /** Whether files hang over the area. */
  isDragging: boolean;
  handlers: Readonly<
    Record<
      "onDragStart" | "onDragEnter" | "onDragOver" | "onDragLeave" | "onDrop",
      (event: DragEvent) => void
    >
  >;
}>;

/** On the area's own selected text: whoever presses it again means to select anew, and moves it unawares. */
const SELECTED_HERE = "application/x-vesk-selected-here";

/** Makes an area take dropped files and texts. Over a field, a text is left to the field. */
export function useAttachmentDrop(
  onFiles: (files: readonly File[]) => void,
  onText?: (text: string) => void,
): AttachmentDrop {
  const [isDragging, setDragging] = useState(false);
  // An element is entered before the last one is left, so the area is left only when none remains.
  const entered = useRef<readonly Node[]>([]);
  const setEntered = (nodes: readonly Node[]) => {
    entered.current = nodes;
    setDragging(nodes.length > 0);
  };
  const takesText = (event: DragEvent) =>
    onText !== undefined && carriesText(event) && !carries(event, SELECTED_HERE) && !isOverField(event);

  return {
    isDragging,
    handlers: {
      onDragStart({ dataTransfer, nativeEvent }) {
        if (nativeEvent.target instanceof Text) dataTransfer.setData(SELECTED_HERE, "1");
      },
      onDragEnter(event) {
        if (!carriesFiles(event)) return;
        event.preventDefault();
        if (event.target instanceof Node) setEntered([...entered.current, event.target]);
      },
      onDragOver(event) {
        if (!carriesFiles(event) && !takesText(event)) return;
        event.preventDefault();
        event.dataTransfer.dropEffect = "copy";
      },
      onDragLeave(event) {
        if (!carriesFiles(event)) return;
        // A row that scrolled away under the pointer never says that it was left.
        setEntered(
          entered.current.filter((node) => node !== event.target && event.currentTarget.contains(node)),
        );
      },
      onDrop(event) {
        const { dataTransfer } = event;
        if (carriesFiles(event)) {
          event.preventDefault();
          setEntered([]);
          onFiles(transferredFiles(dataTransfer));
        } else if (takesText(event)) {
          event.preventDefault();
          const text = dataTransfer.getData("text/plain") || dataTransfer.getData("URL");
          if (text.trim() !== "") onText?.(text);
        }
      },
    },
  };
}

function carriesFiles(event: DragEvent): boolean {
  return carries(event, "Files");
}

function carriesText(event: DragEvent): boolean {
  return carries(event, "text/plain") || carries(event, "text/uri-list");
}

/** A dialog that the area opened isn't a part of it. */
function carries(event: DragEvent, type: string): boolean {
  return event.dataTransfer.types.includes(type) && !isFromPortal(event);
}

function isOverField({ target }: DragEvent): boolean {
  return target instanceof Element && target.matches(":read-write");
}
