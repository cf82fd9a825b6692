import { createContext, type ReactNode, useContext, ViewTransition } from "react";
import "./view-transitions.css";

/** `stage` is for whole screens; `phase` and `step` move on along the reading direction. */
export type SwapKind = "stage" | "phase" | "step";

const InsideSwapContext = createContext(false);

/** Animates its content in and out. Give it a new `key` inside `runTransition` to swap the content. */
export function SwapTransition({ swap, children }: Readonly<{ swap: SwapKind; children: ReactNode }>) {
  const motion = swap === "stage" ? "swap-through-blur" : "swap-along";
  return (
    <InsideSwapContext value={true}>
      <ViewTransition default="none" enter={motion} exit={motion}>
        {children}
      </ViewTransition>
    </InsideSwapContext>
  );
}

/** Content with an entrance of its own leaves it out in here. */
export function useInsideSwapTransition(): boolean {
  return useContext(InsideSwapContext);
}
