import type { Catalogue } from "@/renderer/locales/catalogue";

/** The assistant's apps in a conversation and in windows of their own. */
export const apps = {} as const satisfies Catalogue;
