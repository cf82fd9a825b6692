import type { Catalogue } from "@/renderer/locales/catalogue";

/** The pages that gather the apps and pins of many chats. */
export const widgets = {} as const satisfies Catalogue;
