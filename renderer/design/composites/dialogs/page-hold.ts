import { createContext } from "react";

/**
 * Has whatever would leave the page ask first: `ask` runs `leave` once the person has agreed. Returns the end of the
 * hold.
 */
export type HoldPage = (ask: (leave: () => void) => void) => () => void;

/** Set where another page takes away what is declared here. */
export const HoldPageContext = createContext<HoldPage>(() => () => {});
