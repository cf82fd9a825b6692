import { createContext, useContext } from "react";

/** Set inside a child window. Unset, popups go into the body of the page's own document. */
export const PortalContainerContext = createContext<HTMLElement | undefined>(undefined);

/** The `container` of every popup's, menu's and dialog's portal. */
export function usePortalContainer(): HTMLElement | undefined {
  return useContext(PortalContainerContext);
}

/** The window that shows the component. Its timers and frames keep running while the page's own is hidden. */
export function useOwnerWindow(): typeof window {
  return usePortalContainer()?.ownerDocument.defaultView ?? window;
}
