import type { Catalogue } from "@/renderer/locales/catalogue";

/** Tool servers, added by address or known by name. */
export const toolServers = {} as const satisfies Catalogue;
