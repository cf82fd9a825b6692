import { createContext, use } from "react";
import type { NavStackHost } from "./nav-stack-model";

/** The stack on which the pages declared below land. */
export const NavStackContext = createContext<NavStackHost | undefined>(undefined);

export const NavShownContext = createContext(true);

/** False inside a view that a page covers, and inside a stack that is hidden. */
export function useNavShown(): boolean {
  return use(NavShownContext);
}
