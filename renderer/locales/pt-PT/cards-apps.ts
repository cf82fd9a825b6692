/*
 * European Portuguese labels for cards about an app being built or edited, and for starting a
 * conversation from a template.
 */
import type { TranslationOf } from "@/renderer/locales/catalogue";
import type { cardsApps as english } from "@/renderer/locales/en/cards-apps";

/**
 * "Criada" and "Editada" are feminine because they describe "a aplicação"; reusing them for a
 * masculine noun would break agreement. start_request is phrased as the user speaking, and the
 * guillemets set the title apart from the sentence around it.
 */
export const cardsApps: TranslationOf<typeof english, "pt-PT"> = {
  "chat.tool.activity.preparing_app": "A preparar a aplicação",
  "chat.tool.app.build": "Criada pelo Vesk",
  "chat.tool.app.edited": "Editada",
  "chat.tool.app.edited_in": "Editada em {duration}",
  "create.template.explanation": "O Vesk começa uma nova conversa para isto e prepara tudo.",
  "create.template.preparing": "A preparar",
  "create.template.start": "Começar",
  "create.template.start_request": "Vamos começar com «{title}».",
};
