import { createContext, use } from "react";
import type { GroupCallOpening } from "@/renderer/calls/hooks/use-group-call-launcher";
import type { NavStackModel } from "@/renderer/design/composites/dialogs/nav-stack-model";

/** Absent while the account has no calls with people. */
export const GroupCallOpeningContext = createContext<GroupCallOpening | undefined>(undefined);

export function useGroupCallOpening(): GroupCallOpening | undefined {
  return use(GroupCallOpeningContext);
}

/** Where the open thread stands while its call's screen shares the window with it. */
export type PlaceBesideCall = Readonly<{
  /** The panel's own pages, among which the thread's belong. */
  stack: NavStackModel;
  /** The panel with the thread is closed, or shows the call's people. */
  isHidden: boolean;
  show(): void;
}>;

export const PlaceBesideCallContext = createContext<PlaceBesideCall | undefined>(undefined);

export function usePlaceBesideCall(): PlaceBesideCall | undefined {
  return use(PlaceBesideCallContext);
}
