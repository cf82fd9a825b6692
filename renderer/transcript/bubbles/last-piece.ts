import { type RefObject, useLayoutEffect } from "react";
import { watchSize } from "@/renderer/gpu/kit/watch-size";

/** The lowest piece of a bubble's stack: how much narrower than the stack it is, and how far down it begins. */
export type LastPiece = Readonly<{ inset: number; top: number }>;

/** Forces a layout. A frame without a stack is one piece. */
export function measureLastPiece(frame: Element): LastPiece {
  const stack = frame.querySelector<HTMLElement>(":scope > [data-bubble-stack]");
  const piece = stack?.lastElementChild as HTMLElement | null | undefined;
  if (!stack || !piece) return { inset: 0, top: 0 };
  return { inset: stack.offsetWidth - piece.offsetWidth, top: piece.offsetTop - stack.offsetTop };
}

/** Tells the row's badge line, through `--piece-inset`, how to line up with the last piece. */
export function useBadgeInset(stackRef: RefObject<HTMLElement | null>, isNeeded: boolean): void {
  useLayoutEffect(() => {
    const stack = stackRef.current;
    const frame = stack?.parentElement;
    const anchor = frame?.parentElement;
    if (!isNeeded || !stack || !frame || !anchor) return;
    const align = () => anchor.style.setProperty("--piece-inset", `${measureLastPiece(frame).inset}px`);
    const stops = [stack, ...stack.children].map((element) => watchSize(element, align));
    return () => {
      for (const stop of stops) stop();
      anchor.style.removeProperty("--piece-inset");
    };
  }, [stackRef, isNeeded]);
}
