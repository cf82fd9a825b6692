/*
 * Holds the German texts for asking about selected message text and for a reply chain that fails
 * to load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

/**
 * The ask_placeholder ends in a space and a single ellipsis character, the German form when whole
 * words are left out.
 */
export const replies: TranslationOf<typeof english, "de"> = {
  "chat.message.selection.ask_placeholder": "Frag etwas dazu …",
  "chat.message.selection.ask_vesk": "Vesk fragen",
  "chat.message.selection.sent": "An deinen Chat mit Vesk gesendet",
  "chat.reply.chain.failed": "Die Antworten konnten nicht geladen werden.",
};
