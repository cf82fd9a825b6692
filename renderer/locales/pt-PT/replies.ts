/*
 * Gives the European Portuguese text for asking about a selected passage and for reply chains that
 * fail to load.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

/**
 * The placeholder addresses the reader with an imperative, while the action label uses the
 * infinitive, as button labels do in these catalogues.
 */
export const replies: TranslationOf<typeof english, "pt-PT"> = {
  "chat.message.selection.ask_placeholder": "Pergunta sobre isto…",
  "chat.message.selection.ask_vesk": "Perguntar ao Vesk",
  "chat.message.selection.sent": "Enviado para a tua conversa com o Vesk",
  "chat.reply.chain.failed": "Não foi possível carregar as respostas.",
};
