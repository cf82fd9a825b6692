import type { Catalogue } from "@/renderer/locales/catalogue";

/** Documents of connected accounts beside a chat. */
export const resources = {} as const satisfies Catalogue;
