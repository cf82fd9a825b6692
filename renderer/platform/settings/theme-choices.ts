import type { AppearanceMode } from "@/packages/desktop-contract/window";

/** In the order in which they are offered. */
export const THEME_CHOICES: readonly AppearanceMode[] = ["system", "light", "dark"];
