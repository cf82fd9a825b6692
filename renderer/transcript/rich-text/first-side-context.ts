import { createContext } from "react";

/** From which side a long text comes into view, where that is known. The other one can then wait. */
export const FirstSideContext = createContext<"start" | "end" | undefined>(undefined);
