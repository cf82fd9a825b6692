import type { Catalogue } from "@/renderer/locales/catalogue";

/** What the controls of the design system say themselves. */
export const controls = {
  "controls.toast.region": "Notifications",
} as const satisfies Catalogue;
