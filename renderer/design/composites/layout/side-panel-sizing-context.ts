import { createContext } from "react";

export type PanelSizingHandle = Readonly<{
  /** Lets the person resize the panel, until the returned function is called. */
  enable(): () => void;
  expanded: boolean;
  toggle(): void;
}>;

/** What an open side panel offers the navigation stack inside it. It doesn't change during a drag. */
export const SidePanelSizingContext = createContext<PanelSizingHandle | undefined>(undefined);
