import { createContext } from "react";

export type FirstSide = "start" | "end" | "spot";

/**
 * From which side a long text comes into view, where that is known. The other one can then wait, but nothing can for
 * somebody who is led to a spot within.
 */
export const FirstSideContext = createContext<FirstSide | undefined>(undefined);
