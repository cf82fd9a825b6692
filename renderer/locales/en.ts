import type { TranslationOf } from "./catalogue";
import { app } from "./en/app";
import { attachments } from "./en/attachments";
import { auth } from "./en/auth";
import { bubbles } from "./en/bubbles";
import { chat } from "./en/chat";
import { commands } from "./en/commands";
import { common } from "./en/common";
import { composer } from "./en/composer";
import { controls } from "./en/controls";
import { conversation } from "./en/conversation";
import { media } from "./en/media";
import { messages } from "./en/messages";
import { notices } from "./en/notices";
import { shell } from "./en/shell";
import { threads } from "./en/threads";
import { transcript } from "./en/transcript";

/** Every text of the pages. */
export const en = {
  ...app,
  ...attachments,
  ...auth,
  ...bubbles,
  ...chat,
  ...commands,
  ...common,
  ...composer,
  ...controls,
  ...conversation,
  ...media,
  ...messages,
  ...notices,
  ...shell,
  ...threads,
  ...transcript,
} as const;

/** What the module of another language exports as its default. */
export type Translation = TranslationOf<typeof en>;
