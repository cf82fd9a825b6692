import { type DragEvent, useEffect, useRef, useState } from "react";
import { isFromPortal } from "@/renderer/design/composites/events/is-from-portal";
import { transferredFiles } from "./transferred-files";

export type AttachmentDrop = Readonly<{
  /** Whether files hang over the area. */
  isDragging: boolean;
  handlers: Readonly<
    Record<"onDragEnter" | "onDragOver" | "onDragLeave" | "onDrop", (event: DragEvent) => void>
  >;
}>;

/**
 * On all that is dragged from this window, mostly unawares: whoever presses selected text means to select anew, and whoever
 * slides off a link has thought better of it.
 */
const FROM_HERE = `application/x-vesk-${crypto.randomUUID()}`;

/** Makes an area take files and texts from elsewhere. Over a field, a text is left to the field, wherever it is from. */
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
  const takesText = (event: DragEvent) => onText !== undefined && carriesText(event) && !isOverField(event);

  useEffect(() => {
    const mark = ({ dataTransfer }: globalThis.DragEvent) => dataTransfer?.setData(FROM_HERE, "1");
    document.addEventListener("dragstart", mark);
    return () => document.removeEventListener("dragstart", mark);
  }, []);

  return {
    isDragging,
    handlers: {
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
  const { types } = event.dataTransfer;
  return types.includes(type) && !types.includes(FROM_HERE) && !isFromPortal(event);
}

function isOverField({ target }: DragEvent): boolean {
  return target instanceof Element && target.matches(":read-write");
}
