import { createContext, use, useEffect } from "react";

/** Keeps a row in the document. Returns the end of it. */
export const HoldRowContext = createContext<(() => () => void) | undefined>(undefined);

/**
 * For what must outlast scrolling: while `isHeld`, the row around it stays in the document however far it is from the
 * view. So an open sheet keeps what was typed into it, and a request that runs finds the card that shows its end.
 */
export function useHeldRow(isHeld: boolean): void {
  const hold = use(HoldRowContext);
  useEffect(() => (isHeld ? hold?.() : undefined), [isHeld, hold]);
}
