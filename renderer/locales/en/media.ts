import type { Catalogue } from "@/renderer/locales/catalogue";

/** Pictures, clips, files and links in messages. */
export const media = {} as const satisfies Catalogue;
