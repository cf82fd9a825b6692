import type { Catalogue } from "@/renderer/locales/catalogue";

/** The names of the window’s commands. */
export const commands = {} as const satisfies Catalogue;
