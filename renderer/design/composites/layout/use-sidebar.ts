import { createContext, use, useSyncExternalStore } from "react";
import { useStore } from "@/renderer/platform/state/use-store";
import type { SidebarActions, SidebarModel, SidebarState } from "./sidebar-model";
import type { SidebarMode } from "./sidebar-rules";

export const SidebarContext = createContext<SidebarModel | undefined>(undefined);

/** Renders again with every pixel of a drag. Anything large takes `useSidebarMode`. */
export function useSidebar(): Readonly<{ state: SidebarState; actions: SidebarActions }> {
  const model = useSidebarModel();
  return { state: useStore(model), actions: model.actions };
}

/** Renders again only when the column becomes the rail, or the rail the column. */
export function useSidebarMode(): SidebarMode {
  const model = useSidebarModel();
  return useSyncExternalStore(model.subscribe, () => model.getSnapshot().mode);
}

function useSidebarModel(): SidebarModel {
  const model = use(SidebarContext);
  if (!model) throw new Error("useSidebar needs a Sidebar.Provider above it.");
  return model;
}
