import type { Catalogue } from "@/renderer/locales/catalogue";

/** Outside accounts, and everything on the connectors’ page but tool servers. */
export const connectors = {} as const satisfies Catalogue;
