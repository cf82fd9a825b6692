import type { Catalogue } from "@/renderer/locales/catalogue";

/** Starting conversations and inviting people. */
export const sharing = {} as const satisfies Catalogue;
