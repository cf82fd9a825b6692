import { en } from "@/renderer/locales/en";
import { appLanguage } from "./app-language";
import { createMessages, type Messages } from "./messages";
import { loadTranslation } from "./translations";

const translation = await loadTranslation(appLanguage);

/**
 * Every text of the pages, by key, in the person's language: `rendererCopy["common.action.retry"]`, or
 * `rendererCopy["chat.reply.count"]({ count })` where a text takes arguments.
 *
 * Whatever imports this waits for the translation, so that a text can also stand in a constant.
 */
export const rendererCopy: Messages<typeof en> = Object.assign(createMessages("en", en), translation);

/** What the texts are in: English where their translation could not be loaded. */
export const copyLanguage = Object.keys(translation).length > 0 ? appLanguage : "en";
