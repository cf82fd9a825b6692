import type { TranslationOf } from "./catalogue";
import { app } from "./en/app";
import { auth } from "./en/auth";
import { chat } from "./en/chat";
import { commands } from "./en/commands";
import { common } from "./en/common";
import { controls } from "./en/controls";
import { shell } from "./en/shell";
import { threads } from "./en/threads";

/** Every text of the pages. */
export const en = {
  ...app,
  ...auth,
  ...chat,
  ...commands,
  ...common,
  ...controls,
  ...shell,
  ...threads,
} as const;

/** What the module of another language exports as its default. */
export type Translation = TranslationOf<typeof en>;
