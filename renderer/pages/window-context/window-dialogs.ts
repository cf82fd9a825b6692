import { createContext, use } from "react";
import type { SettingsSection } from "./settings-sections";

/** The window's own dialogs, which any screen in it may open. */
export type WindowDialogs = Readonly<{
  openSettings(section: SettingsSection): void;
  openProfile(): void;
  openVault(): void;
  /** Opens the vault on one item. */
  openWalletItem(handle: string): void;
  /** What others learn of this person from the assistant. */
  openPublicPersona(): void;
  /** The link by which others join. */
  openInvites(): void;
}>;

export const WindowDialogsContext = createContext<WindowDialogs | undefined>(undefined);

export function useWindowDialogs(): WindowDialogs {
  const dialogs = use(WindowDialogsContext);
  if (!dialogs) throw new Error("The window's dialogs are provided by the workspace.");
  return dialogs;
}
