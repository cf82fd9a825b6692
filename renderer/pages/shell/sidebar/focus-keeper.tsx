import type { RefObject } from "react";
import { currentOpener, focusElement, isFocusLost } from "@/renderer/design/composites/dialogs/focus";
import { AroundCommit } from "@/renderer/design/foundation/motion/around-commit";

type Props = Readonly<{ fallback: RefObject<HTMLElement | null> }>;

/**
 * Hands the focus to `fallback` when a render of the sidebar takes away what had it: the rail and the column share
 * few controls, and a list can lose its last row.
 */
export function FocusKeeper({ fallback }: Props) {
  function before() {
    if (!fallback.current?.closest("aside")?.contains(currentOpener(document))) return undefined;
    // The list goes first, and needs another render to give the focus back to its row.
    return () => queueMicrotask(() => isFocusLost(document) && focusElement(fallback.current));
  }
  return <AroundCommit before={before} />;
}
