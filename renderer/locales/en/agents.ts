import type { Catalogue } from "@/renderer/locales/catalogue";

/** Coding agents that reach the person’s chats. */
export const agents = {} as const satisfies Catalogue;
