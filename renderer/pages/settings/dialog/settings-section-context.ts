import { createContext } from "react";
import type { SettingsSection } from "@/renderer/pages/window-context/settings-sections";

/** Takes the person from one section to another. */
export const SettingsSectionContext = createContext<((section: SettingsSection) => void) | undefined>(
  undefined,
);
