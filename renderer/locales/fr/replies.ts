import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { replies as english } from "@/renderer/locales/en/replies";

export const replies: TranslationOf<typeof english, "fr"> = {
  "chat.message.selection.ask_placeholder": "Pose une question à ce sujet…",
  "chat.message.selection.ask_vesk": "Demander à Vesk",
  "chat.message.selection.sent": "Envoyé dans ta discussion avec Vesk",
  "chat.reply.chain.failed": "Impossible de charger les réponses.",
};
