/*
 * Contains the Romanian text for asking the assistant about selected message text and for a reply
 * chain that fails to load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

/**
 * The sent notice names the destination because the question goes to the user's conversation with
 * the assistant.
 */
export const replies: TranslationOf<typeof english, "ro"> = {
  "chat.message.selection.ask_placeholder": "Întreabă despre asta…",
  "chat.message.selection.ask_vesk": "Întreabă Vesk",
  "chat.message.selection.sent": "Trimis în conversația ta cu Vesk",
  "chat.reply.chain.failed": "Nu s-au putut încărca răspunsurile.",
};
