import type { Catalogue } from "@/renderer/locales/catalogue";

/** The settings of the account and its protection. */
export const privacy = {
  "settings.copy_row.copy": "Copy {title}",
} as const satisfies Catalogue;
