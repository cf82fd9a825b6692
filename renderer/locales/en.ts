import type { TranslationOf } from "./catalogue";
import { app } from "./en/app";
import { auth } from "./en/auth";
import { chat } from "./en/chat";
import { common } from "./en/common";
import { controls } from "./en/controls";

/** Every text of the pages. */
export const en = { ...app, ...auth, ...chat, ...common, ...controls } as const;

/** What the module of another language exports as its default. */
export type Translation = TranslationOf<typeof en>;
